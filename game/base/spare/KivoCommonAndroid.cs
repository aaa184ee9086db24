namespace Hemline.Spare;

/// <summary>What a phone's own plug-in would tell of the device.</summary>
public static class KivoCommonAndroid
{
    // A desktop never reports how a share went.

    public static event Action shareContentSucceeded
    {
        add { }
        remove { }
    }

    public static event Action shareContentCancelled
    {
        add { }
        remove { }
    }

    /// <summary>Carries the fault.</summary>
    public static event Action<string> shareContentFailed
    {
        add { }
        remove { }
    }

    /// <summary>A desktop knows of no app but this one.</summary>
    public static bool IsAppInstalled(string packageName) =>
        Device.Platform == Platform.Phone && packageName == Device.PackageId;

    /// <summary>A phone writes "de_DE", and everything else "en-US".</summary>
    public static string GetCurrentLanguage() =>
        Device.Platform == Platform.Phone ? Device.Locale.Replace('-', '_') : "en-US";
}

public static class KivoCurrentBundleVersion
{
    public static string version => Device.Version;
}

public static class RuntimePlatformExtensions
{
    /// <summary>The game never runs inside an editor.</summary>
    public static bool IsEditor(this Platform platform) => false;
}

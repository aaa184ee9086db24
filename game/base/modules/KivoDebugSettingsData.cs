using System.Numerics;

namespace Hemline;

/// <summary>Switches for developers. A file content/config/KivoDebugSettingsData.json may set them; ordinary runs see all of them off.</summary>
public sealed class KivoDebugSettingsData
{
    static KivoDebugSettingsData? instance;

    public static KivoDebugSettingsData Instance =>
        instance ??= DataAsset.Load<KivoDebugSettingsData>(nameof(KivoDebugSettingsData)) ?? new();

    static bool Honour(bool wanted) => wanted && Device.IsDeveloper;

    /// <summary>The screen is being filmed: no debug line or button shows. Tours begin so; <c>do DebugUi on</c> changes it.</summary>
    public bool IsSvEnabled
    {
        get => Honour(field);
        set;
    } = Device.IsDriven;
    public bool IsResourceLogEnabled
    {
        get => Honour(field);
        set;
    }

    /// <summary>Seconds that a pretended download takes.</summary>
    public float VirtualODRDownloadTime { get; set; } = 1;
    public bool IsGlobalEnabled
    {
        get => Honour(field);
        set;
    } = true;
    public bool IsGodModeEnabled
    {
        get => Honour(field);
        set;
    }
    public bool IsSkipRVPopupEnabled
    {
        get => Honour(field);
        set;
    }
    public bool IsFPSHudEnabled
    {
        get => Honour(field);
        set;
    }

    /// <summary>The display's place in parts of the screen, from the upper left corner.</summary>
    public Vector2 FPSHudStartPos { get; set; } = new(.01f);
    public bool IsNotificationTestModeEnabled
    {
        get => Honour(field);
        set;
    }
    public bool IsSkipInterstitialEnabled
    {
        get => Honour(field);
        set;
    }
    public bool IsDebugStoreMode
    {
        get => Honour(field);
        set;
    }
    public bool IsFlurryLogEnabled
    {
        get => Honour(field);
        set;
    }
    public bool IsDebugLogEnabled
    {
        get => Honour(field);
        set;
    }
}

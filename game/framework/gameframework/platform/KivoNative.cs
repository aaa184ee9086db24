namespace Hemline;

/// <summary>What a phone's system would say.</summary>
public static class KivoNative
{
    const string Toast = "KivoToast";

    public static void Log(string message) => Engine.Log.Plain(message);

    /// <summary>A short note at the foot of the screen; it goes by itself.</summary>
    public static void ShowPrompt(string message) =>
        KivoLoad.Instantiate<KivoToast>(Toast, Host.Current.World.Kept)?.Say(message);
}

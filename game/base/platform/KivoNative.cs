using System.Collections;

namespace Hemline;

/// <summary>What a phone's system would say.</summary>
public static class KivoNative
{
    const string Toast = "KivoToast";

    public static void Log(string message) => Engine.Log.Plain(message);

    public static void Log(string format, params object[] objects) =>
        Log(string.Format(format, objects));

    /// <summary>Ends with the answer. Closing it counts as the second button, where there is one.</summary>
    public static IEnumerator ShowAlertView(
        string title,
        string message,
        string button,
        Action? buttonAction = null,
        string otherButton = "",
        Action? otherButtonAction = null
    ) =>
        KivoMainController.PluginManager.ShowAlert(
            title,
            message,
            button,
            otherButton,
            first => (first || otherButton == "" ? buttonAction : otherButtonAction)?.Invoke()
        );

    /// <summary>A short note at the foot of the screen; it goes by itself.</summary>
    public static KivoToast? ShowPrompt(string message, float seconds = 3.5f)
    {
        var note = KivoLoad.Instantiate<KivoToast>(Toast, Host.Current.World.Kept);
        note?.Say(message, seconds);
        return note;
    }
}

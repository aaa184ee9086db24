namespace Hemline.Spare;

public sealed class KVLog : Component
{
    /// <summary>A short note at the foot of the screen, which has its own time.</summary>
    public static void ShowPopMsg(string message, float duration = 3) =>
        KivoNative.ShowPrompt(message);
}

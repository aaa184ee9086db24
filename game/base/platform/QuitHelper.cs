namespace Hemline;

/// <summary>
/// Closes the game for the back key, which also closes popups: one press too many must not end the evening. So the first one only says
/// so, and the second one counts while that note is there.
/// </summary>
public static class QuitHelper
{
    static KivoToast? note;

    public static void Exit()
    {
        if (note.Live()?.World == Host.Current.World)
            Device.Quit();
        else
            note = KivoNative.ShowPrompt(Language.Get("quit_again"));
    }
}

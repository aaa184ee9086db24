namespace Hemline;

/// <summary>
/// Closes the game for the back key, which also closes popups: one press too many must not end the evening. So the first one only says
/// so, and the second one counts while that note is there.
/// </summary>
public static class QuitHelper
{
    static KivoToast? note;

    /// <param name="question">The text key of the note.</param>
    public static void Exit(string question = "quit_again")
    {
        if (note.Live()?.World == Host.Current.World)
            Device.Quit();
        else
            note = KivoNative.ShowPrompt(Language.Get(question));
    }
}

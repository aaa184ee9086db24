namespace Hemline;

/// <summary>Closes the game for the back key, which also closes popups: one press too many must not end the evening.</summary>
public static class QuitHelper
{
    /// <param name="question">The text key of the note after the first press.</param>
    public static void Exit(string question = "quit_again")
    {
        if (SecondPress.Confirms(question))
            Device.Quit();
    }
}

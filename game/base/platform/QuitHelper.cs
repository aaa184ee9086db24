namespace Hemline;

/// <summary>Closes the game for the back key, which also closes popups: one press too many must not end the evening.</summary>
public static class QuitHelper
{
    const float Seconds = 2;

    public static void Exit()
    {
        if (SecondPress.ConfirmsWithin(Seconds, "quit_again"))
            Device.Quit();
    }
}

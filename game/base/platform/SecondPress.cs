namespace Hemline;

/// <summary>
/// What costs the player something takes two presses: the first one only says what the next one does, and that one counts while the note
/// is there.
/// </summary>
public static class SecondPress
{
    const float Seconds = 2;

    static KivoToast? note;
    static (string Question, object? Subject) asked;

    /// <param name="question">The text key of the note.</param>
    /// <param name="subject">What is at stake, where a screen has several such things: a press on another one asks anew.</param>
    /// <param name="arguments">What stands in it, such as the time that is left. It may change between the presses.</param>
    public static bool Confirms(string question, object? subject = null, params object?[] arguments)
    {
        if (
            asked == (question, subject)
            && note.Live() is { } said
            && said.World == Host.Current.World
        )
        {
            said.Node.Destroy();
            return true;
        }
        asked = (question, subject);
        note = KivoNative.ShowPrompt(Language.Get(question, arguments), Seconds);
        return false;
    }
}

/// <summary>A screen on which the player may lose something by leaving. Whatever leads away from above it asks here, as its own cross does.</summary>
public interface IStake
{
    /// <summary>False when she stays: she has been told what leaving costs.</summary>
    bool ConfirmsLeaving();
}

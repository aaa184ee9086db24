namespace Hemline;

/// <summary>
/// What costs the player something takes two presses: the first one only says what the next one does, and that one counts while the note
/// is there. Presses in a quick run are meant to skip something: none of them is an answer to a note that came up among them.
/// </summary>
public static class SecondPress
{
    const float RunSeconds = .5f,
        LeastSeconds = 4,
        LettersPerSecond = 15;

    static KivoToast? note;
    static (string Question, object? Subject, object? Screen) asked;
    static double pressedAt;

    /// <summary>The note goes with the screen or popup that the player was on, and asks anew on another one.</summary>
    static object? Screen => KivoRoot.GetInstance<BackButtonService>()?.Newest;

    /// <param name="question">The text key of the note.</param>
    /// <param name="subject">What is at stake, where a screen has several such things: a press on another one asks anew.</param>
    /// <param name="arguments">What stands in it, such as the time that is left. It may change between the presses.</param>
    public static bool Confirms(string question, object? subject = null, params object?[] arguments)
    {
        string text = Language.Get(question, arguments);
        return Ask(question, subject, text, SecondsToRead(text));
    }

    /// <summary>The same with a note that stands for so long, however much it says.</summary>
    public static bool ConfirmsWithin(float seconds, string question) =>
        Ask(question, null, Language.Get(question), seconds);

    static bool Ask(string question, object? subject, string text, float seconds)
    {
        var now = (question, subject, Screen);
        double time = Host.Current.World.RealTime;
        bool isInRun = Input.IsByHand && time - pressedAt < RunSeconds;
        pressedAt = time;
        if (asked == now && note.Live() is { } said && said.World == Host.Current.World)
        {
            if (isInRun)
                return false;
            said.Node.Destroy();
            note = null;
            return true;
        }
        asked = now;
        note = KivoNative.ShowPrompt(text, seconds);
        note?.Stays = static () => Screen == asked.Screen;
        return false;
    }

    /// <summary>It takes a second to notice it. Chinese, Japanese and Korean say as much with half the letters.</summary>
    static float SecondsToRead(string text)
    {
        int letters = text.Sum(static letter => letter >= '\u2E80' ? 2 : 1);
        return MathF.Max(LeastSeconds, 1 + letters / LettersPerSecond);
    }
}

/// <summary>A screen on which the player may lose something by leaving. Whatever leads away from above it asks here, as its own cross does.</summary>
public interface IStake
{
    /// <summary>False when she stays: she has been told what leaving costs.</summary>
    bool ConfirmsLeaving();
}

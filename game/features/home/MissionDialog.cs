/*
 * Plays one line of talk at a time in a left or right bubble and reports the player's answer
 * through a callback. ShowNextDialog and ShowCheckDialog store the side, the kind and the
 * callback, then start Show, which opens the bubble and offers the buttons. A tap stops that
 * routine and starts Close, which folds everything away before Answer runs the callback. ShowMark
 * is a separate way in, with a bobbing mark instead of a bubble, but it uses the same callBack
 * field, so only one question can be pending.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// A talk in two small bubbles, one at the left and one at the right, with a next button or a yes and a no under the open one.
/// There is one at a time. The visits speak through <see cref="CommonDialogControl"/> instead.
/// </summary>
public sealed class MissionDialog : GameView
{
    const float ClosedWidth = 50,
        OpenWidth = 460,
        ClosingWidth = 380,
        BaseHeight = 104,
        LineHeight = 26,
        TextMargin = 5,
        LeftButtonX = -20,
        RightButtonX = -72.6f,
        FirstButtonY = 28,
        SecondButtonY = -33.2f,
        MarkY = 185,
        StepSeconds = .2f,
        GrowSeconds = .15f,
        AnswerDelay = .5f,
        GuideTapsAfter = 2;

    static MissionDialog? instance;

    [Bind]
    Node m_LeftBg = null!,
        m_RightBg = null!;

    [Bind]
    Button m_BtnMark = null!,
        m_BtnNext = null!,
        m_BtnYes = null!,
        m_BtnNo = null!;

    [Bind]
    Label m_LeftText = null!,
        m_RightText = null!,
        m_LeftRoleText = null!,
        m_RightRoleText = null!;

    Action<bool>? callBack;
    bool isNext,
        isLeft;
    KVGuideManager? markGuideManager;
    Routine? showing;

    /// <summary>
    /// These follow isLeft at the moment of use, so the side must be set before Show starts and
    /// stay unchanged until Close has ended.
    /// </summary>
    Node Bubble => isLeft ? m_LeftBg : m_RightBg;
    Label Message => isLeft ? m_LeftText : m_RightText;
    Label Speaker => isLeft ? m_LeftRoleText : m_RightRoleText;
    Button[] Answers => [m_BtnNext, m_BtnYes, m_BtnNo];

    /// <summary>The dialog, made below this parent when there is none.</summary>
    public static MissionDialog Instance(Node parent) =>
        instance =
            instance.Live()
            ?? KivoLoad.InstantiateOrCreate<MissionDialog>(
                "Prefab_MissionDialog",
                parent,
                KivoLoad.TransStayOption.Local
            );

    public static void DestroySelf()
    {
        instance.Live()?.Node.Destroy();
        instance = null;
    }

    /// <summary>
    /// The fields are set before StartRoutine because the routine reads them. With a next button
    /// the callback can only receive true.
    /// </summary>
    public void ShowNextDialog(
        bool left,
        string message,
        string speaker,
        Action<bool>? callback,
        float delay
    )
    {
        callBack = callback;
        isNext = true;
        isLeft = left;
        showing = StartRoutine(Show(message, speaker, delay));
    }

    public void ShowCheckDialog(
        bool left,
        string message,
        string speaker,
        string yes,
        string no,
        Action<bool>? callback,
        float delay
    )
    {
        callBack = callback;
        isNext = false;
        isLeft = left;
        m_BtnYes.Value = yes;
        m_BtnNo.Value = no;
        showing = StartRoutine(Show(message, speaker, delay));
    }

    IEnumerator Show(string message, string speaker, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        Message.Value = message;
        // The text is put into the label just to be measured. One that measures 52 high gives
        // textHeight 57 and drop 31, so the bubble grows to 161 and the next button stands at 28 -
        // 31 = -3, lower by what the text takes beyond one line.
        float textHeight = Message.Measure(Message.Node.Box!.Width).Y + TextMargin,
            drop = textHeight - LineHeight;
        // The bubble opens empty, and the text returns only when the width has reached OpenWidth.
        Write("", "");
        Bubble.Box!.Width = ClosedWidth;
        Bubble.Box.Height = BaseHeight;
        Bubble.Active = true;
        Tween.Width(Bubble, OpenWidth, StepSeconds).Done(() => Write(message, speaker));
        Tween.Height(Bubble, BaseHeight + textHeight, StepSeconds);
        yield return Wait.Seconds(StepSeconds);
        if (isNext)
        {
            yield return Offer(m_BtnNext, FirstButtonY - drop, GrowSeconds);
            yield break;
        }
        // Twice GrowSeconds lets the yes button grow to its full size before the no button begins.
        yield return Offer(m_BtnYes, FirstButtonY - drop, 2 * GrowSeconds);
        yield return Offer(m_BtnNo, SecondButtonY - drop, GrowSeconds);
    }

    void Write(string message, string speaker)
    {
        Message.Value = message;
        Speaker.Value = speaker;
    }

    /// <summary>
    /// The time usableAfter counts from the call, while the growing starts after GrowSeconds and
    /// lasts as long again. With .15 the button takes taps as it begins to grow, with .3 when it is
    /// full.
    /// </summary>
    IEnumerator Offer(Button button, float y, float usableAfter)
    {
        button.Node.Box!.Offset = new(isLeft ? LeftButtonX : RightButtonX, y);
        button.Interactable = false;
        Grow(button, GrowSeconds).Delay(GrowSeconds);
        yield return Wait.Seconds(usableAfter);
        button.Interactable = true;
    }

    static Tween Grow(Button button, float seconds)
    {
        // An earlier FadeOut leaves the button at alpha 0, and it would grow unseen without this.
        button.Node.Get<Fade>()!.Alpha = 1;
        button.Node.Scale = Vector3.Zero;
        button.Node.Active = true;
        return Tween.Scale(button.Node, 1, seconds).Ease(Ease.BackOut);
    }

    static Tween FadeOut(Button button) => Tween.Alpha(button.Node.Get<Fade>()!, 0, StepSeconds);

    void OnClickDialog() => OnClickYesNo(true);

    void OnClickYesNo(bool answer)
    {
        showing?.Stop(); // a quick yes comes while the no is still on its way, which must not wake up again
        // All three are locked at once, so that a second tap cannot start another Close and answer
        // twice.
        foreach (var button in Answers)
            button.Interactable = false;
        StartRoutine(Close(answer));
    }

    /// <summary>
    /// The callback comes 1.1 seconds after a tap on next, and 1.2 after a yes or no, because the
    /// no button starts to fade .1 earlier. The yes button fades second whichever answer was given.
    /// </summary>
    IEnumerator Close(bool answer)
    {
        if (!isNext)
        {
            FadeOut(m_BtnNo);
            yield return Wait.Seconds(StepSeconds / 2);
        }
        FadeOut(isNext ? m_BtnNext : m_BtnYes);
        yield return Wait.Seconds(StepSeconds);
        foreach (var button in Answers)
            button.Node.Active = false;
        Write("", "");
        Bubble.Box!.Width = ClosingWidth;
        Tween.Width(Bubble, ClosedWidth, StepSeconds);
        yield return Wait.Seconds(StepSeconds);
        m_LeftBg.Active = m_RightBg.Active = false;
        yield return Wait.Seconds(StepSeconds + AnswerDelay);
        Answer(answer);
    }

    /// <summary>The callback is cleared first, as it may show the next line with a callback of its own.</summary>
    void Answer(bool answer)
    {
        var callback = callBack;
        callBack = null;
        callback?.Invoke(answer);
    }

    /// <summary>Shows a bobbing mark that waits for a tap.</summary>
    /// <param name="guide">A hand points at the mark, and taps it after a while.</param>
    public void ShowMark(Action<bool>? callback, bool guide)
    {
        callBack = callback;
        m_BtnMark.Interactable = true;
        Grow(m_BtnMark, 2 * GrowSeconds);
        if (!guide)
            return;
        markGuideManager = KVGuideManager.Create(m_BtnMark.Node.Parent);
        StartRoutine(KivoWait.WaitForFrame(1, PointAtMark)); // once the layout has placed it
        // The timer calls OnClickMark directly, past the button, so that method checks
        // Interactable itself.
        Tween.Call(markGuideManager, GuideTapsAfter, OnClickMark);
    }

    void PointAtMark() => markGuideManager.Live()?.ShowHandClick(m_BtnMark.Node.WorldPosition);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The mark swings 10 units to either side of MarkY, between 175 and 195, about once in 2.1
        // seconds.
        if (m_BtnMark.Node.Active)
            m_BtnMark.Node.Box!.Offset.Y = MarkY + 10 * (float)Math.Sin(3 * World.Time);
    }

    void OnClickMark()
    {
        // The player and the guide's timer can both arrive here; the first one locks the button,
        // and the other is turned away, so the callback runs once.
        if (!m_BtnMark.Interactable)
            return;
        m_BtnMark.Interactable = false;
        markGuideManager.Live()?.Node.Destroy();
        FadeOut(m_BtnMark)
            .Done(() =>
            {
                m_BtnMark.Node.Active = false;
                Answer(true);
            });
    }
}

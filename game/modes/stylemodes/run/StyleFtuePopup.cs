using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The tutorial of a run against the clock: bubbles over the play screen, one after the other, while the countdown waits.</summary>
public abstract class StyleFtuePopup : GameGenericPopupBase
{
    const float InSeconds = .3f,
        OutSeconds = .5f;

    [Bind]
    protected List<Node> dialogBubbles = [];

    public Action? OnFtueFinished;

    /// <summary>One bubble is giving way to the next.</summary>
    protected bool isShowing;

    /// <summary>How many bubbles have begun.</summary>
    protected int stepIndex;

    protected bool IsFinished => stepIndex > dialogBubbles.Count;

    protected override void OnCreated()
    {
        m_NeedMask = false;
        base.OnCreated();
        foreach (var bubble in dialogBubbles)
            bubble.Scale = Vector3.Zero;
    }

    protected override void Init()
    {
        base.Init();
        StartRoutine(ChangeNextDialog());
    }

    /// <summary>The next bubble takes the place of this one. After the last the tutorial is finished.</summary>
    protected IEnumerator ChangeNextDialog()
    {
        if (isShowing || IsFinished)
            yield break;
        isShowing = true;
        if (stepIndex++ > 0)
        {
            Hide(dialogBubbles[stepIndex - 2]);
            yield return Wait.Seconds(IsFinished ? InSeconds : OutSeconds);
        }
        isShowing = false;
        if (IsFinished)
        {
            Finish();
            yield break;
        }
        if (stepIndex > 1)
            KivoAudio.PlaySound(KivoAudioID.Popup_Show_Hide_103);
        var bubble = dialogBubbles[stepIndex - 1];
        bubble.Active = true;
        Tween.Scale(bubble, 1, InSeconds).Ease(Ease.BackOut);
    }

    protected virtual void Finish() => OnFtueFinished?.Invoke();

    protected static void Hide(Node bubble)
    {
        Tween.Cancel(bubble);
        Tween.Scale(bubble, 0, OutSeconds).Ease(Ease.SineIn).Done(() => bubble.Active = false);
    }
}

namespace Hemline;

/// <summary>
/// A popup that takes its time to come and go. With an animator of its own it plays the states that the triggers lead to, and their clips
/// report the end; otherwise its parts come and go as <see cref="Appear"/> says.
/// </summary>
public class AnimatorModalView : AppModalView
{
    /// <summary>Names of the animator's triggers.</summary>
    public string _openTrigger = "open";
    public string _closeTrigger = "close";

    bool isLeaving;

    Animator? Animator => Node.Get<Animator>();

    public void Open(string trigger)
    {
        _openTrigger = trigger;
        Open();
    }

    public void Close(string trigger)
    {
        _closeTrigger = trigger;
        Close();
    }

    protected override void OnOpen()
    {
        if (Animator is { } animator)
        {
            animator.Trigger(_openTrigger);
            return;
        }
        if (isLeaving) // otherwise the parts began when the node was switched on
            Node.Below<Appear>().ForEach(static part => part.Come());
        isLeaving = false;
        base.OnOpen(); // the parts can be used already
    }

    protected override void OnClose()
    {
        if (Animator is { } animator)
        {
            animator.Trigger(_closeTrigger);
            return;
        }
        isLeaving = true;
        var parts = Node.Below<Appear>();
        int left = parts.Count;
        foreach (var part in parts)
            part.Leave(() =>
            {
                if (--left == 0)
                    OnCloseAnimationComplete();
            });
        if (parts.Count == 0)
            OnCloseComplete();
    }

    protected override void OnCloseComplete()
    {
        isLeaving = false;
        base.OnCloseComplete();
    }

    /// <summary>Called by the end of the opening clip.</summary>
    public void OnOpenAnimationComplete() => OnOpenComplete();

    /// <summary>Called by the end of the closing clip.</summary>
    public void OnCloseAnimationComplete()
    {
        if (State == States.Closing) // another popup may have cut it short
            OnCloseComplete();
    }
}

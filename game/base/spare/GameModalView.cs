namespace Hemline.Spare;

/// <summary>Stands beside a popup that opens and closes at once, and lets its animator play after the one and before the other.</summary>
public sealed class GameModalView : MainView
{
    const string OPEN_TRIGGER = "openPanel",
        CLOSE_TRIGGER = "closePanel";

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.Get<AppModalView>()?.OpenCompleteEvent += () =>
            Node.Get<Animator>()?.Trigger(OPEN_TRIGGER);
    }

    public void Close()
    {
        if (Node.Get<Animator>() is { } animator)
            animator.Trigger(CLOSE_TRIGGER);
        else
            OnCloseAnimationComplete();
    }

    /// <summary>Called by the end of the closing clip.</summary>
    public void OnCloseAnimationComplete() => Node.Get<AppModalView>()?.Close();
}

namespace Hemline;

/// <summary>
/// A hold on the screen: while any hold lasts, no tap, drag or gesture counts. A hold ends when it is disposed, or with its owner's node.
/// In a routine, <c>using var hold = TouchLock.Hold(this);</c> also ends when the routine is cut short. While its owner rests beneath a popup
/// it does not count.
/// </summary>
public sealed class TouchLock : Component, IDisposable
{
    KivoMainController? main;

    /// <summary>Who holds, for developers.</summary>
    public string Owner { get; private init; } = "";

    public static IDisposable Hold(Component owner)
    {
        var hold = new TouchLock { Owner = owner.GetType().Name };
        if (!owner.IsGone && KivoMainController.Instance.Live() is { } main)
        {
            hold.main = main;
            owner.Node.Add(hold);
            if (!owner.Node.IsResting)
                main.AddHold(hold);
        }
        return hold;
    }

    /// <summary>Holds the screen for so many seconds, and then goes on.</summary>
    public static void HoldFor(Component owner, float seconds, Action? then = null)
    {
        var hold = Hold(owner);
        Tween.Call(
            (TouchLock)hold,
            seconds,
            () =>
            {
                hold.Dispose();
                then?.Invoke();
            }
        );
    }

    /// <summary>Ends all holds of the owner's node, for an owner that holds in one method and lets go in another.</summary>
    public static void Release(Component owner)
    {
        while (owner.Node.Get<TouchLock>() is { } hold)
            owner.Node.Remove(hold);
    }

    public void Dispose()
    {
        if (main is not null)
            Node.Remove(this);
    }

    protected override void OnEnabled() => main?.AddHold(this);

    protected override void OnDisabled()
    {
        if (Node.IsResting)
            main.Live()?.RemoveHold(this);
    }

    protected override void OnDestroyed()
    {
        main.Live()?.RemoveHold(this);
        main = null;
    }
}

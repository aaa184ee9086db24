namespace Hemline.Spare;

/// <summary>Stays on another object's place, as far as that lies flat.</summary>
public sealed class GameStarMoveView : Component
{
    public Node? targetTrans;

    protected override void OnUpdate()
    {
        if (targetTrans.Live() is { } target)
            Node.MoveBy(target.Position with { Z = 0 } - Node.Position);
    }
}

/// <summary>A first scene with this component moves on to the second one by itself.</summary>
public sealed class GameStartup : Component
{
    protected override void Start() =>
        StartRoutine(KivoWait.WaitForFrame(2, static () => Host.Current.Scenes.Load(1)));
}

/// <summary>Stops the clip of a flat figure when the figure goes.</summary>
public sealed class DBAutoDispose : Component
{
    protected override void OnDestroyed() => Node.Get<ClipPlayer>()?.Stop();
}

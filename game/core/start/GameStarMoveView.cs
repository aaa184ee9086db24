namespace Hemline;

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

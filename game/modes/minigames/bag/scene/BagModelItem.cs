using System.Numerics;

namespace Hemline;

/// <summary>One 3D paper bag. Shut, it wears a flap with a bow; open, its tissue paper stands out.</summary>
public sealed class BagModelItem : Component
{
    public const float MoveTime = .5f;
    const float EmptyScale = .9f,
        EmptyDelay = 1.4f;
    static readonly Vector3 Squashed = new(1.12f, .84f, 1.12f);

    [Bind]
    Node _body = null!,
        _seal = null!,
        _tissue = null!;

    bool isOpen;

    /// <summary>Its place on the shelves.</summary>
    public Vector3 Origin { get; private set; }

    protected override void OnCreated() => Origin = Node.Position;

    public void PlayBagOpen()
    {
        if (isOpen)
            return;
        isOpen = true;
        Tween.Cancel(_body, finish: true);
        Tween.Scale(_body, Squashed, .11f).Ease(Ease.QuadOut).PingPong(2);
        Swap(_seal, _tissue);
    }

    /// <summary>The bag opens, and once its content has come out it shrinks back, so that the bags still to be tapped stand out.</summary>
    public void Empty()
    {
        PlayBagOpen();
        Tween.Scale(Node, EmptyScale, .4f).Delay(EmptyDelay).Ease(Ease.BackIn);
    }

    public void PlayBagClose()
    {
        Tween.Cancel(Node);
        Node.Scale = Vector3.One;
        if (!isOpen)
            return;
        isOpen = false;
        Swap(_tissue, _seal);
    }

    static void Swap(Node goes, Node comes)
    {
        Tween.Cancel(goes);
        Tween.Cancel(comes);
        Tween.Scale(goes, .01f, .16f).Ease(Ease.BackIn).Done(() => goes.Active = false);
        comes.Active = true;
        comes.Scale = new(.01f);
        Tween.Scale(comes, 1, .3f).Delay(.12f).Ease(Ease.BackOut);
    }

    /// <summary>The bag shuts and leaves its shelf.</summary>
    public void Shrink(Vector3 to)
    {
        PlayBagClose();
        Move(to, Node.Position with { Z = to.Z });
    }

    public void Distribute() => Move(Origin, Origin with { Z = Node.Position.Z });

    /// <summary>The way bends in front of the shelves, so that the bag does not pass through them.</summary>
    void Move(Vector3 to, Vector3 bend) =>
        Tween.PathLocal(Node, [Node.Position, bend, bend, to], MoveTime).Ease(Ease.SineInOut);
}

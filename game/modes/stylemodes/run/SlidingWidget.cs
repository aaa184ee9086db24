using System.Numerics;

namespace Hemline;

/// <summary>A part of the play screen that slides in over an edge, and out again before it goes.</summary>
public abstract class SlidingWidget : GameView
{
    const float SlideSeconds = .6f;

    /// <summary>The way from its place to where it is out of sight.</summary>
    public Vector2 away;
    public float showDelay;

    Vector2 place;

    protected override void OnCreated()
    {
        base.OnCreated();
        place = Node.Box!.Offset;
        Node.Box.Offset += away;
    }

    public Tween Show() =>
        Tween.Anchored(Node, place, SlideSeconds).Ease(Ease.BackOut).Delay(showDelay);

    public void Unload()
    {
        Tween.Cancel(Node);
        Tween.Anchored(Node, place + away, SlideSeconds).Done(Node.Destroy);
    }
}

using System.Numerics;

namespace Hemline;

/// <summary>Something on the rail. Pulled sideways it moves the rail, pulled up it comes along and can be put on.</summary>
public sealed class GalleryCell : Component, IBeginDrag, IDrag, IEndDrag
{
    const float Enough = 120;

    Scroll Rail => Node.Above<Scroll>()!;
    Vector2 rest;
    bool dragged,
        lifted;

    public string Piece = "";

    public void OnBeginDrag(PointerEvent e)
    {
        dragged = true;
        var way = e.Position - e.Start;
        lifted = MathF.Abs(way.Y) > MathF.Abs(way.X);
        rest = Node.Box!.Offset;
        if (lifted)
            Node.Box.Ignored = true;
        else
            Rail.Begin(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (lifted)
            Node.Box!.Offset += e.CanvasDelta;
        else
            Rail.Drag(e);
    }

    /// <summary>A finger that lets go of its own drag still taps: the end of the drag comes after.</summary>
    void OnTap()
    {
        if (!dragged)
            PutOn();
    }

    void PutOn() => Node.Above<Gallery>()?.PutOn(Piece);

    public void OnEndDrag(PointerEvent e)
    {
        dragged = false;
        if (!lifted)
        {
            Rail.End(e);
            return;
        }
        if (Node.Box!.Offset.Y - rest.Y > Enough)
            PutOn();
        Tween.Anchored(Node, rest, .2f).Ease(Ease.CubicOut).Done(() => Node.Box.Ignored = false);
    }
}

using SkiaSharp;

namespace Hemline;

/// <summary>A sheet with a tail that points to whoever speaks.</summary>
public sealed class Bubble : Panel
{
    SKPath? tail;
    float tailFor;

    /// <summary>Where the tail begins, from the left; less than 0 counts from the right.</summary>
    public float Tail = 240;

    protected override void Paint(Painter p, float width, float height)
    {
        base.Paint(p, width, height);
        float x = Tail < 0 ? width + Tail : Tail;
        if (tail is null || tailFor != x)
        {
            tail?.Dispose();
            tailFor = x;
            float lean = Tail < 0 ? 60 : 0; // the tip leans outwards
            using var builder = new SKPathBuilder();
            builder.MoveTo(x, 2);
            builder.LineTo(x - 20 + lean, -32);
            builder.LineTo(x + 40, 2);
            builder.Close();
            tail = builder.Detach();
        }
        p.Canvas.DrawPath(tail, p.Fill(Colour));
    }

    protected override void OnDestroyed()
    {
        tail?.Dispose();
        base.OnDestroyed();
    }
}

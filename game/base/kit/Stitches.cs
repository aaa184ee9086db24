namespace Hemline;

/// <summary>A seam from side to side: parts a receipt.</summary>
public sealed class Stitches : Graphic
{
    public float Length = 11,
        Gap = 9;

    public Stitches() => Touch = false;

    protected override void Paint(Painter p, float width, float height)
    {
        int count = Math.Max(1, (int)MathF.Round((width + Gap) / (Length + Gap)));
        float step = (width + Gap) / count; // both ends finish with a whole stitch
        var thread = p.Line(Colour, 3);
        for (int i = 0; i < count; i++)
            p.Canvas.DrawLine(
                i * step + 1.5f,
                height / 2,
                (i + 1) * step - Gap - 1.5f,
                height / 2,
                thread
            );
    }
}

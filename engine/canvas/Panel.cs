using SkiaSharp;

namespace Engine;

/// <summary>A ground with round corners: card, capsule, sheet, disc.</summary>
public class Panel : Graphic, IDisposable
{
    public float Radius;
    public Shadow Shadow;

    /// <summary>A line inside the border.</summary>
    public SKColor Edge = SKColors.Transparent;
    public float EdgeWidth = 2;

    /// <summary>The thickness that shows at the lower side, and its colour; by default a darker shade of the ground.</summary>
    public float Lip;
    public SKColor? LipColour;

    /// <summary>How much darker the ground gets towards its foot, from 0 to 1.</summary>
    public float Sheen;

    /// <summary>So many soft rings around it, in its own colour: it calls.</summary>
    public int Rings;

    /// <summary>A picture stretched over the panel instead; its corners keep their size.</summary>
    public Picture? Frame;
    public Edges Keep = 30;

    SKShader? shader;
    (SKColor, float, float) shaderFor;

    protected internal override void Paint(Painter p, float width, float height) =>
        PaintGround(p, new(0, 0, width, height), Colour, Lip);

    private protected void PaintGround(Painter p, SKRect area, SKColor colour, float lip)
    {
        float radius = MathF.Min(Radius, MathF.Min(area.Width, area.Height) / 2);
        for (int ring = Rings; ring > 0; ring--)
            p.Round(
                SKRect.Inflate(area, ring * 12, ring * 12),
                radius + ring * 12,
                colour.Fade(.24f)
            );
        if (colour.Alpha == 255)
            p.Shadow(area, radius, Shadow);
        if (Frame is not null)
        {
            p.Stretch(Frame, area, Keep, colour);
            return;
        }
        if (lip > 0)
        {
            p.Canvas.Save();
            p.Canvas.ClipRect(area with { Top = area.Bottom - lip - radius });
            p.Round(area, radius, LipColour ?? colour.Darker(.3f));
            p.Canvas.Restore();
            area.Bottom -= lip;
        }
        var inner = area;
        if (Edge.Alpha == 255)
            inner.Inflate(-EdgeWidth / 2, -EdgeWidth / 2); // or a fringe of the ground shows around the line
        if (Sheen > 0)
        {
            var paint = p.Fill(SKColors.White);
            paint.Shader = Shader(colour, area.Bottom);
            p.Canvas.DrawRoundRect(inner, radius, radius, paint);
            paint.Shader = null;
        }
        else
            p.Round(inner, radius, colour);
        if (Edge.Alpha > 0)
            p.Edge(area, radius, Edge, EdgeWidth);
    }

    SKShader Shader(SKColor colour, float height)
    {
        if (shader is not null && shaderFor == (colour, height, Sheen))
            return shader;
        shader?.Dispose();
        shaderFor = (colour, height, Sheen);
        return shader = SKShader.CreateLinearGradient(
            new(0, 0),
            new(0, height),
            [colour, colour.Darker(Sheen)],
            SKShaderTileMode.Clamp
        );
    }

    protected internal override void OnDestroyed() => Dispose();

    public void Dispose() => shader?.Dispose();
}

using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Walks a canvas and paints it anew each frame. Graphics borrow its paints, so that a quiet frame makes no garbage.</summary>
public sealed class Painter : IDisposable
{
    static readonly SKSamplingOptions single = new(SKFilterMode.Nearest),
        exact = new(SKFilterMode.Linear),
        scaled = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly SKPaint fill = new() { IsAntialias = true },
        line =
            new()
            {
                IsAntialias = true,
                IsStroke = true,
                StrokeJoin = SKStrokeJoin.Round,
            },
        picture = new() { IsAntialias = true },
        layer = new();
    readonly SKRoundRect rounded = new();
    readonly Dictionary<SKColor, SKColorFilter> tints = [],
        shapes = [];
    readonly Shades shades = new();
    SKColorFilter? filter;

    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>Pixels in a canvas unit.</summary>
    public float Scale { get; private set; }

    /// <summary>Nested canvases are painted in their places, not by themselves.</summary>
    internal bool Whole;

    /// <summary>While nobody sees the canvas: the time stamp after which the rest of it is left out. What was painted once is quick the next time.</summary>
    internal long Deadline = long.MaxValue;

    /// <summary>Something was left out.</summary>
    internal bool HasGaps { get; private set; }

    internal void Begin(SKCanvas canvas, float scale)
    {
        Canvas = canvas;
        Scale = scale;
        HasGaps = false;
        shades.Blurs = canvas.Context is null;
    }

    /// <summary>One canvas with everything below it.</summary>
    internal void Sheet(Node node, Matrix3x2 place)
    {
        float alpha = Whole ? 1 : AlphaAbove(node);
        if (alpha <= 0)
            return;
        int saved = Canvas.Save();
        Canvas.Scale(Scale);
        Canvas.Concat(place.ToSkia());
        if (alpha < 1)
            Layer(node, alpha);
        Inner(node);
        Canvas.RestoreToCount(saved);
    }

    static float AlphaAbove(Node node)
    {
        float alpha = 1;
        for (var above = node.Parent; above?.Box is not null; above = above.Parent)
            if (above.Get<Fade>() is { Enabled: true } fade)
                alpha *= fade.Alpha;
        return alpha;
    }

    void Layer(Node node, float alpha)
    {
        layer.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        Canvas.SaveLayer(Geometry.Reach(node), layer);
    }

    void Inner(Node node)
    {
        if (node.Get<Fade>() is { Enabled: true, Alpha: < 1 } fade)
        {
            if (fade.Alpha <= 0)
                return;
            Layer(node, fade.Alpha); // a layer is right where things overlap
        }
        var (width, height) = (node.Box!.Size.X, node.Box.Size.Y);
        IClips? clips = null;
        foreach (var part in node.Components)
        {
            if (!part.Enabled)
                continue;
            if (part is Graphic graphic)
                Paint(graphic, width, height);
            if (part is IClips mask)
                clips = mask;
        }
        if (clips is not null)
            Clip(clips.Window(width, height), clips.Radius);
        var pivot = Geometry.Pivot(node.Box);
        foreach (var child in node.Children)
        {
            if (
                !child.Active
                || child.Box is null
                || !Whole && child.Get<Canvas>() is { Enabled: true }
            )
                continue;
            var place = Geometry.Place(child, pivot);
            if (clips is not null && Canvas.QuickReject(place.Map(Geometry.Reach(child))))
                continue;
            int saved = Canvas.Save();
            Canvas.Concat(place.ToSkia());
            Inner(child);
            Canvas.RestoreToCount(saved);
        }
    }

    void Paint(Graphic graphic, float width, float height)
    {
        if (Deadline != long.MaxValue && Stopwatch.GetTimestamp() > Deadline)
        {
            HasGaps = true;
            return;
        }
        if (graphic.Filter is null)
        {
            graphic.Paint(this, width, height);
            return;
        }
        if (graphic is Image)
        {
            filter = graphic.Filter.Colours;
            graphic.Paint(this, width, height);
            filter = null;
            return;
        }
        layer.Color = SKColors.White;
        layer.ColorFilter = graphic.Filter.Colours;
        Canvas.SaveLayer(new(-32, -32, width + 32, height + 32), layer);
        layer.ColorFilter = null;
        graphic.Paint(this, width, height);
        Canvas.Restore();
    }

    public void Clip(SKRect window, float radius = 0)
    {
        if (radius <= 0)
        {
            Canvas.ClipRect(window, SKClipOperation.Intersect, true);
            return;
        }
        rounded.SetRect(window, radius, radius);
        Canvas.ClipRoundRect(rounded, SKClipOperation.Intersect, true);
    }

    /// <summary>The shared paint for areas. Good until the next call.</summary>
    public SKPaint Fill(SKColor colour)
    {
        fill.Color = colour;
        return fill;
    }

    /// <summary>Lays a gradient over an area of that size.</summary>
    public void Fill(SKShader gradient, float width, float height)
    {
        fill.Color = SKColors.White;
        fill.Shader = gradient;
        Canvas.DrawRect(0, 0, width, height, fill);
        fill.Shader = null;
    }

    /// <summary>The shared paint for lines. Good until the next call.</summary>
    public SKPaint Line(SKColor colour, float width, SKStrokeCap cap = SKStrokeCap.Round)
    {
        line.Color = colour;
        line.StrokeWidth = width;
        line.StrokeCap = cap;
        return line;
    }

    public void Round(SKRect area, float radius, SKColor colour)
    {
        if (colour.Alpha > 0)
            Canvas.DrawRoundRect(area, radius, radius, Fill(colour));
    }

    /// <summary>A line just inside the area's edge.</summary>
    public void Edge(SKRect area, float radius, SKColor colour, float width)
    {
        area.Inflate(-width / 2, -width / 2);
        radius = MathF.Max(0, radius - width / 2);
        Canvas.DrawRoundRect(area, radius, radius, Line(colour, width));
    }

    /// <summary>Light comes from above: a soft shade straight below. The area itself has to be painted over it.</summary>
    public void Shadow(SKRect area, float radius, Shadow shadow)
    {
        if (shadow.Colour.Alpha > 0)
            shades.Draw(Canvas, area, radius, shadow);
    }

    SKColorFilter? Tint(SKColor colour)
    {
        colour = colour.WithAlpha(255);
        if (colour == SKColors.White)
            return null;
        if (tints.TryGetValue(colour, out var tint))
            return tint;
        if (tints.Count > 200) // a colour that changes every frame
        {
            foreach (var old in tints.Values)
                old.Dispose();
            tints.Clear();
        }
        return tints[colour] = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
    }

    SKPaint PicturePaint(SKColor tint)
    {
        picture.Color = SKColors.White.WithAlpha(tint.Alpha);
        picture.ColorFilter = filter ?? Tint(tint);
        return picture;
    }

    /// <summary>A picture over an area, in the pixels that fit there. Its colours are multiplied by the tint.</summary>
    public void Draw(Picture what, SKRect area, SKColor tint)
    {
        if (tint.Alpha == 0 || area.Width <= 0 || area.Height <= 0)
            return;
        var place = Canvas.TotalMatrix;
        float across = MathF.Sqrt(place.ScaleX * place.ScaleX + place.SkewY * place.SkewY),
            down = MathF.Sqrt(place.ScaleY * place.ScaleY + place.SkewX * place.SkewX);
        // a card that turns round grows narrower in each frame, and needs neither new pixels for that nor smaller copies of the old ones
        float scale = MathF.Max(across, down);
        int widest = Round(area.Width * scale);
        if (what.Pixels(widest, Round(area.Height * scale)) is not { } image)
            return;
        int width = Round(area.Width * across),
            height = Round(area.Height * down);
        var paint = PicturePaint(tint);
        bool upright = place.SkewX == 0 && place.SkewY == 0 && place.ScaleX > 0 && place.ScaleY > 0;
        if (upright && image.Width == width && image.Height == height)
        {
            // pixel on pixel, or half a pixel of offset would blur it
            Canvas.Save();
            Canvas.ResetMatrix();
            var corner = place.MapPoint(area.Left, area.Top);
            Canvas.DrawImage(image, MathF.Round(corner.X), MathF.Round(corner.Y), single, paint);
            Canvas.Restore();
        }
        else
            Canvas.DrawImage(image, area, image.Width > widest * 1.5f ? scaled : exact, paint);
    }

    static int Round(float pixels) => (int)MathF.Round(pixels);

    /// <summary>Only the shape of a picture, in one colour.</summary>
    public void Silhouette(Picture what, SKRect area, SKColor colour)
    {
        var before = filter;
        if (!shapes.TryGetValue(colour, out filter))
            shapes[colour] = filter = SKColorFilter.CreateBlendMode(
                colour.WithAlpha(255),
                SKBlendMode.SrcIn
            );
        Draw(what, area, colour);
        filter = before;
    }

    /// <summary>Stretches a frame over an area; its corners keep their size.</summary>
    public void Stretch(Picture frame, SKRect area, Edges keep, SKColor tint)
    {
        int density = frame is VectorPicture ? Math.Max(1, (int)MathF.Ceiling(Scale)) : 1;
        int width = (int)(frame.Width * density),
            height = (int)(frame.Height * density);
        if (frame.Pixels(width, height) is not { } image)
            return;
        Canvas.Save();
        Canvas.Translate(area.Left, area.Top);
        Canvas.Scale(1f / density);
        var middle = new SKRectI(
            (int)(keep.Left * density),
            (int)(keep.Top * density),
            image.Width - (int)(keep.Right * density),
            image.Height - (int)(keep.Bottom * density)
        );
        Canvas.DrawImageNinePatch(
            image,
            middle,
            new(0, 0, area.Width * density, area.Height * density),
            SKFilterMode.Linear,
            PicturePaint(tint)
        );
        Canvas.Restore();
    }

    public void Dispose()
    {
        foreach (var part in new IDisposable[] { fill, line, picture, layer, rounded, shades })
            part.Dispose();
        foreach (var tint in tints.Values.Concat(shapes.Values))
            tint.Dispose();
    }
}

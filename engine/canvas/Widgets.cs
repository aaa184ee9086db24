/*
 * Paints a tree of nodes onto a Skia canvas and defines the widgets that can stand in it.
 * Painter.Branch moves the canvas to a node's upper left corner, lets its enabled graphics paint
 * in turn, then goes on to the children, which so lie on top. Graphics draw on Painter.Canvas,
 * which must be set first, and take the one shared paint from Painter.Fill. A Label shapes its
 * text only when it is measured or painted.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

public sealed class Canvas : Component
{
    public int Order;
}

/// <summary>Something painted into its node's rectangle. Here, and only here, y counts down from the upper left corner.</summary>
public abstract class Graphic : Component
{
    /// <summary>
    /// The canvas already stands at the node's corner. Later components and the children go on from
    /// the same state, so whoever moves or scales it has to put it back.
    /// </summary>
    protected internal abstract void Paint(Painter p, float width, float height);
}

/// <summary>Opacity of a whole branch.</summary>
public sealed class Fade : Component
{
    public float Alpha = 1;
}

public class Panel : Graphic
{
    public SKColor Colour = SKColors.White;
    public float Radius;
    public Picture? Frame; // nine-slice, tinted with the colour

    protected internal override void Paint(Painter p, float width, float height)
    {
        if (Frame is null)
        {
            p.Canvas.DrawRoundRect(0, 0, width, height, Radius, Radius, p.Fill(Colour));
            return;
        }
        p.Canvas.Save();
        p.Canvas.Scale(.5f); // frames are baked at twice their size
        // At half scale the target is given doubled: a panel of 200 by 100 is drawn as 400 by 200.
        // The borders of 60 pixels keep their size and come out 30 wide; only the middle
        // stretches.
        p.Canvas.DrawImageNinePatch(
            Frame.Image,
            new(60, 60, Frame.Image.Width - 60, Frame.Image.Height - 60),
            new(0, 0, width * 2, height * 2),
            SKFilterMode.Linear,
            p.Fill(SKColors.White)
        );
        p.Canvas.Restore();
    }
}

public sealed class Label : Graphic, IMeasured
{
    string text = "";
    SKTextBlob? blob;
    Vector2 measured;

    public static Func<string, string> Translate = key => key;
    public string Text
    {
        // Translated once, when it is set: a later change of Translate does not reach labels that
        // already have their text.
        set => Value = Translate(value);
    }
    public string Value
    {
        get => text;
        set
        {
            if (text == value)
                return;
            text = value;
            Forget();
        }
    }
    public Face Face
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    }
    public float Size
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    } = 20;
    public SKColor Colour = SKColors.Black;
    public float Align; // 0 left, 0.5 middle, 1 right

    /// <summary>
    /// Whatever alters the glyphs has to come through here; the next Measure or Paint then shapes
    /// anew. Colour and Align only count while painting and need no new blob.
    /// </summary>
    void Forget()
    {
        blob?.Dispose();
        blob = null;
    }

    void Shape()
    {
        using var builder = new SKTextBlobBuilder();
        float x = 0;
        foreach (var (part, face) in Fonts.Split(text, Fonts.Typeface(Face)))
        {
            var font = Fonts.Get(face, Size);
            // Each part starts at x, where the ones before it ended, so its points need no further
            // shift when they are copied.
            var result = Fonts.Shaper(face).Shape(part, x, 0, font);
            var run = builder.AllocatePositionedRun(font, result.Codepoints.Length);
            // After shaping these are glyph numbers within the face, no longer characters, and so
            // fit into 16 bits.
            for (int i = 0; i < result.Codepoints.Length; i++)
                run.Glyphs[i] = (ushort)result.Codepoints[i];
            result.Points.CopyTo(run.Positions);
            x += result.Width;
        }
        blob = builder.Build();
        measured = new(x, MathF.Ceiling(Size * 1.4f));
    }

    /// <summary>
    /// Text stays on one line whatever the width, so neither argument counts. The height follows
    /// from the size alone: 24 gives 33.6, rounded up to 34.
    /// </summary>
    public Vector2 Measure(Node node, float width)
    {
        if (blob is null)
            Shape();
        return measured;
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        if (blob is null)
            Shape();
        // Still null when shaping gave no run. The blob hangs on its baseline, hence the step down
        // from the middle: size 20 in a height of 50 puts it at 32.2. A word of 80 in a width of
        // 200 starts at 60 with Align 0.5.
        if (blob is not null)
            p.Canvas.DrawText(
                blob,
                (width - measured.X) * Align,
                height / 2 + Size * .36f,
                p.Fill(Colour)
            );
    }
}

public sealed class Picture(string name)
{
    public readonly string Name = name;
    public SKImage Image = null!;
}

public sealed class Image : Graphic, IMeasured
{
    public Picture? Picture;
    public SKColorFilter? Filter;

    public Vector2 Measure(Node node, float width) => new(64);

    protected internal override void Paint(Painter p, float width, float height)
    {
        if (Picture?.Image is not { } image)
            return;
        var paint = p.Fill(SKColors.White);
        paint.ColorFilter = Filter;
        p.Canvas.DrawImage(image, new SKRect(0, 0, width, height), Painter.Smooth, paint);
        // The paint is shared: a filter left in it would colour whatever is painted next.
        paint.ColorFilter = null;
    }
}

/// <summary>A panel with a picture and a word in its middle.</summary>
public class Button : Panel
{
    readonly Label label = new()
    {
        Face = Face.Strong,
        Size = 24,
        Colour = SKColors.White,
    };
    public Action? Click;
    public Picture? Icon;
    public string Text
    {
        set => label.Text = value;
    }
    public string Value
    {
        set => label.Value = value;
    }
    public SKColor LabelColour
    {
        set => label.Colour = value;
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        base.Paint(p, width, height);
        // Icon, gap and word are centred as one group. With a width of 200, a height of 60 and a
        // word of 100, the icon gets 30 and the gap 8: the icon starts at 31, the word at 69.
        float word = label.Value == "" ? 0 : label.Measure(Node, 0).X,
            side = Icon is null ? 0 : MathF.Min(height * .5f, 64),
            gap = word > 0 && side > 0 ? 8 : 0;
        float x = (width - word - side - gap) / 2;
        if (Icon?.Image is { } image)
            p.Canvas.DrawImage(
                image,
                SKRect.Create(x, (height - side) / 2, side, side),
                Painter.Smooth,
                p.Fill(SKColors.White)
            );
        if (word == 0)
            return;
        // The label gets a rectangle just as wide as its word, so its Align has no effect here.
        p.Canvas.Translate(x + side + gap, 0);
        label.Paint(p, word, height);
        p.Canvas.Translate(-x - side - gap, 0);
    }
}

/// <summary>A bar that fills up.</summary>
public sealed class Tape : Graphic
{
    public float Amount;
    public SKColor Colour = SKColors.Gold,
        Ground = SKColors.LightGray;

    protected internal override void Paint(Painter p, float width, float height)
    {
        p.Canvas.DrawRoundRect(0, 0, width, height, height / 2, height / 2, p.Fill(Ground));
        // Never shorter than it is high, so that the round ends keep their shape: at 200 by 20 an
        // Amount of 0.05 would give 10, and 20 is drawn. Even 0 shows a dot.
        p.Canvas.DrawRoundRect(
            0,
            0,
            MathF.Max(height, width * Amount),
            height,
            height / 2,
            height / 2,
            p.Fill(Colour)
        );
    }
}

public sealed class Painter : IDisposable
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    readonly SKPaint fill = new() { IsAntialias = true },
        layer = new();
    public SKCanvas Canvas = null!;
    public bool Layers = true; // fades through a layer: right where things overlap; else by each colour
    /// <summary>
    /// The product of the fades from the root down to the current node, gathered only while Layers
    /// is off.
    /// </summary>
    float alpha = 1;

    /// <summary>The one shared paint, in this colour and the branch's opacity.</summary>
    public SKPaint Fill(SKColor colour)
    {
        // Each call recolours the same object, so a paint has to be used before the next call.
        fill.Color = alpha < 1 ? colour.WithAlpha((byte)(colour.Alpha * alpha)) : colour;
        return fill;
    }

    /// <summary>
    /// The origin is the parent's pivot, measured from the parent's upper left corner. A node that
    /// is inactive or has no box hides its whole branch.
    /// </summary>
    public void Branch(Node node, Vector2 origin = default)
    {
        if (!node.Active || node.Box is not { } box)
            return;
        int saved = Canvas.Save();
        Canvas.Concat(Place(node, origin));
        float before = alpha;
        if (node.Get<Fade>() is { Alpha: < 1 } fade)
            if (Layers)
            {
                layer.Color = SKColors.White.WithAlpha((byte)(fade.Alpha * 255));
                Canvas.SaveLayer(Reach(node), layer);
            }
            else
                alpha *= fade.Alpha;
        bool clips = false;
        foreach (var part in node.Components)
            if (!part.Enabled)
                continue;
            else if (part is Graphic g)
                g.Paint(this, box.Size.X, box.Size.Y);
            else if (part is Scroll)
            {
                // Clips the children and the graphics that come after the Scroll among the
                // components; those before it are already painted and may stand out.
                Canvas.ClipRect(new(0, 0, box.Size.X, box.Size.Y), SKClipOperation.Intersect, true);
                clips = true;
            }
        var pivot = Pivot(box);
        // Measuring a child's reach walks its whole branch, so it is done only under a clip, where
        // much may lie out of sight.
        foreach (var child in node.Children)
            if (!clips || !Canvas.QuickReject(Place(child, pivot).MapRect(Reach(child))))
                Branch(child, pivot);
        alpha = before;
        // Takes back the clip, the placing and the layer together, however many were saved; this
        // is also when the layer is blended in.
        Canvas.RestoreToCount(saved);
    }

    /// <summary>
    /// A box counts its pivot from below, the canvas from above: (0.5, 1) in 200 by 100 becomes
    /// (100, 0).
    /// </summary>
    static Vector2 Pivot(Box box) => new(box.Pivot.X * box.Size.X, (1 - box.Pivot.Y) * box.Size.Y);

    /// <summary>From a node's upper left corner to its parent's.</summary>
    static SKMatrix Place(Node node, Vector2 origin)
    {
        // Turn and y change sign because y counts down here. Taking off the turned and scaled
        // pivot makes the node turn about it: with origin (100, 50), position (30, 10) and a
        // centred pivot, an unturned node of 40 by 20 has its corner at (110, 30).
        var (sin, cos) = MathF.SinCos(-node.Turn.Z * MathF.PI / 180);
        float a = cos * node.Scale.X,
            b = -sin * node.Scale.Y,
            c = sin * node.Scale.X,
            d = cos * node.Scale.Y;
        var p = Pivot(node.Box!);
        return new(
            a,
            b,
            origin.X + node.Position.X - a * p.X - b * p.Y,
            c,
            d,
            origin.Y - node.Position.Y - c * p.X - d * p.Y,
            0,
            0,
            1
        );
    }

    /// <summary>All that a branch covers: labels, crosses and shadows hang over its edge.</summary>
    static SKRect Reach(Node node)
    {
        // These margins bound both the fade's layer and the test under a Scroll: what a graphic
        // paints further out may be cut off or left out.
        var all = new SKRect(-32, -32, node.Box!.Size.X + 32, node.Box.Size.Y + 64);
        var pivot = Pivot(node.Box);
        foreach (var child in node.Children)
            if (child.Active && child.Box is not null)
                all.Union(Place(child, pivot).MapRect(Reach(child)));
        return all;
    }

    public void Dispose()
    {
        fill.Dispose();
        layer.Dispose();
    }
}

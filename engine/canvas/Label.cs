using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Text. As large as its words by default; in a given width it wraps, and where it still does not fit it shrinks, as far as <see cref="Least"/>.
/// No word is ever cut while shrinking helps. Centred lines are about equally long.
/// </summary>
public class Label : Graphic, IMeasured, IWorded
{
    const float Tolerance = .5f, // a label as wide as its own words must not wrap them
        Step = .5f,
        Smallest = 8;

    string value = "";
    string? key;
    ShapedText? shaped;
    int shapedWith;
    (
        float Width,
        float Height,
        float Size,
        float Lead,
        float Align,
        bool Wrap,
        bool Short,
        float Least
    ) laidFor;
    readonly List<ShapedText.Line> lines = [];
    static readonly List<ShapedText.Line> measuring = [];
    (ShapedText?, float Width, float Size, float Lead, bool Short, float Least) measuredFor;
    float measured;
    readonly List<(SKColor? Colour, SKTextBlob Letters)> inks = [];

    public Label()
    {
        Colour = SKColors.Black;
        Touch = false;
    }

    /// <summary>What a text key says in the player's language. Set <see cref="Fonts.Language"/> after it: then all texts are asked for again.</summary>
    public static Func<string, string> Translate { get; set; } = static key => key;

    /// <summary>A text key.</summary>
    [Names("text")]
    public string? Text
    {
        get => key;
        set
        {
            Value = value is null ? "" : Translate(value);
            key = value;
        }
    }

    /// <summary>The words as they are shown.</summary>
    public string Value
    {
        get => value;
        set
        {
            key = null;
            if (this.value == value)
                return;
            this.value = value ?? "";
            shaped = null;
        }
    }

    public Face Face
    {
        get;
        set
        {
            if (field != value)
                shaped = null;
            field = value;
        }
    }

    /// <summary>Understands bold and colour marks.</summary>
    public bool Rich
    {
        get;
        set
        {
            if (field != value)
                shaped = null;
            field = value;
        }
    } = true;

    /// <summary>Each digit as wide as any other, so that a counting figure stands still.</summary>
    public bool EvenDigits
    {
        get;
        set
        {
            if (field != value)
                shaped = null;
            field = value;
        }
    }

    public float Size = 20;

    /// <summary>The distance from one line to the next; 0 is 1.4 times the size.</summary>
    public float Lead;

    /// <summary>0 left, 0.5 middle, 1 right.</summary>
    public float Align;

    /// <summary>0 top, 0.5 middle, 1 bottom.</summary>
    public float Rise = .5f;

    public bool Wrap = true;

    /// <summary>The text rather shrinks than breaks: for buttons and tabs.</summary>
    public bool Short;

    /// <summary>The part of its size to which text may shrink; 1 keeps it.</summary>
    public float Least = .8f;

    /// <summary>Only so many letters show yet; the others keep their places.</summary>
    public int Typed = int.MaxValue;

    /// <summary>The number of all letters, marks left out.</summary>
    public int Letters => Shaped.Text.Length;

    /// <summary>Stands before the words.</summary>
    public Picture? Icon;

    /// <summary>0: by the size of the text.</summary>
    public float IconSize;

    /// <summary>The colour of a line around the letters; it is drawn below them.</summary>
    public SKColor Outline = SKColors.Transparent;
    public float OutlineWidth = 3;

    ShapedText Shaped
    {
        get
        {
            if (shaped is not null && shapedWith == Fonts.Changed)
                return shaped;
            shapedWith = Fonts.Changed;
            if (key is not null)
                value = Translate(key);
            laidFor = default;
            return shaped = new(value, Face, Rich, EvenDigits);
        }
    }

    /// <summary>The width of all words, broken only where the text says so.</summary>
    public float PreferredWidth => MathF.Ceiling(Shaped.Widest * Size + IconRoom);

    /// <summary>The size of the letters after shrinking.</summary>
    public float ShownSize { get; private set; }

    /// <summary>The width of the longest line as it is drawn.</summary>
    internal float ShownWidth { get; private set; }

    public int LineCount
    {
        get
        {
            LayLines();
            return lines.Count;
        }
    }

    /// <summary>Where a line begins in <see cref="Value"/> without its marks.</summary>
    public int FirstLetter(int line)
    {
        LayLines();
        return lines[line].From < Shaped.Count
            ? Shaped[lines[line].From].Index
            : Shaped.Text.Length;
    }

    /// <summary>How far from the beginning a letter of a single line stands.</summary>
    internal float PlaceOf(int index)
    {
        for (int i = 0; i < Shaped.Count; i++)
            if (Shaped[i].Index >= index)
                return Shaped[i].At * Size;
        return Shaped.Width * Size;
    }

    float LeadFor(float size) => Lead > 0 ? Lead * size / Size : size * 1.4f;

    float IconSide =>
        Icon is null ? 0
        : IconSize > 0 ? IconSize
        : Size * 1.45f;

    float IconRoom => Icon is null ? 0 : IconSide + (value == "" ? 0 : MathF.Round(Size * .3f));

    public virtual Vector2 Measure(float width)
    {
        if (float.IsNaN(width) || !Wrap)
            return new(
                PreferredWidth,
                MathF.Max(IconSide, MathF.Ceiling(LeadFor(Size)) * Shaped.Breaks)
            );
        var wanted = (Shaped, width, Size, Lead, Short, Least);
        if (measuredFor != wanted)
        {
            measuredFor = wanted;
            float size = Fit(
                Shaped,
                width - IconRoom + Tolerance,
                float.PositiveInfinity,
                measuring
            );
            measured = MathF.Max(IconSide, MathF.Ceiling(LeadFor(size) * measuring.Count));
        }
        return new(width, measured);
    }

    void LayLines() => LayLines(Node.Size.X, Node.Size.Y);

    internal void LayLines(float width, float height)
    {
        var text = Shaped;
        var wanted = (width, height, Size, Lead, Align, Wrap, Short, Least);
        if (laidFor == wanted)
            return;
        laidFor = wanted;
        width = MathF.Max(1, width - IconRoom);
        ShownSize = Fit(text, width + Tolerance, height, lines);
        if (Align == .5f)
            text.Even(lines);
        ShownWidth = 0;
        foreach (var line in lines)
            ShownWidth = MathF.Max(ShownWidth, line.Width * ShownSize);
        Build(text, ShownSize, width);
    }

    /// <summary>Leaves the lines behind and answers the size at which they fit.</summary>
    float Fit(ShapedText text, float width, float height, List<ShapedText.Line> lines)
    {
        float least = Size * Least;
        if (Short || !Wrap)
        {
            float one = MathF.Min(Size, text.Widest > 0 ? width / text.Widest : Size);
            if (one >= least || !Wrap)
            {
                text.Break(float.PositiveInfinity, lines);
                return MathF.Max(one, least);
            }
        }
        for (
            float size = Short ? least : Size;
            ;
            size = MathF.Max(size - Step, MathF.Min(least, size - Step / 2))
        )
        {
            bool whole = text.Break(width / size, lines);
            bool high = lines.Count > 1 && lines.Count * LeadFor(size) > height + 1;
            if (
                whole && (!high || size <= least)
                || size <= least && (Least >= 1 || size < Smallest)
            )
                return size;
        }
    }

    void Build(ShapedText text, float size, float width)
    {
        foreach (var ink in inks)
            ink.Letters.Dispose();
        inks.Clear();
        var colours = new List<SKColor?>();
        for (int i = 0; i < text.Count; i++)
            if (!colours.Contains(text[i].Colour))
                colours.Add(text[i].Colour);
        foreach (var colour in colours)
        {
            using var builder = new SKTextBlobBuilder();
            for (int row = 0; row < lines.Count; row++)
                AddLine(
                    builder,
                    text,
                    lines[row],
                    colour,
                    size,
                    (width - lines[row].Width * size) * Align,
                    row * LeadFor(size)
                );
            if (builder.Build() is { } letters)
                inks.Add((colour, letters));
        }
    }

    static void AddLine(
        SKTextBlobBuilder builder,
        ShapedText text,
        ShapedText.Line line,
        SKColor? colour,
        float size,
        float left,
        float top
    )
    {
        if (line.From >= line.To)
            return;
        float start = text[line.From].At;
        for (int from = line.From; from < line.To; )
        {
            int to = from;
            while (
                to < line.To
                && text[to].Face == text[from].Face
                && text[to].Colour == text[from].Colour
            )
                to++;
            if (text[from].Colour == colour)
            {
                var run = builder.AllocatePositionedRun(
                    Fonts.Get(text[from].Face, size),
                    to - from
                );
                for (int i = from; i < to; i++)
                {
                    run.Glyphs[i - from] = text[i].Glyph;
                    run.Positions[i - from] = new(
                        left + (text[i].At - start) * size,
                        top + text[i].Lift * size
                    );
                }
            }
            from = to;
        }
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        LayLines(width, height);
        if (Icon is null)
        {
            Write(p, height);
            return;
        }
        float left = (width - IconRoom - ShownWidth) * Align;
        p.Draw(
            Icon,
            SKRect
                .Create(left, (height - IconSide) / 2, IconSide, IconSide)
                .AspectFit(new(Icon.Width, Icon.Height)), // a card is higher than wide
            Icon.IsSign ? Colour : SKColors.White
        );
        p.Canvas.Translate(IconRoom, 0);
        Write(p, height);
        p.Canvas.Translate(-IconRoom, 0);
    }

    void Write(Painter p, float height)
    {
        if (value.Length == 0)
            return;
        float size = ShownSize,
            lead = LeadFor(size),
            capital = size * (Face == Face.Display ? .35f : .364f), // half the height of a capital letter: the middle of what one sees
            top = (height - lead * lines.Count) * Rise;
        if (Typed >= Letters)
        {
            Ink(p, top + lead / 2 + capital);
            return;
        }
        // letters come quickly, and making words anew for each would leave garbage: what is not typed yet is cut off
        for (int row = 0; row < lines.Count; row++)
        {
            float right = WrittenTo(lines[row]);
            if (right <= 0)
                continue; // an empty line, or one that is still to come
            p.Canvas.Save();
            p.Canvas.ClipRect(
                new(-lead, top + row * lead, right, top + (row + 1) * lead),
                antialias: false
            );
            Ink(p, top + lead / 2 + capital);
            p.Canvas.Restore();
        }
    }

    /// <summary>Where the typed part of a line ends.</summary>
    float WrittenTo(ShapedText.Line line)
    {
        var text = Shaped;
        int to = line.From;
        while (to < line.To && text[to].Index < Typed)
            to++;
        if (to == line.From)
            return 0;
        float width = to < line.To ? text[to].At - text[line.From].At : line.Width;
        return (laidFor.Width - IconRoom - line.Width * ShownSize) * Align + width * ShownSize;
    }

    void Ink(Painter p, float y)
    {
        if (Outline.Alpha > 0)
            foreach (var ink in inks)
                p.Canvas.DrawText(ink.Letters, 0, y, p.Line(Outline, OutlineWidth * 2));
        foreach (var ink in inks)
            p.Canvas.DrawText(
                ink.Letters,
                0,
                y,
                p.Fill(
                    ink.Colour is { } own
                        ? own.WithAlpha((byte)(own.Alpha * Colour.Alpha / 255))
                        : Colour
                )
            );
    }

    protected internal override void OnDestroyed()
    {
        foreach (var ink in inks)
            ink.Letters.Dispose();
        inks.Clear();
    }
}

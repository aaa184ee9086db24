/*
 * Reads a picture's lines word by word and gathers marks in the order of painting, which Paint can
 * then render at different sizes. The constructor does all the reading: each leading word such as
 * "row" or "turn" changes the pen and hands the remaining words on, until a colour and a shape are
 * left for Add. Paths are stored in the coordinates of the whole picture, so Paint needs one scale
 * only. Paint leaves the marks as they are and can be called repeatedly.
 */
using System.Globalization;
using Bake.Sprites;
using SkiaSharp;

namespace Bake.Coloring;

/// <summary>One stroke of the illustrator: an outlined area, or a line where it has no colour. It shows inside all of its clips.</summary>
sealed record Mark(SKPath Path, SKColor? Colour, float LineWidth, SKPath[] Clips);

/// <summary>Turns the lines of a picture in content/coloring into marks, from the back to the front. The README there has the words.</summary>
sealed class Illustration
{
    public const int Side = 1000;
    public static readonly SKColor Ink = new(0xFF2A1430);

    readonly List<TextLine> book;
    readonly Shapes shapes;
    readonly List<Mark> marks = [];

    /// <summary>Where and how a line is drawn. <paramref name="Copy"/> chooses among colours that take turns.</summary>
    sealed record Pen(
        SKMatrix Place,
        Palette Palette,
        SKPath[] Clips,
        int Copy = 0,
        bool Joins = false
    );

    /// <summary>
    /// Needs a block named "colours" in the book, or First throws. The pen starts at the middle of
    /// the upper edge, (500, 0), so mirroring at the outermost level keeps a picture symmetrical.
    /// </summary>
    public Illustration(List<TextLine> book, Shapes shapes, TextLine picture)
    {
        this.book = book;
        this.shapes = shapes;
        var palette = new Palette(book.First(block => block.Name == "colours"));
        if (picture.Words is [_, "lesson", var colour] && palette[colour] is { } hex)
            LessonColour = SKColor.Parse(hex);
        Draw(picture, new(SKMatrix.CreateTranslation(Side / 2, 0), palette, []));
    }

    /// <summary>The colour with which the game teaches colouring on this picture, if it does.</summary>
    public SKColor? LessonColour { get; }

    /// <summary>Paints it on so many dots a side.</summary>
    /// <param name="isPlan">Hard edges and thin lines, from which the areas can be found.</param>
    /// <param name="isHollow">The areas stay clear.</param>
    public SKBitmap Paint(int dots, bool isPlan = false, bool isHollow = false)
    {
        var bitmap = new SKBitmap(dots, dots, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        // Src replaces what lies beneath instead of blending with it. A hollow area therefore
        // wipes out the lines of the marks behind it, as a coloured one would hide them.
        using var fill = new SKPaint { IsAntialias = !isPlan, BlendMode = SKBlendMode.Src };
        using var line = new SKPaint
        {
            IsAntialias = !isPlan,
            IsStroke = true,
            Color = Ink,
        };
        line.StrokeCap = SKStrokeCap.Round;
        line.StrokeJoin = SKStrokeJoin.Round;
        // Whatever no mark covers stays ink, in a hollow painting too.
        canvas.Clear(Ink);
        canvas.Scale((float)dots / Side);
        foreach (var mark in marks)
        {
            canvas.Save();
            // Successive clips narrow each other, so only what lies inside them all is painted.
            // Save and Restore keep them from the next mark.
            foreach (var clip in mark.Clips)
                canvas.ClipPath(clip, antialias: !isPlan);
            if (mark.Colour is { } colour)
            {
                // Areas in the colour of ink stay filled even when hollow, as they belong to the
                // drawing and not to what is coloured.
                fill.Color = isHollow && colour != Ink ? SKColors.Empty : colour;
                canvas.DrawPath(mark.Path, fill);
            }
            line.StrokeWidth = isPlan ? 1 : mark.LineWidth;
            canvas.DrawPath(mark.Path, line);
            canvas.Restore();
        }
        return bitmap;
    }

    /// <summary>
    /// Draws a block's lines in order. A line with "in" is clipped to the latest coloured mark, the
    /// ground; several such lines in a row share one ground, because only other lines choose it
    /// anew.
    /// </summary>
    void Draw(TextLine block, Pen pen)
    {
        Mark? ground = null;
        foreach (var line in block.Inside)
            if (line.Words is ["in", .. var words] && ground is not null)
            {
                Draw(line, words, pen with { Clips = [.. pen.Clips, ground.Path] });
                // What was drawn inside may cover the inner half of the ground's outline, so the
                // outline is added once more on top, without its fill.
                marks.Add(ground with { Colour = null });
            }
            else
            {
                Draw(line, line.Words, pen);
                ground = marks.LastOrDefault(mark => mark.Colour is not null);
            }
    }

    /// <summary>
    /// Takes one leading word off and calls itself with the rest. Unknown colours, shapes and parts
    /// match no case and end in the report, with nothing added for those words.
    /// </summary>
    void Draw(TextLine line, string[] words, Pen pen)
    {
        switch (words)
        {
            case ["row", var count, var x, var y, .. var rest]:
                Repeat(count, i => SKMatrix.CreateTranslation(Number(x) * i, Number(y) * i), rest);
                break;
            case ["around", var count, .. var rest]:
                Repeat(count, i => SKMatrix.CreateRotationDegrees(360 / Number(count) * i), rest);
                break;
            case ["fan", var count, var step, .. var rest]:
                // Centres the fan on the pen's own direction: 5 copies with a step of 10 stand at
                // -20, -10, 0, 10 and 20 degrees, and 4 copies at -15, -5, 5 and 15.
                float middle = (Number(count) - 1) / 2;
                Repeat(
                    count,
                    i => SKMatrix.CreateRotationDegrees(Number(step) * (i - middle)),
                    rest
                );
                break;
            case ["at", var x, var y, var scale, .. var rest]:
                Move(
                    SKMatrix.CreateScaleTranslation(
                        Number(scale),
                        Number(scale),
                        Number(x),
                        Number(y)
                    ),
                    rest
                );
                break;
            case ["turn", var degrees, .. var rest]:
                Move(SKMatrix.CreateRotationDegrees(Number(degrees)), rest);
                break;
            case ["flip", .. var rest]:
                Move(SKMatrix.CreateScale(-1, 1), rest);
                break;
            case ["both", .. var rest]:
                // The copy number stays the same for both halves, so a colour that takes turns is
                // equal on the two sides.
                Draw(line, rest, pen);
                Move(SKMatrix.CreateScale(-1, 1), rest);
                break;
            case ["with", .. var rest]:
                Draw(line, rest, pen with { Joins = true });
                break;
            case ["use", var name, .. var pairs]
                when book.Find(block => block.Name == name) is { } part:
                var colours = pairs
                    .Select(pair => pair.Split('='))
                    .Select(pair => $"{pair[0]}={Turn(pair[^1], pen)}");
                // The colours are resolved with the caller's pen, so copies of a part can differ:
                // with "rose,sky", copy 2 gets rose again. Inside the part the turns start from 0.
                Draw(part, pen with { Palette = pen.Palette.With(colours), Copy = 0 });
                break;
            case [var colour, .. var shape] when Shape(shape) is { } path && colour == "line":
                Add(path, null, pen);
                break;
            case [var colour, .. var shape]
                when Shape(shape) is { } path && pen.Palette[Turn(colour, pen)] is { } hex:
                Add(path, SKColor.Parse(hex), pen);
                break;
            default:
                line.Report($"cannot draw '{string.Join(' ', words)}'");
                break;
        }

        // PreConcat applies the new move before the older ones. In "at 100 0 1 turn 90" the shape
        // is thus turned about its own origin and only then carried to (100, 0).
        void Move(SKMatrix move, string[] rest, int copy = 0) =>
            Draw(
                line,
                rest,
                pen with
                {
                    Place = pen.Place.PreConcat(move),
                    Copy = pen.Copy + copy,
                }
            );

        // The index is added to the copy number, so repeats within repeats add up: inner copy 2 of
        // outer copy 1 counts as 3.
        void Repeat(string count, Func<int, SKMatrix> move, string[] rest)
        {
            for (int i = 0; i < Number(count); i++)
                Move(move(i), rest, i);
        }
    }

    void Add(SKPath path, SKColor? colour, Pen pen)
    {
        // Changes the path itself, so each call needs a path of its own; Shape makes a new one
        // each time.
        path.Transform(pen.Place);
        // A joined path takes on the colour, line width and clips of the last mark, and its own
        // colour is dropped. There must be a mark before it. If the union fails, the path becomes
        // a mark of its own. Line widths follow the scale within limits: at half size 3.2 would be
        // 1.6 and is raised to 2.2, at double size 6.4 is cut to 3.6.
        if (pen.Joins && marks[^1].Path.Op(path, SKPathOp.Union) is { } joined)
            marks[^1] = marks[^1] with { Path = joined };
        else
            marks.Add(
                new(path, colour, Math.Clamp(pen.Place.MapRadius(3.2f), 2.2f, 3.6f), pen.Clips)
            );
    }

    /// <summary>
    /// Null means that no path came of the words, and the calling case then does not match. "sym"
    /// draws the shape behind it and unites it with its mirror image across x = 0.
    /// </summary>
    SKPath? Shape(string[] words)
    {
        if (words is not ["sym", .. var half])
            return shapes.Path(words) is { } data ? SKPath.ParseSvgPathData(data) : null;
        if (Shape(half) is not { } right)
            return null;
        using var left = new SKPath(right);
        left.Transform(SKMatrix.CreateScaleTranslation(-1, 1, .05f, 0)); // the halves overlap, and leave no seam
        return right.Op(left, SKPathOp.Union);
    }

    /// <summary>The colour of "rose,sky" whose turn it is.</summary>
    static string Turn(string colours, Pen pen) =>
        colours.Split(',') is var all ? all[pen.Copy % all.Length] : colours;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

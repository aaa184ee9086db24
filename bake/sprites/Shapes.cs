/*
 * Turns the words of a recipe line into SVG path data. Path tries three ways in turn: words that
 * are path data already are joined again, words in a typeface become the outlines of their
 * letters, and any other name is looked up in a table that pairs a least count of numbers with a
 * drawing function. Those functions write their numbers through T, so that coordinates are short
 * and have a decimal point in any culture. As in SVG, y grows downwards, so "up" is a minus in the
 * formulas.
 */
using System.Globalization;
using SkiaSharp;

namespace Bake.Sprites;

/// <summary>Outlines by name, as path data: "disc 32 32 9". What begins with M is path data already.</summary>
sealed class Shapes(Content content)
{
    /// <summary>
    /// Numbers is the least a shape needs, not the exact count. Whatever follows is handed on too,
    /// so a Draw that reads beyond it has to check n.Length first, as "box" does for its corner
    /// radius and "star" for its points and inner radius.
    /// </summary>
    static readonly Dictionary<string, (int Numbers, Func<float[], string> Draw)> known = new()
    {
        ["disc"] = (3, n => Oval(n[0], n[1], n[2], n[2])),
        ["oval"] = (4, n => Oval(n[0], n[1], n[2], n[3])),
        ["ring"] = (
            4,
            n => Oval(n[0], n[1], n[2], n[2]) + Oval(n[0], n[1], n[3], n[3], inside: true)
        ),
        ["box"] = (4, n => Box(n[0], n[1], n[2], n[3], n.Length > 4 ? n[4] : 0)),
        ["star"] = (
            3,
            n => Star(n[0], n[1], n[2], n.Length > 3 ? (int)n[3] : 5, n.Length > 4 ? n[4] : .45f)
        ),
        ["flower"] = (4, n => Flower(n[0], n[1], n[2], (int)n[3])),
        ["heart"] = (3, n => Heart(n[0], n[1], n[2])),
        ["drop"] = (3, n => Drop(n[0], n[1], n[2])),
        ["diamond"] = (
            4,
            n =>
                T(
                    $"M{n[0]} {n[1] - n[3] / 2} L{n[0] + n[2] / 2} {n[1]} L{n[0]} {n[1] + n[3] / 2} L{n[0] - n[2] / 2} {n[1]} Z"
                )
        ),
        ["leaf"] = (5, n => Leaf(n[0], n[1], n[2], n[3], n[4])),
        ["moon"] = (3, n => Moon(n[0], n[1], n[2])),
        ["arc"] = (5, n => Arc(n[0], n[1], n[2], n[3], n[4])),
        ["wave"] = (5, n => Wave(n[0], n[1], n[2], n[3], n[4])),
    };

    /// <summary>The faces in which words are drawn: "word SIZE X Y TEXT" stands centred on its baseline.</summary>
    static readonly Dictionary<string, string> faces = new()
    {
        ["word"] = "Lora_700Bold_Italic",
        ["boldword"] = "Inter-Bold",
        ["thinword"] = "Inter-Regular",
    };

    /// <summary>
    /// Null means that the name is unknown, that numbers are missing or that one cannot be read.
    /// "disc 32 32 9" passes with three numbers and becomes Oval(32, 32, 9, 9).
    /// </summary>
    public string? Path(ReadOnlySpan<string> words)
    {
        if (words.Length == 0)
            return null;
        // The first word must not be empty, as its first letter is read. The case matters: names
        // in the tables are lower case, so a capital M cannot hide one.
        if (words[0][0] == 'M')
            return string.Join(' ', words!);
        // With fewer than five words this falls through to the table of shapes, which has no such
        // name, and the answer is null. The text is put together again with single spaces.
        if (faces.TryGetValue(words[0], out string? face) && words.Length > 4)
            return Word(
                face,
                Number(words[1]),
                Number(words[2]),
                Number(words[3]),
                string.Join(' ', words[4..]!)
            );
        if (!known.TryGetValue(words[0], out var shape) || words.Length - 1 < shape.Numbers)
            return null;
        float[] numbers = new float[words.Length - 1];
        for (int i = 0; i < numbers.Length; i++)
            if (
                !float.TryParse(
                    words[i + 1],
                    NumberStyles.Float,
                    CultureInfo.InvariantCulture,
                    out numbers[i]
                )
            )
                return null;
        return shape.Draw(numbers);
    }

    /// <summary>
    /// Throws on text that is no number, unlike the loop in Path, which answers null.
    /// </summary>
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Takes a FormattableString because its numbers are still apart from the text and can be
    /// rounded: 12.3456 is written 12.35. A plain string would already hold them in the current
    /// culture, where a decimal comma would spoil the path.
    /// </summary>
    static string T(FormattableString text)
    {
        object?[] rounded = text.GetArguments()
            .Select(a => a is float f ? MathF.Round(f, 2) : a)
            .ToArray();
        return string.Format(CultureInfo.InvariantCulture, text.Format, rounded);
    }

    /// <summary>
    /// Two half circles, since an SVG arc that ends where it starts draws nothing. The inside flag
    /// turns the direction round, so that the inner circle of a ring cancels the outer one and
    /// leaves a hole. The space at the end lets another outline follow.
    /// </summary>
    static string Oval(float x, float y, float wide, float high, bool inside = false) =>
        T(
            $"M{x - wide} {y} a{wide} {high} 0 1 {(inside ? 0 : 1)} {2 * wide} 0 a{wide} {high} 0 1 {(inside ? 0 : 1)} {-2 * wide} 0 Z "
        );

    /// <summary>
    /// Here x and y are the top left corner, not the centre. The radius should be at most half the
    /// shorter side: with w 20 and r 4 the top edge runs 12 between its corners, and a larger r
    /// would make it run backwards.
    /// </summary>
    static string Box(float x, float y, float w, float h, float r) =>
        r <= 0
            ? T($"M{x} {y} h{w} v{h} h{-w} Z")
            : T(
                $"M{x + r} {y} h{w - 2 * r} a{r} {r} 0 0 1 {r} {r} v{h - 2 * r} a{r} {r} 0 0 1 {-r} {r} h{2 * r - w} a{r} {r} 0 0 1 {-r} {-r} v{2 * r - h} a{r} {r} 0 0 1 {r} {-r} Z"
            );

    static string Star(float x, float y, float r, int points, float inner)
    {
        string path = "";
        for (int i = 0; i < points * 2; i++)
        {
            // Half a turn divided by the points is the step between corners, so five points give
            // ten corners, 36 degrees apart. Sine for x and minus cosine for y put the first one
            // straight up.
            var (sin, cos) = MathF.SinCos(MathF.PI * i / points);
            float far = i % 2 == 0 ? r : r * inner;
            path += (i == 0 ? "M" : " L") + T($"{x + sin * far} {y - cos * far}");
        }
        return path + " Z";
    }

    static string Flower(float x, float y, float r, int petals)
    {
        string path = "";
        float half = MathF.PI / petals;
        // Neighbouring ends lie .78 * r * sin(half) to either side of a petal's middle. The arc's
        // radius must stay above that to span them: for r 10 and five petals it is 6.11 against
        // 4.58.
        float round = r * MathF.Sin(half) * 1.04f;
        // One step more than there are petals, as the first only moves to the start. Starting half
        // a petal early centres a petal at the top.
        for (int i = 0; i <= petals; i++)
        {
            var (sin, cos) = MathF.SinCos(2 * half * i - half);
            float far = r * .78f;
            path +=
                i == 0
                    ? T($"M{x + sin * far} {y - cos * far}")
                    : T($" A{round} {round} 0 0 1 {x + sin * far} {y - cos * far}");
        }
        return path + " Z";
    }

    /// <summary>
    /// Runs from the tip at the bottom up the left side to the notch, then down the right. The
    /// right half mirrors the left, so a changed factor must change in both.
    /// </summary>
    static string Heart(float x, float y, float r) =>
        T(
            $"M{x} {y + r} C{x - r * 1.25f} {y + r * .2f} {x - r * 1.15f} {y - r * .85f} {x - r * .5f} {y - r * .85f} "
        )
        + T(
            $"C{x - r * .2f} {y - r * .85f} {x} {y - r * .6f} {x} {y - r * .4f} C{x} {y - r * .6f} {x + r * .2f} {y - r * .85f} {x + r * .5f} {y - r * .85f} "
        )
        + T($"C{x + r * 1.15f} {y - r * .85f} {x + r * 1.25f} {y + r * .2f} {x} {y + r} Z");

    /// <summary>
    /// The tip is 1.7 r above y and the round end 1.1 r below it: with y 32 and r 10 it reaches
    /// from 15 to 43.
    /// </summary>
    static string Drop(float x, float y, float r) =>
        T(
            $"M{x} {y - r * 1.7f} C{x + r * .2f} {y - r * .9f} {x + r} {y - r * .5f} {x + r} {y + r * .1f} a{r} {r} 0 0 1 {-2 * r} 0 C{x - r} {y - r * .5f} {x - r * .2f} {y - r * .9f} {x} {y - r * 1.7f} Z"
        );

    /// <summary>A leaf from stem to tip, so wide in the middle.</summary>
    static string Leaf(float x, float y, float toX, float toY, float wide)
    {
        float acrossX = -(toY - y),
            acrossY = toX - x;
        // The floor avoids a division by zero when stem and tip are the same point.
        float length = MathF.Max(.01f, MathF.Sqrt(acrossX * acrossX + acrossY * acrossY));
        (acrossX, acrossY) = (acrossX / length * wide, acrossY / length * wide);
        // The bulge sits a little nearer the stem. A quadratic curve goes half as far out as its
        // control point, so the two sides together are as broad as "wide" says.
        float middleX = x + (toX - x) * .45f,
            middleY = y + (toY - y) * .45f;
        return T(
            $"M{x} {y} Q{middleX + acrossX} {middleY + acrossY} {toX} {toY} Q{middleX - acrossX} {middleY - acrossY} {x} {y} Z"
        );
    }

    /// <summary>
    /// The long outer arc goes round the left, and a smaller circle cuts back between the same two
    /// points. They are about 1.41 r apart, so the inner radius has to stay above .705 r to reach.
    /// </summary>
    static string Moon(float x, float y, float r) =>
        T(
            $"M{x + r * .3f} {y - r * .95f} A{r} {r} 0 1 0 {x + r * .95f} {y + r * .3f} A{r * .8f} {r * .8f} 0 0 1 {x + r * .3f} {y - r * .95f} Z"
        );

    /// <summary>Part of a circle, in degrees from the top, clockwise. For lines.</summary>
    static string Arc(float x, float y, float r, float from, float to)
    {
        var (startX, startY) = MathF.SinCos(from * MathF.PI / 180);
        var (endX, endY) = MathF.SinCos(to * MathF.PI / 180);
        // The large-arc flag is needed beyond half a turn, as from 0 to 270. Keep "to" above
        // "from" and less than a full turn away, because equal ends draw nothing.
        return T(
            $"M{x + startX * r} {y - startY * r} A{r} {r} 0 {(to - from > 180 ? 1 : 0)} 1 {x + endX * r} {y - endY * r}"
        );
    }

    /// <summary>A wavy line: from x, y so far to the right, in waves of this length and height.</summary>
    static string Wave(float x, float y, float far, float length, float height)
    {
        string path = T($"M{x} {y}");
        // A round adds a whole wave, so the line ends at the nearest whole one: with length 20,
        // far 55 gives 60 and far 50 gives 40. The length must be above zero, or the loop would
        // not end.
        for (float at = 0; at + length / 2 < far; at += length)
            path += T(
                $" q{length / 4} {-height} {length / 2} 0 q{length / 4} {height} {length / 2} 0"
            );
        return path;
    }

    /// <summary>Mastheads are drawn, since a magazine's name is the same in every language.</summary>
    string Word(string file, float size, float x, float y, string text)
    {
        using var face = SKTypeface.FromFile(content.Path($"fonts/{file}.ttf"));
        using var font = new SKFont(face, size);
        // Half the measured width is taken off x to centre the text, while y stays the baseline.
        using var path = font.GetTextPath(text, new SKPoint(x - font.MeasureText(text) / 2, y));
        return path.ToSvgPathData();
    }
}

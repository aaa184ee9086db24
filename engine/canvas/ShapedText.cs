using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>One paragraph's letters with their places on an endless line, for a size of 1. Sizes and lines are cut from it without shaping again.</summary>
sealed class ShapedText
{
    public readonly record struct Letter(
        ushort Glyph,
        SKTypeface Face,
        float At,
        float Lift,
        int Index,
        SKColor? Colour,
        bool MayBreak,
        bool MustBreak,
        bool Blank
    );

    /// <summary>The letters from the first up to, not including, the last; the width leaves out blanks at the end.</summary>
    public readonly record struct Line(int From, int To, float Width);

    const float Precision = 64;
    const string NeverFirst =
            "、。，．・·：；？！ー」』）］｝】〉》〕”’…‥っゃゅょぁぃぅぇぉッャュョァィゥェォ々",
        NeverLast = "「『（［｛【〈《〔“‘",
        Pauses = "、。，．：；？！…",
        Honours = "おご"; // before a noun they belong to it

    /// <summary>For a break between phrases a quarter of a line may stay empty, in short lines a word's width.</summary>
    const float Slack = .25f,
        Word = 5;

    /// <summary>The fewest that may stand alone in the last line.</summary>
    const int LeastLetters = 3;

    /// <summary>The greatest part of a centred line that the next one may take over.</summary>
    const float Tail = .4f;

    readonly List<Letter> letters = [];
    readonly bool isEastern;

    /// <summary>The text without its markup.</summary>
    public string Text { get; }
    public float Width { get; private set; }

    /// <summary>Width of the longest stretch without a written line break, and the count of such stretches.</summary>
    public float Widest { get; }
    public int Breaks { get; }
    public int Count => letters.Count;
    public Letter this[int index] => letters[index];

    public bool HasInk =>
        letters.Exists(static letter =>
        {
            Fonts.Get(letter.Face, Precision).GetGlyphWidths([letter.Glyph], out var inks);
            return !inks[0].IsEmpty;
        });

    public ShapedText(string text, Face face, bool rich, bool evenDigits)
    {
        var spans = rich ? Markup.Read(text) : [new Span(text, false, null)];
        Text = string.Concat(spans.Select(s => s.Text));
        isEastern = Text.Any(IsEastern);
        int start = 0;
        foreach (var span in spans)
        {
            var own = span.Bold && face != Face.Display ? Face.Bold : face;
            foreach (var (from, to, typeface) in Runs(span.Text, own))
                Shape(span.Text[from..to], start + from, typeface, span.Colour, evenDigits);
            start += span.Text.Length;
        }
        var lines = new List<Line>();
        Break(float.PositiveInfinity, lines);
        Widest = lines.Max(l => l.Width);
        Breaks = lines.Count;
    }

    /// <summary>Pieces that one typeface can show each.</summary>
    static List<(int From, int To, SKTypeface Face)> Runs(string text, Face face)
    {
        var runs = new List<(int, int, SKTypeface)>();
        var current = Fonts.Typeface(face);
        int from = 0,
            at = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            var next = Rune.IsWhiteSpace(rune) ? current : Fonts.For(rune, face);
            if (next != current && at > from)
            {
                runs.Add((from, at, current));
                from = at;
            }
            current = next;
            at += rune.Utf16SequenceLength;
        }
        if (at > from)
            runs.Add((from, at, current));
        return runs;
    }

    void Shape(string part, int start, SKTypeface face, SKColor? colour, bool evenDigits)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(part);
        buffer.GuessSegmentProperties();
        var font = Fonts.Get(face, Precision);
        var shaped = Fonts.Shaper(face).Shape(buffer, 0, 0, font);
        float cell = evenDigits ? font.MeasureText("0") : 0,
            shift = 0;
        for (int i = 0; i < shaped.Codepoints.Length; i++)
        {
            int index = (int)shaped.Clusters[i];
            float at = shaped.Points[i].X,
                next = i + 1 < shaped.Points.Length ? shaped.Points[i + 1].X : shaped.Width,
                spare = evenDigits && char.IsAsciiDigit(part[index]) ? cell - (next - at) : 0;
            char letter = part[index];
            letters.Add(
                new(
                    (ushort)shaped.Codepoints[i],
                    face,
                    Width + (at + shift + spare / 2) / Precision,
                    shaped.Points[i].Y / Precision,
                    start + index,
                    colour,
                    MayBreakBefore(start + index),
                    letter == '\n',
                    char.IsWhiteSpace(letter)
                )
            );
            shift += spare;
        }
        Width += (shaped.Width + shift) / Precision;
    }

    bool MayBreakBefore(int index)
    {
        if (index == 0)
            return false;
        char before = Text[index - 1],
            here = Text[index];
        if (char.IsWhiteSpace(here))
            return false;
        if (before is ' ' or '\t' or '\n' or '-' or '–' or '—' or '/' or '\u200B')
            return before is not ('-' or '/') || !char.IsDigit(here);
        return (IsEastern(before) || IsEastern(here))
            && !NeverFirst.Contains(here)
            && !NeverLast.Contains(before);
    }

    static bool IsEastern(char c) =>
        c
            is >= '\u2E80'
                and <= '\u9FFF'
                or >= '\uF900'
                and <= '\uFAFF'
                or >= '\uFF00'
                and <= '\uFFEF';

    /// <summary>Whether a phrase begins here: after a pause, or in Japanese where small words have closed the last one.</summary>
    bool IsSeam(int index) =>
        Text[index - 1] == '\u200B'
        || Pauses.Contains(Text[index - 1])
        || IsHiragana(Text[index - 1])
            && !Honours.Contains(Text[index - 1])
            && !IsHiragana(Text[index])
            && IsEastern(Text[index]);

    static bool IsHiragana(char c) => c is >= '\u3041' and <= '\u309F';

    /// <summary>Where words stand without blanks, a line rather ends a little early than inside of one.</summary>
    int Kinder(int from, int chance, float limit)
    {
        int last = Math.Min(chance, letters.Count - LeastLetters);
        float least = PlaceOf(from) + limit - MathF.Min(limit / 2, MathF.Max(limit * Slack, Word));
        for (int i = last; i > from && PlaceOf(i) > least; i--)
            if (letters[i].MayBreak && IsSeam(letters[i].Index))
                return i;
        for (int i = last; i > from && PlaceOf(i) > least; i--)
            if (letters[i].MayBreak)
                return i;
        return chance;
    }

    float PlaceOf(int letter) => letter < letters.Count ? letters[letter].At : Width;

    /// <summary>Makes lines about equally long, so that no word is left alone on the last one. Their number stays, and so do those that end with a pause.</summary>
    public void Even(List<Line> lines)
    {
        if (isEastern || lines.Count < 2)
            return; // those lines end where a phrase does
        int count = lines.Count;
        float most = 0;
        foreach (var line in lines)
            most = MathF.Max(most, line.Width);
        float room = most,
            least = most / 2;
        if (lines[^1].Width > least && lines.SkipLast(1).All(EndsWithPause))
            return; // no other lines read better
        for (int i = 0; i < 6; i++)
        {
            float limit = (least + most) / 2;
            if (Break(limit, lines) && lines.Count == count)
                most = limit;
            else
                least = limit;
        }
        Break(most, lines);
        for (int i = 1; i < lines.Count; i++)
            Join(lines, i, room);
    }

    /// <summary>A sentence whose first words stand alone at the end of the line before begins on this one, if it has room.</summary>
    void Join(List<Line> lines, int row, float room)
    {
        var (before, line) = (lines[row - 1], lines[row]);
        int from = before.To - 1;
        while (from > before.From && !(letters[from].MayBreak && EndsSentence(from)))
            from--;
        if (from <= before.From || line.From > before.To) // a written line break
            return;
        float more = PlaceOf(line.From) - PlaceOf(from);
        if (more > before.Width * Tail || more + line.Width > room)
            return;
        int end = from;
        while (letters[end - 1].Blank)
            end--;
        lines[row - 1] = new(before.From, from, PlaceOf(end) - PlaceOf(before.From));
        lines[row] = new(from, line.To, more + line.Width);
    }

    bool EndsSentence(int before) =>
        Text.AsSpan(0, letters[before].Index).TrimEnd() is [.., '.' or '!' or '?'];

    bool EndsWithPause(Line line) =>
        line.To > line.From
        && Text.AsSpan(0, letters[line.To - 1].Index + 1).TrimEnd()
            is [.., '.' or ',' or ':' or ';' or '!' or '?' or '…' or '—'];

    /// <summary>Lines no wider than the limit, for a size of 1. False when a word had to be cut.</summary>
    public bool Break(float limit, List<Line> lines)
    {
        bool whole = Break(limit, lines, kind: false);
        if (!isEastern || !whole || lines.Count < 2)
            return whole;
        var kinder = new List<Line>();
        if (Break(limit, kinder, kind: true) && kinder.Count == lines.Count)
        {
            lines.Clear();
            lines.AddRange(kinder);
        }
        return true;
    }

    bool Break(float limit, List<Line> lines, bool kind)
    {
        lines.Clear();
        bool whole = true;
        int from = 0,
            chance = -1;
        for (int i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (letter.MustBreak)
            {
                Add(from, i);
                (from, chance) = (i + 1, -1);
                continue;
            }
            if (letter.MayBreak && i > from)
                chance = i;
            if (letter.Blank || i == from || PlaceOf(i + 1) - PlaceOf(from) <= limit)
                continue;
            if (chance < 0)
            {
                whole = false;
                chance = i;
            }
            if (kind)
                chance = Kinder(from, chance, limit);
            Add(from, chance);
            (from, i, chance) = (chance, kind ? chance : Math.Max(chance, i - 1), -1);
        }
        Add(from, letters.Count);
        return whole;

        void Add(int first, int last)
        {
            int end = last;
            while (end > first && letters[end - 1].Blank)
                end--;
            lines.Add(new(first, last, PlaceOf(end) - PlaceOf(first)));
        }
    }
}

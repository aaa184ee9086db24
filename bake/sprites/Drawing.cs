/*
 * Writes a sprite and the sprites used inside it as one SVG. Draw lets Lines go through the
 * recipe; Lines strips the prefixes for copies, and Line writes each shape with a fill from Fill
 * and a path from the shapes. A part stays open as a clipped group until the next part, free or
 * soft, so the lines between are cut to its outline. Use goes back into Lines for a recipe or into
 * Drawn for finished SVG. All of them append to the same two texts, so the order of calls is the
 * order of painting.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Bake.Sprites;

/// <summary>
/// Turns the lines of a recipe into SVG. A <c>part</c> is one closed path and a colour; its paper rim at the upper left, its shade at
/// the lower right and its ink line follow from that, so that all sprites come from one hand. Lines below a part are printed on it.
/// </summary>
sealed partial class Drawing(SpriteBook book, Shapes shapes)
{
    const string Paper = "#FFF8F2";

    /// <summary>
    /// Gradients, filters and clips are collected apart from the shapes while drawing. Both texts
    /// only grow, so one Drawing serves one sprite.
    /// </summary>
    readonly StringBuilder text = new(),
        defs = new();
    /// <summary>
    /// The sprites being drawn right now, outermost to innermost. A name leaves when its sprite is
    /// done, so using it twice side by side is allowed.
    /// </summary>
    readonly HashSet<string> drawing = [];
    /// <summary>
    /// One count for all kinds of ids; a letter in front tells them apart.
    /// </summary>
    int ids;

    public string Draw(Sprite sprite, Palette palette)
    {
        // Must come first, as it fills both texts that are put together below.
        Lines(sprite, palette);
        // Only the outer size is scaled: 64 units at scale 2 give a width of 128 and a viewBox of
        // 64.
        string size = string.Create(
            CultureInfo.InvariantCulture,
            $"width=\"{sprite.Width * sprite.Scale}\" height=\"{sprite.Height * sprite.Scale}\" viewBox=\"0 0 {sprite.Width} {sprite.Height}\""
        );
        return $"<svg xmlns=\"http://www.w3.org/2000/svg\" {size}>\n<defs>{defs}</defs>\n{text}</svg>\n";
    }

    void Lines(Sprite sprite, Palette palette)
    {
        if (!drawing.Add(sprite.Name))
        {
            sprite.Block.Report($"'{sprite.Name}' contains itself");
            return;
        }
        var own = palette.With(sprite.Colours);
        // The markup that finishes the open part, empty when none is open.
        string open = "";
        bool softened = false;
        foreach (var line in sprite.Lines)
        {
            var words = line.Words.AsSpan();
            // Takes the prefixes off words, so that words[0] is the actual command afterwards.
            var copies = Copies(ref words);
            // The open part ends before a blur starts or stops, because its group lies inside that
            // of the blur.
            if (words[0] is "part" or "free" or "soft")
            {
                text.Append(open);
                open = "";
            }
            // The last word is the blur. A bare "soft" reads as 0 and ends it.
            if (words[0] == "soft")
                Soften(Number(words[^1]), ref softened);
            if (words[0] is "free" or "soft")
                continue;
            foreach (string copy in copies)
            {
                if (copy != "")
                    text.Append($"<g transform=\"{copy}\">");
                string end = "";
                if (!Line(words, own, ref end))
                    line.Report($"cannot draw '{string.Join(' ', line.Words)}'");
                // Several copies are finished one by one, so lines below are not printed on them.
                // A single part stays open together with its transform, and what is printed on it
                // moves along.
                if (end != "" && copies.Count > 1)
                    text.Append(end);
                else if (end != "")
                {
                    open = end + (copy != "" ? "</g>" : "");
                    continue;
                }
                if (copy != "")
                    text.Append("</g>\n");
            }
        }
        // Inner group first, then the blur around it.
        text.Append(open);
        Soften(0, ref softened);
        drawing.Remove(sprite.Name);
    }

    /// <summary>What follows is out of focus by so many units, as things behind a figure are.</summary>
    void Soften(float blur, ref bool softened)
    {
        if (softened)
            text.Append("</g>\n");
        softened = blur > 0;
        if (!softened)
            return;
        string id = $"b{++ids}";
        defs.Append(
            Form(
                $"<filter id=\"{id}\" color-interpolation-filters=\"sRGB\" x=\"-5%\" y=\"-5%\" width=\"110%\" height=\"110%\"><feGaussianBlur stdDeviation=\"{blur}\"/></filter>"
            )
        );
        text.Append($"<g filter=\"url(#{id})\">");
    }

    /// <summary>"around 5 32 32 area …" draws five times about a middle, "row 4 10 0" four times in a row, "turn 30 32 32" askew.</summary>
    static List<string> Copies(ref Span<string> words)
    {
        // One empty transform, so a line without prefixes is drawn once.
        var copies = new List<string> { "" };
        // A prefix takes four words and must leave something to draw.
        while (words.Length > 4 && words[0] is "around" or "row" or "turn" or "at")
        {
            string[] n = words[1..4].ToArray();
            int count = words[0] is "around" or "row"
                ? int.Parse(n[0], CultureInfo.InvariantCulture)
                : 1;
            float a = Number(n[0]),
                b = Number(n[1]),
                c = Number(n[2]);
            // Copied out because a lambda cannot capture the span.
            string kind = words[0];
            // "around 5 32 32" turns by 0, 72, 144, 216 and 288 degrees; "row 4 10 0" shifts by 0,
            // 10, 20 and 30.
            var more = Enumerable
                .Range(0, count)
                .Select(i =>
                    kind switch
                    {
                        "around" => Form($"rotate({360f / count * i} {b} {c})"),
                        "row" => Form($"translate({b * i} {c * i})"),
                        "turn" => Form($"rotate({a} {b} {c})"),
                        _ => Form($"translate({a} {b}) scale({c})"),
                    }
                );
            // Prefixes multiply: "around 2 32 32 row 3 5 0" makes six copies. SVG applies the
            // rightmost transform first, so the whole row is turned.
            copies = [.. copies.SelectMany(_ => more, (before, now) => $"{before} {now}".Trim())];
            words = words[4..];
        }
        return copies;
    }

    /// <summary>
    /// False if the command is unknown, words are lacking, or a colour or path cannot be read;
    /// Lines then reports the line. Only a part sets end.
    /// </summary>
    bool Line(ReadOnlySpan<string> words, Palette palette, ref string end)
    {
        switch (words[0])
        {
            case "part"
                when words.Length > 2
                    && Fill(words[1], palette) is { } fill
                    && shapes.Path(words[2..]) is { } path:
                Part(path, fill, ref end);
                return true;
            case "area"
                when words.Length > 2
                    && Fill(words[1], palette) is { } fill
                    && shapes.Path(words[2..]) is { } path:
                text.Append($"<path d=\"{path}\" {fill}/>\n");
                return true;
            // Fill returns attributes for a fill; renaming them also turns fill-opacity into
            // stroke-opacity.
            case "line"
            or "dash"
                when words.Length > 3
                    && Fill(words[1], palette) is { } fill
                    && shapes.Path(words[3..]) is { } path:
                string stroke = fill.Replace("fill", "stroke");
                // Round caps lengthen each dash by the line's width: at width 4 a dash of 5.2
                // looks 9.2 long and its gap of 7.6 looks 3.6.
                string dashes =
                    words[0] == "dash"
                        ? Form(
                            $" stroke-dasharray=\"{Number(words[2]) * 1.3f} {Number(words[2]) * 1.9f}\""
                        )
                        : "";
                text.Append(
                    $"<path d=\"{path}\" fill=\"none\" {stroke} stroke-width=\"{words[2]}\" stroke-linecap=\"round\" stroke-linejoin=\"round\"{dashes}/>\n"
                );
                return true;
            // Name, middle and scale are required. The words become an array because Use hands
            // them to lambdas.
            case "use" when words.Length > 4:
                return Use(words[1], words[2..].ToArray(), palette);
            default:
                return false;
        }
    }

    void Part(string path, string fill, ref string end)
    {
        string clip = $"c{++ids}";
        defs.Append($"<clipPath id=\"{clip}\"><path d=\"{path}\"/></clipPath>");
        // Paper fills the whole outline; the colour above it is shifted by 2.5, which leaves a
        // paper rim at the upper left.
        text.Append($"<g clip-path=\"url(#{clip})\"><path d=\"{path}\" fill=\"{Paper}\"/>");
        text.Append($"<path d=\"{path}\" {fill} transform=\"translate(2.5 2.5)\"/>\n");
        // Kept for later so that shade and ink lie over whatever is printed on the part. The
        // shifted shade falls outside the clip at the upper left and inside at the lower right.
        // The ink follows after the group closes, otherwise the clip would cut off its outer half.
        end =
            $"<path d=\"{path}\" fill=\"none\" stroke=\"#2A1430\" stroke-opacity=\".2\" stroke-width=\"5\" transform=\"translate(-2.5 -2.5)\"/></g>"
            + $"<path d=\"{path}\" fill=\"none\" stroke=\"#2A1430\" stroke-width=\"2.6\" stroke-linejoin=\"round\" stroke-linecap=\"round\"/>\n";
    }

    /// <summary>Another sprite inside this one: its middle, its scale, a turn if wanted, and colours that it sees otherwise.</summary>
    bool Use(string name, string[] words, Palette palette)
    {
        if (book.Find(name) is not { } other)
            return false;
        // The turn may be left out: a fourth word with '=' is already a colour.
        float turn = words.Length > 3 && !words[3].Contains('=') ? Number(words[3]) : 0;
        // Read from the right: the sprite's middle goes to zero, is scaled and turned there, and
        // then moves to its place.
        string place = Form(
            $"translate({Number(words[0])} {Number(words[1])}) rotate({turn}) scale({Number(words[2])}) translate({-other.Width / 2} {-other.Height / 2})"
        );
        text.Append($"<g transform=\"{place}\">");
        // Colours given here go over those of the surrounding sprite, but Lines and Drawn lay the
        // sprite's own over both.
        if (other.Drawn is { } drawn)
            Drawn(drawn, other, palette.With(words.Where(w => w.Contains('='))));
        else
            Lines(other, palette.With(words.Where(w => w.Contains('='))));
        text.Append("</g>\n");
        return true;
    }

    /// <summary>A sprite that somebody drew by hand: its ids must not meet those of others, and named colours may change in it too.</summary>
    void Drawn(string svg, Sprite sprite, Palette palette)
    {
        var own = palette.With(sprite.Colours);
        // A new mark for each use, so the same sprite can appear twice: with mark d5, id="a"
        // becomes id="d5a" and url(#a) becomes url(#d5a).
        string mark = $"d{++ids}";
        // The content goes into the SVG already begun, so its own svg tags are dropped.
        string inside = Frame().Replace(svg, "");
        inside = Id()
            .Replace(inside, match => match.Groups[1].Value + mark + match.Groups[2].Value);
        // A colour changes only if the book has a name for it and the palette a value for that
        // name; others stay as drawn.
        text.Append(
            Hex()
                .Replace(
                    inside,
                    match =>
                        book.NameOf(match.Value) is { } name
                            ? own[name] ?? match.Value
                            : match.Value
                )
        );
    }

    /// <summary>"rose", "rose/.5" half clear, "rose>plum" from top to bottom, "rose@plum" from the middle outwards.</summary>
    string? Fill(string word, Palette palette)
    {
        bool radial = word.Contains('@');
        // Either sign splits, and a single '@' makes the whole gradient radial.
        var ends = word.Split('>', '@').Select(part => Colour(part, palette)).ToArray();
        // One unknown colour spoils the whole fill, and the caller reports the line.
        if (ends.Any(e => e is null))
            return null;
        // A single colour needs no gradient: "rose/.5" gives its hex value and fill-opacity ".5".
        if (ends.Length == 1)
            return $"fill=\"{ends[0]!.Value.Hex}\""
                + (ends[0]!.Value.Clear == "1" ? "" : $" fill-opacity=\"{ends[0]!.Value.Clear}\"");
        string id = $"g{++ids}";
        string kind = radial ? "radialGradient" : "linearGradient";
        // Without x2 and y2 a linear gradient would run from left to right.
        defs.Append($"<{kind} id=\"{id}\"{(radial ? "" : " x2=\"0\" y2=\"1\"")}>");
        // Evenly spread: three colours stand at 0, .5 and 1.
        for (int i = 0; i < ends.Length; i++)
            defs.Append(
                Form($"<stop offset=\"{i / (ends.Length - 1f)}\"")
                    + $" stop-color=\"{ends[i]!.Value.Hex}\" stop-opacity=\"{ends[i]!.Value.Clear}\"/>"
            );
        defs.Append($"</{kind}>");
        return $"fill=\"url(#{id})\"";
    }

    static (string Hex, string Clear)? Colour(string word, Palette palette)
    {
        string[] parts = word.Split('/');
        return palette[parts[0]] is { } hex ? (hex, parts.Length > 1 ? parts[1] : "1") : null;
    }

    /// <summary>
    /// Text that is no number counts as 0 and is not reported.
    /// </summary>
    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float n) ? n : 0;

    /// <summary>
    /// Writes numbers with a point whatever the machine's language; a decimal comma would break the
    /// SVG.
    /// </summary>
    static string Form(FormattableString text) => FormattableString.Invariant(text);

    [GeneratedRegex("</?svg[^>]*>")]
    private static partial Regex Frame();

    /// <summary>
    /// The first group is kept as it stands; the mark goes before the second, the id itself.
    /// </summary>
    [GeneratedRegex("(id=\"|url\\(#)([^\")]+)")]
    private static partial Regex Id();

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex Hex();
}

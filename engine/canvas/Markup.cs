/*
 * Splits marked-up text into styled spans in one pass. Read keeps the style as a count of open
 * bold tags and a stack of colours, and Add cuts a span at each accepted tag. Bold and colour are
 * tracked apart, so their tags may overlap.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A stretch of text in one face and colour; no colour means the label's own.</summary>
readonly record struct Span(string Text, bool Bold, SKColor? Colour);

/// <summary>Reads <c>&lt;b&gt;</c> and <c>&lt;color=#CF2350&gt;</c>. Anything else in pointed brackets is text.</summary>
static class Markup
{
    public static List<Span> Read(string text)
    {
        var spans = new List<Span>();
        if (!text.Contains('<'))
        {
            spans.Add(new(text, false, null));
            return spans;
        }
        var colours = new Stack<SKColor>();
        int from = 0,
            bold = 0;
        // The search goes on right behind the '<', not behind its '>': in "a<b<b>c" the first tag
        // "b<b" is refused, but the second counts, giving "a<b" plain and "c" bold.
        for (int open = text.IndexOf('<'); open >= 0; open = text.IndexOf('<', open + 1))
        {
            int close = text.IndexOf('>', open);
            if (close < 0)
                break;
            string tag = text[(open + 1)..close];
            int bolder = bold;
            SKColor colour = default;
            if (tag == "b")
                bolder++;
            else if (tag == "/b" && bold > 0)
                bolder--;
            else if (
                !(tag.StartsWith("color=") && SKColor.TryParse(tag[6..].Trim('"'), out colour))
                && !(tag == "/color" && colours.Count > 0)
            )
                continue;
            // Goes before the style changes, since Add reads bold and colours as they stand.
            Add(text[from..open]);
            bold = bolder;
            if (tag == "/color")
                colours.Pop();
            else if (tag.StartsWith("color="))
                colours.Push(colour);
            from = close + 1;
        }
        Add(text[from..]);
        return spans;

        void Add(string part)
        {
            // Empty parts are dropped, so "<b></b>" gives an empty list.
            if (part != "")
                spans.Add(new(part, bold > 0, colours.TryPeek(out var colour) ? colour : null));
        }
    }
}

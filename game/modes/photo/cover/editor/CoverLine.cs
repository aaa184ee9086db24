using SkiaSharp;

namespace Hemline;

/// <summary>One line on a magazine's cover: a headline, and a paragraph under it.</summary>
public sealed class CoverLine : Component
{
    const float _showTime = .4f;

    [Bind]
    Label headline = null!,
        paragraph = null!;

    public void Print((string Headline, string Paragraph) words, (SKColor, SKColor) inks)
    {
        Print(headline, words.Headline.ToUpperInvariant(), inks.Item1);
        Print(paragraph, words.Paragraph, inks.Item2);
    }

    /// <summary>A rim of the opposite shade keeps the letters readable where they cross her clothes.</summary>
    static void Print(Label label, string words, SKColor ink)
    {
        (label.Value, label.Colour) = (words, ink);
        label.Outline = ink.Red < 128 ? new SKColor(0x70FFFFFF) : new SKColor(0xB02A1430);
        label.Node.Active = words != "";
    }

    public void PopIn()
    {
        Tween.Alpha(Node.Get<Fade>()!, 1, _showTime);
        Tween.Scale(Node, 1.3f, _showTime).PingPong(2);
    }
}

using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>One line on a magazine's cover: a headline, and a paragraph under it.</summary>
public sealed class CoverLine : Component
{
    const float ShowSeconds = .4f,
        NearItsMargin = 1 / 6f;

    [Bind]
    Label headline = null!,
        paragraph = null!;

    public void Print((string Headline, string Paragraph) words, (SKColor, SKColor) inks)
    {
        Print(headline, words.Headline.ToCapitals(), inks.Item1);
        Print(paragraph, words.Paragraph, inks.Item2);
    }

    /// <summary>A rim of the opposite shade keeps the letters readable where they cross her clothes.</summary>
    static void Print(Label label, string words, SKColor ink)
    {
        label.Value = words;
        label.Colour = ink;
        label.Outline = ink.Red < 128 ? new SKColor(0x70FFFFFF) : new SKColor(0xB02A1430);
        label.Node.Active = words != "";
    }

    /// <summary>The size of the words as they are laid out in the line's width.</summary>
    public Vector2 Size
    {
        get
        {
            float width = Node.Box!.Width;
            Label[] printed = [.. new[] { headline, paragraph }.Where(static l => l.Node.Active)];
            return new(
                Math.Min(width, printed.Max(static label => label.PreferredWidth)),
                printed.Sum(label => label.Measure(width).Y)
            );
        }
    }

    /// <summary>It swells away from the margin that it stands at, or the page's edge would cut long headlines.</summary>
    public void PopIn()
    {
        Node.Box!.Pivot.X = MathF.Abs(Node.Box.From.X - NearItsMargin);
        Tween.Alpha(Node.Get<Fade>()!, 1, ShowSeconds);
        Tween.Scale(Node, 1.3f, ShowSeconds).PingPong(2);
    }
}

/*
 * Keeps one square glyph for each colour's number and draws it in the regions of that colour that
 * are still open. Show rebuilds the list of open regions and adds the glyphs it lacks, so it must
 * run again after a region is filled. Paint leaves out what is smaller than Threshold, which
 * PictureArea sets from the zoom, and scales the finished glyphs.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>The numbers in a picture's unfilled regions. Each is painted once and then scaled, so that zooming shapes no text.</summary>
public sealed class PictureNumbers : Graphic
{
    const int FontSize = 96,
        Side = 144;

    /// <summary>
    /// The glyph at index i shows i + 1, and keeps the Colour and digitSpacing it was painted with.
    /// </summary>
    readonly List<Picture> glyphs = [];
    List<Region> open = [];

    public float maxNumberSize = 100,
        minNumberSize = 10;

    /// <summary>What lies between two digits, and around the number, in shares of its size.</summary>
    public float digitSpacing,
        numberPadding;

    /// <summary>Numbers below this size are hidden.</summary>
    public float Threshold;

    public PictureNumbers() => Touch = false;

    public void Show(ColoringPictureBean picture)
    {
        var file = picture.FileBean!;
        var filled = picture.ColoredRegions.ToHashSet();
        open = file.regions.FindAll(region =>
            region.colorIndex >= 0 && !filled.Contains(region.id)
        );
        int needed = open.Select(static region => region.colorIndex + 1).DefaultIfEmpty().Max();
        if (glyphs.Count >= needed)
            return;
        using var font = new SKFont(Fonts.Typeface(Face.Strong), FontSize);
        while (glyphs.Count < needed)
            glyphs.Add(Write(glyphs.Count + 1, font));
    }

    BitmapPicture Write(int number, SKFont font)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Side, Side));
        using var pen = new SKPaint { Color = Colour, IsAntialias = true };
        float foot = (Side + font.Metrics.CapHeight) / 2,
            gap = digitSpacing * FontSize;
        var digits = $"{number}".Select(static digit => $"{digit}").ToList();
        // The sum counts a gap after the last digit too, so one is taken off. Two digits 50 wide
        // with a gap of 4 make 104, and start at (144 - 104) / 2 = 20.
        float left = (Side - digits.Sum(digit => font.MeasureText(digit) + gap) + gap) / 2;
        foreach (string digit in digits)
        {
            surface.Canvas.DrawText(digit, left, foot, SKTextAlign.Left, font, pen);
            left += font.MeasureText(digit) + gap;
        }
        return new(surface.Snapshot());
    }

    protected override void Paint(Painter p, float width, float height)
    {
        foreach (var region in open)
        {
            // A glyph's side is 1.5 times its font size: a size of 20 with a padding of 0.1 gives
            // 20 * 0.8 * 1.5 = 24. Threshold is compared with the clamped size, so at
            // minNumberSize it hides none.
            float size = Math.Clamp(region.numberSize, minNumberSize, maxNumberSize),
                side = size * (1 - 2 * numberPadding) * Side / FontSize;
            var area = SKRect.Create(
                region.numberX - side / 2,
                height - region.numberY - side / 2,
                side,
                side
            );
            if (size >= Threshold && !p.Canvas.QuickReject(area))
                p.Draw(glyphs[region.colorIndex], area, SKColors.White);
        }
    }

    protected override void OnDestroyed() => glyphs.ForEach(static glyph => glyph.Dispose());
}

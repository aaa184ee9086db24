/*
 * Reads all recipes under coloring into blocks, and yields four jobs for each block whose name
 * marks it as a picture. The other blocks are shared parts, which every picture gets along with
 * its own block.
 */
using SkiaSharp;

namespace Bake.Coloring;

/// <summary>The pictures that are coloured by numbers: each finished, as a blank page, as the ink over the easel, and as its regions.</summary>
sealed class ColoringBaker : Baker
{
    const int Small = 600;

    public override IEnumerable<Job> Jobs(Content content)
    {
        var book = content
            .Files("coloring", "*.txt")
            .SelectMany(file => TextLine.Read(content, file))
            .ToList();
        // Part of every picture's inputs: a change to a shared part concerns them all, a change to
        // a picture's block only its own four jobs.
        string parts = string.Join(
            '\n',
            book.Where(block => !IsPicture(block)).Select(block => block.Source)
        );
        foreach (var block in book.Where(IsPicture))
        {
            string[] inputs = [parts, block.Source];
            // Called inside each job, so nothing is drawn until one runs, and no two share a
            // drawing.
            Illustration Drawn() => new(book, new(content), block);
            yield return new(
                block.Name + ".png",
                inputs,
                () => Drawn().Paint(Illustration.Side).Png()
            );
            yield return new(block.Name + "_line.png", inputs, () => Blank(Drawn()).Png());
            yield return new(
                block.Name + "_ink.png",
                inputs,
                () => new ColoringPicture(Drawn()).Ink().Png()
            );
            yield return new(
                block.Name + "_bytes",
                inputs,
                () => new ColoringPicture(Drawn()).Write()
            );
        }
    }

    static bool IsPicture(TextLine block) => block.Name.StartsWith("coloring_");

    static SKBitmap Blank(Illustration drawing)
    {
        var page = drawing.Paint(Small, isHollow: true);
        using var canvas = new SKCanvas(page);
        // DstOver lays the white beneath what is already painted, so the lines stay.
        canvas.DrawColor(SKColors.White, SKBlendMode.DstOver);
        return page;
    }
}

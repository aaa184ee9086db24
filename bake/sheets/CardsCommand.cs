/*
 * Lays baked item pictures out on sheets. Run takes the wardrobe IDs that start with one of the
 * arguments, or all without arguments, and saves a numbered PNG for every 70 of them. Card scales
 * a single picture onto white.
 */
using SkiaSharp;

namespace Bake;

/// <summary>"cards [NAME…]": the catalogs' pictures of all pieces, on white and as small as a card shows them.</summary>
sealed class CardsCommand : Command
{
    const int Size = 150;

    public override string Name => "cards";

    public override int Run(Content content, string[] args)
    {
        var ids = new Wardrobe(content)
            .Items.Select(item => item["ID"])
            .Where(id => args.Length == 0 || args.Any(id.StartsWith))
            .ToList();
        if (ids.Count == 0)
            return Nothing(args);
        foreach (var (number, page) in ids.Chunk(70).Index())
        {
            var sheet = new Sheet(10, Size, Size);
            // Cards are drawn in parallel, but AsOrdered keeps the page's order and only this
            // thread adds to the sheet.
            foreach (var (id, card) in page.AsParallel().AsOrdered().Select(id => (id, Card(id))))
                sheet.Add(id, card);
            sheet.Save($"out/cards/{number + 1:D2}.png");
        }
        return 0;

        SKBitmap Card(string id)
        {
            using var picture = SKImage.FromEncodedData(
                content.Oven.Read($"pictures/items/{id}.png")
            );
            var card = new SKBitmap(Size, Size);
            using var canvas = new SKCanvas(card);
            canvas.Clear(SKColors.White);
            // A margin of 4 pixels stays white, which leaves 142 of 150 for the picture.
            canvas.DrawImage(
                picture,
                new SKRect(4, 4, Size - 4, Size - 4),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
            return card;
        }
    }
}

using SkiaSharp;

namespace Bake.Filters;

/// <summary>Photo filters: each a table that says for every colour what it becomes, as a strip of slices, one for each step of blue.</summary>
sealed class FilterBaker : Baker
{
    const int Side = 32;

    public override IEnumerable<Job> Jobs(Content content) =>
        TextLine
            .Read(content, "filters.txt")
            .Select(line => new Job(
                $"filter/LUT_{line.Name}.png",
                [line.Source],
                () => Strip(new Grade(line))
            ));

    static byte[] Strip(Grade grade)
    {
        using var strip = new SKBitmap(Side * Side, Side);
        for (int blue = 0; blue < Side; blue++)
        for (int green = 0; green < Side; green++)
        for (int red = 0; red < Side; red++)
            strip.SetPixel(
                blue * Side + red,
                green,
                grade.Of(red / (Side - 1f), green / (Side - 1f), blue / (Side - 1f))
            );
        using var data = strip.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}

using Newtonsoft.Json;

namespace Hemline;

/// <summary>One picture of the colouring event, and how far it is painted.</summary>
public sealed class ColoringPictureBean
{
    public int ConfigID;
    public ColoringPictureState State;
    public List<int> ColoredRegions = [];

    /// <summary>The picture's file, while the loader keeps it.</summary>
    [JsonIgnore]
    public ColoringPictureFileBean? FileBean;

    [JsonIgnore]
    public ColoringPictureConfigBean? ConfigBean =>
        field ??= GLDSync.ColoringPicture.data.Find(row => row.ID == ConfigID);

    public bool AllRegionsColored() =>
        FileBean is not null && Uncolored().All(static region => region.colorIndex < 0);

    public bool IsColorComplete(int colorIndex) =>
        colorIndex >= 0
        && colorIndex < FileBean?.colors.Count
        && GetSmallestUncoloredRegion(colorIndex) < 0;

    /// <summary>The id of the region with the smallest number; -1 when the colour has none left.</summary>
    public int GetSmallestUncoloredRegion(int colorIndex) =>
        Uncolored()
            .Where(region => colorIndex >= 0 && region.colorIndex == colorIndex)
            .MinBy(static region => region.numberSize)
            ?.id
        ?? -1;

    IEnumerable<Region> Uncolored() =>
        FileBean?.regions.ExceptBy(ColoredRegions, static region => region.id) ?? [];
}

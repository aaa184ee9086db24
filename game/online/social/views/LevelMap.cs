namespace Hemline;

/// <summary>A row of portraits in the order of their levels. A second picture at one level takes the place of the first.</summary>
public sealed class LevelMap : Component, IMapImagesDisplayer
{
    readonly SortedList<int, Node> stops = [];

    public void DisplayImageForLevel(int level, Picture picture)
    {
        if (!stops.TryGetValue(level, out var stop))
        {
            stops[level] = stop = KivoLoad.Instantiate("LevelMapStop", Node)!;
            stop.Index = stops.IndexOfKey(level);
            stop.FirstBelow<Label>()!.Value = $"Level {level}";
        }
        stop.FirstBelow<RawPicture>()!.Picture = picture;
    }
}

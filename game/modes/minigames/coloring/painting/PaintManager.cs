namespace Hemline;

/// <summary>Holds the picture that is being painted, and knows which of its regions lies where.</summary>
public sealed class PaintManager
{
    int loadId;

    public ColoringPictureBean? CurPictureBean { get; private set; }

    public void StartLevel(
        LoadManager loader,
        ColoringPictureBean levelData,
        Action loaded,
        Action failed
    )
    {
        if (loadId != 0)
            loader.Cancel(CurPictureBean!.ConfigID, loadId);
        CurPictureBean = levelData;
        loadId = loader.LoadLevel(
            levelData,
            (_, success) =>
            {
                loadId = 0;
                (success ? loaded : failed)();
            }
        );
        if (loadId == 0)
            loaded();
    }

    /// <summary>The region at that place; of several that overlap, the first in the file.</summary>
    public Region? GetRegionAt(int x, int y) =>
        CurPictureBean?.FileBean?.regions.Find(region => region.Contains(x, y));

    /// <summary>Fills the region at the pixel, if it is still white and belongs to that colour.</summary>
    public bool TryColorRegion(
        int x,
        int y,
        int colorIndex,
        out bool levelCompleted,
        out int regionId
    )
    {
        (levelCompleted, regionId) = (false, -1);
        if (
            GetRegionAt(x, y) is not { colorIndex: >= 0 } region
            || region.colorIndex != colorIndex
            || CurPictureBean!.ColoredRegions.Contains(region.id)
        )
            return false;
        CurPictureBean!.ColoredRegions.Add(region.id);
        (levelCompleted, regionId) = (CurPictureBean.AllRegionsColored(), region.id);
        return true;
    }
}

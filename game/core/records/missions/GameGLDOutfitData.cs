/*
 * Keeps the current outfit order, null without one, and its counters.
 */
namespace Hemline;

public sealed class GameGLDOutfitData
{
    public int FinishOutfitCount;
    public bool IsOutfitIconFlied;
    public bool IsEntryViaRv;
    public OutfitBean? CurOutfitBean;
}

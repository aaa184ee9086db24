namespace Hemline;

public sealed class GameGLDOutfitUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDOutfitUnit";

    protected override int GetPart() => 2;

    public OutfitBean? CurBean => GLDStateModel2.OutfitData.CurOutfitBean;

    public OutfitBean? CreateOutfitMission() => null;
}

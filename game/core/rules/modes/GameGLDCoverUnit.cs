namespace Hemline;

/// <summary>Magazine covers. Until there are any, no level waits for one.</summary>
public sealed class GameGLDCoverUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDCoverUnit";

    protected override int GetPart() => 2;

    public CoverBean? CurBean => GLDStateModel2.CoverData.CurBean;

    public CoverBean? CreateCoverBean() => null;

    public bool hasFinishCoverByLevel(int level = -1) => true;

    public void UptoLevel(int level = -1) { }
}

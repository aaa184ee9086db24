namespace Hemline;

public sealed class GameGLDFestivalUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDFestivalUnit";

    protected override int GetPart() => 2;

    public CoverBean? CreateCoverBean() => null;
}

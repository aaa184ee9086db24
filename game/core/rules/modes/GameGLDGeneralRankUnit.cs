namespace Hemline;

public sealed class GameGLDGeneralRankUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDGeneralRankUnit";
}

namespace Hemline;

public sealed class GameGLDDailyDealUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDDailyDealUnit";
}

namespace Hemline;

public sealed class GameGLDTimeLimitUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDTimeLimitUnit";

    public TimeLimitBean? CurTimeLimitBean => GLDStateModel.TimeLimitData.CurTimeLimitBean;

    public TimeLimitBean? CreateTimeLimitBean() => null;
}

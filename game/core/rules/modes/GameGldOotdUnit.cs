namespace Hemline;

public sealed class GameGldOotdUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGldOotdUnit";

    public OotdBean? CurBean => GLDStateModel.OotdOverallData.CurDbOotdBean;
}

namespace Hemline;

public sealed class GameGLDQuickStyleUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDQuickStyleUnit";

    protected override int GetPart() => 2;

    public QuickStyleBean? CurBean => GLDStateModel2.QuickStyleData.CurBean;

    public QuickStyleBean? CreateQuickStyleBean() => null;
}

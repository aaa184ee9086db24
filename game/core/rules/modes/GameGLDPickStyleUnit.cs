namespace Hemline;

public sealed class GameGLDPickStyleUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDPickStyleUnit";

    protected override int GetPart() => 2;

    public PickStyleBean? CurBean => GLDStateModel2.PickStyleData.CurBean;

    public PickStyleBean? CreatePickStyleBean() => null;
}

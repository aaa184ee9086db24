namespace Hemline;

public sealed class GameGLDColoringUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDColoringUnit";

    protected override int GetPart() => 2;

    GameGLDColoringData Data => GLDStateModel2.ColoringData;

    public ColoringBean? CurBean => Data.CurBean;

    public bool IsFinishMission(int number) => Data.LastFinishOrder >= number;

    public ColoringBean? CreateColoringBean() => null;
}

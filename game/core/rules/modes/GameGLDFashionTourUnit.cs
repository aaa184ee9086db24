namespace Hemline;

public sealed class GameGLDFashionTourUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDFashionTourUnit";

    protected override int GetPart() => 2;

    GameGLDFashionTourData Data => GLDStateModel2.FashionTourData;

    public FashionTourBean? CurBean => Data.CurBean;

    public bool IsFinishMission(int tour) => Data.LastFinishOrder >= tour;

    public FashionTourBean? CreateFashionTourBean() => null;
}

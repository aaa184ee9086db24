namespace Hemline;

public sealed class GameGLDSpinWheelUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDSpinWheelUnit";

    protected override int GetPart() => 2;
}

namespace Hemline;

public sealed class GameGLDBagMinigameUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDBagMinigameUnit";
}

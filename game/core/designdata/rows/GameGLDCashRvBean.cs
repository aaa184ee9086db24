namespace Hemline;

/// <summary>Cash for a video, offered to players who hold less than the limit.</summary>
public sealed class GameGLDCashRvBean
{
    public int level;
    public int limit;
    public int reward;
}

/*
 * Pairs an id with a list of bag values, empty unless filled.
 */
namespace Hemline;

public sealed class GameGLDBagMinigameBean
{
    public int Id;
    public List<int> BagValues = [];
}

/*
 * Holds a single name, empty until the row sets it.
 */
namespace Hemline;

public sealed class NpcNameBean
{
    public string NpcName = "";
}

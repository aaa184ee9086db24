/*
 * Holds two text keys per id; a missing text leaves an empty entry, so both positions stay.
 */
namespace Hemline;

public sealed class TLEReminderBean
{
    public int ConfigID;

    [TextKey("line", 2)]
    public List<string> Dialogs = [];
}

/*
 * Turns a tree of nodes into JSON on one line, for DataElement's ToString and Save. The private
 * Write picks the form by node type and calls itself for members and items through Join, all
 * appending to one StringBuilder. It reads the content afresh and ignores the texts that nodes
 * have cached.
 */
using System.Text;

namespace Hemline;

static class DataWriter
{
    /// <param name="takesAll">Writes the plain text of a value that JSON has no form for. Else it throws.</param>
    public static string Write(DataElement node, bool takesAll = false)
    {
        var text = new StringBuilder();
        Write(text, node, takesAll);
        return text.ToString();
    }

    static void Write(StringBuilder text, DataElement? node, bool takesAll)
    {
        switch (node)
        {
            case DataObject:
                text.Append('{');
                Join(
                    text,
                    node.GetDataPairs(),
                    pair =>
                    {
                        Quote(text, pair.Key);
                        text.Append(": ");
                        Write(text, pair.Value, takesAll);
                    }
                );
                text.Append('}');
                break;
            case DataArray:
                text.Append('[');
                Join(text, node.Cast<DataElement?>(), entry => Write(text, entry, takesAll));
                text.Append(']');
                break;
            // DataType.String covers whatever is neither null, truth value nor number, so a char,
            // Guid or DateTime lands here too. Unless takesAll is set, GetFormattedString throws
            // InvalidOperationException for those.
            case DataPrimitve { DataType: DataType.String } leaf:
                Quote(text, takesAll ? leaf.ToString() : leaf.GetFormattedString());
                break;
            case DataPrimitve { Value: bool value }:
                text.Append(value ? "true" : "false");
                break;
            case DataPrimitve { DataType: DataType.Number } number:
                // NaN and the infinities come back already in quotes, so this must not go through
                // Quote.
                text.Append(number.GetFormattedString());
                break;
            // Takes a C# null, DataElement.Null and a primitive that holds null.
            default:
                text.Append("null");
                break;
        }
    }

    /// <summary>
    /// The comma goes before every item but the first, so an empty container stays {} or [].
    /// </summary>
    static void Join<T>(StringBuilder text, IEnumerable<T> items, Action<T> write)
    {
        bool first = true;
        foreach (var item in items)
        {
            if (!first)
                text.Append(", ");
            first = false;
            write(item);
        }
    }

    /// <summary>
    /// Backslashes must be doubled first. In the other order the one put before a quote would be
    /// doubled as well, and the quote would end the text early.
    /// </summary>
    static void Quote(StringBuilder text, string value) =>
        text.Append('"').Append(value.Replace("\\", "\\\\").Replace("\"", "\\\"")).Append('"');
}

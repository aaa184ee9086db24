using System.Globalization;
using System.Text;

namespace Hemline;

static class DataWriter
{
    public static string Write(DataElement node)
    {
        var text = new StringBuilder();
        Write(text, node);
        return text.ToString();
    }

    static void Write(StringBuilder text, DataElement? node)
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
                        Write(text, pair.Value);
                    }
                );
                text.Append('}');
                break;
            case DataArray:
                text.Append('[');
                Join(text, node.Cast<DataElement?>(), entry => Write(text, entry));
                text.Append(']');
                break;
            case DataPrimitve { DataType: DataType.String }:
                Quote(text, node.ToString());
                break;
            case DataPrimitve { Value: bool value }:
                text.Append(value ? "true" : "false");
                break;
            case DataPrimitve when node.ToString() is "NaN" or "Infinity" or "-Infinity":
                Quote(text, node.ToString());
                break;
            case DataPrimitve leaf:
                text.Append(CultureInfo.InvariantCulture, $"{leaf.Value}");
                break;
            default:
                text.Append("null");
                break;
        }
    }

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

    static void Quote(StringBuilder text, string value) =>
        text.Append('"').Append(value.Replace("\\", "\\\\").Replace("\"", "\\\"")).Append('"');
}

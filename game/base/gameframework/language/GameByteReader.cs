using System.Text;

namespace Hemline;

/// <summary>A list whose memory is kept when it is cleared, for what is filled again and again.</summary>
public sealed class GameBetterList<T>
{
    const int LeastRoom = 32;

    public int size;
    public T[]? buffer;

    public T this[int at]
    {
        get => buffer![at];
        set => buffer![at] = value;
    }

    public void Add(T item)
    {
        if (buffer is null || size == buffer.Length)
            Array.Resize(ref buffer, Math.Max(LeastRoom, size * 2));
        buffer[size++] = item;
    }

    public void Clear() => size = 0;
}

/// <summary>Reads texts out of a file's bytes: lines of "key = text", or the rows of a table.</summary>
public sealed class GameByteReader(byte[]? bytes)
{
    const byte FirstLetter = 0x20;

    /// <summary>Each row takes the place of the one before.</summary>
    static readonly GameBetterList<string> mTemp = new();

    readonly byte[]? mBuffer = bytes;
    int mOffset;

    public bool canRead => mBuffer is not null && mOffset < mBuffer.Length;

    public static string ReadLine(byte[] buffer, int start, int count) =>
        Encoding.UTF8.GetString(buffer, start, count);

    /// <summary>Null at the end.</summary>
    public string? ReadLine(bool skipEmptyLines = true)
    {
        while (skipEmptyLines && canRead && mBuffer![mOffset] < FirstLetter)
            mOffset++;
        if (!canRead)
            return null;
        int start = mOffset,
            length = mBuffer.AsSpan(start).IndexOfAny((byte)'\r', (byte)'\n');
        if (length < 0)
            length = mBuffer!.Length - start;
        mOffset = start + length + 1;
        return ReadLine(mBuffer!, start, length);
    }

    /// <summary>Lines that begin with two slashes are comments. Of two lines with one key the later holds.</summary>
    public Dictionary<string, string> ReadDictionary()
    {
        Dictionary<string, string> read = [];
        while (ReadLine() is { } line)
            if (
                !line.StartsWith("//")
                && line.Split('=', 2, StringSplitOptions.RemoveEmptyEntries) is [var key, var text]
            )
                read[key.Trim()] = Unescaped(text.Trim());
        return read;
    }

    /// <summary>Commas part the cells, and quotes hold a cell with commas or line ends in it. The row lasts until the next is read; null at the end.</summary>
    public GameBetterList<string>? ReadCSV()
    {
        mTemp.Clear();
        if (ReadLine() is not { } first)
            return null;
        string line = Unescaped(first);
        int start = 0;
        while (start < line.Length)
            if (line[start] != '"')
            {
                int comma = line.IndexOf(',', start);
                int end = comma < 0 ? line.Length : comma;
                mTemp.Add(line[start..end]);
                start = end + 1;
            }
            else
            {
                int end = EndOfQuote(line, ++start);
                while (end < 0)
                {
                    if (ReadLine(false) is not { } next)
                        return null;
                    line += "\n" + Unescaped(next);
                    end = EndOfQuote(line, start);
                }
                mTemp.Add(line[start..end].Replace("\"\"", "\""));
                start = end + 1;
                if (start < line.Length && line[start] == ',')
                    start++;
            }
        return mTemp;
    }

    /// <summary>The quote that no other follows.</summary>
    static int EndOfQuote(string line, int from)
    {
        for (int at = from; at < line.Length; at++)
            if (line[at] != '"')
                continue;
            else if (at + 1 < line.Length && line[at + 1] == '"')
                at++;
            else
                return at;
        return -1;
    }

    internal static string Unescaped(string text) => text.Replace("\\n", "\n");
}

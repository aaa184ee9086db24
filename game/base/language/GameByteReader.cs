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
        string? row = ReadLine();
        while (row?.Count(static sign => sign == '"') % 2 == 1)
            row = ReadLine(false) is { } next ? $"{row}\n{next}" : null;
        if (row is null)
            return null;
        foreach (string cell in Csv.Rows(row).SelectMany(static row => row.Cells))
            mTemp.Add(Unescaped(cell));
        if (row.EndsWith(','))
            mTemp.size--; // a comma at the end begins no cell
        return mTemp;
    }

    internal static string Unescaped(string text) => text.Replace("\\n", "\n");
}

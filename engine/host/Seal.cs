using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>
/// A checksum that tells a whole file from one that is empty, cut or changed by accident. A text carries it as its first line; any other
/// file has it in a small file beside it.
/// </summary>
public static class Seal
{
    const string Head = "# check ";

    /// <summary>Where the seal of a file lies.</summary>
    public static string Beside(string path) => path + ".sum";

    /// <summary>Bytes of a file that are looked at together: whole words.</summary>
    const int Part = 1 << 16;

    public static string Of(ReadOnlySpan<byte> bytes) =>
        Text(bytes.Length, Sum(uint.MaxValue, bytes));

    static string Text(long length, uint sum) => $"{length}-{sum:x8}";

    /// <summary>Goes on from the sum of all parts before, which were whole words.</summary>
    static uint Sum(uint sum, ReadOnlySpan<byte> part)
    {
        foreach (ulong word in MemoryMarshal.Cast<byte, ulong>(part))
            sum = BitOperations.Crc32C(sum, word);
        foreach (byte rest in part[^(part.Length % sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    /// <summary>False too when the file or its seal is missing or cannot be read.</summary>
    public static bool Holds(string path)
    {
        try
        {
            return File.Exists(Beside(path)) && File.ReadAllText(Beside(path)) == OfFile(path);
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            return false;
        }
    }

    /// <summary>Needs no memory for the file: the game looks at each one that it loads.</summary>
    static string OfFile(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> part = stackalloc byte[Part];
        uint sum = uint.MaxValue;
        long length = 0;
        for (int read = Part; read == Part; length += read)
        {
            read = file.ReadAtLeast(part, Part, throwOnEndOfStream: false);
            sum = Sum(sum, part[..read]);
        }
        return Text(length, sum);
    }

    /// <summary>The text below a line with its seal.</summary>
    public static string Above(string text) =>
        $"{Head}{Of(Encoding.UTF8.GetBytes(text))} (whoever edits this file deletes this line)\n{text}";

    /// <summary>Whether a text is as it was sealed; null for one without a seal.</summary>
    public static bool? Fits(string text) =>
        text.StartsWith(Head, StringComparison.Ordinal)
            ? Above(text[(text.IndexOf('\n') + 1)..]) == text
            : null;
}

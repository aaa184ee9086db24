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

    public static string Of(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        foreach (ulong word in MemoryMarshal.Cast<byte, ulong>(bytes))
            sum = BitOperations.Crc32C(sum, word);
        foreach (byte rest in bytes[^(bytes.Length % sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return $"{bytes.Length}-{sum:x8}";
    }

    /// <summary>False too when the file or its seal is missing or cannot be read.</summary>
    public static bool Holds(string path)
    {
        try
        {
            return File.Exists(Beside(path))
                && File.ReadAllText(Beside(path)) == Of(File.ReadAllBytes(path));
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            return false;
        }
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

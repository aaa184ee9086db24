using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A picture as the card takes it: colours multiplied with their opacity, in ever smaller copies. A software renderer takes five times as
/// long to make these, and holds up the frame for it.
/// </summary>
static class Mips
{
    /// <param name="rows">Changed, and the first of the answer.</param>
    public static List<byte[]> Of(byte[] rows, int width, int height)
    {
        Multiply(rows);
        List<byte[]> levels = [rows];
        for (
            ;
            width > 1 || height > 1;
            width = Math.Max(1, width / 2), height = Math.Max(1, height / 2)
        )
            levels.Add(Halved(MemoryMarshal.Cast<byte, uint>(levels[^1]), width, height));
        return levels;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Multiply(byte[] pixels)
    {
        for (int i = 0; i < pixels.Length; i += 4)
            if (pixels[i + 3] is < 255 and var opacity)
                for (int k = i; k < i + 3; k++)
                    pixels[k] = (byte)(pixels[k] * opacity / 255);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static byte[] Halved(ReadOnlySpan<uint> from, int width, int height)
    {
        int across = Math.Max(1, width / 2),
            down = Math.Max(1, height / 2),
            right = width > 1 ? 1 : 0,
            below = height > 1 ? width : 0;
        var bytes = new byte[across * down * 4];
        var to = MemoryMarshal.Cast<byte, uint>(bytes.AsSpan());
        for (int y = 0; y < down; y++)
        for (int x = 0; x < across; x++)
        {
            int at = 2 * (y * width + x);
            uint a = from[at],
                b = from[at + right],
                c = from[at + below],
                d = from[at + below + right];
            to[y * across + x] = Mean(a, b, c, d) | Mean(a >> 8, b >> 8, c >> 8, d >> 8) << 8;
        }
        return bytes;
    }

    /// <summary>Of the first and the third channel at once.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint two = 0x00FF00FF;
        return (a & two) + (b & two) + (c & two) + (d & two) + 0x00020002 >> 2 & two;
    }
}

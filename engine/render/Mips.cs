using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A picture as the card takes it: colours multiplied with their opacity, in ever smaller copies. A software renderer takes five times as
/// long to make these, and holds up the frame for it. They lie outside the collector's memory, which would stay as large as a whole
/// wardrobe's pictures, long after the card has them.
/// </summary>
sealed unsafe class Mips : IDisposable
{
    readonly int width,
        height;
    byte* bytes;

    /// <param name="draw">Writes the picture, its uppermost row first, colours not multiplied.</param>
    public Mips(int width, int height, Action<Span<byte>> draw)
    {
        this.width = width;
        this.height = height;
        bytes = (byte*)NativeMemory.Alloc((nuint)At(Count));
        draw(this[0]);
        Multiply(this[0]);
        for (int level = 1; level < Count; level++)
            Halve(
                MemoryMarshal.Cast<byte, uint>(this[level - 1]),
                MemoryMarshal.Cast<byte, uint>(this[level]),
                Side(width, level - 1),
                Side(height, level - 1)
            );
    }

    public int Count => 1 + BitOperations.Log2((uint)Math.Max(width, height));

    public Span<byte> this[int level] => new(bytes + At(level), Size(level));

    static int Side(int whole, int level) => Math.Max(1, whole >> level);

    int Size(int level) => Side(width, level) * Side(height, level) * 4;

    int At(int level)
    {
        int at = 0;
        for (int larger = 0; larger < level; larger++)
            at += Size(larger);
        return at;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Multiply(Span<byte> pixels)
    {
        for (int i = 0; i < pixels.Length; i += 4)
            if (pixels[i + 3] is < 255 and var opacity)
                for (int k = i; k < i + 3; k++)
                    pixels[k] = (byte)(pixels[k] * opacity / 255);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(ReadOnlySpan<uint> from, Span<uint> to, int width, int height)
    {
        int across = Math.Max(1, width / 2),
            down = Math.Max(1, height / 2),
            right = width > 1 ? 1 : 0,
            below = height > 1 ? width : 0;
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
    }

    /// <summary>The mean of the first and the third channel, both at once.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint two = 0x00FF00FF;
        return (a & two) + (b & two) + (c & two) + (d & two) + 0x00020002 >> 2 & two;
    }

    /// <summary>Frees pictures that were unpacked, but never drawn.</summary>
    ~Mips() => Free();

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    void Free()
    {
        NativeMemory.Free(bytes);
        bytes = null;
    }
}

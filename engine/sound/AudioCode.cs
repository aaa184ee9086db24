using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// Packs sound to a quarter. Blocks of 32 samples keep four bits each: how far the sample lies from what the two before it foretell.
/// The first byte of a block says how to foretell and how coarse the steps are.
/// </summary>
static class AudioCode
{
    public const int Block = 32,
        Bytes = 1 + Block / 2;

    /// <summary>Weights of the last sample and the one before it, in 1/256, from noise to the smoothest tone.</summary>
    static readonly (int Last, int Before)[] guesses =
    [
        (0, 0),
        (128, 0),
        (240, 0),
        (256, -64),
        (320, -128),
        (392, -220),
        (400, -168),
        (440, -200),
        (460, -208),
        (470, -240),
        (480, -232),
        (488, -244),
        (496, -242),
        (500, -248),
        (504, -249),
        (508, -253),
    ];

    /// <summary>The two samples before the next.</summary>
    public struct Past
    {
        public const int Bytes = 4;

        public int Last,
            Before;

        public readonly void Write(Span<byte> to)
        {
            BinaryPrimitives.WriteInt16LittleEndian(to, (short)Last);
            BinaryPrimitives.WriteInt16LittleEndian(to[2..], (short)Before);
        }

        public static Past Read(ReadOnlySpan<byte> from) =>
            new()
            {
                Last = BinaryPrimitives.ReadInt16LittleEndian(from),
                Before = BinaryPrimitives.ReadInt16LittleEndian(from[2..]),
            };
    }

    public static void Unpack(ReadOnlySpan<byte> from, Span<float> to, ref Past past)
    {
        var guess = guesses[from[0] >> 4];
        int shift = from[0] & 15;
        for (int i = 0; i < Block; i++)
        {
            int step = (from[1 + i / 2] >> (i % 2 * 4) & 15) - 8;
            to[i] = Next(guess, step << shift, ref past) / 32768f;
        }
    }

    /// <summary>Tries every way to foretell with the steps that suit it, and keeps the best.</summary>
    public static void Pack(ReadOnlySpan<int> from, Span<byte> to, ref Past past)
    {
        Span<byte> trial = stackalloc byte[Bytes];
        long best = long.MaxValue;
        var start = past;
        for (int g = 0; g < guesses.Length; g++)
        {
            int fits = Shift(from, guesses[g], start);
            for (int shift = Math.Max(0, fits - 1); shift <= Math.Min(12, fits + 1); shift++)
            {
                var end = start;
                long error = Try(from, trial, g, shift, ref end, best);
                if (error >= best)
                    continue;
                best = error;
                past = end;
                trial.CopyTo(to);
            }
        }
    }

    /// <summary>The finest steps that reach the largest miss.</summary>
    static int Shift(ReadOnlySpan<int> from, (int Last, int Before) guess, Past past)
    {
        int largest = 0;
        foreach (int sample in from)
        {
            int miss = sample - ((past.Last * guess.Last + past.Before * guess.Before) >> 8);
            largest = Math.Max(largest, Math.Abs(miss));
            past = new() { Last = sample, Before = past.Last };
        }
        int shift = 0;
        while (7 << shift < largest && shift < 12)
            shift++;
        return shift;
    }

    static long Try(
        ReadOnlySpan<int> from,
        Span<byte> to,
        int g,
        int shift,
        ref Past past,
        long limit
    )
    {
        to.Clear();
        to[0] = (byte)(g << 4 | shift);
        var guess = guesses[g];
        long error = 0;
        for (int i = 0; i < Block && error < limit; i++)
        {
            int miss = from[i] - ((past.Last * guess.Last + past.Before * guess.Before) >> 8);
            int step = Math.Clamp((miss + (1 << shift >> 1)) >> shift, -8, 7);
            to[1 + i / 2] |= (byte)(step + 8 << i % 2 * 4);
            long off = from[i] - Next(guess, step << shift, ref past);
            error += off * off;
        }
        return error;
    }

    static int Next((int Last, int Before) guess, int miss, ref Past past)
    {
        int next = ((past.Last * guess.Last + past.Before * guess.Before) >> 8) + miss;
        next = Math.Clamp(next, short.MinValue, short.MaxValue);
        past = new() { Last = next, Before = past.Last };
        return next;
    }
}

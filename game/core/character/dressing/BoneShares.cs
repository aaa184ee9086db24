/*
 * Blends the bone weights of mesh corners: Follow sums them per bone in one table, and Strongest
 * packs the four largest again, with weights that total 255.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Bones and their shares as corners of meshes carry them: four of each, packed.</summary>
static class BoneShares
{
    const int BoneCount = 64;

    /// <summary>Moves a corner more and more as three others; their shares need not add up to 1.</summary>
    public static void Follow(
        this ref Vertex vertex,
        in Vertex first,
        in Vertex second,
        in Vertex third,
        Vector3 shares
    )
    {
        Span<float> sums = stackalloc float[BoneCount];
        // The corner keeps what the shares leave of 1: after 0.2, 0.3 and 0.1, that is 0.4.
        Add(sums, vertex, 1 - shares.X - shares.Y - shares.Z);
        Add(sums, first, shares.X);
        Add(sums, second, shares.Y);
        Add(sums, third, shares.Z);
        (vertex.Bones, vertex.Weights) = Strongest(sums);
    }

    static void Add(Span<float> sums, in Vertex vertex, float share)
    {
        // Slot k sits in byte k of both numbers; the mask keeps each index inside the table.
        for (int shift = 0; shift < 32; shift += 8)
            sums[(int)(vertex.Bones >> shift & (BoneCount - 1))] +=
                (vertex.Weights >> shift & 255) * share;
    }

    static (uint Bones, uint Weights) Strongest(Span<float> sums)
    {
        Span<int> chosen = stackalloc int[4];
        Span<float> shares = stackalloc float[4];
        float all = 0f;
        for (int k = 0; k < 4; k++)
        {
            for (int i = 0; i < sums.Length; i++)
                if (sums[i] > shares[k])
                {
                    chosen[k] = i;
                    shares[k] = sums[i];
                }
            // Cleared, so that the next pass finds the next strongest bone.
            sums[chosen[k]] = 0;
            all += shares[k];
        }
        uint packed = 0,
            weights = 0,
            left = 255;
        // Weakest first, so the strongest takes up the rounding: portions of 0.5, 0.25 and 0.25
        // become 127, 64 and 64.
        for (int k = 3; k >= 0; k--)
        {
            uint weight = k == 0 ? left : Math.Min(left, (uint)MathF.Round(shares[k] / all * 255));
            left -= weight;
            packed |= (uint)chosen[k] << 8 * k;
            weights |= weight << 8 * k;
        }
        return (packed, weights);
    }
}

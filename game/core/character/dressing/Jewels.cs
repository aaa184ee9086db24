using System.Numerics;

namespace Hemline;

/// <summary>
/// Lays necklaces and bracelets onto what is worn below them, with one rule for each piece: a necklace lies on all of it, collar included, or
/// goes under its collar once on each side. Their corners' tangents lead from the middle of a bead or link to the corner.
/// </summary>
static class Jewels
{
    /// <summary>Off the cloth.</summary>
    const float Gap = 0.0015f;

    /// <summary>Bands lie so flat on the cloth that a necklace rests on them everywhere.</summary>
    const float Flat = 0.0035f;

    /// <summary>A necklace is worn over the collar of a shirt, but not over a hood, a cowl, or the collar of a coat.</summary>
    const float Thickest = 0.016f;

    /// <param name="Near">Those about it, itself as well: they rise together.</param>
    /// <param name="Height">Half of it. A cord is as high as the beads that it is drawn through.</param>
    readonly record struct Bead(int From, int To, int[] Near, float Height);

    public static void Lay(Fitted fit, Garment[] covers)
    {
        var beads = Beads(fit.Mesh.Vertices);
        foreach (var cover in covers)
        {
            foreach (var bead in beads)
                Press(fit, bead, cover);
            float[] collar = Array.ConvertAll(
                beads,
                bead => Collar(fit.Vertices[bead.From], cover)
            );
            if (collar.Max() > (cover.IsCoat ? Flat : Thickest))
                TuckUnder(fit, beads, cover);
            else
                LayOn(fit, beads, cover, collar);
        }
    }

    static Bead[] Beads(Vertex[] all)
    {
        const float same = 1e-4f,
            near = 0.03f;
        (int From, int To)[] parts = [.. Parts(all)];
        Vector3[] middles = Array.ConvertAll(parts, part => Middle(all[part.From]));
        float[] heights = Array.ConvertAll(parts, part => Height(all.AsSpan(part.From..part.To)));
        int[] Within(int one, float reach) =>
            [
                .. Enumerable
                    .Range(0, parts.Length)
                    .Where(other =>
                        Vector3.DistanceSquared(middles[one], middles[other]) < reach * reach
                    ),
            ];
        return
        [
            .. parts.Select(
                (part, i) =>
                    new Bead(
                        part.From,
                        part.To,
                        Garment.IsArm(all[part.From]) ? [i] : Within(i, near),
                        Within(i, same).Max(other => heights[other])
                    )
            ),
        ];
    }

    /// <summary>From which corner to which each bead or link goes.</summary>
    static IEnumerable<(int From, int To)> Parts(Vertex[] all)
    {
        const float same = 1e-5f;
        int from = 0;
        for (int i = 1; i <= all.Length; i++)
            if (
                i == all.Length
                || Vector3.DistanceSquared(Middle(all[i]), Middle(all[from])) > same * same
            )
            {
                yield return (from, i);
                from = i;
            }
    }

    static Vector3 Middle(in Vertex ofBead) => ofBead.Place - ofBead.Tangent;

    /// <summary>Bands are flat, and keep so far off the cloth that it does not come through.</summary>
    static float Height(ReadOnlySpan<Vertex> bead)
    {
        const float band = 0.003f;
        float high = 0;
        foreach (ref readonly var corner in bead)
            high = MathF.Max(high, corner.Tangent.Length());
        return high == 0 ? band : high;
    }

    /// <summary>How high above the cloth something that is sewn onto it, such as a collar, lapels or a ruff, ends here; 0 if there is nothing.</summary>
    static float Collar(in Vertex bead, Garment cover)
    {
        const float highest = 0.05f,
            exact = 0.001f;
        if (Garment.IsArm(bead)) // a bracelet stays on its cuff
            return 0;
        var at = Middle(bead);
        float height = cover.Distance(at, out var way);
        var cloth = at - way * height;
        bool IsAbove(float from) => cover.IsBetween(cloth + way * from, cloth + way * highest);
        if (!IsAbove(Flat))
            return 0;
        var (low, high) = (Flat, highest);
        while (high - low > exact)
        {
            float middle = (low + high) / 2;
            if (IsAbove(middle))
                low = middle;
            else
                high = middle;
        }
        return high;
    }

    /// <summary>Like a cord under tension it spans what is lower between two high places.</summary>
    static void LayOn(Fitted fit, Bead[] beads, Garment cover, float[] collar)
    {
        const int rounds = 4;
        var ways = new Vector3[beads.Length];
        float[] lifts = new float[beads.Length];
        for (int i = 0; i < beads.Length; i++)
        {
            ref readonly var first = ref fit.Vertices[beads[i].From];
            float kept = cover.Kept(Middle(first)),
                share = Garment.IsArm(first) ? OnCuff(kept)
                : collar[i] > 0 ? 1
                : Garment.Step(-0.022f, -0.005f, kept); // it rises by degrees, or the cloth's edge would cut it
            lifts[i] = share * Rise(first, beads[i].Height + collar[i], cover, out ways[i]);
        }
        for (int round = 0; round < rounds; round++)
            lifts =
            [
                .. beads.Select(
                    (bead, i) => MathF.Max(lifts[i], bead.Near.Average(other => lifts[other]))
                ),
            ];
        for (int i = 0; i < beads.Length; i++)
            Move(fit, beads[i], ways[i] * lifts[i]);
    }

    static float OnCuff(float kept) => kept < -0.004f ? 0 : 1;

    /// <summary>How far it must go outwards to lie so high on the cloth.</summary>
    static float Rise(in Vertex bead, float height, Garment cover, out Vector3 way)
    {
        const float deepest = 0.045f;
        float inside = Gap + height - cover.Distance(Middle(bead), out way);
        return inside is > 0 and < deepest ? inside : 0;
    }

    static void Move(Fitted fit, Bead bead, Vector3 by)
    {
        foreach (ref var corner in fit.Vertices.AsSpan(bead.From..bead.To))
            corner.Place += by;
    }

    /// <summary>It stays on what is worn below the cover until it is under the collar, and is out of sight from there on.</summary>
    static void TuckUnder(Fitted fit, Bead[] beads, Garment cover)
    {
        bool[] covered = Covered(fit, beads, cover);
        Hide(fit, covered);
        foreach (var bead in beads)
        {
            ref readonly var first = ref fit.Vertices[bead.From];
            float kept = cover.Kept(Middle(first));
            if (covered[bead.From])
            {
                // What leads there from the last bead in sight must not come out through the collar.
                float outside = bead.Height + cover.Distance(Middle(first), out var way);
                Move(fit, bead, -way * MathF.Max(0, outside));
            }
            else
            {
                float share = Garment.IsArm(first) ? OnCuff(kept) : Garment.Step(0, 0.004f, kept);
                float rise = Rise(first, bead.Height, cover, out var way);
                Move(fit, bead, way * (rise * share));
            }
        }
    }

    /// <summary>A coat presses in the collar below it, and the necklace on that.</summary>
    static void Press(Fitted fit, Bead bead, Garment cover)
    {
        if (Garment.IsArm(fit.Vertices[bead.From]))
            return;
        var at = Middle(fit.Vertices[bead.From]);
        float outside = cover.Distance(at, out var way) + Dressing.ClothGap - Gap - bead.Height;
        if (outside > 0)
            Move(fit, bead, -way * (outside * cover.Presses(at, cover.Kept(at))));
    }

    static void Hide(Fitted fit, bool[] covered)
    {
        var corners = fit.Mesh.Triangles;
        for (int i = 0; i < fit.Hidden.Length; i++)
            fit.Hidden[i] |=
                covered[corners[3 * i]]
                && covered[corners[3 * i + 1]]
                && covered[corners[3 * i + 2]];
    }

    /// <summary>
    /// Which corners are out of sight. Collars are short on the shoulder; what went under one in front does not come out again there.
    /// </summary>
    static bool[] Covered(Fitted fit, Bead[] beads, Garment cover)
    {
        const float bow = 0.4f; // covers only the middle
        bool[] covered = new bool[fit.Vertices.Length];
        var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (var bead in beads)
        {
            var corners = fit.Vertices.AsSpan(bead.From..bead.To);
            if (Garment.IsArm(corners[0]))
                continue;
            bool isUnder = IsUnderCollar(Middle(corners[0]), cover);
            float round = Round(fit, bead);
            if (isUnder && round > bow)
                left = MathF.Min(left, round);
            if (isUnder && round < -bow)
                right = MathF.Max(right, round);
            covered
                .AsSpan(bead.From..bead.To)
                .Fill(isUnder || (cover.IsCoat && Touches(corners, cover)));
        }
        foreach (var bead in beads)
            if (!Garment.IsArm(fit.Vertices[bead.From]) && Round(fit, bead) is var at)
                if (at >= left || at <= right)
                    covered.AsSpan(bead.From..bead.To).Fill(true);
        return covered;
    }

    /// <summary>The angle from the front at which a bead lies about the neck.</summary>
    static float Round(Fitted fit, Bead bead)
    {
        var at = Middle(fit.Mesh.Vertices[bead.From]);
        return MathF.Atan2(at.X, at.Z + 0.02f);
    }

    /// <summary>A bead so near to a lapel would stand out over its edge. The cord goes on.</summary>
    static bool Touches(ReadOnlySpan<Vertex> bead, Garment cover)
    {
        foreach (ref readonly var corner in bead)
            if (IsUnderCollar(corner.Place + corner.Tangent / 2, cover))
                return true;
        return false;
    }

    static bool IsUnderCollar(Vector3 at, Garment cover)
    {
        const float thickest = 0.03f;
        float height = cover.Distance(at, out var way);
        var above = at + way * (Flat - height);
        return cover.IsBetween(above, above + way * thickest);
    }
}

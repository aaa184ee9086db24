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

    /// <param name="Of">The mesh that it is in: pearls and their cord are two.</param>
    /// <param name="Near">Those about it, itself as well: they rise together.</param>
    /// <param name="Height">Half of it.</param>
    readonly record struct Bead(Fitted Of, int From, int To, int[] Near, float Height)
    {
        public Span<Vertex> Corners => Of.Vertices.AsSpan(From..To);
        public ref readonly Vertex First => ref Of.Vertices[From];
    }

    /// <param name="piece">All its meshes.</param>
    /// <param name="covers">What it is worn with.</param>
    public static void Lay(Fitted[] piece, Garment[] covers)
    {
        var beads = Beads(piece);
        foreach (var cover in covers)
        {
            foreach (var bead in beads)
                Press(bead, cover);
            float[] collar = Array.ConvertAll(beads, bead => Collar(bead.First, cover));
            if (collar.Max() > (cover.IsCoat ? Flat : Thickest))
                TuckUnder(beads, cover, collar);
            else
                LayOn(beads, cover, collar);
        }
    }

    /// <summary>
    /// Skin gives way to cloth even beside its edge, and what was raised onto the cloth comes down by degrees: a necklace would float on
    /// bare shoulders.
    /// </summary>
    /// <param name="piece">All its meshes, laid onto the clothes.</param>
    /// <param name="covers">What it is worn with.</param>
    /// <param name="skin">As it has become below them.</param>
    public static void Sink(Fitted[] piece, Garment[] covers, Fitted skin)
    {
        const float onCloth = -0.003f,
            beside = -0.013f,
            above = 0.0004f;
        if (Garment.IsArm(piece[0].Vertices[0])) // a bracelet stays on its cuff
            return;
        var beads = Beads(piece);
        var bare = Bare(beads, skin);
        var ways = new Vector3[beads.Length];
        float[] depths = new float[beads.Length];
        for (int i = 0; i < beads.Length; i++)
        {
            var at = Middle(beads[i].First);
            if (covers.MaxBy(c => c.Kept(at)) is not { } cover)
                continue;
            float share = Garment.Step(onCloth, beside, cover.Kept(at) + beads[i].Height);
            if (share <= 0)
                continue;
            cover.Distance(at, out ways[i]);
            depths[i] =
                share * MathF.Max(0, Depth(new(at, -ways[i]), bare) - beads[i].Height - above);
        }
        for (int i = 0; i < beads.Length; i++)
            Move(
                beads[i],
                -ways[i] * MathF.Min(depths[i], beads[i].Near.Average(other => depths[other]))
            );
    }

    /// <summary>Three corners each of the bare skin that it may lie on.</summary>
    static List<Vector3> Bare(Bead[] beads, Fitted skin)
    {
        var reach = new Vector3(0.04f);
        Vector3 low = new(float.PositiveInfinity),
            high = new(float.NegativeInfinity);
        foreach (var bead in beads)
        {
            var at = Middle(bead.First);
            (low, high) = (Vector3.Min(low, at - reach), Vector3.Max(high, at + reach));
        }
        var bare = new List<Vector3>();
        int[] corners = skin.Mesh.Triangles;
        for (int i = 0; i < corners.Length; i += 3)
        {
            var at = skin.Vertices[corners[i]].Place;
            if (!skin.Hidden[i / 3] && Vector3.Clamp(at, low, high) == at)
                bare.AddRange([
                    at,
                    skin.Vertices[corners[i + 1]].Place,
                    skin.Vertices[corners[i + 2]].Place,
                ]);
        }
        return bare;
    }

    /// <summary>How far off the skin is on this way; 0 where there is none near.</summary>
    static float Depth(Ray way, List<Vector3> skin)
    {
        const float deepest = 0.03f;
        float depth = deepest;
        for (int i = 0; i < skin.Count; i += 3)
            if (way.Meets(skin[i], skin[i + 1], skin[i + 2], out float far, out _))
                depth = MathF.Min(depth, far);
        return depth < deepest ? depth : 0;
    }

    static Bead[] Beads(Fitted[] piece)
    {
        const float near = 0.03f;
        Bead[] parts = [.. piece.SelectMany(Parts)];
        Vector3[] middles = Array.ConvertAll(parts, part => Middle(part.First));
        int[] Near(int one) =>
            [
                .. Enumerable
                    .Range(0, parts.Length)
                    .Where(other =>
                        Vector3.DistanceSquared(middles[one], middles[other]) < near * near
                    ),
            ];
        return
        [
            .. parts.Select(
                (part, i) => part with { Near = Garment.IsArm(part.First) ? [i] : Near(i) }
            ),
        ];
    }

    /// <summary>Each bead or link by itself.</summary>
    static IEnumerable<Bead> Parts(Fitted fit)
    {
        const float same = 1e-5f;
        var all = fit.Mesh.Vertices;
        int from = 0;
        for (int i = 1; i <= all.Length; i++)
            if (
                i == all.Length
                || Vector3.DistanceSquared(Middle(all[i]), Middle(all[from])) > same * same
            )
            {
                yield return new(fit, from, i, [], Height(all.AsSpan(from..i)));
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
    static void LayOn(Bead[] beads, Garment cover, float[] collar)
    {
        const int rounds = 4;
        var ways = new Vector3[beads.Length];
        float[] lifts = new float[beads.Length];
        for (int i = 0; i < beads.Length; i++)
        {
            ref readonly var first = ref beads[i].First;
            float kept = cover.Kept(Middle(first)),
                share = Garment.IsArm(first) ? (kept < -0.004f ? 0 : 1)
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
            Move(beads[i], ways[i] * lifts[i]);
    }

    /// <summary>How far it must go outwards to lie so high on the cloth.</summary>
    static float Rise(in Vertex bead, float height, Garment cover, out Vector3 way)
    {
        const float deepest = 0.045f;
        float inside = Gap + height - cover.Distance(Middle(bead), out way);
        return inside is > 0 and < deepest ? inside : 0;
    }

    static void Move(Bead bead, Vector3 by)
    {
        foreach (ref var corner in bead.Corners)
            corner.Place += by;
    }

    /// <summary>It stays on what is worn below the cover until it is under the collar, and is out of sight from there on.</summary>
    static void TuckUnder(Bead[] beads, Garment cover, float[] collar)
    {
        bool[] covered = Covered(beads, cover, collar);
        foreach (var mesh in beads.Where((_, i) => covered[i]).GroupBy(bead => bead.Of))
            Hide(mesh.Key, mesh);
        foreach (var (i, bead) in beads.Index())
        {
            var at = Middle(bead.First);
            if (covered[i])
            {
                // What leads there from the last bead in sight must not come out through the collar.
                float outside = bead.Height + cover.Distance(at, out var way);
                Move(bead, -way * MathF.Max(0, outside));
            }
            else
            {
                float rise = Rise(bead.First, bead.Height, cover, out var way);
                Move(bead, way * (rise * Garment.Step(0, 0.004f, cover.Kept(at))));
            }
        }
    }

    /// <summary>A coat presses in the collar below it, and the necklace on that.</summary>
    static void Press(Bead bead, Garment cover)
    {
        if (Garment.IsArm(bead.First))
            return;
        var at = Middle(bead.First);
        float outside = cover.Distance(at, out var way) + Dressing.ClothGap - Gap - bead.Height;
        if (outside > 0)
            Move(bead, -way * (outside * cover.Presses(at, cover.Kept(at))));
    }

    static void Hide(Fitted fit, IEnumerable<Bead> beads)
    {
        bool[] covered = new bool[fit.Vertices.Length];
        foreach (var bead in beads)
            covered.AsSpan(bead.From..bead.To).Fill(true);
        var corners = fit.Mesh.Triangles;
        for (int i = 0; i < fit.Hidden.Length; i++)
            fit.Hidden[i] |=
                covered[corners[3 * i]]
                && covered[corners[3 * i + 1]]
                && covered[corners[3 * i + 2]];
    }

    /// <summary>
    /// Which beads are out of sight. Collars are short on the shoulder; what went under one in front does not come out again there.
    /// </summary>
    static bool[] Covered(Bead[] beads, Garment cover, float[] collar)
    {
        const float bow = 0.4f; // covers only the middle
        bool[] covered = new bool[beads.Length];
        var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (var (i, bead) in beads.Index())
        {
            bool isUnder = collar[i] > 0;
            float round = Round(bead);
            if (isUnder && round > bow)
                left = MathF.Min(left, round);
            if (isUnder && round < -bow)
                right = MathF.Max(right, round);
            covered[i] = isUnder || (cover.IsCoat && Touches(bead.Corners, cover));
        }
        foreach (var (i, bead) in beads.Index())
            covered[i] |= Round(bead) >= left || Round(bead) <= right;
        return covered;
    }

    /// <summary>The angle from the front at which a bead lies about the neck.</summary>
    static float Round(Bead bead)
    {
        var at = Middle(bead.Of.Mesh.Vertices[bead.From]);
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

using System.Numerics;

namespace Hemline;

/// <summary>Lays necklaces and bracelets onto what is worn below them. Their corners' tangents lead from the middle of a bead or link to the corner.</summary>
static class Jewels
{
    public static void Lay(Fitted fit, Garment[] covers)
    {
        (int, int)[] beads = [.. Beads(fit.Mesh.Vertices)];
        foreach (var cover in covers)
        {
            bool[] covered = Covered(fit, beads, cover);
            Hide(fit, covered);
            bool goesUnder = covered.Contains(true);
            for (int i = 0; i < covered.Length; i++)
                if (!covered[i] || !cover.IsCoat)
                    Lift(ref fit.Vertices[i], cover, goesUnder);
        }
    }

    /// <summary>From which corner to which each bead or link goes.</summary>
    static IEnumerable<(int From, int To)> Beads(Vertex[] all)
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

    /// <param name="corner">Of a bead or link.</param>
    /// <param name="cover">What it is laid on.</param>
    /// <param name="goesUnder">The necklace stays on the skin until it is under the cover's collar.</param>
    static void Lift(ref Vertex corner, Garment cover, bool goesUnder)
    {
        const float gap = 0.0015f,
            deepest = 0.045f;
        var middle = Middle(corner);
        float kept = cover.Kept(middle),
            share = Garment.IsArm(corner) ? (kept < -0.004f ? 0 : 1)
            : goesUnder ? Garment.Step(0, 0.004f, kept)
            : Garment.Step(-0.022f, -0.005f, kept); // it rises by degrees, or the cloth's edge would cut it
        if (share == 0)
            return;
        float inside = gap + Height(corner) - cover.Distance(middle, out var way);
        if (inside > 0 && inside < deepest)
            corner.Place += way * (inside * share);
    }

    static Vector3 Middle(in Vertex ofBead) => ofBead.Place - ofBead.Tangent;

    /// <summary>Half of a bead's. Bands are flat, and keep so far off the cloth that it does not come through.</summary>
    static float Height(in Vertex corner)
    {
        const float flat = 0.003f;
        return corner.Tangent == Vector3.Zero ? flat : corner.Tangent.Length();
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
    /// Which corners are out of sight: a necklace lies on the cloth, but under what is sewn onto that, such as a collar, lapels or a bow.
    /// Collars are short on the shoulder; what went under one in front does not come out again there.
    /// </summary>
    static bool[] Covered(Fitted fit, (int From, int To)[] beads, Garment cover)
    {
        const float bow = 0.4f; // covers only the middle
        bool[] covered = new bool[fit.Vertices.Length];
        var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (var (from, to) in beads)
        {
            var bead = fit.Vertices.AsSpan(from..to);
            if (Garment.IsArm(bead[0])) // a bracelet stays on its cuff
                continue;
            bool isUnder = IsUnderCollar(Middle(bead[0]), cover);
            float round = Round(fit, from);
            if (isUnder && round > bow)
                left = MathF.Min(left, round);
            if (isUnder && round < -bow)
                right = MathF.Max(right, round);
            covered.AsSpan(from..to).Fill(isUnder || (cover.IsCoat && Touches(bead, cover)));
        }
        foreach (var (from, to) in beads)
            if (!Garment.IsArm(fit.Vertices[from]) && Round(fit, from) is var at)
                if (at >= left || at <= right)
                    covered.AsSpan(from..to).Fill(true);
        return covered;
    }

    /// <summary>The angle from the front at which a corner's bead lies about the neck.</summary>
    static float Round(Fitted fit, int corner)
    {
        var at = Middle(fit.Mesh.Vertices[corner]);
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
        const float bands = 0.0035f, // lie flat on the cloth, and below the necklace
            thickest = 0.03f;
        float height = cover.Distance(at, out var way);
        var above = at + way * (bands - height);
        return cover.IsBetween(above, above + way * thickest);
    }
}

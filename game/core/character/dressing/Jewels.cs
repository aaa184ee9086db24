using System.Numerics;

namespace Hemline;

/// <summary>Lays necklaces and bracelets onto what is worn below them. Their corners' tangents lead from the middle of a bead or link to the corner.</summary>
static class Jewels
{
    public static void Lay(Fitted fit, Garment[] covers)
    {
        const float gap = 0.0015f,
            deepest = 0.045f;
        foreach (ref var vertex in fit.Vertices.AsSpan())
        foreach (var cover in covers)
        {
            var middle = vertex.Place - vertex.Tangent;
            if (cover.Kept(middle) < -0.004f)
                continue;
            float inside = gap + Height(vertex) - cover.Distance(middle, out var way);
            if (inside > 0 && inside < deepest)
                vertex.Place += way * inside;
        }
        HideUnderCollars(fit, covers);
    }

    /// <summary>Half of a bead's. Bands and flowers are flat, and keep so far off the cloth that it does not come through.</summary>
    static float Height(in Vertex corner)
    {
        const float flat = 0.003f;
        return corner.Tangent == Vector3.Zero ? flat : corner.Tangent.Length();
    }

    /// <summary>A necklace lies on the cloth, but under what is sewn onto that: a collar, lapels, a bow.</summary>
    static void HideUnderCollars(Fitted fit, Garment[] covers)
    {
        bool[] covered = Covered(fit, covers);
        EndBehind(covered, fit.Vertices, -1);
        EndBehind(covered, fit.Vertices, 1);
        var corners = fit.Mesh.Triangles;
        for (int i = 0; i < fit.Hidden.Length; i++)
            fit.Hidden[i] |=
                covered[corners[3 * i]]
                && covered[corners[3 * i + 1]]
                && covered[corners[3 * i + 2]];
    }

    /// <summary>Which corners belong to a bead under a collar. Those of one bead follow each other.</summary>
    static bool[] Covered(Fitted fit, Garment[] covers)
    {
        const float same = 1e-5f;
        var all = fit.Vertices;
        bool[] covered = new bool[all.Length];
        var last = new Vector3(float.NaN);
        for (int i = 0; i < all.Length; i++)
        {
            if (Garment.IsArm(all[i])) // a bracelet stays on its cuff
                continue;
            var bead = fit.Mesh.Vertices[i].Place - all[i].Tangent;
            covered[i] =
                Vector3.DistanceSquared(bead, last) < same * same
                    ? covered[i - 1]
                    : Array.Exists(covers, cover => IsUnderCollar(all[i], cover));
            last = bead;
        }
        return covered;
    }

    static bool IsUnderCollar(in Vertex ofBead, Garment cover)
    {
        const float off = 0.001f,
            thickest = 0.03f;
        var middle = ofBead.Place - ofBead.Tangent;
        cover.Distance(middle, out var way);
        var below = middle - way * (Height(ofBead) - off);
        return cover.IsBetween(below, below + way * thickest);
    }

    /// <summary>Collars are short on the shoulder. A necklace that went under one in front does not come out again there.</summary>
    static void EndBehind(bool[] covered, Vertex[] all, int side)
    {
        bool IsHere(int i) => all[i].Place.X * side > 0;
        float behind = Enumerable
            .Range(0, all.Length)
            .Where(i => covered[i] && IsHere(i))
            .Select(i => all[i].Place.Z)
            .DefaultIfEmpty(float.NegativeInfinity)
            .Average();
        for (int i = 0; i < all.Length; i++)
            covered[i] |= IsHere(i) && all[i].Place.Z < behind;
    }
}

using System.Numerics;

namespace Hemline;

/// <summary>
/// A worn piece as its neighbours feel it: how far anything is from its cloth, and where the cloth ends. Pieces without such a shape,
/// like glasses, are felt by nobody.
/// </summary>
sealed class Garment
{
    readonly GridData? solid,
        kept;
    readonly float margin,
        hemMargin;

    public Garment(MeshFile file)
    {
        File = file;
        solid = file.Grids.Find(g => g.Name == "solid");
        kept = file.Grids.Find(g => g.Name == "kept");
        var spots = file.Spots;
        Layer = spots.GetValueOrDefault("layer").X;
        Sleeves = spots.GetValueOrDefault("sleeves").X > 0;
        Over = spots.ContainsKey("over");
        (margin, hemMargin) = (spots.GetValueOrDefault("margin").X, spots.GetValueOrDefault("margin").Y);
    }

    public MeshFile File { get; }

    /// <summary>Higher ones lie over lower ones.</summary>
    public float Layer { get; }
    public bool Sleeves { get; }

    /// <summary>Jewels lie on whatever is worn below them.</summary>
    public bool Over { get; }
    public bool Felt => solid is not null && kept is not null;

    /// <summary>Below 0 beyond the hem.</summary>
    public float Kept(Vector3 at) => kept![at];

    /// <summary>Distance to the cloth, below 0 inside it, and the way outwards.</summary>
    public float Distance(Vector3 at, out Vector3 outwards)
    {
        const float step = 0.004f;
        var here = solid![at];
        outwards = new(
            solid[at + new Vector3(step, 0, 0)] - here,
            solid[at + new Vector3(0, step, 0)] - here,
            solid[at + new Vector3(0, 0, step)] - here
        );
        var length = outwards.Length();
        outwards = length < 1e-6f ? Vector3.Zero : outwards / length;
        return here;
    }

    /// <summary>Whether something of a lower layer cannot be seen here.</summary>
    public bool Covers(Vector3 at) =>
        kept![at] > margin && (hemMargin == 0 || kept[at - new Vector3(0, hemMargin, 0)] > 0) && solid![at] < 0.003f;
}

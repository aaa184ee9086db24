using System.Numerics;

namespace Engine;

/// <summary>How far the clothes reach before and beside her as she stands now: a bent knee pushes a skirt forward.</summary>
sealed class SkirtFront
{
    const int Sides = 12;
    const float Band = .05f,
        Top = 1.10f,
        Behind = -.05f;

    /// <summary>The outermost corners of the resting clothes: of each band the furthest each way.</summary>
    readonly Vertex[] corners = new Vertex[18 * Sides];

    public SkirtRoom Now { get; } = new();

    public void Clear() => Array.Clear(corners);

    public void Add(in Vertex corner)
    {
        int band = (int)MathF.Floor((Top - corner.Place.Y) / Band);
        if (band < 0 || band >= corners.Length / Sides || corner.Place.Z < Behind)
            return;
        for (int i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / (Sides - 1));
            var way = new Vector3(cos, 0, sin);
            ref var far = ref corners[band * Sides + i];
            if (far.Weights == 0 || Vector3.Dot(corner.Place, way) > Vector3.Dot(far.Place, way))
                far = corner;
        }
    }

    /// <summary>Measures them anew.</summary>
    public void Follow(Bones bones)
    {
        Now.Clear();
        foreach (ref readonly var corner in corners.AsSpan())
            if (corner.Weights != 0)
                Now.Add(HandRoom.Resting(bones, ModelPart.Posed(corner, bones.Matrices)));
    }
}

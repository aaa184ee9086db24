using System.Numerics;

namespace Engine;

/// <summary>How far clothes reach before and beside somebody who moves: a bent knee pushes a skirt forward.</summary>
sealed class SkirtFront
{
    /// <summary>Some more than are looked at: cloth rises with a hip.</summary>
    const int Bands = SkirtRoom.Bands + 4;
    const float Behind = -.05f;

    /// <summary>From her left side round the front to her right.</summary>
    static readonly Vector3[] ways =
    [
        .. Enumerable
            .Range(0, 12)
            .Select(i => MathF.SinCos(i * MathF.PI / 11))
            .Select(turn => new Vector3(turn.Cos, 0, turn.Sin)),
    ];

    /// <summary>The outermost corners of the resting clothes: for each band the furthest each way.</summary>
    readonly Vertex[] corners = new Vertex[Bands * ways.Length];

    /// <summary>As the last <see cref="Follow"/> found them.</summary>
    public SkirtRoom Now { get; } = new();

    public void Clear() => Array.Clear(corners);

    public void Add(in Vertex corner)
    {
        float band = (SkirtRoom.Top - corner.Place.Y) / SkirtRoom.Band;
        if (band < 0 || band >= Bands || corner.Place.Z < Behind)
            return;
        for (int i = 0; i < ways.Length; i++)
        {
            ref var far = ref corners[(int)band * ways.Length + i];
            if (far.Place == default || Vector3.Dot(corner.Place - far.Place, ways[i]) > 0)
                far = corner;
        }
    }

    public void Follow(Bones bones)
    {
        Now.Clear();
        foreach (ref readonly var corner in corners.AsSpan())
            if (corner.Place != default)
                Now.AddMoving(HandRoom.Resting(bones, ModelPart.Posed(corner, bones.Matrices)));
    }
}

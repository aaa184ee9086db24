using System.Numerics;

namespace Engine;

/// <summary>How far a collar stands out behind the neck, further than long hair was made to fall.</summary>
sealed class CollarRoom
{
    const float Lowest = 1.42f,
        High = .04f,
        Wide = .06f,
        Gap = .004f,
        Furthest = .06f;

    /// <summary>At three heights, how near to the neck the hair comes, and how far from it the clothes reach.</summary>
    readonly float[] hair = new float[3],
        clothes = new float[3];

    public float Missing { get; private set; }

    public void Clear()
    {
        Array.Fill(hair, float.MaxValue);
        Array.Clear(clothes);
        Missing = 0;
    }

    public void Add(Vector3 place, bool isHair)
    {
        float height = (place.Y - Lowest) / High;
        if (height < 0 || height >= hair.Length || place.Z > 0 || MathF.Abs(place.X) > Wide)
            return;
        int at = (int)height;
        if (isHair)
            hair[at] = MathF.Min(hair[at], -place.Z);
        else
            clothes[at] = MathF.Max(clothes[at], -place.Z);
        Missing = 0;
        for (int i = 0; i < hair.Length; i++)
            Missing = Math.Clamp(clothes[i] + Gap - hair[i], Missing, Furthest);
    }
}

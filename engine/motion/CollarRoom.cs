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

    public CollarRoom() => Clear();

    public float Missing
    {
        get
        {
            float missing = 0;
            for (int i = 0; i < hair.Length; i++)
                missing = MathF.Max(missing, clothes[i] + Gap - hair[i]);
            return MathF.Min(missing, Furthest);
        }
    }

    public void Clear()
    {
        Array.Fill(hair, float.MaxValue);
        Array.Clear(clothes);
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
    }
}

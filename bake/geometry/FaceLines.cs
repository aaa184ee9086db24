using System.Numerics;

namespace Bake;

/// <summary>
/// Where lids and lips run. Face space: millimetres in head space, x from the middle, y from 1600 up, z to the front. Paint, mesh and
/// moods all follow these lines.
/// </summary>
public static class FaceLines
{
    /// <summary>The middle of the figure's left eye.</summary>
    public const float EyeX = 32,
        EyeY = 40.5f;

    /// <summary>The eye's corners, seen from its middle.</summary>
    public const float InnerCorner = -18.6f,
        OuterCorner = 19.8f;

    /// <summary>Height of the mouth, and half its width.</summary>
    public const float MouthY = -20.6f,
        MouthWidth = 20.5f;

    const int Samples = 96;
    static readonly float[] upper = Lid(new(-11.5f, 10.6f, 0), new(8.5f, 16.4f, 0)),
        lower = Lid(new(-9, -12.2f, 0), new(14.5f, -10.6f, 0));

    public static Vector3 FromHead(Vector3 at) =>
        new(at.X * 1000, (at.Y - 1.6f) * 1000, at.Z * 1000);

    public static Vector3 ToHead(Vector3 face) =>
        new(face.X / 1000, face.Y / 1000 + 1.6f, face.Z / 1000);

    /// <summary>Height of the upper lid's edge over the eye's middle, <paramref name="x"/> from it, outwards.</summary>
    public static float Upper(float x) => At(upper, x);

    public static float Lower(float x) => At(lower, x);

    public static float Mouth(float x)
    {
        float u = x / MouthWidth;
        return MouthY + 1.5f * u * u * MathF.Min(1, MathF.Abs(u) + 0.2f);
    }

    /// <summary>Distance from the opening between the lids, roughly; below 0 inside.</summary>
    public static float EyeOpening(Vector3 face)
    {
        if (face.Z < 30)
            return 9;
        float x = MathF.Abs(face.X) - EyeX,
            y = face.Y - EyeY,
            high = MathF.Max(y - Upper(x), Lower(x) - y),
            beside = MathF.Max(InnerCorner - x, x - OuterCorner);
        return beside > 0 ? MathF.Sqrt(beside * beside + high * high) : high;
    }

    static float[] Lid(Vector3 leave, Vector3 reach)
    {
        Vector3 from = new(InnerCorner, -3.6f, 0),
            to = new(OuterCorner, 3.2f, 0);
        Vector3 Edge(float t) => Fields.Bezier(from, leave, reach, to, t);
        float[] heights = new float[Samples + 1];
        for (int i = 0; i <= Samples; i++)
        {
            float x = InnerCorner + (OuterCorner - InnerCorner) * i / Samples;
            float low = 0,
                high = 1;
            for (int k = 0; k < 22; k++)
            {
                float middle = (low + high) / 2;
                if (Edge(middle).X < x)
                    low = middle;
                else
                    high = middle;
            }
            heights[i] = Edge(low).Y;
        }
        return heights;
    }

    static float At(float[] heights, float x)
    {
        float f = Math.Clamp((x - InnerCorner) / (OuterCorner - InnerCorner), 0, 1) * Samples;
        int i = Math.Min(Samples - 1, (int)f);
        return Fields.Mix(heights[i], heights[i + 1], f - i);
    }
}

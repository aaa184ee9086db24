using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>How far hair and hats reach from the middle of the resting head, in each direction.</summary>
sealed class HeadRoom
{
    const int Round = 16,
        Up = 9;

    /// <summary>So deep may a hand sink into hair, and no hand is moved further than this.</summary>
    const float Soft = .018f,
        Furthest = .09f;

    readonly float[] reach = new float[Round * Up];
    Vector3 middle;

    /// <summary>Starts anew for a head whose joint lies there.</summary>
    public void Clear(Vector3 joint)
    {
        middle = joint + new Vector3(0, .10f, .01f);
        Array.Clear(reach);
    }

    public void Add(Vector3 place)
    {
        var way = place - middle;
        if (way.Y < -.11f)
            return;
        var (i, j) = Cell(way);
        ref float far = ref reach[(int)(j + .5f) * Round + (int)(i + .5f) % Round];
        far = Max(far, way.Length());
    }

    /// <summary>The way out for a place of the hand; both in the resting head's space.</summary>
    public Vector3 Out(Vector3 place)
    {
        var way = place - middle;
        float length = way.Length();
        if (length is < .02f or > .3f)
            return default;
        var (i, j) = Cell(way);
        int left = (int)i,
            low = Math.Min(Up - 2, (int)j);
        float Row(int row) =>
            float.Lerp(
                reach[row * Round + left % Round],
                reach[row * Round + (left + 1) % Round],
                i - left
            );
        float missing = float.Lerp(Row(low), Row(low + 1), j - low) - Soft - length;
        return missing <= 0 ? default : way * (Min(missing, Furthest) / length);
    }

    /// <summary>Azimuth and height of a direction, counted in cells.</summary>
    static (float Round, float Up) Cell(Vector3 way) =>
        (
            (Atan2(way.X, way.Z) / Tau + 1) % 1 * Round,
            (Asin(Math.Clamp(way.Y / way.Length(), -1, 1)) / PI + .5f) * (Up - 1)
        );
}

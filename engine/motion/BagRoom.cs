using System.Numerics;

namespace Engine;

/// <summary>How large a carried bag is, and how it hangs before clothes that widen below the hand.</summary>
sealed class BagRoom
{
    const int Bands = 7,
        Ways = 8;
    const float Band = .08f,
        Gap = .012f;

    /// <summary>So far it leans before the hand goes further out, and so far at most, in radians.</summary>
    const float Gentle = .04f,
        Steepest = .35f;

    /// <summary>The bag's outermost places, from the handle down, as seen from the hand that holds it.</summary>
    readonly Vector3[] outline = new Vector3[Bands * Ways];

    public void Clear() => Array.Clear(outline);

    public void Add(ReadOnlySpan<Vertex> corners)
    {
        foreach (ref readonly var corner in corners)
        {
            int band = Math.Clamp((int)(-corner.Place.Y / Band), 0, Bands - 1);
            for (int i = 0; i < Ways; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Ways);
                ref var far = ref outline[band * Ways + i];
                if (far == default || Vector3.Dot(corner.Place - far, new(cos, 0, sin)) > 0)
                    far = corner.Place;
            }
        }
    }

    /// <summary>How far the hand must go out until the bag has room.</summary>
    /// <param name="hand">In the resting figure's space, like what is returned.</param>
    public Vector3 Missing(Vector3 hand, SkirtRoom skirt)
    {
        var (way, turn) = (Out(hand), Turn(hand));
        float missing = 0;
        foreach (var place in outline)
        {
            float inside = skirt.Along(hand + Vector3.Transform(place, turn), way, Gap);
            missing = MathF.Max(missing, inside + place.Y * Gentle);
        }
        return way * missing;
    }

    /// <summary>How it lies against the clothes where it still has no room.</summary>
    public Quaternion Lean(Vector3 hand, SkirtRoom skirt)
    {
        var (way, turn) = (Out(hand), Turn(hand));
        float lean = 0;
        foreach (var place in outline)
            if (place.Y < -Band)
            {
                float inside = skirt.Along(hand + Vector3.Transform(place, turn), way, Gap);
                lean = MathF.Max(lean, MathF.Atan2(inside, -place.Y));
            }
        var axis = Vector3.Cross(-Vector3.UnitY, way);
        return Quaternion.CreateFromAxisAngle(axis, MathF.Min(lean, Steepest)) * turn;
    }

    static Vector3 Out(Vector3 hand) => Vector3.Normalize(hand with { Y = 0 });

    /// <summary>Its broad side lies against her, before the lap as well as at her side.</summary>
    static Quaternion Turn(Vector3 hand)
    {
        const float Beside = .10f,
            Made = .35f; // at her side it already faces so far to the front
        float round = MathF.Atan2(MathF.Max(0, hand.Z - Beside), hand.X) - Made;
        return Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.Max(0, round));
    }
}

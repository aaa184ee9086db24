using System.Numerics;

namespace Engine;

/// <summary>How large a carried bag is, and how it hangs before clothes that widen below the hand.</summary>
sealed class BagRoom
{
    const int Sides = 8;

    /// <summary>The bag's outermost places all round, in bands from the handle down, as seen from the hand that holds it.</summary>
    readonly Vector3[] outline = new Vector3[7 * Sides];

    const float Band = .08f,
        Gap = .012f;

    /// <summary>So far it leans before the hand goes further out, and so far at most, in radians.</summary>
    const float Gentle = .1f,
        Steepest = .2f;

    public bool IsEmpty { get; private set; } = true;

    public void Clear()
    {
        Array.Clear(outline);
        IsEmpty = true;
    }

    public void Add(Vector3 place)
    {
        IsEmpty = false;
        int band = Math.Clamp((int)(-place.Y / Band), 0, outline.Length / Sides - 1);
        for (int i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            var way = new Vector3(cos, 0, sin);
            ref var far = ref outline[band * Sides + i];
            if (far == default || Vector3.Dot(place, way) > Vector3.Dot(far, way))
                far = place;
        }
    }

    /// <summary>How far the hand must go out, that the bag has room.</summary>
    /// <param name="hand">In the resting figure's space, like what is returned.</param>
    public Vector3 Missing(Vector3 hand, SkirtRoom skirt)
    {
        var (way, turn) = (Way(hand), Turn(hand));
        float missing = 0;
        foreach (var place in outline)
            if (place != default)
                missing = MathF.Max(
                    missing,
                    skirt.Along(hand + Vector3.Transform(place, turn), way, Gap)
                        + place.Y * MathF.Sin(Gentle)
                );
        return way * missing;
    }

    /// <summary>How it lies against clothes that go on widening below the hand.</summary>
    public Quaternion Lean(Vector3 hand, SkirtRoom skirt)
    {
        var (way, turn) = (Way(hand), Turn(hand));
        float lean = 0;
        foreach (var place in outline)
            if (place.Y < -Band)
                lean = MathF.Max(
                    lean,
                    MathF.Atan2(
                        skirt.Along(hand + Vector3.Transform(place, turn), way, Gap),
                        -place.Y
                    )
                );
        return Quaternion.CreateFromAxisAngle(
                Vector3.Cross(-Vector3.UnitY, way),
                MathF.Min(lean, Steepest)
            ) * turn;
    }

    static Vector3 Way(Vector3 hand) => Vector3.Normalize(hand with { Y = 0 });

    /// <summary>Its broad side lies against her, before the lap as well as at her side.</summary>
    static Quaternion Turn(Vector3 hand)
    {
        const float Beside = .10f,
            Made = .35f; // at her side it already faces so far forwards
        float round = MathF.Atan2(MathF.Max(0, hand.Z - Beside), hand.X) - Made;
        return Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.Max(0, round));
    }
}

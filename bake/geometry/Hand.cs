/*
 * Models a hand as a distance field: wrist, palm and ball of the thumb are joined first, then the
 * fingers, then the thumb. Joints holds the bones that Distance measures against, and its finger
 * entries are computed from Fingers, which must therefore stay declared before it. All shapes are
 * given for size 1, so Distance divides the point by size on entry and multiplies the result by it
 * at the end.
 */
using System.Numerics;
using static Bake.Fields;

namespace Bake;

/// <summary>A relaxed hand. Local space: x from the palm to its back, y along from the wrist, z to the thumb.</summary>
public sealed class Hand(float size)
{
    readonly record struct Finger(
        float Start,
        float Side,
        float Length,
        float Spread,
        float Bend,
        float Radius
    );

    // index finger to little finger
    static readonly Finger[] Fingers =
    [
        new(0.076f, 0.0245f, 0.067f, 0.07f, 0.10f, 0.0077f),
        new(0.080f, 0.0085f, 0.075f, 0.02f, 0.17f, 0.0077f),
        new(0.077f, -0.0080f, 0.069f, -0.03f, 0.24f, 0.0077f),
        new(0.070f, -0.0235f, 0.053f, -0.10f, 0.30f, 0.0068f),
    ];

    /// <summary>Knuckle, joints and tip of each finger, the thumb last.</summary>
    public static readonly (Vector3 Root, Vector3 Middle, Vector3 Last, Vector3 Tip)[] Joints =
    [
        .. Fingers.Select(JointsOf),
        (
            new(-0.004f, 0.022f, 0.022f),
            new(-0.012f, 0.054f, 0.041f),
            new(-0.017f, 0.082f, 0.046f),
            new(-0.020f, 0.102f, 0.0445f)
        ),
    ];

    /// <summary>What a closed hand holds passes here, along the knuckles.</summary>
    public static readonly Vector3 Hold = new(-0.0195f, 0.0745f, 0.004f);

    public float Size => size;

    public float Distance(Vector3 at)
    {
        at /= size;
        float far = (at - new Vector3(0, 0.07f, 0.005f)).Length();
        // Far away, the distance to a ball of radius 0.12 around the hand stands in for the costly
        // shapes: 0.20 from its centre gives 0.08.
        if (far > 0.17f)
            return (far - 0.12f) * size;
        float hand = Cone(at, new(0, -0.030f, 0), new(0, 0.014f, 0.001f), 0.0165f, 0.0160f);
        hand = Join(
            hand,
            Ellipsoid(at, new(0.001f, 0.045f, 0.001f), new(0.0125f, 0.044f, 0.033f)),
            0.016f
        );
        hand = Join(
            hand,
            Ellipsoid(at, new(-0.007f, 0.036f, 0.018f), new(0.011f, 0.027f, 0.013f)),
            0.012f
        );
        float fingers = 1f;
        for (int i = 0; i < Fingers.Length; i++)
            fingers = MathF.Min(fingers, Distance(at, i));
        // The fingers are combined by plain minimum so that neighbours do not melt together, and
        // only then rounded into the palm.
        hand = Join(hand, fingers, 0.009f);
        return Join(hand, Thumb(at), 0.010f) * size;
    }

    /// <summary>
    /// The three bones share out the finger's length as 0.44, 0.31 and 0.25. Bend grows towards the
    /// tip, which curls the finger to the palm: a bend of 0.17 gives slopes of about 0.12, 0.32 and
    /// 0.48. Bone normalizes its direction, so bending does not lengthen the finger.
    /// </summary>
    static (Vector3, Vector3, Vector3, Vector3) JointsOf(Finger finger)
    {
        Vector3 Bone(Vector3 from, float length, float bend, float spread) =>
            from + length * Vector3.Normalize(new(-bend, 1, spread));
        var (_, side, length, spread, bend, _) = finger;
        var root = new Vector3(0.002f, finger.Start, side);
        var middle = Bone(root, length * 0.44f, bend * 0.7f, spread);
        var last = Bone(middle, length * 0.31f, bend * 1.9f, spread * 0.6f);
        return (root, middle, last, Bone(last, length * 0.25f, bend * 2.8f, spread * 0.3f));
    }

    static float Distance(Vector3 at, int finger)
    {
        // The point must already be in the space of size 1. Cones that meet at a joint have the
        // same radius there, so no step shows.
        var (root, middle, last, tip) = Joints[finger];
        float radius = Fingers[finger].Radius;
        float end = Join(
            Cone(at, middle, last, radius, radius * 0.9f),
            Cone(at, last, tip, radius * 0.9f, radius * 0.66f),
            0.003f
        );
        return Join(Cone(at, root, middle, radius * 1.06f, radius), end, 0.003f);
    }

    static float Thumb(Vector3 at)
    {
        // The thumb is the last entry of Joints and has none in Fingers, so its radii stand here.
        var (root, middle, last, tip) = Joints[^1];
        float end = Join(
            Cone(at, middle, last, 0.0090f, 0.0082f),
            Cone(at, last, tip, 0.0082f, 0.0056f),
            0.003f
        );
        return Join(Cone(at, root, middle, 0.0120f, 0.0092f), end, 0.004f);
    }
}

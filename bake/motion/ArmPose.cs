using System.Numerics;

namespace Bake;

/// <summary>
/// How one arm is held. Directions are told as (outwards, up, to the front), seen from the chest. The hand either ends where upper arm
/// and forearm point, or lies on a place of the body and stays there while the body moves.
/// </summary>
sealed record ArmPose
{
    public Vector3 Upper { get; init; } = new(0.15f, -1, -0.03f);
    public Vector3 Fore { get; init; } = new(0.06f, -1, 0.18f);
    public Touch? On { get; init; }

    /// <summary>The way from the place that is touched, in centimetres.</summary>
    public Vector3 Off { get; init; }

    /// <summary>Where the elbow goes when the hand lies somewhere.</summary>
    public Vector3 Elbow { get; init; }

    /// <summary>Where palm and fingers face; null: as the arm hangs, or as the place wants it.</summary>
    public Vector3? Palm { get; init; }
    public Vector3? Fingers { get; init; }
}

/// <summary>A place on the body that hands lie on, written for the left side.</summary>
/// <param name="Reach">How far from the wrist the hand touches: 6 cm the palm, 15 the fingertips.</param>
/// <param name="Across">The right side is meant for the left hand.</param>
/// <param name="Air">Not on the skin, but before it.</param>
sealed record Touch(
    string Name,
    Bone Bone,
    Vector3 At,
    Vector3 Fingers,
    float Reach,
    Vector3 Elbow,
    bool Across,
    bool Air
)
{
    /// <summary>
    /// Its own way out, for things held against the head. The place is then told in head space, which women and men share, and
    /// stays where it is told.
    /// </summary>
    public Vector3? Faces { get; init; }

    /// <summary>The hand follows the other arm: the place counts from that bone's joint, and is turned as the chest is.</summary>
    public bool IsArm => Bone is >= Bone.LArm and <= Bone.LHand;

    /// <summary>The arm's bone that this hand lies on.</summary>
    public Bone BoneOf(int side) => (Across ? -side : side) > 0 ? Bone : Bone + 3;
}

using System.Numerics;

namespace Engine;

/// <summary>
/// The bones that keep shoulder and elbow round. They turn half as far as their joint; left behind, they would break the arm like a doll's.
/// </summary>
static class ArmJoints
{
    /// <summary>Turns upper arm and forearm, each as its parent sees it, and these bones with them.</summary>
    public static void Follow(Bones bones, int arm, Quaternion upper, Quaternion fore)
    {
        int shoulder = Array.IndexOf(bones.Data.Parents, arm, arm + 2),
            elbow = shoulder + 1;
        var axis = Vector3.Normalize(bones.Data.Joints[arm + 1] - bones.Data.Joints[arm]);
        bones.Shifts[elbow] = Point(axis, Vector3.Transform(axis, fore));
        // the shoulder's muscle stays where the chest has it
        bones.Shifts[shoulder] = Vector3.Transform(
            bones.Shifts[shoulder],
            Quaternion.Inverse(upper) * bones.Turns[arm]
        );
        bones.Turns[shoulder] = Quaternion.Slerp(
            Quaternion.Inverse(upper),
            Quaternion.Identity,
            .5f
        );
        bones.Turns[elbow] = Quaternion.Slerp(Quaternion.Identity, fore, .5f);
        bones.Turns[arm] = upper;
        bones.Turns[arm + 1] = fore;
    }

    /// <summary>How the point of the elbow stands out of a bent arm, and sinks into a stretched one.</summary>
    /// <param name="axis">The way of the upper arm.</param>
    /// <param name="fore">The way of the forearm.</param>
    public static Vector3 Point(Vector3 axis, Vector3 fore)
    {
        const float furthest = .016f, // without it the elbow would be a round stump
            straight = .4f,
            sharp = -.8f;
        float bent = Math.Clamp((straight - Vector3.Dot(axis, fore)) / (straight - sharp), 0, 1);
        return Vector3.Normalize(axis - fore * .999f) * (furthest * bent * bent * (3 - 2 * bent));
    }
}

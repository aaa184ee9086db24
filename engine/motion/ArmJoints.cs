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
        Vector3 before = axis - Vector3.Transform(axis, bones.Turns[arm + 1]),
            now = axis - Vector3.Transform(axis, fore);
        // the point of the elbow sinks into an arm that is stretched
        bones.Shifts[elbow] =
            now
            * now.Length()
            * (bones.Shifts[elbow].Length() / MathF.Max(.01f, before.LengthSquared()));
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
}

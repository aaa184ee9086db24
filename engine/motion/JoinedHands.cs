using System.Numerics;

namespace Engine;

/// <summary>
/// Hands that two people hold out to each other meet, however tall the two are and whatever they wear: each comes half way, until palm lies on
/// palm.
/// </summary>
sealed class JoinedHands
{
    /// <summary>Half of what lies between the middles of two hands.</summary>
    const float Thick = .013f;

    /// <summary>The knuckles, and where the palm faces, in the world: as the clip and her clothes have them.</summary>
    (Vector3 Knuckles, Vector3 Palm)? offered;

    public void Meet(Bones bones, JoinedHands other, Vector3 partner)
    {
        const float Together = .25f,
            Apart = .36f,
            Past = .10f;
        var world = bones.Node.ToWorld;
        Matrix4x4.Invert(world, out var back);
        int arm = bones.Index(Vector3.Transform(partner, back).X > 0 ? "LArm" : "RArm");
        Vector3 knuckles = Vector3.Transform(HandRoom.Knuckles(bones, arm), world),
            palm = Vector3.TransformNormal(HandRoom.Faces(bones, arm), world);
        offered = (knuckles, palm);
        if (other.offered is not { } theirs || Vector3.Dot(palm, theirs.Palm) > 0)
            return;
        var between = theirs.Knuckles - knuckles;
        float share =
            Math.Clamp((Apart - between.Length()) / (Apart - Together), 0, 1)
            * Math.Clamp(1 + Vector3.Dot(between, palm - theirs.Palm) / Past, 0, 1); // none back to back
        var way = between / 2 - palm * Thick;
        ArmReach.Push(
            bones,
            arm,
            Vector3.TransformNormal(way * share, back),
            bones.Facing(arm + 2)
        );
    }
}

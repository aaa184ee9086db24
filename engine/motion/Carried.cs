using System.Numerics;

namespace Engine;

/// <summary>Keeps its node at a place of a figure, such as a bag in a hand. The figure is the nearest above.</summary>
public sealed class Carried : Component, IFollowing
{
    public string Bone { get; set; } = "RHand";

    /// <summary>The place in the resting figure; by default the bone's joint.</summary>
    public Vector3? Spot { get; set; }

    /// <summary>The thing hangs down, however the bone is turned, and lies against the clothes that are in its way.</summary>
    public bool Upright { get; set; }

    void IFollowing.Follow(float seconds)
    {
        if (
            Node.Parent?.Above<Bones>() is not { } bones
            || bones.Index(Bone) is not (>= 0 and var bone)
        )
            return;
        var at = Held(bones, bone);
        Node.WorldPosition = Vector3.Transform(at, bones.Node.ToWorld);
        var turn = bones.Node.WorldRotation;
        Node.WorldRotation =
            turn
            * (
                Upright
                    ? bones.Node.Get<HandRoom>()?.Lean(bones, at, seconds) ?? Quaternion.Identity
                    : bones.Facing(bone)
            );
    }

    /// <summary>The place at which that bone holds it now, in the figure's own space.</summary>
    internal Vector3 Held(Bones bones, int bone) =>
        Vector3.Transform(Spot ?? bones.Data.Joints[bone], bones.Matrices[bone]);

    protected internal override void OnEnabled() => World.Motion.Add(this);

    protected internal override void OnDisabled() => World.Motion.Remove(this);
}

using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How thick an arm is about its elbow, with its sleeve. The other hand lies there while somebody listens on the phone.</summary>
sealed class SleeveRoom
{
    readonly List<Vertex> corners = [];
    int arm;
    Vector3 elbow;
    SoftWay way;

    /// <summary>Starts anew, for that arm.</summary>
    public void Clear(Bones bones, int arm)
    {
        this.arm = arm;
        elbow = bones.Data.Joints[arm + 1];
        corners.Clear();
        way = default;
    }

    public void Add(in Vertex corner)
    {
        const float Near = .11f;
        if (Vector3.DistanceSquared(corner.Place, elbow) < Near * Near)
            corners.Add(corner);
    }

    /// <summary>The way that the hand of the other arm goes to lie on this one, and not in it. One that comes there does not jerk.</summary>
    public Vector3 Out(Bones bones, int other, float seconds) =>
        way.Follow(Missing(bones, other), seconds);

    Vector3 Missing(Bones bones, int other)
    {
        const float Touching = .12f,
            Free = .16f,
            Deep = .02f,
            Furthest = .06f;
        float raised = UsualReach.AtHead(bones, arm); // crossed arms lie on each other as they are
        if (raised == 0)
            return default;
        int hand = other + 2;
        var rest = Vector3.Normalize(bones.Data.Joints[hand] - bones.Data.Joints[hand - 1]);
        Vector3 wrist = bones.Joint(hand),
            along = Vector3.Transform(rest, bones.Facing(hand)),
            thumb = Vector3.Transform(Vector3.UnitZ, bones.Facing(hand)),
            back = -HandRoom.Faces(bones, other),
            toElbow = bones.Joint(arm + 1) - HandRoom.Palm(bones, other);
        float near = Math.Clamp((Free - toElbow.Length()) / (Free - Touching), 0, 1),
            before = Math.Clamp(-Vector3.Dot(toElbow, back) / Deep, 0, 1), // it may also pass behind the arm
            share = raised * near * before;
        if (share == 0)
            return default;
        float missing = 0;
        foreach (ref readonly var corner in CollectionsMarshal.AsSpan(corners))
        {
            var at = ModelPart.Posed(corner, bones.Matrices) - wrist;
            float room = Room(Vector3.Dot(at, along), Vector3.Dot(at, thumb));
            missing = MathF.Max(missing, Vector3.Dot(at, back) + room);
        }
        return back * MathF.Min(missing, Furthest) * share;
    }

    /// <summary>How far the inner side of a loosely bent hand is below its middle; less and less beside the hand.</summary>
    static float Room(float along, float aside)
    {
        const float Thick = .015f,
            Knuckles = .08f,
            Tips = .14f,
            Bent = 4,
            Wide = .03f,
            Steep = 1.5f;
        float finger = Math.Clamp(along, Knuckles, Tips) - Knuckles,
            beside =
                MathF.Max(0, MathF.Abs(aside) - Wide)
                + MathF.Max(0, -along)
                + MathF.Max(0, along - Tips);
        return Thick + finger * finger * Bent - beside * Steep;
    }
}

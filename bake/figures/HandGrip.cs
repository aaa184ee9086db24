using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// Hands that hold something, as shapes of the skin: fingers have no bones. "GripL" hooks the left ones round a bag's handle, "GripR"
/// lays the right ones round a phone.
/// </summary>
static class HandGrip
{
    /// <summary>So far about a joint the skin bends.</summary>
    const float Soft = 0.0065f;

    /// <summary>How far each part of a finger is turned from the straight hand to the palm, in degrees.</summary>
    static readonly float[] hook = [62, 138, 172];

    /// <summary>The same for a phone that lies slantwise: three fingers along its back, and the little one round its edge.</summary>
    static readonly float[][] wrap =
    [
        [8, 14, 24],
        [10, 20, 40],
        [12, 30, 60],
        [14, 80, 160],
    ];

    /// <summary>The thumb lies over the fingers, or along the phone's edge.</summary>
    static readonly Vector3[] thumbOver =
        [new(-0.35f, 0.80f, 0.35f), new(-0.50f, 0.80f, -0.45f), new(-0.25f, 0.75f, -0.70f)],
        thumbBeside = [new(-0.35f, 0.75f, 0.56f), new(-0.08f, 0.75f, 0.66f), new(0, 0.72f, 0.69f)];

    /// <param name="first">The hand's first corner; it is the last part of the draft.</param>
    public static void AddTo(Draft draft, Body body, int side, int first)
    {
        bool left = side > 0;
        var fingers = Hand
            .Joints.Select(
                (joints, i) =>
                    new Finger(
                        [joints.Root, joints.Middle, joints.Last, joints.Tip],
                        i == Hand.Joints.Length - 1
                            ? left
                                ? thumbOver
                                : thumbBeside
                            : Bent(left ? hook : wrap[i])
                    )
            )
            .ToArray();
        List<int> corners = [];
        List<Vector3> places = [],
            normals = [];
        for (int i = first; i < draft.Vertices.Count; i++)
        {
            var vertex = draft.Vertices[i];
            var at = body.ToHand(vertex.Place) / body.Hand.Size;
            var (move, turn) = fingers.MinBy(f => Line(at, f.Rest))!.Bend(at);
            if (move.LengthSquared() < 1e-8f)
                continue;
            Vector3 Mirror(Vector3 v) => left ? v : v with { X = -v.X };
            Vector3 normal = Mirror(vertex.Normal),
                // the axes of the hand's space stand square, so a product with each finds the way in
                inHand =
                    new(
                        Vector3.Dot(normal, body.FromHand(Vector3.UnitX)),
                        Vector3.Dot(normal, body.FromHand(Vector3.UnitY)),
                        normal.Z
                    );
            corners.Add(i);
            places.Add(Mirror(body.FromHand(move * body.Hand.Size)));
            normals.Add(Mirror(body.FromHand(Vector3.Transform(inHand, turn) - inHand)));
        }
        draft.Shapes.Add(
            new(
                left ? nameof(FaceState.GripL) : nameof(FaceState.GripR),
                [.. corners],
                [.. places],
                [.. normals]
            )
        );
    }

    /// <summary>More than 1 near a finger's joint, where the skin needs corners to bend at.</summary>
    public static float Detail(Vector3 inHand) =>
        Hand.Joints.Any(f =>
            ((Vector3[])[f.Root, f.Middle, f.Last]).Any(joint =>
                Vector3.DistanceSquared(joint, inHand) < 0.011f * 0.011f
            )
        )
            ? 5
            : 1;

    static Vector3[] Bent(float[] degrees) =>
        [
            .. degrees.Select(d =>
            {
                var (sin, cos) = SinCos(d * PI / 180);
                return new Vector3(-sin, cos, 0);
            }),
        ];

    /// <summary>One finger, stretched and closed.</summary>
    sealed class Finger
    {
        /// <summary>Its joints and tip.</summary>
        public readonly Vector3[] Rest;

        readonly Vector3[] closed = new Vector3[3];
        readonly Quaternion[] turns = new Quaternion[3];

        /// <param name="ways">Where its three parts point when it is closed.</param>
        public Finger(Vector3[] rest, Vector3[] ways)
        {
            Rest = rest;
            closed[0] = rest[0];
            var turn = Quaternion.Identity;
            for (int i = 0; i < 3; i++)
            {
                var part = rest[i + 1] - rest[i];
                // each part starts from where the one before it points, so that none twists
                turns[i] = turn = Frames.Between(Vector3.Transform(part, turn), ways[i]) * turn;
                if (i < 2)
                    closed[i + 1] = closed[i] + Vector3.Transform(part, turn);
            }
        }

        /// <summary>How a point of the skin moves, and how it turns.</summary>
        public (Vector3 Move, Quaternion Turn) Bend(Vector3 at)
        {
            var (place, turn) = (at, Quaternion.Identity);
            for (int i = 0; i < 3; i++)
            {
                var beyond = at - Rest[i];
                float past = Vector3.Dot(beyond, Vector3.Normalize(Rest[i + 1] - Rest[i])),
                    share = Step(-Soft, Soft, past);
                place = Vector3.Lerp(place, closed[i] + Vector3.Transform(beyond, turns[i]), share);
                turn = Quaternion.Slerp(turn, turns[i], share);
            }
            return (place - at, turn);
        }
    }
}

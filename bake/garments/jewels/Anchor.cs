using System.Numerics;

namespace Bake;

/// <summary>Where a thing that is no cloth hangs: its own upright space, and the one bone that carries it.</summary>
public sealed class Anchor
{
    readonly Matrix4x4 place,
        back;

    Anchor(Bone bone, bool both, Vector3 origin, Vector3 across, Vector3 up, float size = 1)
    {
        Bone = bone;
        Both = both;
        var front = Vector3.Normalize(Vector3.Cross(across, up));
        up = Vector3.Cross(front, across);
        place = new(
            across.X * size,
            across.Y * size,
            across.Z * size,
            0,
            up.X * size,
            up.Y * size,
            up.Z * size,
            0,
            front.X * size,
            front.Y * size,
            front.Z * size,
            0,
            origin.X,
            origin.Y,
            origin.Z,
            1
        );
        Matrix4x4.Invert(place, out back);
    }

    public Bone Bone { get; }

    /// <summary>The thing is worn on both sides: made on the left, and mirrored.</summary>
    public bool Both { get; }

    /// <summary>What moves a corner: the bone of its side.</summary>
    public BoneShares Shares(Vector3 at) => new(Both && at.X < 0 ? Bone + 1 : Bone);

    /// <summary>Where the resting hand holds the thing, which itself is made about its handle. Null for what is worn.</summary>
    public Vector3? Carried { get; private init; }

    public Vector3 Place(Vector3 at) => Vector3.Transform(at, place);

    public Vector3 Seen(Vector3 at) => Vector3.Transform(at, back);

    /// <summary>Leads from the body into the thing's own space, for its picture.</summary>
    public Matrix4x4 Back => back;

    /// <summary>"lobe", "face", "wrist" or "hand"; null for anything else.</summary>
    public static Anchor? Of(string name, Body body)
    {
        var head = body.Head;
        var up = -body.ArmAxis;
        switch (name)
        {
            case "lobe":
                // Larger than life and turned half to the front, or they would be specks.
                return new(
                    Bone.EarL,
                    true,
                    body.EarLobe,
                    new(0.8f, 0, -0.6f),
                    Vector3.UnitY,
                    head.Size * 1.4f
                );
            case "face":
                return new(
                    Bone.Head,
                    false,
                    head.FromHead(new(0, 1.600f, 0)),
                    Vector3.UnitX,
                    Vector3.UnitY,
                    head.Size
                );
            case "wrist":
                var wrist = body.Shoulder + body.ArmAxis * (body.WristAt - 0.012f);
                Vector3 Right(Vector3 v) => v with { X = -v.X };
                return new(
                    Bone.RFore,
                    false,
                    Right(wrist),
                    Vector3.Normalize(Vector3.Cross(Right(up), Vector3.UnitZ)),
                    Right(up)
                );
            case "hand":
                // A bag hangs upright from the hand and lies along the leg.
                return new(Bone.LHand, false, Vector3.Zero, new(0.34f, 0, -0.94f), Vector3.UnitY)
                {
                    Carried = body.Hold,
                };
            default:
                return null;
        }
    }
}

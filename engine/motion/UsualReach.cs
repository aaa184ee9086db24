using System.Numerics;

namespace Engine;

/// <summary>
/// Clips are made for the usual build. On broad shoulders a phone would float beside the ear, the other hand would miss the elbow that it
/// carries, and folded hands would not meet. This brings such hands back to where the usual build has them. It starts from the clip's own
/// pose, so it runs once in a frame.
/// </summary>
static class UsualReach
{
    /// <summary>A wrist so near to the head has a hand that touches it, and one so far has nothing to do with it.</summary>
    const float Touching = .21f,
        Free = .25f;

    public static void Restore(Bones bones)
    {
        int left = bones.Index("LArm"),
            right = bones.Index("RArm"),
            top = bones.Index("Head");
        if (bones.Scales[bones.Index("Chest")] == Vector3.One && bones.Scales[left] == Vector3.One)
            return;
        Vector3 leftAtHead = Away(bones, left + 2, top),
            rightAtHead = Away(bones, right + 2, top),
            atElbow = Away(bones, left + 2, right + 1),
            atHand = Away(bones, left + 2, right + 2);
        Fold(bones, left, right, atHand);
        Bring(bones, right, top, rightAtHead);
        Bring(bones, left, top, leftAtHead);
        if (Nearness(rightAtHead) > 0)
            Bring(bones, left, right + 1, atElbow);
    }

    /// <summary>Hands that lie on each other meet half way.</summary>
    static void Fold(Bones bones, int left, int right, Vector3 away)
    {
        var half = (bones.Joint(right + 2) + away - bones.Joint(left + 2)) * (Nearness(away) / 2);
        ArmReach.Push(bones, left, half, bones.Facing(left + 2));
        ArmReach.Push(bones, right, -half, bones.Facing(right + 2));
    }

    /// <summary>1 for an arm whose hand touches the head, 0 for one that has nothing to do with it.</summary>
    public static float AtHead(Bones bones, int arm) =>
        Nearness(bones.Joint(arm + 2) - bones.Joint(bones.Index("Head")));

    /// <summary>The way from one joint to another on somebody of the usual build.</summary>
    static Vector3 Away(Bones bones, int hand, int from)
    {
        int chest = bones.Index("Chest");
        return Usual(bones, hand, chest) - Usual(bones, from, chest);
    }

    /// <summary>Where a joint would be on somebody of the usual build, seen from a bone above it.</summary>
    static Vector3 Usual(Bones bones, int bone, int above)
    {
        var place = Vector3.Zero;
        for (int parent; bone != above; bone = parent)
        {
            parent = bones.Data.Parents[bone];
            place += Vector3.Transform(
                bones.Data.Joints[bone] + bones.Shifts[bone] - bones.Data.Joints[parent],
                bones.Facing(parent)
            );
        }
        return place;
    }

    /// <summary>1 for a hand that touches, 0 for a free one.</summary>
    static float Nearness(Vector3 away) =>
        Math.Clamp((Free - away.Length()) / (Free - Touching), 0, 1);

    /// <summary>Bends an arm until its wrist is that far away from a joint. The hand stays turned as it is.</summary>
    static void Bring(Bones bones, int arm, int joint, Vector3 away)
    {
        int hand = arm + 2;
        float share = Nearness(away);
        if (share <= 0)
            return;
        ArmReach.Bring(
            bones,
            arm,
            Vector3.Lerp(bones.Joint(hand), bones.Joint(joint) + away, share),
            bones.Facing(hand)
        );
    }
}

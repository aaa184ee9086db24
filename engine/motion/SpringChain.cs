using System.Numerics;

namespace Engine;

/// <summary>Bones that hang from a body, each on a damped spring: it wants to hang as it was made, and keeps out of the body.</summary>
sealed class SpringChain
{
    /// <summary>How something hangs: what it turns with, how much of that one's lean it shares, and whether the trunk is in its way.</summary>
    sealed record Manner(
        string With,
        float Lean,
        bool MeetsTrunk,
        Vector3 Tip,
        float Stiffness,
        float Damping
    );

    sealed class Link
    {
        public int Bone;

        /// <summary>The way to the next joint, or to the tip.</summary>
        public Vector3 Way;
        public float Stiffness;

        /// <summary>How near the trunk its end may come: no nearer than it was made.</summary>
        public float Clearance;
        public Vector3 End,
            Speed;
    }

    const float Step = 1 / 60f;

    /// <summary>A lock before the shoulder falls so far behind it while a hand is at the head, or the sleeve would cut it.</summary>
    const float Tucked = .19f;

    /// <summary>The share of its length by which a quick turn flings hair aside. Further, a blunt cut would tear into points.</summary>
    const float Fling = .3f;

    static readonly Manner hair = new("Chest", .4f, true, new(0, -.13f, 0), 90, 9),
        skirt = new("Hips", .4f, false, new(0, -.42f, 0), 70, 6.5f),
        earring = new("Head", 0, false, new(0, -.04f, 0), 240, 3.5f);

    static readonly (Manner Manner, string[] Bones)[] all =
    [
        (hair, ["HairL", "HairL2"]),
        (hair, ["HairR", "HairR2"]),
        (hair, ["HairB", "HairB2"]),
        (skirt, ["SkirtF"]),
        (skirt, ["SkirtB"]),
        (skirt, ["SkirtL"]),
        (skirt, ["SkirtR"]),
        (earring, ["EarL"]),
        (earring, ["EarR"]),
    ];

    readonly Link[] links;
    readonly Manner manner;
    readonly int root,
        hangsWith,
        neck;

    /// <summary>From the neck to where it begins.</summary>
    readonly Vector3 beside;
    readonly bool isBehind;

    /// <summary>The arm on its side of the head, or -1.</summary>
    readonly int arm;

    public bool IsFresh = true;

    SpringChain(SkeletonData data, Manner manner, int[] bones)
    {
        this.manner = manner;
        hangsWith = Array.IndexOf(data.Names, manner.With);
        root = data.Parents[bones[0]];
        string name = data.Names[bones[0]];
        isBehind = name == "HairB";
        arm = Array.IndexOf(data.Names, name.Replace("Hair", "") + "Arm");
        neck = Math.Max(0, Array.IndexOf(data.Names, "Neck"));
        beside = data.Joints[bones[0]] - data.Joints[neck];
        links = new Link[bones.Length];
        for (int i = 0; i < bones.Length; i++)
        {
            var way =
                i < bones.Length - 1
                    ? data.Joints[bones[i + 1]] - data.Joints[bones[i]]
                    : manner.Tip;
            links[i] = new()
            {
                Bone = bones[i],
                Way = way,
                Stiffness = manner.Stiffness * (i == 0 ? 1 : .6f),
                Clearance = Math.Min(1, Depth(data.Joints[bones[i]] + way) * .99f),
            };
        }
    }

    public int FirstBone => links[0].Bone;
    public bool IsOfCloth => manner == skirt;

    /// <summary>Other hair moves the joints of hair only: skirts and earrings hang as before.</summary>
    public bool HangsAs(SpringChain other) =>
        links
            .Select(link => (link.Bone, link.Way, link.Clearance))
            .SequenceEqual(other.links.Select(link => (link.Bone, link.Way, link.Clearance)));

    public static SpringChain[] Of(SkeletonData data)
    {
        var chains = new List<SpringChain>();
        foreach (var (manner, names) in all)
            if (
                Array.ConvertAll(names, name => Array.IndexOf(data.Names, name)) is var bones
                && !bones.Contains(-1)
            )
                chains.Add(new(data, manner, bones));
        return [.. chains];
    }

    /// <param name="collar">So far must the hair behind fall outside of its own way.</param>
    public void Advance(Bones bones, Matrix4x4 place, float seconds, float collar)
    {
        // hair turns with the trunk and not with the nodding head, and a leaning trunk lets it hang
        var carrier = bones.Facing(hangsWith);
        var ahead = Vector3.Transform(Vector3.UnitZ, carrier);
        var upright = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(ahead.X, ahead.Z));
        var hangs = Quaternion.Slerp(upright, carrier, manner.Lean);
        Matrix4x4.Invert(place, out var back);

        var from = Vector3.Transform(
            bones.Data.Joints[links[0].Bone] + bones.Shifts[links[0].Bone],
            bones.Matrices[root]
        );
        // on the shoulders it stays where it lies while she looks straight ahead, or a turned head would carry it into the air
        var begin =
            manner == hair && bones.HairLies
                ? bones.Joint(neck) + Vector3.Transform(beside, hangs)
                : from;
        var parent = bones.Facing(root);
        float behind =
            isBehind ? collar
            : arm >= 0 && bones.HairBefore ? Tucked * UsualReach.AtHead(bones, arm)
            : 0;
        for (int i = 0; i < links.Length; i++)
        {
            var link = links[i];
            var way = Vector3.Transform(
                i == 0 ? link.Way - new Vector3(0, 0, behind) : link.Way,
                hangs
            );
            Swing(
                link,
                Vector3.Transform(from, place),
                Vector3.Transform(begin + way, place),
                seconds
            );
            var end = Vector3.Transform(link.End, back);
            if (manner.MeetsTrunk)
                end = Outside(end, bones, link.Clearance);
            var towards = Vector3.Normalize(end - from);
            end = from + towards * link.Way.Length();
            link.End = Vector3.Transform(end, place);

            // its length follows the spring; about that it turns with what it hangs from
            var turn = i == 0 && manner.Lean > 0 ? Quaternion.Slerp(parent, hangs, .5f) : hangs;
            turn = ArmReach.Between(Vector3.Transform(link.Way, turn), towards) * turn;
            bones.Turns[link.Bone] = ArmReach.Within(parent, turn);
            parent = turn;
            begin = from = end;
        }
        IsFresh = false;
    }

    void Swing(Link link, Vector3 from, Vector3 want, float seconds)
    {
        if (IsFresh)
        {
            link.End = want;
            link.Speed = default;
        }
        for (; seconds > 0; seconds -= Step)
        {
            float time = Math.Min(seconds, Step);
            link.Speed += ((want - link.End) * link.Stiffness - link.Speed * manner.Damping) * time;
            link.End += link.Speed * time;
        }
        if (manner == hair)
        {
            var off = link.End - want;
            link.End = want + off * Math.Min(1, Fling * link.Way.Length() / off.Length());
        }
        if (Vector3.DistanceSquared(link.End, from) < 1e-6f)
            link.End = want;
    }

    public void Rest(Bones bones)
    {
        IsFresh = true;
        foreach (var link in links)
            if (link.Bone < bones.Turns.Length)
                bones.Turns[link.Bone] = Quaternion.Identity;
    }

    // the trunk as an egg in the resting body, with room for cloth
    static readonly Vector3 trunkMiddle = new(0, 1.26f, -.012f),
        trunkSize = new(.175f, .25f, .115f);

    /// <summary>Below 1: inside the trunk.</summary>
    static float Depth(Vector3 at) => ((at - trunkMiddle) / trunkSize).Length();

    Vector3 Outside(Vector3 at, Bones bones, float clearance)
    {
        var trunk = bones.Matrices[hangsWith];
        Matrix4x4.Invert(trunk, out var back);
        var rest = Vector3.Transform(at, back);
        float depth = Depth(rest);
        return depth >= clearance || depth < .01f
            ? at
            : Vector3.Transform(trunkMiddle + (rest - trunkMiddle) * (clearance / depth), trunk);
    }
}

/*
 * Tests how the arms of a posed figure give way to hair, skirts, bags and sleeves, and how hands
 * meet. Figure sets up a body that plays one baked clip; a test then adds models or a build, steps
 * the world and measures, since nothing is posed before the first step. Palm, Outside and
 * OutsideTrunk work in the figure's own space while a bag's place comes from ToWorld, and the two
 * agree because the figures with bags stand at the origin. Smoothness is measured by the second
 * difference of places in successive frames.
 */
using System.Numerics;

namespace Tests;

public class HandRoomTests
{
    /// <summary>Somebody who begins to play a clip.</summary>
    static Bones Figure(Bake.Body body, string clip, World? world = null)
    {
        // Two figures that are to touch must share a world, so that one step moves both.
        world ??= new World();
        var node = new Node(world, world.Root);
        var bones = node.Add<Bones>();
        bones.Data = body.Skeleton();
        node.Add<HandRoom>();
        var animator = node.Add<Animator>();
        animator.Replace("pose", Clip(body, clip));
        animator.Play("pose");
        return bones;
    }

    /// <summary>
    /// Bakes the clip anew from the content. First throws if the body has no clip of that name.
    /// </summary>
    static ClipData Clip(Bake.Body body, string name)
    {
        var baked = new Bake.MotionBaker()
            .Jobs(new(Files.Root))
            .First(j => j.Path == $"motion/{body.Name}/{name}.clip");
        return ClipData.Read(baked.Make());
    }

    /// <summary>
    /// Relies on the order of the bones: after an arm come its forearm and its hand. The result is
    /// in the figure's space, not the world's.
    /// </summary>
    static Vector3 Palm(Bones bones, string name)
    {
        int arm = bones.Index(name);
        // Lerp goes on beyond its end: 1.3 lies past the wrist by three tenths of the forearm, 7.5
        // cm for one of 25 cm.
        var palm = Vector3.Lerp(bones.Data.Joints[arm + 1], bones.Data.Joints[arm + 2], 1.3f);
        return Vector3.Transform(palm, bones.Matrices[arm + 2]);
    }

    /// <summary>The angle between the right hand and its forearm, in degrees.</summary>
    static float RightWrist(Bones bones)
    {
        // The bone before the hand is the forearm, whose joint is the elbow. Palm lies on the line
        // of the forearm at rest, so an unbent wrist gives 0.
        int hand = bones.Index("RHand");
        Vector3 wrist = bones.Joint(hand),
            fore = wrist - bones.Joint(hand - 1),
            onwards = Palm(bones, "RArm") - wrist;
        return MathF.Acos(Vector3.Dot(Vector3.Normalize(fore), Vector3.Normalize(onwards)))
            * 180
            / MathF.PI;
    }

    /// <summary>How far the palm behind the head is from the middle of the skull.</summary>
    /// <param name="styles">Worn one after the other; the last counts.</param>
    static float HandAtHead(params string[] styles)
    {
        var bones = Figure(Bake.Body.Woman, "event06_pose03");
        var (node, world) = (bones.Node, bones.World);
        Node? worn = null;
        foreach (string style in styles)
        {
            // The old hair must go first, or the hand would still find it there.
            worn?.Destroy();
            worn = new Node(world, node);
            worn.Add<Model>().File = new Bake.HairStyle("hair_099.txt", style).Make();
            // Two seconds, for the hand to settle on this hair before the next is put on.
            for (int i = 0; i < 30; i++)
                world.Step(1 / 15f);
        }
        // Takes the palm back to where the head was made, because the middle of the skull is given
        // there. The turn of the head thus does not count.
        Matrix4x4.Invert(bones.Matrices[bones.Index("Head")], out var back);
        // The nearer hand is taken to be the one behind the head.
        return new[] { "LArm", "RArm" }.Min(name =>
            Vector3.Distance(
                Vector3.Transform(Palm(bones, name), back),
                Bake.Body.Woman.Head.FromHead(Bake.Scalp.Centre)
            )
        );
    }

    [Fact]
    public void A_hand_behind_the_head_lies_on_big_hair_and_not_in_it()
    {
        Assert.InRange(HandAtHead("short"), 0.08f, 0.125f);
        // Starting with short hair shows that the hand also moves outwards when the hair changes
        // later.
        Assert.InRange(HandAtHead("short", "cloud"), 0.125f, 0.18f);
    }

    /// <summary>From its middle to the cloth of a round skirt.</summary>
    static float Wide(float height, float widens) => .13f + (1.06f - height) * widens;

    /// <summary>
    /// Rings 3 cm apart with 16 corners each and no triangles, so only the corners can be what the
    /// hand finds. Bones stays 0, which ties them to the bone whose matrix Outside undoes.
    /// </summary>
    static MeshData Skirt(float widens)
    {
        List<Vertex> corners = [];
        for (float height = 1.06f; height > .3f; height -= .03f)
        for (int i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            corners.Add(
                new()
                {
                    Place =
                        new Vector3(sin, 0, cos) * Wide(height, widens) + new Vector3(0, height, 0),
                    Weights = 255, // it moves with the hips
                }
            );
        }
        return new("Skirt", [.. corners], []);
    }

    /// <summary>How far a place of the posed figure is outside of such a skirt.</summary>
    static float Outside(Bones bones, float widens, Vector3 place)
    {
        // The skirt is round only as it was made, so the place is taken back there first.
        Matrix4x4.Invert(bones.Matrices[0], out var back);
        place = Vector3.Transform(place, back);
        // Measured level, not square to the cloth, and negative inside. With widens .6, a place at
        // height .76 and .35 from the middle is .35 - (.13 + .3 * .6) = .04 outside.
        return new Vector2(place.X, place.Z).Length() - Wide(place.Y, widens);
    }

    [Fact]
    public void Beside_a_wide_skirt_a_hand_lies_on_it()
    {
        const float widens = .6f;
        var bones = Figure(Bake.Body.Woman, "phone-wait"); // the left hand on her hip
        bones.Node.Add<Model>().Add(Skirt(widens));
        // A single step has to be enough: the hand may not start in the cloth and come out later.
        bones.World.Step(1 / 15f);
        Assert.InRange(Outside(bones, widens, Palm(bones, "LArm")), .01f, .05f);
    }

    /// <summary>A large bag in her left hand, and its corners as seen from there.</summary>
    static (Node Bag, Vector3[] Corners) Carry(Bones bones)
    {
        var bag = new Node(bones.World, bones.Node).Add<Carried>();
        (bag.Bone, bag.Upright, bag.Spot) = ("LHand", true, Bake.Body.Woman.Hold);
        // Two level directions of length 1, within rounding, and at right angles: through the bag
        // and along it.
        Vector3 thick = new(.94f, 0, .34f), // as bags are made
            broad = new(.34f, 0, -.94f);
        // Eighteen places below the handle, the lowest .49 down. The last is an outer one at the
        // bottom, which the test for jerks follows.
        Vector3[] corners =
        [
            .. from y in new[] { -.2f, -.35f, -.49f }
            from x in new[] { -.16f, 0, .16f }
            from z in new[] { -.01f, .08f }
            select broad * x + thick * z + new Vector3(0, y, 0),
        ];
        bag.Node.Add<Model>()
            .Add(new("Bag", Array.ConvertAll(corners, c => new Vertex { Place = c }), []));
        return (bag.Node, corners);
    }

    /// <summary>Somebody in a skirt who has held a large bag for a while.</summary>
    static Bones BesideSkirt(string clip, float widens)
    {
        var bones = Figure(Bake.Body.Woman, clip);
        bones.Node.Add<Model>().Add(Skirt(widens));
        Carry(bones);
        // Two seconds, so that what is measured afterwards is the settled pose.
        for (int i = 0; i < 30; i++)
            bones.World.Step(1 / 15f);
        return bones;
    }

    /// <summary>
    /// The cases go from a skirt that stands far out to one that hangs almost straight. The checks
    /// run from the first step on, so a bag that starts in the cloth and swings out later fails
    /// too.
    /// </summary>
    [Theory]
    [InlineData("phone-wait", .6f)]
    [InlineData("listening", .8f)] // hands folded before her
    [InlineData("listening", .5f)]
    [InlineData("listening", .3f)]
    [InlineData("listening", .05f)]
    public void A_large_bag_hangs_close_to_any_skirt_but_not_in_it(string clip, float widens)
    {
        var bones = Figure(Bake.Body.Woman, clip);
        bones.Node.Add<Model>().Add(Skirt(widens));
        var (bag, corners) = Carry(bones);
        for (int i = 0; i < 60; i++)
        {
            bones.World.Step(1 / 15f);
            // The corner closest to the skirt decides. It may dip 2 cm into the cloth, and the bag
            // may hang no more than 12 cm off.
            float room = corners.Min(c =>
                Outside(bones, widens, Vector3.Transform(c, bag.ToWorld))
            );
            Assert.InRange(room, -.02f, .12f);
            // The cosine of the bag's lean: .995 allows a little under 6°.
            Assert.True(Vector3.Transform(Vector3.UnitY, bag.WorldRotation).Y > .995f);
            // Making room for the bag must not pull folded hands apart.
            if (clip == "listening")
                Assert.True(Vector3.Distance(Palm(bones, "LArm"), Palm(bones, "RArm")) < .1f);
        }
    }

    [Theory]
    [InlineData(.05f)]
    [InlineData(.8f)]
    public void Folded_hands_hold_a_bag_by_its_handle_and_do_not_break_at_the_wrist(float widens)
    {
        var bones = BesideSkirt("listening", widens);
        // The z axis of the hand after its turn. A height within .5 means no more than 30° from
        // level.
        var knuckles = Vector3.Transform(Vector3.UnitZ, bones.Facing(bones.Index("LHand")));
        Assert.InRange(knuckles.Y, -.5f, .5f); // a handle slips off a hand that stands on its edge
        Assert.InRange(RightWrist(bones), 0, 45);
    }

    /// <summary>
    /// The grip must still be at its full 1 in the step in which the other clip has taken over.
    /// </summary>
    [Fact]
    public void A_clip_that_bends_the_fingers_does_not_open_a_hand_with_a_bag()
    {
        var bones = Figure(Bake.Body.Woman, "idle");
        var shapes = bones.Node.Add<FaceShapes>();
        shapes.Carries = true;
        bones.Node.Get<Animator>()!.Replace("listens", Clip(Bake.Body.Woman, "phone02"));
        bones.Node.Get<Animator>()!.Play("listens");
        bones.World.Step(1 / 15f);
        Assert.Equal(1, shapes.Shown(FaceShapes.Index("GripL")));
    }

    /// <summary>
    /// Heels raise only one of the two, so with .09 the hands start at different heights and the
    /// arms have to make up for it.
    /// </summary>
    [Theory]
    [InlineData("date_left02", "date_right02", 0)] // hand in hand
    [InlineData("date_left02", "date_right02", .09f)]
    [InlineData("date_left04", "date_right04", .09f)] // a high five
    public void Hands_that_two_people_hold_out_to_each_other_meet(
        string clip,
        string partners,
        float heels
    )
    {
        Bones one = Figure(Bake.Body.Woman, clip),
            other = Figure(Bake.Body.Woman, partners, one.World);
        one.Node.Position = new(.33f, 0, 0);
        other.Node.Position = new(-.33f, 0, 0);
        one.Lift = heels;
        // Set on both sides, as each figure's HandRoom has its own Partner.
        one.Node.Get<HandRoom>()!.Partner = other.Node.Get<HandRoom>();
        other.Node.Get<HandRoom>()!.Partner = one.Node.Get<HandRoom>();
        for (int i = 0; i < 30; i++)
            one.World.Step(1 / 15f);
        // Goes on to world space, because the two stand .66 m apart and their own spaces cannot be
        // compared.
        Vector3 Knuckles(Bones bones, string arm) =>
            Vector3.Transform(HandRoom.Knuckles(bones, bones.Index(arm)), bones.Node.ToWorld);
        // The lower limit keeps one hand from going into the other; the upper one makes them
        // touch.
        Assert.InRange(
            Vector3.Distance(Knuckles(one, "RArm"), Knuckles(other, "LArm")),
            .02f,
            .05f
        );
    }

    /// <summary>
    /// Being partners and near each other must not be enough. The palm is noted before the two are
    /// joined, and may move by 1 cm at most afterwards.
    /// </summary>
    [Fact]
    public void Hands_that_hang_back_to_back_do_not_join()
    {
        const string clip = "still";
        Bones one = Figure(Bake.Body.Woman, clip),
            other = Figure(Bake.Body.Woman, clip, one.World);
        one.Node.Position = new(.33f, 0, 0);
        other.Node.Position = new(-.33f, 0, 0);
        one.World.Step(1 / 15f);
        var alone = Palm(one, "RArm");
        one.Node.Get<HandRoom>()!.Partner = other.Node.Get<HandRoom>();
        other.Node.Get<HandRoom>()!.Partner = one.Node.Get<HandRoom>();
        for (int i = 0; i < 3; i++)
            one.World.Step(1 / 15f);
        Assert.InRange(Vector3.Distance(alone, Palm(one, "RArm")), 0, .01f);
    }

    /// <summary>How far a bone is turned from the first to the second, in degrees.</summary>
    static float Apart(Quaternion one, Quaternion other) =>
        MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(one, other)))) * 360 / MathF.PI;

    /// <summary>
    /// Looks at the elbow in two ways: how the turn is shared among the bones, and in which
    /// direction the forearm bends.
    /// </summary>
    [Theory]
    [InlineData("idle")]
    [InlineData("photo_pose01")]
    [InlineData("listening")]
    public void An_arm_that_gives_way_to_a_wide_skirt_bends_as_elbows_do(string clip)
    {
        var bones = BesideSkirt(clip, .6f);
        foreach (string side in new[] { "L", "R" })
        {
            int arm = bones.Index(side + "Arm"),
                elbow = bones.Index(side + "Elbow");
            // The whole bend between upper arm and forearm. It is divided by below, so the clips
            // used here need bent arms.
            float whole = Apart(bones.Facing(arm), bones.Facing(arm + 1));
            // The bone at the elbow must take half of the bend, 40° of 80°, to keep the sleeve
            // round.
            Assert.InRange(Apart(bones.Facing(arm), bones.Facing(elbow)) / whole, .49f, .51f);
            // Works from the upper arm's rest direction and the forearm's own turn, so the posture
            // of the shoulder does not matter. The hinge is square to both the arm and the front,
            // and a forearm that bends straight forwards has no part along it.
            Vector3 rest = Vector3.Normalize(bones.Data.Joints[arm + 1] - bones.Data.Joints[arm]),
                fore = Vector3.Transform(rest, bones.Turns[arm + 1]),
                hinge = Vector3.Normalize(Vector3.Cross(rest, Vector3.UnitZ));
            Assert.InRange(Vector3.Dot(fore, hinge), -.1f, .1f); // not aside
            Assert.InRange(fore.Z, 0, 1); // but to the front of the upper arm
        }
    }

    /// <summary>
    /// Follows the lowest outer corner of the bag and the free right hand for 200 frames. Places
    /// are noted only after a step, so the first jump into the pose does not count.
    /// </summary>
    [Theory]
    [InlineData("talk01", .3f)] // folded hands part
    [InlineData("talk01", .5f)]
    [InlineData("talk03", .3f)]
    public void Neither_hand_jerks_when_a_bag_comes_to_a_wide_skirt(string clip, float widens)
    {
        var bones = Figure(Bake.Body.Woman, clip);
        bones.Node.Add<Model>().Add(Skirt(widens));
        var (bag, corners) = Carry(bones);
        var places = new List<Vector3[]>();
        for (int i = 0; i < 200; i++)
        {
            bones.World.Step(1 / 60f);
            places.Add([Vector3.Transform(corners[^1], bag.ToWorld), Palm(bones, "RArm")]);
        }
        for (int i = 2; i < places.Count; i++)
        for (int k = 0; k < 2; k++)
        {
            // The change of speed from frame to frame: 0 in steady movement, 2 mm when a step of
            // 10 mm follows one of 8. A hand at rest that suddenly jumps by 9 mm fails.
            var change = places[i][k] - 2 * places[i - 1][k] + places[i - 2][k];
            Assert.InRange(change.Length(), 0, .008f);
        }
    }

    [Theory]
    [InlineData("woman", 0)]
    [InlineData("woman", .18f)]
    [InlineData("man", 0)]
    public void Whoever_phones_has_one_hand_at_the_ear_and_the_other_elbow_in_the_other(
        string body,
        float heavier
    )
    {
        var bones = Figure(body == "man" ? Bake.Body.Man : Bake.Body.Woman, "phone02");
        // Changes the proportions after the clip is set, so the same clip has to fit thicker limbs
        // and a broader chest.
        new FigureBuild(Chest: heavier, Limbs: heavier).Apply(bones);
        for (int i = 0; i < 30; i++)
        {
            bones.World.Step(1 / 15f);
            // The wrist stands for the hand at the ear, and the joint of the right forearm for the
            // elbow that rests in the left hand.
            float toHead = Vector3.Distance(
                    bones.Joint(bones.Index("RHand")),
                    bones.Joint(bones.Index("Head"))
                ),
                toElbow = Vector3.Distance(Palm(bones, "LArm"), bones.Joint(bones.Index("RFore")));
            Assert.InRange(toHead, .09f, .13f);
            Assert.InRange(toElbow, .09f, .13f); // it lies in the fingers
        }
    }

    /// <summary>
    /// The lower limit of 2 cm keeps the palms from sinking into each other on the heavier build;
    /// the upper one keeps them in touch.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.18f)]
    public void Folded_hands_lie_on_each_other_on_any_build(float heavier)
    {
        var bones = Figure(Bake.Body.Woman, "listening");
        new FigureBuild(Chest: heavier, Limbs: heavier).Apply(bones);
        Carry(bones);
        bones.Node.Add<Model>().Add(Skirt(.3f));
        for (int i = 0; i < 30; i++)
        {
            bones.World.Step(1 / 15f);
            Assert.InRange(Vector3.Distance(Palm(bones, "LArm"), Palm(bones, "RArm")), .02f, .075f);
        }
    }

    /// <summary>How far a place is outside of the trunk, all round at its height.</summary>
    static float OutsideTrunk(Bones bones, MeshData suit, Vector3 at)
    {
        const float Near = .03f;
        // Only corners within 3 cm of the place's height count. If there are none, Max below
        // throws, so the place must be level with some part of the suit.
        var round = suit
            .Vertices.Select(v => ModelPart.Posed(v, bones.Matrices))
            .Where(p => MathF.Abs(p.Y - at.Y) < Near)
            .ToList();
        // Tries 24 level directions, 15° apart, and takes the one in which the place stands out
        // furthest. At .25 to the side of a trunk that reaches .18 there, that is .07. A hollow in
        // the outline counts as inside.
        return Enumerable
            .Range(0, 24)
            .Select(i => MathF.SinCos(i * MathF.Tau / 24))
            .Select(turn => new Vector3(turn.Sin, 0, turn.Cos))
            .Max(way => Vector3.Dot(at, way) - round.Max(p => Vector3.Dot(p, way)));
    }

    /// <summary>
    /// The elbow must stay out of the trunk without sticking out, and get there smoothly, both on
    /// the plain body and on a heavier one.
    /// </summary>
    [Fact]
    public void An_arm_with_a_bag_goes_round_the_body_on_any_build()
    {
        var suit = Bake
            .Figure.Make(Bake.Body.Woman, Bake.FigureDetail.Near)
            .Meshes.First(m => m.Name == "Suit");
        foreach (string clip in new[] { "listening", "talk01", "talk03" })
        foreach (float heavier in new[] { 0, .2f })
        {
            var bones = Figure(Bake.Body.Woman, clip);
            new FigureBuild(0, heavier, heavier, heavier / 2, heavier / 2).Apply(bones);
            bones.Node.Add<Model>().Add(suit);
            Carry(bones);
            int arm = bones.Index("LArm");
            var elbows = new List<Vector3>();
            for (int i = 0; i < 150; i++)
            {
                bones.World.Step(1 / 60f);
                elbows.Add(bones.Joint(arm + 1));
                // The second difference needs two frames before this one.
                if (i > 1)
                    Assert.InRange(
                        (elbows[i] - 2 * elbows[i - 1] + elbows[i - 2]).Length(),
                        0,
                        .008f
                    );
                // The trunk is measured only in every fifteenth frame, as that poses all corners
                // of the suit anew.
                if (i % 15 > 0)
                    continue;
                // Halfway down the forearm, which may come closer to the body than the elbow.
                var middle = (elbows[i] + bones.Joint(arm + 2)) / 2;
                Assert.InRange(OutsideTrunk(bones, suit, elbows[i]), .04f, .15f);
                Assert.InRange(OutsideTrunk(bones, suit, middle), .015f, .15f);
            }
        }
    }

    /// <summary>A round sleeve about the right elbow.</summary>
    static MeshData Sleeve(Bones bones, float thick)
    {
        // Built at the rest pose, where Joints holds the elbow and the wrist; the bones then carry
        // it along.
        int arm = bones.Index("RArm");
        Vector3 elbow = bones.Data.Joints[arm + 1],
            along = Vector3.Normalize(bones.Data.Joints[arm + 2] - elbow),
            side = Vector3.Cross(along, Vector3.UnitZ);
        List<Vertex> corners = [];
        for (float far = -.1f; far < .1f; far += .01f)
        for (int i = 0; i < 24; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
            var outwards = side * sin + Vector3.UnitZ * cos;
            // A corner follows one bone alone: the upper arm up to 3 cm before the elbow, the
            // forearm from 3 cm after it, and the elbow's own bone between. The test reads Bones
            // as a plain index, which works only for this reason.
            corners.Add(
                new()
                {
                    Place = elbow + along * far + outwards * thick,
                    Normal = outwards,
                    Bones = (uint)(
                        far < -.03f ? arm
                        : far > .03f ? arm + 1
                        : bones.Index("RElbow")
                    ),
                    Weights = 255,
                }
            );
        }
        return new("Sleeve", [.. corners], []);
    }

    [Theory]
    [InlineData("woman", 0, .045f)]
    [InlineData("woman", 0, .065f)]
    [InlineData("woman", .18f, .055f)]
    [InlineData("man", 0, .065f)]
    public void The_hand_at_the_other_elbow_comes_gently_and_lies_on_the_sleeve(
        string body,
        float heavier,
        float thick
    )
    {
        Bones Begin()
        {
            var figure = body == "man" ? Bake.Body.Man : Bake.Body.Woman;
            var bones = Figure(figure, "phone-calm");
            new FigureBuild(Chest: heavier, Limbs: heavier).Apply(bones);
            bones.Node.Get<Animator>()!.Replace("listens", Clip(figure, "phone02"));
            return bones;
        }
        // Twins in worlds of their own, stepped alike. Only one gets the sleeve, so the difference
        // of their left palms is what the sleeve alone brings about.
        Bones bones = Begin(),
            bare = Begin();
        var sleeve = Sleeve(bones, thick);
        bones.Node.Add<Model>().Add(sleeve);
        List<Vector3> ways = [];
        for (int i = 0; i < 90; i++)
        {
            foreach (var one in new[] { bones, bare })
            {
                // Three frames of the first pose come before the change, so the fade is over at
                // about .45 s and leaves a second to settle.
                if (i == 3)
                    one.Node.Get<Animator>()!.Fade("listens", .4f);
                one.World.Step(1 / 60f);
            }
            ways.Add(Palm(bones, "LArm") - Palm(bare, "LArm"));
            // Tests the difference and not the hand itself, whose movement from clip to clip may
            // be quicker.
            if (i > 1)
                Assert.InRange((ways[i] - 2 * ways[i - 1] + ways[i - 2]).Length(), 0, .004f);
        }
        int hand = bones.Index("LHand");
        Vector3 wrist = bones.Joint(hand),
            along = Vector3.Normalize(Palm(bones, "LArm") - wrist);
        // Three places along the hand, as it could lie well at one end and cut into the sleeve at
        // the other.
        var gaps = new[] { .05f, .08f, .11f }.Select(far =>
        {
            var at = wrist + along * far;
            var (place, normal) = sleeve
                .Vertices.Select(v =>
                    (
                        Place: Vector3.Transform(v.Place, bones.Matrices[(int)v.Bones]),
                        Normal: Vector3.Transform(v.Normal, bones.Facing((int)v.Bones))
                    )
                )
                .MinBy(v => Vector3.DistanceSquared(v.Place, at));
            // The height above the cloth at the nearest corner, negative inside the sleeve. The
            // lowest of the three must be 10 to 30 mm.
            return Vector3.Dot(at - place, normal);
        });
        Assert.InRange(gaps.Min(), .010f, .03f);
    }

    /// <summary>
    /// The heavier build holds the arm differently, but its wrist may differ by no more than 5°
    /// from that of the plain one.
    /// </summary>
    [Fact]
    public void On_broad_shoulders_the_wrist_beside_the_phone_bends_no_more_than_on_others()
    {
        static float Bend(float heavier)
        {
            var bones = Figure(Bake.Body.Woman, "phone-calm");
            new FigureBuild(Chest: heavier, Limbs: heavier).Apply(bones);
            bones.World.Step(1 / 15f);
            return RightWrist(bones);
        }
        Assert.InRange(Bend(.18f) - Bend(0), -5, 5);
    }

    [Fact]
    public void A_lock_beside_the_phone_keeps_clear_of_the_sleeve()
    {
        var bones = Figure(Bake.Body.Woman, "phone02");
        bones.Node.Add<Springs>();
        for (int i = 0; i < 30; i++)
            bones.World.Step(1 / 15f);
        int hair = bones.Index("HairR2");
        // The line from the elbow to the wrist stands for the forearm; the tip lies 13 cm below
        // the last joint of the lock.
        Vector3 elbow = bones.Joint(bones.Index("RFore")),
            arm = bones.Joint(bones.Index("RHand")) - elbow,
            tip = Vector3.Transform(
                bones.Data.Joints[hair] - new Vector3(0, .13f, 0),
                bones.Matrices[hair]
            );
        // The nearest point of the forearm, 0 at the elbow and 1 at the wrist. Without the clamp
        // it could lie beyond either end.
        float along = Math.Clamp(Vector3.Dot(tip - elbow, arm) / arm.LengthSquared(), 0, 1);
        Assert.True(Vector3.Distance(tip, elbow + arm * along) > .12f);
    }
}

using System.Numerics;

namespace Tests;

public class HandRoomTests
{
    /// <summary>Somebody who begins to play a clip.</summary>
    static Bones Figure(Bake.Body body, string clip)
    {
        var world = new World();
        var node = new Node(world, world.Root);
        var bones = node.Add<Bones>();
        bones.Data = body.Skeleton();
        node.Add<HandRoom>();
        var animator = node.Add<Animator>();
        var baked = new Bake.MotionBaker()
            .Jobs(new(Files.Root))
            .First(j => j.Path == $"motion/{body.Name}/{clip}.clip");
        animator.Replace("pose", ClipData.Read(baked.Make()));
        animator.Play("pose");
        return bones;
    }

    static Vector3 Palm(Bones bones, string name)
    {
        int arm = bones.Index(name);
        var palm = Vector3.Lerp(bones.Data.Joints[arm + 1], bones.Data.Joints[arm + 2], 1.3f);
        return Vector3.Transform(palm, bones.Matrices[arm + 2]);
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
            worn?.Destroy();
            worn = new Node(world, node);
            worn.Add<Model>().File = new Bake.HairStyle("hair_099.txt", style).Make();
            for (int i = 0; i < 30; i++)
                world.Step(1 / 15f);
        }
        Matrix4x4.Invert(bones.Matrices[bones.Index("Head")], out var back);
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
        Assert.InRange(HandAtHead("short", "cloud"), 0.125f, 0.17f);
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
        new FigureBuild(Chest: heavier, Limbs: heavier).Apply(bones);
        for (int i = 0; i < 30; i++)
        {
            bones.World.Step(1 / 15f);
            float toHead = Vector3.Distance(
                    bones.Joint(bones.Index("RHand")),
                    bones.Joint(bones.Index("Head"))
                ),
                toElbow = Vector3.Distance(Palm(bones, "LArm"), bones.Joint(bones.Index("RFore")));
            Assert.InRange(toHead, .09f, .13f);
            Assert.InRange(toElbow, .02f, .07f);
        }
    }

    [Fact]
    public void A_lock_beside_the_phone_keeps_clear_of_the_sleeve()
    {
        var bones = Figure(Bake.Body.Woman, "phone02");
        bones.Node.Add<Springs>();
        for (int i = 0; i < 30; i++)
            bones.World.Step(1 / 15f);
        int hair = bones.Index("HairR2");
        Vector3 elbow = bones.Joint(bones.Index("RFore")),
            arm = bones.Joint(bones.Index("RHand")) - elbow,
            tip = Vector3.Transform(
                bones.Data.Joints[hair] - new Vector3(0, .13f, 0),
                bones.Matrices[hair]
            );
        float along = Math.Clamp(Vector3.Dot(tip - elbow, arm) / arm.LengthSquared(), 0, 1);
        Assert.True(Vector3.Distance(tip, elbow + arm * along) > .12f);
    }
}

using System.Numerics;

namespace Tests;

public class HandRoomTests
{
    /// <summary>How far the palm behind the head is from the middle of the skull.</summary>
    /// <param name="styles">Worn one after the other; the last counts.</param>
    static float HandAtHead(params string[] styles)
    {
        var world = new World();
        var node = new Node(world, world.Root);
        var bones = node.Add<Bones>();
        bones.Data = Bake.Body.Woman.Skeleton();
        node.Add<HandRoom>();
        var animator = node.Add<Animator>();
        var clip = new Bake.MotionBaker()
            .Jobs(new(Files.Root))
            .First(j => j.Path == "motion/woman/event06_pose03.clip");
        animator.Replace("pose", ClipData.Read(clip.Make()));
        animator.Play("pose");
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
        {
            int arm = bones.Index(name);
            var palm = Vector3.Lerp(bones.Data.Joints[arm + 1], bones.Data.Joints[arm + 2], 1.3f);
            var at = Vector3.Transform(Vector3.Transform(palm, bones.Matrices[arm + 2]), back);
            return Vector3.Distance(at, Bake.Body.Woman.Head.FromHead(Bake.Scalp.Centre));
        });
    }

    [Fact]
    public void A_hand_behind_the_head_lies_on_big_hair_and_not_in_it()
    {
        Assert.InRange(HandAtHead("short"), 0.08f, 0.125f);
        Assert.InRange(HandAtHead("short", "cloud"), 0.125f, 0.17f);
    }
}

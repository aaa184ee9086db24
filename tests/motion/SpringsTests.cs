/*
 * Tests how Springs lets hair, skirts and earrings follow a moving figure. The tests step the
 * world in thirtieths of a second and then compare the bones with where the skeleton has them at
 * rest. These places are in the figure's own space, so lagging behind a step aside shows as an
 * offset the other way.
 */
using System.Numerics;
using Bake;

namespace Tests;

public class SpringsTests
{
    [Fact]
    public void HairComesLateSwingsOutAndHangsAsItWasMade()
    {
        var world = new World();
        var node = new Node(world, world.Root);
        var bones = node.Add<Bones>();
        bones.Data = Body.Woman.Skeleton();
        var springs = node.Add<Springs>();
        int head = bones.Index("Head"),
            tip = bones.Index("HairB2");
        Vector3 Tip() => Vector3.Transform(bones.Data.Joints[tip], bones.Matrices[tip]);
        void Run(float seconds)
        {
            for (float t = 0; t < seconds; t += 1 / 30f)
                world.Step(1 / 30f);
        }

        Run(1);
        Assert.True(
            Vector3.Distance(bones.Data.Joints[tip], Tip()) < .004f,
            "at rest it stays where it was made"
        );
        // Twelve steps of 2 cm to the right; the tip falls behind, so its x becomes negative.
        float furthest = 0;
        for (int i = 0; i < 12; i++) // a quick step aside
        {
            node.Position.X += .02f;
            world.Step(1 / 30f);
            furthest = Math.Min(furthest, Tip().X);
        }
        Assert.InRange(furthest, -.12f, -.015f);
        Run(2);
        Assert.Equal(0, Tip().X, .003f);
        // A leap of almost 5 m in one step is a change of place and not a movement, so the hair
        // must not fly.
        node.Position.X = 5;
        world.Step(1 / 30f);
        Assert.Equal(0, Tip().X, .003f);
        // Switching off must clear the turn at once, without another step.
        springs.Enabled = false;
        Assert.Equal(Quaternion.Identity, bones.Turns[tip]);
        Assert.True(head >= 0);
    }

    [Theory]
    [InlineData("loose")]
    [InlineData("HairB")]
    public void A_skirt_swings_on_while_she_gets_other_hair(string joint)
    {
        var world = new World();
        var bones = new Node(world, world.Root).Add<Bones>();
        var skeleton = bones.Data = Body.Woman.Skeleton();
        bones.Node.Add<Springs>();
        int skirt = bones.Index("SkirtF");
        // The z part of the turn is at most the sine of half its angle, so .05 means a swing of
        // nearly 6° or more.
        float Swing() => MathF.Abs(bones.Turns[skirt].Z);
        for (int i = 0; i < 6; i++)
        {
            bones.Node.Position.X += .02f;
            world.Step(1 / 30f);
        }
        float before = Swing();
        Assert.True(before > .05f, "a quick step aside swings it");
        // Hanging other hair must not start the skirt's spring afresh: one step later the swing is
        // still between half and double.
        FigureModel.Hang(bones, skeleton, new() { Spots = { [joint] = new(0, 1.7f, -.1f) } });
        world.Step(1 / 30f);
        Assert.InRange(Swing(), before / 2, before * 2);
    }

    [Theory]
    [InlineData(.7f)]
    [InlineData(-.7f)]
    public void Long_hair_keeps_its_place_on_the_breast_while_the_head_turns(float turn)
    {
        var world = new World();
        var bones = new Node(world, world.Root).Add<Bones>();
        FigureModel.Hang(
            bones,
            Body.Woman.Skeleton(),
            new HairStyle("hair_001", "fall front=1330 back=1300").Make()
        );
        bones.Node.Add<Springs>();
        // About 40° to either side. The ends may still move by only 3 cm, so they must not simply
        // turn with the head.
        bones.Turns[bones.Index("Head")] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn);
        for (int i = 0; i < 90; i++)
            world.Step(1 / 30f);
        foreach (string end in (string[])["HairL2", "HairR2", "HairB2"])
        {
            int bone = bones.Index(end);
            Assert.InRange(Vector3.Distance(bones.Joint(bone), bones.Data.Joints[bone]), 0, .03f);
        }
    }

    /// <summary>
    /// The left ear is the counterpart: same skeleton and tilt, but not listed in UnderHair.
    /// </summary>
    [Fact]
    public void An_earring_under_hair_is_not_seen()
    {
        var world = new World();
        var bones = new Node(world, world.Root).Add<Bones>();
        bones.Data = Body.Woman.Skeleton();
        bones.UnderHair = [bones.Index("EarR")];
        bones.Node.Add<Springs>();
        bones.Turns[bones.Index("Head")] = Quaternion.CreateFromAxisAngle(Vector3.UnitX, .4f);
        for (int i = 0; i < 90; i++)
            world.Step(1 / 30f);
        float Long(string ear)
        {
            int bone = bones.Index(ear);
            // A point 4 cm below the ear's joint. Its distance from the joint stays .04 however
            // the bone turns, and becomes 0 only if the bone is shrunk to nothing.
            var end = bones.Data.Joints[bone] - new Vector3(0, .04f, 0);
            return Vector3.Distance(
                Vector3.Transform(end, bones.Matrices[bone]),
                bones.Joint(bone)
            );
        }
        Assert.Equal(.04f, Long("EarL"), 4);
        Assert.Equal(0, Long("EarR"), 4);
    }
}

/*
 * Checks how Bones turns joints, turns, sizes and shifts into matrices, once through a step of the
 * world and once through a direct call of Refresh.
 */
using System.Numerics;

namespace Tests;

public class BonesTests
{
    [Fact]
    public void TurnsGoDownTheLimbAndSizesDoNot()
    {
        var world = new World();
        var bones = new Node(world, world.Root).Add<Bones>();
        bones.Data = new(["Arm", "Fore"], [-1, 0], [new(1, 0, 0), new(2, 0, 0)]);
        bones.Turns[0] = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);
        bones.Scales[0] = new(3, 1, 1);
        bones.Shifts[0] = new(0, 0, 5);
        world.Step(.1f);
        Vector3 Now(int bone, Vector3 rest) => Vector3.Transform(rest, bones.Matrices[bone]);
        // The place is 1 from its joint: scaled to 3, turned from x to y, then shifted, it comes
        // to (1, 3, 5).
        Assert.Equal(0, Vector3.Distance(new(1, 3, 5), Now(0, new(2, 0, 0))), .001f);
        // That is also where the fore joint now lies. Had it inherited the size, y would be 6.
        Assert.Equal(0, Vector3.Distance(new(1, 4, 5), Now(1, new(3, 0, 0))), .001f);
        Assert.Equal((1, -1), (bones.Index("Fore"), bones.Index("Tail")));
    }

    [Fact]
    public void LongerLegsAndHeelsStandOnTheSameFloor()
    {
        var bones = new Node(new World(), null).Add<Bones>();
        bones.Data = Bake.Body.Woman.Skeleton();
        int foot = bones.Index("LFoot");
        bones.Scales[bones.Index("LThigh")].Y = 1.1f;
        bones.Scales[bones.Index("LShin")].Y = .95f;
        bones.Lift = .06f;
        bones.Refresh();
        // The changed lengths of thigh and shin must cancel out at the foot, leaving only Lift.
        Assert.Equal(bones.Data.Joints[foot].Y + .06f, bones.Joint(foot).Y, .0001f);
    }
}

/*
 * Meshes distance fields and checks the results: skins must be closed, cutting and thinning must
 * keep the shape, and skin near a joint must follow its bone.
 */
using System.Numerics;
using Bake;

namespace Tests;

public class GeometryTests
{
    /// <summary>
    /// Zero on a sphere of radius 0.1, negative inside, so its value at a point is the error in
    /// distance.
    /// </summary>
    static readonly Field ball = at => at.Length() - 0.1f;

    [Fact]
    public void A_cut_and_thinned_ball_keeps_its_shape_and_a_straight_hem()
    {
        var whole = Nets.Mesh(ball, new(-0.12f), new(0.12f), 0.006f);
        Assert.Empty(whole.OpenEdges());

        var half = Thinning.To(whole.Keep(at => at.Y - 0.02f), 300, hold: 60);

        // Thinning may not stop far below its goal of 300 either.
        Assert.InRange(half.Triangles, 200, 300);
        Assert.All(half.Points, p => Assert.InRange(ball(p), -0.003f, 0.003f));
        Assert.All(half.Border(), i => Assert.InRange(half.Points[i].Y, 0.0199f, 0.0201f));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_body_is_one_closed_skin_whose_limbs_follow_their_own_bones(bool male)
    {
        var body = male ? Body.Man : Body.Woman;
        var skin = Nets.Mesh(
            at => body.Whole(at),
            new(-0.55f, -0.05f, -0.2f),
            new(0.55f, 1.92f, 0.25f),
            0.02f
        );
        Assert.Empty(skin.OpenEdges());

        var rigging = new Rigging(body);
        var joints = body.Skeleton();
        foreach (var bone in (Bone[])[Bone.LFore, Bone.RShin, Bone.LHand, Bone.Head])
        {
            // Steps 0.08 off the joint, up for the head and down for the rest, into the bone's own
            // stretch.
            var nearJoint =
                joints.Joints[(int)bone]
                + (bone == Bone.Head ? Vector3.UnitY : -Vector3.UnitY) * 0.08f;
            Assert.True(rigging.At(nearJoint)[bone] > 0.9f, $"{bone} does not move its own skin");
        }
    }
}

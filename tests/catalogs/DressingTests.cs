/*
 * Checks two pieces of dressing logic that need no running game: which pieces fill the gaps of an
 * outfit, and which clips a pair of characters plays.
 */
namespace Tests;

using static CatalogsCategoryID;

public sealed class DressingTests
{
    /// <summary>
    /// A dress covers top and bottom, so only shoes are added. A coat closes the upper gap only
    /// while CoatIsTop is set.
    /// </summary>
    [Theory]
    [InlineData(true, "top bottom shoes")]
    [InlineData(true, "shoes", Dress)]
    [InlineData(true, "", Coat, Skirt, Shoes)]
    [InlineData(false, "top", Coat, Skirt, Shoes)]
    [InlineData(true, "bottom", Shirt, Shoes, Bag)]
    public void Every_gap_of_an_outfit_is_filled(
        bool coatIsTop,
        string added,
        params CatalogsCategoryID[] worn
    )
    {
        var fillers = new Fillers("top", "bottom", "shoes") { CoatIsTop = coatIsTop };
        Assert.Equal(added, string.Join(' ', fillers.For(worn)));
    }

    [Fact]
    public void The_left_one_of_a_pair_poses_in_her_order_and_the_right_one_only_answers()
    {
        static string[] Poses(DoubleDateAnimationData her) =>
            [
                .. Enumerable
                    .Range(0, 20)
                    .Select(_ => her.GetNextAnimData().AnimName)
                    .Where(clip => clip != "standby"),
            ];
        // Standby clips are filtered out, so the right one's empty list means that she never poses
        // unasked. Asked by clip name, she has a counterpart, or standby for a name without one.
        DoubleDateAnimationData left = new(true),
            right = new(false);
        Assert.Equal(["head_pose02", "head_pose02", "pose04", "head_pose02"], Poses(left)[..4]);
        Assert.Empty(Poses(right));
        Assert.Equal("head_pose03", right.GetRefByName("head_pose02").AnimName);
        Assert.Equal("standby", right.GetRefByName("walk").AnimName);
    }
}

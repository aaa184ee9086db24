/*
 * Checks the magazine cover: which clothes are suggested, how each model idles, and where the text
 * lines go.
 */
using System.Numerics;
using SkiaSharp;

namespace Tests;

public sealed class CoverTests
{
    [Theory]
    [InlineData(false, false, false, "Coat Shirt Pants Skirt Dress Shoes")]
    [InlineData(true, false, false, "Pants Skirt Shoes")]
    [InlineData(false, true, true, "Coat Shirt")]
    [InlineData(true, true, true, "")]
    public void A_dress_is_suggested_only_while_top_and_bottom_are_her_own(
        bool top,
        bool bottom,
        bool shoes,
        string missing
    ) => Assert.Equal(missing, string.Join(' ', CoverOutfit.Missing(top, bottom, shoes)));

    [Theory]
    [InlineData(0, "standby02 message message message")]
    [InlineData(1, "standby02 wait01 standby02 wait01")]
    public void Each_model_waits_in_her_own_rhythm(int model, string clips)
    {
        var idle = new CoverDesignAnimationData(model);
        Assert.Equal(
            clips.Split(' '),
            Enumerable.Range(0, 4).Select(_ => idle.GetNextAnimData().AnimName)
        );
    }

    /// <summary>The shot's rows count upwards, and those of the page downwards.</summary>
    [Fact]
    public void Cover_lines_leave_her_face_free_and_never_cross()
    {
        var shot = new Texture(50, 70);
        for (int x = 0; x < 25; x++)
        for (int y = 30; y < 55; y++)
            shot[x, y] = SKColors.Black;
        Vector2 size = new(150, 80);
        float[] tops = new CoverRoom(shot, new(500, 700)).Place(
            [(new(20, 180), size), (new(20, 300), size)],
            160,
            640
        );
        // The shot is enlarged tenfold. Its dark rows 30 to 54 count from below, so they cover 300
        // to 550 there and 150 to 400 from the top of the page. Both lines start inside that band
        // and must move under it. The second may begin at 640 - 80 = 560 at the latest.
        Assert.True(tops[0] >= 400);
        Assert.InRange(tops[1], tops[0] + size.Y, 640 - size.Y);
    }
}

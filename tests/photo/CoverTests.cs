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
}

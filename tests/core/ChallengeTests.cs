/*
 * Checks two scoring rules on hand-made inputs: the likes an outfit gathers while it waits, and
 * how two looks compare under an asked style.
 */
namespace Tests;

public sealed class ChallengeTests
{
    /// <summary>
    /// The second argument is the share of the wait still left: 3.5 of 10 hours gives 0.35, so 0.65
    /// has passed, which counts as seven tenths and scores 170.
    /// </summary>
    [Theory]
    [InlineData(10, 100)]
    [InlineData(9.5, 110)]
    [InlineData(5, 150)]
    [InlineData(3.5, 170)]
    [InlineData(.5, 200)]
    public void Likes_rise_in_tenths_of_the_wait(double hoursLeft, int likes) =>
        Assert.Equal(
            likes,
            GameGldOotdUnit.ScoreWhileWaiting(
                new() { rankStartScore = 100, rankEndScore = 200 },
                hoursLeft / 10
            )
        );

    [Theory]
    [InlineData(OutfitStyleID.Sexy, 5, 5, true)]
    [InlineData(OutfitStyleID.Simple, 8, 6, true)]
    [InlineData(OutfitStyleID.Cute, 7, 9, false)]
    public void An_asked_style_counts_double_on_both_sides_and_a_tie_wins(
        OutfitStyleID asked,
        int mine,
        int hers,
        bool wins
    )
    {
        // Asked for Simple, Look(3, 2) scores 3 * 2 + 2 = 8. Neither look has any Sexy, so that
        // case doubles nothing and ties at 5.
        StyleScore Look(int simple, int cute) =>
            new(
                [
                    new()
                    {
                        StyleScores =
                        {
                            [OutfitStyleID.Simple] = simple,
                            [OutfitStyleID.Cute] = cute,
                        },
                    },
                ],
                [asked]
            );
        var (player, rival) = (Look(3, 2), Look(1, 4));
        Assert.Equal((mine, hers, wins), (player.Total, rival.Total, player.Beats(rival)));
    }
}

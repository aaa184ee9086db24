/*
 * Checks the sums behind a tour: the steps of TourLadder, the reduced price of TourOffer and the
 * poses of TimeLimitAnimationData. One ladder with steps at 50, 100, 150 and 200 serves both tests
 * of points.
 */
namespace Tests;

public sealed class RunwayTests
{
    static readonly TourLadder ladder = new(
        new() { RewardPoints = [50, 100, 150], RewardBrandPoint = 200 }
    );

    /// <summary>
    /// Each of the four steps fills .25 of the bar. 120 points are two full steps and 20 of the
    /// next 50, so .5 + .4 * .25 = .6. At 200 the target stays at 200.
    /// </summary>
    [Theory]
    [InlineData(0, 50, 0)]
    [InlineData(120, 150, .6)]
    [InlineData(170, 200, .85)]
    [InlineData(200, 200, 1)]
    public void The_bar_of_a_tour_gives_each_step_the_same_share(
        int points,
        int target,
        double fill
    )
    {
        Assert.Equal(target, ladder.GetNextPhasePoint(points));
        Assert.Equal(fill, ladder.RefreshProgress(points), 4);
    }

    /// <summary>
    /// A step counts when before lies below it and after reaches it. From 40 to 110 both 50 and 100
    /// are passed, and the lower one, index 0, is paid; from 50 to 99 nothing new is reached.
    /// </summary>
    [Theory]
    [InlineData(40, 110, 0)]
    [InlineData(50, 99, null)]
    [InlineData(100, 150, 2)]
    [InlineData(180, 210, 3)]
    [InlineData(210, 240, null)]
    public void A_job_pays_one_step_at_most(int before, int after, int? step) =>
        Assert.Equal(step, ladder.Reached(before, after));

    /// <param name="prices">Of the missing brands; those below zero are in gems.</param>
    [Theory]
    [InlineData(new[] { 2000 }, true, 2000, 1600)]
    [InlineData(new[] { -45 }, false, 45, 30)]
    [InlineData(new[] { -12 }, false, 12, 9)]
    [InlineData(new[] { 1500, 2500 }, true, 4000, 2000)]
    [InlineData(new[] { 1530, 1000 }, true, 2530, 1260)]
    [InlineData(new[] { 2000, -25 }, false, 65, 30)]
    [InlineData(new[] { -10, -5 }, false, 15, 7)]
    [InlineData(new[] { 1000, -60, 1500 }, false, 90, 40)]
    public void Missing_brands_are_offered_for_less(
        int[] prices,
        bool forCash,
        int full,
        int reduced
    )
    {
        // Two cash brands cost half, rounded down to tens: 2530 gives 1260. Once a gem price is
        // among them the offer is in gems and 50 cash count as one: 2000 and 25 gems make 40 + 25
        // = 65.
        var offer = new TourOffer([
            .. prices.Select(price => new BrandBean
            {
                UnlockPriceCash = Math.Max(price, 0),
                UnlockPriceGem = Math.Max(-price, 0),
            }),
        ]);
        Assert.Equal((forCash, full, reduced), (offer.IsForCash, offer.FullPrice, offer.Price));
    }

    [Fact]
    public void A_model_shows_all_six_poses_before_one_comes_again()
    {
        // One object serves both rounds, so the second round also shows that the poses start over
        // completely.
        var moves = new TimeLimitAnimationData();
        for (int round = 0; round < 2; round++)
            Assert.Equal(
                6,
                Enumerable.Range(0, 6).Select(_ => moves.GetRandomPose()).Distinct().Count()
            );
    }
}

/*
 * Follows a rewarded video from the request to the release of its item, and an interstitial when
 * none is available. The tests dispatch the ready and result signals themselves, standing in for
 * the ad service, and read AdsControl after Boot.
 */
namespace Tests;

public sealed class AdTests
{
    /// <summary>
    /// Counts its releases, so a second one for the same video would show.
    /// </summary>
    sealed class Item(string key) : IKivoLockableStateControl
    {
        public int Released;

        public string GetRVKey() => key;

        public void OnRvReleased() => Released++;
    }

    [Fact]
    public void A_watched_video_opens_the_item_that_asked_for_it()
    {
        using var run = new Run().Boot();
        var ads = KivoMainController.AdsControl!;
        var (coat, hat) = (new Item("coat"), new Item("hat"));
        run.Step(2);
        run.Get<RewardedAdReadySignal>().Dispatch(false);
        Assert.False(ads.RequesetRV(coat));

        run.Get<RewardedAdReadySignal>().Dispatch(true);
        int updates = 0;
        run.Get<UpdateRvStatusSignal>().AddListener(() => updates++);
        Assert.True(ads.RequesetRV(coat));
        // Refused because the coat's request is still open; one request runs at a time.
        Assert.False(ads.RequesetRV(hat));

        var result = run.Get<RewardedAdResultSignal>();
        result.Dispatch(true, new(GameElementType.State, "bonus", 0)); // somebody else's
        Assert.Equal((0, true), (coat.Released, ads.IsRVRequesting));
        result.Dispatch(true, new(GameElementType.State, "coat", 0));
        // The item opens within the dispatch, but the request counts as open until the next step.
        Assert.Equal((1, true, 2), (coat.Released, ads.IsRVRequesting, updates));
        run.Step();
        Assert.False(ads.IsRVRequesting);
    }

    [Fact]
    public void Without_an_ad_the_way_is_free_at_once()
    {
        using var run = new Run().Boot();
        var told = new List<string>();
        KivoMainController.Instance.StartRoutine(
            KivoMainController.AdsControl!.ShowInterstitial(
                () => told.Add("shown"),
                () => told.Add("done")
            )
        );
        // No step is needed: the routine runs through to its end inside StartRoutine, and the
        // callback for a shown ad is skipped.
        Assert.Equal(["done"], told);
    }
}

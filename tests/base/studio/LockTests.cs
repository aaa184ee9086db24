/*
 * Checks how items are opened by rewarded videos, which label a locked item shows, and what
 * outlasts a restart or a long pause. Ready sets whether a video is available, an item or button
 * asks for one, and Watch ends it through the developer command; asked collects each request, so
 * unwanted ones are noticed. Clock and the debug settings are static and are set back within the
 * test that changes them.
 */
using Hemline.Spare;
using LabelState = Hemline.Spare.KivoLockableStateControl.LabelState;

namespace Tests;

/// <summary>What videos open, and for how long.</summary>
public sealed class LockTests : IDisposable
{
    readonly Run run = new Run().Boot();
    readonly List<string> asked = [];

    public LockTests() =>
        run.Get<RequestRewardedAdsSignal>().AddListener(video => asked.Add(video.key));

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Fetched on each use, because after Restart the model has to come from the new session.
    /// </summary>
    GameCommonStateModel Owned => run.Get<GameCommonStateModel>();

    T Add<T>()
        where T : Component, new() => new Node(run.Host.World, run.Host.World.Root).Add<T>();

    void Ready(bool ready) => run.Get<RewardedAdReadySignal>().Dispatch(ready);

    /// <summary>
    /// The result does not close the request at once, so this waits until the next request would be
    /// accepted.
    /// </summary>
    void Watch(bool toTheEnd)
    {
        DeveloperCommands.Run("ad", toTheEnd ? "finish" : "leave");
        run.Until(() => !KivoMainController.AdsControl!.IsRVRequesting);
    }

    /// <summary>
    /// The lock type comes before the price: an item locked by gold shows the lock despite its
    /// price of 50. Level 1 is no obstacle, level 2 is. A video lock offers itself for free only
    /// while a video is ready.
    /// </summary>
    [Theory]
    [InlineData(KivoLockType.Non, 0, 0, true, LabelState.None)]
    [InlineData(KivoLockType.Non, 50, 0, true, LabelState.Price)]
    [InlineData(KivoLockType.Level, 0, 2, true, LabelState.Level)]
    [InlineData(KivoLockType.Level, 50, 1, true, LabelState.None)]
    [InlineData(KivoLockType.Gold, 50, 0, true, LabelState.Lock)]
    [InlineData(KivoLockType.RV, 0, 0, true, LabelState.GetFree)]
    [InlineData(KivoLockType.RV, 0, 0, false, LabelState.Lock)]
    public void An_item_shows_what_stands_in_the_way(
        KivoLockType type,
        int price,
        int level,
        bool video,
        LabelState shown
    )
    {
        var item = Add<KivoLockableStateControl>();
        // Starts with the opposite state, so the label is right only if the item follows the later
        // signal.
        Ready(!video);
        item.InitState(
            new()
            {
                lockType = type,
                price = price,
                level = level,
            },
            Owned
        );
        Ready(video);
        Assert.Equal(shown, item.m_LabelState);
    }

    [Fact]
    public void What_a_video_lets_her_buy_is_hers_after_a_restart()
    {
        Ready(true);
        var item = Add<GameButtonStateControl>();
        item.InitState(
            new()
            {
                itemId = "hat",
                lockType = KivoLockType.RV,
                price = 5,
                tempUnlockAsPurchased = false,
            },
            Owned
        );
        // The video removes the lock and the purchase is stored, so it survives the restart; the
        // coat, merely unlocked for a time, does not.
        item.Work();
        Watch(true);
        Assert.True(item.IsPurchased);
        Owned.TempUnlockItem("coat");
        run.Restart();
        Assert.Equal((true, false), (Owned.IsItemPurchased("hat"), Owned.IsTempUnlocked("coat")));
    }

    /// <summary>
    /// Four minutes away keep the item open and six lock it, so the limit lies between.
    /// </summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(6, true)]
    public void A_long_absence_locks_what_a_video_opened(int minutes, bool locked)
    {
        Ready(true);
        var item = Add<KivoLockableStateControl>();
        item.InitState(
            new() { itemId = "hat", lockType = KivoLockType.RV },
            run.Get<KivoDressStateModel>()
        );
        item.TryUnlock();
        Watch(true);
        Assert.False(item.IsLocked);
        run.Host.Pause(true);
        // The clock moves only between pausing and resuming, where the absence is measured, and is
        // then put back for the other tests.
        Clock.Offset += TimeSpan.FromMinutes(minutes);
        run.Host.Pause(false);
        Clock.Offset -= TimeSpan.FromMinutes(minutes);
        Assert.Equal(locked, item.IsLocked);
    }

    [Fact]
    public void A_video_button_pays_once_and_only_for_a_whole_video()
    {
        var button = Add<RvButtonStateControl>();
        int paid = 0;
        button.onTempUnlocked = () => paid++;
        Ready(false);
        button.InitState(new("cash"));
        button.TryUnlock();
        Assert.Empty(asked);

        Ready(true);
        button.TryUnlock();
        // A second try while the first request is open asks for nothing, so the count stays at
        // one. Leaving the video early pays nothing and keeps the lock.
        button.TryUnlock();
        Watch(false);
        Assert.Equal((1, 0, true), (asked.Count, paid, button.IsLocked));
        button.TryUnlock();
        Watch(true);
        // The button is already open, so this neither asks nor pays again.
        button.TryUnlock();
        Assert.Equal((2, 1, false), (asked.Count, paid, button.IsLocked));

        // ResetLock closes the button again, but while it is forced grey a try sends no request
        // and the count stays at two.
        button.IsForceGrey = true;
        button.ResetLock();
        button.TryUnlock();
        Assert.Equal((2, true), (asked.Count, button.IsLocked));
    }

    [Fact]
    public void A_developer_may_skip_the_video()
    {
        Ready(true);
        var item = new Node(run.Host.World, run.Host.Scenes.Current!.Root).Add<Skippable>();
        item.InitState(new() { itemId = "hat", lockType = KivoLockType.RV }, Owned);
        KivoDebugSettingsData.Instance.IsSkipRVPopupEnabled = true;
        item.Work();
        // The setting matters only while Work chooses between the popup and the video, so it can
        // be reset before the popup is answered.
        KivoDebugSettingsData.Instance.IsSkipRVPopupEnabled = false;
        run.Step(15);
        run.Host.World.Root.Find("m_YesButton")!.Get<Button>()!.Click!();
        run.Step(15);
        // Confirming the popup unlocks the item and closes the popup without a single video
        // request.
        Assert.Equal(
            (false, false, 0),
            (item.IsLocked, KivoMainController.isPopupShowing, asked.Count)
        );
    }

    /// <summary>
    /// The item is built without a view, so this gives it the free label as a bare node under its
    /// own instead of finding one in a layout.
    /// </summary>
    sealed class Skippable : GameButtonStateControl
    {
        protected override void InitPriceLabel() => m_GetFreeLabel = new(World, Node);
    }
}

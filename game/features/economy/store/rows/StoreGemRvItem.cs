/*
 * Gives gems, and a festival extra while there is one, for a watched video, and then blocks the
 * card by a saved timer. A tap goes to the video button, which holds OnWatched as its callback.
 * That books the prizes, starts the timer and covers the card, and OnUpdate uncovers it when the
 * time is up.
 */
namespace Hemline;

/// <summary>A few gems for a video; then the card rests for some hours, also while the game is closed.</summary>
public sealed class StoreGemRvItem : StoreRow
{
    const int BonusFesCurrencyCount = 1;
    const GameGLDTimerID Rest = GameGLDTimerID.StoreGemRv;

    [Bind]
    RvButtonStateControl video = null!;

    /// <summary>Covers the button while the card rests.</summary>
    [Bind]
    Node countdown = null!;

    [Bind]
    FestivalBonus _bonusRoot = null!;

    /// <summary>As the card shows it, also when the festival ends meanwhile.</summary>
    int festivalGift;

    KivoTimerData? Timer => GLDControl.TimerUnit.GetTimerData(Rest);

    protected override void InitState()
    {
        ShowAmount(GameGLDConfig.RV_REWARD_GRM);
        festivalGift = GameGlobalData.IsFestival ? BonusFesCurrencyCount : 0;
        _bonusRoot.Show(0, festivalGift);
        ShowRest(Timer is { IsTargetReached: false });
        video.Offer(
            new("gem_store_rv_reward", isAfterwGrey: true),
            "MainStore",
            "rvGems",
            OnWatched
        );
    }

    protected override GameGenericPopupBase? OnTap()
    {
        video.TryUnlock();
        return null;
    }

    protected override void OnUpdate()
    {
        // A timer that is not running is left alone, even if its target counts as reached.
        if (!IsRegistered || Timer is not { IsTiming: true, IsTargetReached: true })
            return;
        Log.Plain("倒计时结束，重新初始化！");
        GLDControl.TimerUnit.FinishTimer(Rest, save: true);
        ShowRest(false);
    }

    void ShowRest(bool rests)
    {
        countdown.Active = rests;
        SetAvailable(!rests);
        // Without timer data the card does not count as resting, yet the video button is grey all
        // the same.
        video.IsForceGrey = rests || Timer is null;
        video.ResetLock();
    }

    void OnWatched()
    {
        var prizes = new Prizes
        {
            Prize.FestivalCurrency(festivalGift, Picture.Node),
            Prize.Gems(GameGLDConfig.RV_REWARD_GRM, Picture.Node),
        };
        // The rest starts as part of the booking, and its length is set from the config before the
        // timer runs.
        prizes.Book(() =>
        {
            Timer?.ChangeInterval(
                TimeSpan.FromHours(GameGLDConfig.RV_REWARD_INTERVAL_HOURS),
                false
            );
            GLDControl.TimerUnit.StartTimer(Rest, save: true);
        });
        DDNA.Transaction(new(false, null, null, prizes.Received, null, "RvReward_Gem"));
        VideoOffer.Celebrate(BuyButton.Node);
        prizes.Fly(Node, null, CommonRewardType.gem, CommonReward.Festival);
        ShowRest(true);
    }
}

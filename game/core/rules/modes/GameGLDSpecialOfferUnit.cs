namespace Hemline;

/// <summary>A small and a big pack that the home screen offers now and then, and who is spared the advertising.</summary>
public sealed partial class GameGLDSpecialOfferUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDSpecialOfferUnit";

    KivoTimerData Timer => Owner.TimerUnit.GetTimerData(GameGLDTimerID.SpecialOffer)!;

    /// <summary>The next offer comes after so many hours.</summary>
    public void StartNewInterval(int hours)
    {
        Owner.TimerUnit.FinishTimer(GameGLDTimerID.SpecialOffer, save: false);
        Timer.ChangeInterval(TimeSpan.FromHours(hours), false);
        Owner.TimerUnit.StartTimer(GameGLDTimerID.SpecialOffer, save: true);
    }

    /// <summary>Whether the home screen shows an offer now. Every question counts.</summary>
    public bool ShowNewSpecial() =>
        (!GLDStateModel.SpecialOfferedSmall || Timer.IsTargetReached)
        && ShowSpecialOffer(Timer.IsTargetReached);

    /// <summary>Every second chance for the small pack, every third for the big one.</summary>
    public bool ShowSpecialOffer(bool big)
    {
        int count = GLDStateModel.OtherData.SessionSpecialCounter++;
        Owner.SaveState();
        return count % (big ? 3 : 2) == 0;
    }

    /// <summary>Called after the first lessons. True when the caller has to open the small pack.</summary>
    public bool ShowSpecialOffer()
    {
        if (GLDStateModel.SpecialOfferedSmall)
            return false;
        KivoSignals.GameDDNAShopSourceSingle.Dispatch("home_FTUE", "auto");
        if (GameGlobalData.Instance is { } run)
            run.IsSessionSpecialShowed = true;
        DDNA.Impression("Specialofferimpression", "home_FTUE");
        StartNewInterval(GameGLDConfig.FIXED_SPECIAL_TIMER_INTERVAL);
        return true;
    }

    /// <summary>The player has taken one of the two packs; the big one ends the offers. The caller saves.</summary>
    public void MarkTaken(bool big)
    {
        if (big)
        {
            Owner.TimerUnit.FinishTimer(GameGLDTimerID.SpecialOffer, save: false);
            GLDStateModel.SpecialOfferedBig = true;
            return;
        }
        GLDStateModel.SpecialOfferedSmall = true;
        GLDStateModel.OtherData.SessionSpecialCounter = 0;
    }

    public bool IsNoAdsForSpecial() =>
        IsFreeInterstitialForever() || IsFreeInterstitialForSpecial();

    public bool IsFreeInterstitialForever() => GLDStateModel.OtherData.IsNoAdsForever;

    public bool IsFreeInterstitialForSpecial() =>
        GLDStateModel.SpecialOfferedSmall && !Timer.IsTargetReached;

    /// <param name="value">1 for ever, more for so many hours.</param>
    public void GameStoreNoAdsHandler(int value, bool save)
    {
        if (value > 1)
            StartNewInterval(value);
        else if (value == 1)
            GLDStateModel.OtherData.IsNoAdsForever = true;
        SaveIf(save);
    }

    public static bool HasItemBought(string itemId) =>
        KivoRoot.GetInstance<IInventory>()?.HasItem(itemId) == true;

    /// <summary>The seconds until the small pack is gone; -1 when it is bought or gone.</summary>
    public int GetStartPackTotalSceonds() =>
        GLDStateModel.SpecialOfferedSmall || Timer.IsTargetReached
            ? -1
            : (int)(Timer.TargetTime - GameGlobalData.Now).TotalSeconds;
}

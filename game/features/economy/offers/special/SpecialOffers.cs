namespace Hemline;

/// <summary>The ways to the two special packs: the small one while its timer runs, and the big one after that. Each is given once.</summary>
public static class SpecialOffers
{
    static GameGLDControl Game => GameGLDControl.Instance!;

    /// <summary>The small pack's time is over.</summary>
    public static bool IsBig => Game.TimerUnit.IsTimerTargetReached(GameGLDTimerID.SpecialOffer);

    /// <summary>One of the packs can be taken now.</summary>
    public static bool IsOn =>
        Game.TimerUnit.GetTimerData(GameGLDTimerID.SpecialOffer) is not null
        && !Game.gldStateModel.SpecialOfferedBig
        && (IsBig || !Game.gldStateModel.SpecialOfferedSmall);

    /// <summary>The player has tapped one of the offer's buttons on the home screen.</summary>
    public static void OnButtonClick()
    {
        if (!IsOn || KivoMainController.isPopupShowing)
            return;
        StoreReport.Source(
            DDNASceneName.home_scene,
            IsBig ? "SpecialOfferBtn" : "starterPackButton"
        );
        DDNA.Click(IsBig ? "SpecialOfferButton" : "starterPackButton", DDNASceneName.home_scene);
        OpenCurrent();
    }

    public static SpecailStorePanel OpenCurrent() =>
        SpecailStorePanel.Create(
            IsBig || Game.gldStateModel.SpecialOfferedSmall
                ? MainStoreType.SpecialStoreBig
                : MainStoreType.SpecialStoreSmall
        );
}

/*
 * Passes the answer to the rating service and reports it to the statistics. Buttons arrive by name
 * in OnButtonClickWithButtonName, and closing goes through CloseBtnClick, where the two flags
 * decide whether it is reported as a refusal.
 */
namespace Hemline;

/// <summary>Asks the player for a rating, and hands her answer to the publisher's service.</summary>
public sealed class GameRateUsPopup : GameGenericPopupBase
{
    const float AutoCloseSeconds = 1;

    [Inject]
    IRateUsService rateUsService = null!;

    /// <summary>The switch for "do not ask again". It matters only to "Later".</summary>
    [Bind]
    Switch m_AskTrue = null!;

    bool isClickAccept,
        isLeft;

    public static GameRateUsPopup Create() => ShowPopup<GameRateUsPopup>("Prefab_RateUsPopup")!;

    protected override void Start()
    {
        DDNA.Impression("rateUsImpression", DDNASceneName.home_scene);
        base.Start();
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        if (GameDebugAutoMission.IsAuto)
            Tween.Call(this, AutoCloseSeconds, CloseBtnClick);
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        switch (buttonName)
        {
            case "Later":
                rateUsService.DialogResultEvent(RateUsDialogResult.Close, m_AskTrue.On, false);
                CloseBtnClick();
                break;
            case "RateNow":
                // Set before the service is told, so that a close that follows is not reported as
                // a refusal.
                isClickAccept = true;
                DDNA.Click("rateUsAccept", DDNASceneName.home_scene);
                rateUsService.DialogResultEvent(RateUsDialogResult.Rate, true, false);
                break;
        }
    }

    public override void CloseBtnClick()
    {
        // "Later" comes through here too and is reported as a refusal; isLeft keeps a second close
        // from reporting it again.
        if (!isClickAccept && !isLeft)
            DDNA.Click("rateUsReject", DDNASceneName.home_scene, "closeButton");
        isLeft = true;
        base.CloseBtnClick();
    }
}

/*
 * Shows the current challenge's card and closes itself once the time is up or there is no timer.
 * Create says whether this opening should start the expiry timer, Start does so before the base
 * class runs, and OnUpdate then hands the timer to the card.
 */
namespace Hemline;

/// <summary>The invitation to the outfit of the day, with the time for which it stays open.</summary>
public sealed class OotdPopupView : ChallengePopup
{
    bool isStartTimerForExpiration;

    protected override ChallengeMission? Challenge => Ootd;
    protected override KivoSceneID Scene => KivoSceneID.Ootd;
    OotdBean? Ootd => GLDControl.OotdUnit.CurBean;

    public static OotdPopupView Create(bool isStartTimerForExpiration)
    {
        var popup = MBPopup.Create<OotdPopupView>("OotdMissionPopup")!;
        // Start reads this flag, so it has to be set before Start runs.
        popup.isStartTimerForExpiration = isStartTimerForExpiration;
        return popup;
    }

    protected override void Start()
    {
        if (
            isStartTimerForExpiration
            && Ootd is { } ootd
            && GLDControl.OotdUnit.StartTimerForExpiration(ootd)
        )
        {
            var mission = new DDNAMissionBean();
            mission.Init(ootd);
            DDNA.Ui(
                "impression",
                "ootdButton",
                DDNASceneName.home_scene,
                "button",
                new() { ["missionBean"] = mission }
            );
        }
        base.Start();
    }

    protected override void OnUpdate()
    {
        if (!IsRegistered)
            return;
        var timer = Card.Countdown.Timer = Ootd?.Timer;
        bool isOpen = Card.Countdown.Node.Active = timer is { IsTargetReached: false };
        if (isOpen || Ootd is { IsTempDebugMode: true })
            return;
        // Reached without a challenge as well as after its time; only temporary debug mode keeps
        // an expired card open.
        GLDControl.OotdUnit.IsOotdMissionExpired(Ootd);
        CloseBtnClick();
    }

    protected override void OnAnswer(bool enters)
    {
        // Only the first answer counts: -1 becomes 1 for entering or 0 for declining, and
        // OotdScreens.Proceed later looks for the 1.
        if (Ootd is { startType: -1 } ootd)
            ootd.startType = enters ? 1 : 0;
    }
}

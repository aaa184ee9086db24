/*
 * Hooks events and tours into the home screen. Plug registers everything once per HomeHooks: the
 * tour's ending, the buttons, the reminder call, and two steps that may open a popup by
 * themselves. Those steps return true only after a popup was created and given the home method to
 * run when it closes.
 */
namespace Hemline;

/// <summary>What runway events and tours bring to the home screen.</summary>
sealed class RunwayFeature : HomeFeature
{
    const string TourButton = "FashionTour";

    static GameGLDControl Game => GameGLDControl.Instance!;

    public override void Plug(HomeHooks home)
    {
        Game.FashionTourUnit.Ending = static tour => TourPrizes.Settle(Game, tour);
        home.HudStarted += AddButtons;
        home.TimeLimitTip = static closed => TimeLimitPhoneTipControl.Create()?.onClose = closed;
        home.Buttons[TourButton] = static () => FashionTourPopup.Create();
        home.Resumes[HomeResume.FashionTour] = SettleTour;
        home.Checks[HomeCheck.PlayHelpPopup] = PlayHelpPopup;
    }

    static void AddButtons(InherentControl hud)
    {
        if (TimeLimitJob.Running(Game) is not null)
            hud.RightButtons.Add(
                HomeRightButtonType.btn_Vote,
                KivoLoad.Instantiate<TimeLimitButton>(
                    nameof(TimeLimitButton),
                    hud.RightButtons.Node,
                    KivoLoad.TransStayOption.Local
                )!
            );
        // Resume comes before the look at CurBean, so the button is added according to the state
        // that it leaves behind.
        Game.FashionTourUnit.Resume();
        if (Game.FashionTourUnit.CurBean is not null)
            KivoLoad.Instantiate(nameof(FashionTourButton), hud.Node.Find("bottomLeft"));
    }

    /// <summary>The board opens by itself while it has points to book or a prize to pay.</summary>
    static bool SettleTour(HomeLoadControl home)
    {
        // The board is created only if the tour is unsettled, since the second test is not reached
        // otherwise.
        if (
            Game.FashionTourUnit.CurBean is not { IsUnsettled: true }
            || FashionTourPopup.Create() is not { } board
        )
            return false;
        board.onClose = home.GoOn;
        return true;
    }

    static bool PlayHelpPopup(HomeLoadControl home)
    {
        if (
            !Game.FashionTourUnit.IsTodayShowHelpPopup()
            || FashionTourHelpPopup.Create() is not { } help
        )
            return false;
        help.onClose = home.OnEnterInterent;
        return true;
    }
}

/// <summary>The tour's button on the home screen goes with the tour.</summary>
sealed class FashionTourButton : Component
{
    /// <summary>
    /// The pattern matches only when the control exists and has no tour. While Instance is null the
    /// button stays active.
    /// </summary>
    protected override void OnUpdate() =>
        Node.Active = GameGLDControl.Instance is not { FashionTourUnit.CurBean: null };
}

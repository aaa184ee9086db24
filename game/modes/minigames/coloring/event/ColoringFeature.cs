namespace Hemline;

/// <summary>What the colouring event brings to the home screen.</summary>
sealed class ColoringFeature : HomeFeature
{
    static GameGLDControl Game => GameGLDControl.Instance!;

    public override void Plug(HomeHooks home)
    {
        home.Resumes[HomeResume.Coloring] = Resume;
        home.Checks[HomeCheck.PlayColoringExchange] = PlayColoringExchange;
        home.Checks[HomeCheck.PlayColoringHelpPopup] = PlayColoringHelpPopup;
    }

    /// <summary>
    /// The event's popup opens by itself to pay a finished picture, or because the help in another scene led here. A client's visit waits until
    /// it is closed.
    /// </summary>
    static bool Resume(HomeLoadControl home)
    {
        var unit = Game.ColoringUnit;
        bool isAskedFor = unit.IsOpenColoringPopupInHome;
        unit.IsOpenColoringPopupInHome = false;
        if (unit.CurBean is null)
            return false;
        bool isDue = unit.IsPrizeDue;
        if (isDue || isAskedFor)
            ColoringPopup.Create(home.GoOn);
        return isDue || isAskedFor && Game.MissionUnit.GetDeliveryingMissionBean() is not null;
    }

    /// <summary>Pencils stay what they are while another event runs, which needs them.</summary>
    static bool PlayColoringExchange(HomeLoadControl home)
    {
        if (
            Game.ColoringUnit is not { CurBean: null, LastFinishOrder: >= 1 }
            || Game.RoleProfileUnit.GetPencilAmount(ColoringPencilType.None) < 1
            || ColoringExchangePopup.Create() is not { } exchange
        )
            return false;
        exchange.OnFinishAction = home.OnEnterInterent;
        return true;
    }

    static bool PlayColoringHelpPopup(HomeLoadControl home)
    {
        if (
            Game.ColoringUnit.CurBean is null
            || GameGlobalData.IsSessionColoringHelpShowed
            || ColoringHelpPopup.Create(false) is not { } help
        )
            return false;
        help.OpenColoringAction = plays =>
        {
            if (plays)
                ColoringPopup.Create(home.OnEnterInterent);
            else
                home.OnEnterInterent();
        };
        return true;
    }
}

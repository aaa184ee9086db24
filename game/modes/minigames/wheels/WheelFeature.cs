/*
 * Registers three checks with the home screen, each of which tries to open one popup and returns
 * whether it did. They share isShowedActivityPopup: the activity check writes it and both wheel
 * checks hold back when it is set, so the activity check has to run first. Every wheel popup
 * opened here gets home.OnEnterInterent as its closing handler.
 */
namespace Hemline;

/// <summary>The wheels greet the player at home: the frenzy's tip, else the daily wheel after the daily gift, and then the golden one.</summary>
sealed class WheelFeature : HomeFeature
{
    bool isShowedActivityPopup;

    static GameGLDSpinWheelUnit Unit => GameGLDControl.Instance!.SpinWheelUnit;

    static bool FollowsGift => GameGlobalData.IsDailyGiftOpen && !OffersFeature.IsQuiet;

    public override void Plug(HomeHooks home)
    {
        home.Checks[HomeCheck.PlayActivityPopup] = PlayActivityPopup;
        home.Checks[HomeCheck.PlaySpinWheel] = PlaySpinWheel;
        home.Checks[HomeCheck.PlayPremiumSpinWheel] = PlayPremiumSpinWheel;
    }

    /// <summary>
    /// The assignment is also the result, so a run that shows nothing clears the flag of an earlier
    /// one.
    /// </summary>
    bool PlayActivityPopup(HomeLoadControl home) =>
        isShowedActivityPopup =
            Unit.IsEnableSpin()
            && GameActivityControl.Instance.PlayActivityPopup(home.OnEnterInterent);

    bool PlaySpinWheel(HomeLoadControl home)
    {
        if (!Unit.IsEnableSpin())
            return false;
        GameGlobalData.IsHomeOpenSpinWheelPop =
            !GameGlobalData.IAP_Z
            && FollowsGift
            && !isShowedActivityPopup
            && Unit.Data.SpinWheelState == WheelDay.DailyReady;
        return GameGlobalData.IsHomeOpenSpinWheelPop
            && GoesOnAfter(GameSpinWheelPopupControl.Create(), home);
    }

    bool PlayPremiumSpinWheel(HomeLoadControl home)
    {
        if (!Unit.IsEnableSpin() || isShowedActivityPopup)
            return false;
        GameGlobalData.IsHomeOpenSpinWheelPop = false;
        bool followsDailySpin = FollowsGift && Unit.Data.SpinWheelState == WheelDay.PremiumLeft;
        // Golden spins in SpinPremiumCount open the wheel even without the daily gift; the day's
        // own golden spins need the gift opened and the free spin used.
        return (Unit.Data.SpinPremiumCount >= 1 || followsDailySpin)
            && GoesOnAfter(GamePremiumWheelPopup.Create(), home);
    }

    static bool GoesOnAfter(WheelPopup? popup, HomeLoadControl home)
    {
        popup?.onClose = home.OnEnterInterent;
        return popup is not null;
    }
}

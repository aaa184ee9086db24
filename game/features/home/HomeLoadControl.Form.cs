using System.Collections;

namespace Hemline;

// The window may get another shape while the player is at home.
public sealed partial class HomeLoadControl
{
    /// <summary>After so many seconds without a change she has let go of the window's edge.</summary>
    const float Settled = .5f;

    /// <summary>Nothing is open, under way or flying, so that the buttons can be built anew without a loss.</summary>
    bool IsAtRest =>
        IsIdle
        && InherentControl.Control is { IsLeaving: false }
        && KivoMainController.Instance.TouchEnable
        && KivoMainController.sceneSwitchControl.Live() is null
        && World.First<RewardEffect>() is null
        && World.First<FansStarControl>() is null;

    IEnumerator FollowWindow()
    {
        var pause = Wait.Seconds(Settled);
        while (true)
        {
            var window = Host.Current.Window;
            yield return pause;
            if (window == Host.Current.Window && !Letterbox.Suits(window) && IsAtRest)
                yield return ChangeForm();
        }
    }

    /// <summary>The buttons and balances leave, and come back in their other places. Nobody is greeted for that, but the phone rings on.</summary>
    IEnumerator ChangeForm()
    {
        ClearScreen();
        while (InherentControl.Control is not null || World.First<StetControl>() is not null)
            yield return null;
        Host.Current.TakeForm();
        checkDelegates.Enqueue(HomeCheck.CheckShakePhone);
        StetControl.Load();
        ShowLayer();
    }
}

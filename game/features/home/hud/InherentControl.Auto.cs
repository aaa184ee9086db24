using System.Collections;

namespace Hemline;

/// <summary>What a game that plays itself does at home.</summary>
public sealed partial class InherentControl
{
    /// <summary>It may be switched on at any time, and goes on when a panel that it opened has closed.</summary>
    IEnumerator AwaitAutoPlay()
    {
        while (true)
        {
            while (
                !GameDebugAutoMission.IsAuto
                || KivoMainController.isPopupShowing
                || !KivoMainController.Instance.TouchEnable
            )
                yield return null;
            DebugAutoMission();
            yield return Wait.Seconds(RingEvery);
        }
    }

    /// <summary>The next step of a game that plays itself.</summary>
    public void DebugAutoMission()
    {
        if (!GameDebugAutoMission.IsAuto || IsLeaving)
            return;
        if (GLDControl.MissionUnit.GetCurLevel() >= GameDebugAutoMission.GoalLevel)
            Log.Plain("auto-play has reached its level");
        else if (HasEventTip || CheckHasRankReward())
            OnPhone();
        else if (
            !AutoPlayer.Knock(World)
            && !TakeUp(static mission => mission is not MissionBean)
            && !AnswerCall()
            && !TakeUp(static mission => mission is MissionBean)
        )
            Log.Plain("auto-play has nothing left to do");
    }

    /// <summary>The modes go first, else clients would leave no energy for them.</summary>
    bool TakeUp(Predicate<IMission> isMeant)
    {
        var next = missionItemViews.Find(view =>
            view != null && isMeant(view.MissionData) && view.Mode.CanGoOn(view.MissionData)
        );
        next?.OnAvatarClick();
        return next is not null;
    }
}

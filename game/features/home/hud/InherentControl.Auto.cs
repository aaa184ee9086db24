using System.Collections;

namespace Hemline;

/// <summary>What a game that plays itself does at home.</summary>
public sealed partial class InherentControl
{
    /// <summary>A countdown is cut short for this share of the purse at most.</summary>
    const int Impatience = 10;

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
        else if (CheckHasRankReward())
            HoldPhoneFor(hooks.League!);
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
        var next = m_MissionItemViews.Find(view =>
            view != null && isMeant(view.MissionData) && CanGoOn(view.MissionData)
        );
        next?.OnAvatarClick();
        return next is not null;
    }

    bool CanGoOn(IMission mission) =>
        mission switch
        {
            MissionBean { State: MissionState.Accepted } => CanPay(
                mission,
                MissionEnergy.OfClient(GLDControl)
            ),
            MissionBean order when order.IsWaiting() => DeliveryPrice.Of(order.TimeLeft(), false)
                <= GLDControl.RoleProfileUnit.MainRoleCurrencyAmount / Impatience,
            MissionBean => true,
            CoverBean cover => CanPay(mission, cover.NeedCostEnergy()),
            SelfieBean selfie => selfie.Timer?.IsTargetReached != false,
            PickStyleBean { ConfigBean: { } row } => CanPay(mission, row.needEnergy),
            QuickStyleBean { ConfigBean: { } row } => CanPay(mission, row.needEnergy),
            TimeLimitBean { ConfigBean: { } row } show => show.State == TimeLimitState.StyleEnd
                || CanPay(mission, row.CoseEnergyPerModel),
            _ => false, // the long events have doors of their own
        };

    bool CanPay(IMission mission, int energy) =>
        mission.isCostedEnergy || GLDControl.gldStateModel.Energy.CheckEnergy(energy);
}

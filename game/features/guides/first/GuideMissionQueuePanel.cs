/*
 * Shows the tutorial's order and counts down its delivery. Create opens the popup and then hands
 * it the mission, and OnShowFinished sets the timer and starts CheckTime. The countdown and the
 * delivery button both end in GoResult, which moves the tutorial to CoolDown and launches that
 * step.
 */
using System.Collections;

namespace Hemline;

/// <summary>The tutorial's order book: the first order on a mannequin, a short countdown, and a delivery that costs nothing.</summary>
public sealed class GuideMissionQueuePanel : GameGenericPopupBase
{
    /// <summary>
    /// Seconds between two looks at the timer. The tape's tween lasts as long, so it glides from
    /// one look to the next without resting.
    /// </summary>
    const float CheckEvery = .9f;
    /// <summary>
    /// The label set in SetData shows whole seconds, so 15.5 reads 0:15s until the first check
    /// replaces it.
    /// </summary>
    static readonly TimeSpan Delivery = TimeSpan.FromSeconds(15.5);

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    Label title = null!,
        m_TextNameDelivery = null!,
        m_TextTimeDelivery = null!;

    [Bind]
    Tape tape = null!;

    [Bind]
    MissionQueueItemBtn m_ItemBtn = null!;

    [Bind]
    CharacterFilm m_RoleImage = null!;

    [Bind]
    Node m_BtnFree = null!;

    /// <summary>
    /// Null until SetData has run, which Create calls after the popup is shown; OnShowFinished
    /// allows for that.
    /// </summary>
    MissionBean curMission = null!;
    FilmedMannequin? mannequin;
    bool isOver;

    public static GuideMissionQueuePanel Create(MissionBean mission)
    {
        var panel = KivoMainController.ShowPopup<GuideMissionQueuePanel>(
            "Prefab_GuideMissionQueuePanel"
        )!;
        panel.SetData(mission);
        return panel;
    }

    public void SetData(MissionBean mission)
    {
        curMission = mission;
        title.Value = Language.Get(mission.ConfigBean!.MissionName);
        m_TextNameDelivery.Value = MissionLooks.For(mission.ClientBean!.ClientName);
        m_TextTimeDelivery.Value = $"0:{Delivery.Seconds:D2}s";
        m_ItemBtn.setData(mission);
        m_ItemBtn.UpdateStatus(true);
        mannequin = new(roleControl, m_RoleImage);
        mannequin.Wear(mission);
    }

    /// <summary>Every opening starts the countdown anew.</summary>
    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        if (curMission?.Timer is not { } timer || isOver)
            return;
        // Replaces the endless interval the order was made with, and sets the end 15.5 seconds
        // from now. The save comes after all three changes, so it holds the new end.
        timer.ChangeInterval(Delivery, false);
        timer.StartTimer();
        timer.ChangeTarget(GameGlobalData.Now + Delivery);
        GLDControl.SaveState();
        PointingHand.At(m_BtnFree, () => m_BtnFree, new(150, 0));
        StartRoutine(CheckTime(timer));
    }

    IEnumerator CheckTime(KivoTimerData timer)
    {
        while (curMission.State == MissionState.Ordered && !isOver)
        {
            var left = timer.TargetTime - GameGlobalData.Now;
            m_TextTimeDelivery.Value = left.toCdLabel();
            // The filled share is the time gone by: with 7.75 of 15.5 seconds left it is 0.5. Past
            // the end the remainder is negative, and Max keeps the tape at 1.
            Tween.Fill(tape, 1 - (float)Math.Max(0, left / Delivery), CheckEvery);
            if (timer.IsTargetReached)
                GoResult();
            yield return Wait.Seconds(CheckEvery);
        }
    }

    /// <summary>
    /// Either the countdown or the button may get here first; isOver turns the second one away. The
    /// step is changed before OnLaunch, because Launch reads it to choose what comes next.
    /// </summary>
    public void GoResult()
    {
        if (isOver)
            return;
        isOver = true;
        curMission.deliveryType = "deliverNow";
        curMission.Timer?.ReachTargetNow();
        GLDControl.FirstFlowUnit.ChangeState(FistFlowStep.CoolDown);
        CloseBtnClick();
        GuideControl.OnLaunch();
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "btnDeliveryNow")
            GoResult();
    }

    /// <summary>
    /// While the tutorial runs, the back key does not reach the popup's own handling, so the order
    /// book cannot be closed that way.
    /// </summary>
    protected override bool OnBackButtonPress()
    {
        if (GLDControl.FirstFlowUnit.isOver)
            return base.OnBackButtonPress();
        backButtonService?.DefaultBackButtonAction();
        return true;
    }

    /// <summary>
    /// The mannequin has a root of its own, which is removed here. It is missing if SetData never
    /// ran.
    /// </summary>
    protected override void OnDestroyed()
    {
        mannequin?.Root.Live()?.Destroy();
        base.OnDestroyed();
    }
}

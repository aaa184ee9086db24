/*
 * Keeps the home screen's button in step with the current challenge and opens the screen that fits
 * its state. OnUpdate reads Unit.CurBean afresh, sets what is visible, and moves a timer that has
 * run out on to TimerEnd. OnClickButton branches on that same state, after creating a challenge if
 * there is none.
 */
using System.Numerics;

namespace Hemline;

/// <summary>The outfit of the day in the home screen's strip. It counts down, marks a finished result, and leads to whatever comes next.</summary>
public sealed class OotdButton : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Bind]
    Node m_Content = null!,
        m_Finish = null!;

    [Bind]
    Countdown m_TxtTime = null!;

    GameGldOotdUnit Unit => GLDControl.OotdUnit;

    protected override void Start()
    {
        base.Start();
        if (IsRegistered && Unit.CurBean is { isNeedFlyIcon: true })
            Node.Scale = Vector3.Zero; // until it flies in
    }

    protected override void OnUpdate()
    {
        if (!IsRegistered)
            return;
        m_Content.Active = Unit.IsOotdBtnCanShow();
        Node.Box!.Ignored = !m_Content.Active;
        if (Unit.CurBean is not { } ootd)
            return;
        ChallengesFeature.RevealIfPassedOver(Node);
        var timer = m_TxtTime.Timer = ootd.Timer;
        // The state test makes the change and the save happen once per timer, as the next update
        // already finds TimerEnd.
        if (
            ootd.State == OotdState.TimerStart
            && timer is { IsTiming: true, IsTargetReached: true }
        )
        {
            ootd.State = OotdState.TimerEnd;
            GLDControl.SaveState();
        }
        // A missing timer fails this pattern too, so the countdown is hidden both before timing
        // and after the target.
        m_TxtTime.Node.Parent!.Active = timer is { IsTargetReached: false };
        m_Finish.Active = ootd.State == OotdState.TimerEnd;
    }

    void OnClickButton()
    {
        if (
            (Unit.CurBean ?? Unit.CreateOotdMission()) is not { } ootd
            || KivoMainController.isPopupShowing
        )
            return;
        GlobalData.CurMission = ootd;
        switch (ootd.State)
        {
            case OotdState.None:
                ChallengePopup.Offer(ootd, () => Unit.AcceptOotdBean(ootd, save: true));
                break;
            case OotdState.Accept:
                OotdPopupView.Create(false);
                break;
            // With fewer than five votes cast the click leads to voting; after the fifth, or once
            // the time is up, the default case opens the ranking.
            case OotdState.TimerStart
                when ootd.FinishedVoteCount < OotdVotePopupView.Max_OotdVote_Count:
                KivoMainController.EnterScene(KivoSceneID.OotdVote);
                break;
            default:
                RankPopupView.Create(ootd, () => OnRankPopupClose(ootd));
                break;
        }
        DDNA.Click("ootdButton", DDNASceneName.home_scene);
    }

    /// <summary>A challenge that has begun behind the board is taken up at once.</summary>
    void OnRankPopupClose(OotdBean shown)
    {
        // Without the comparison, closing the board would open the same challenge's board again,
        // over and over.
        if (Unit.CurBean is not { } next || next == shown)
            return;
        OnClickButton();
        Log.Plain("************按了OOTD按钮************");
    }
}

using System.Collections;

namespace Hemline;

// She leaves, her stars become fans, and the shop is the player's again.
public sealed partial class MissionDelivery
{
    const float LockSeconds = 1,
        StarDelay = .2f,
        DateDelay = .5f,
        VenueDelay = 1,
        HomeSeconds = .7f;

    [Inject]
    MBFansAddSingal FansAddSingal = null!;

    bool HasPhotoShoot => Row.VenueType != VenueType.None;

    IEnumerator End()
    {
        var unlocking = StartRoutine(TouchEnableCountDown(LockSeconds));
        CommonDialogControl.DestroySelf();
        m_EmployeeRole.Animation.Stop();
        yield return null;
        talk.Cut(
            GameGlobalData.CameraEmployeePos + m_EmployeeRole.Lift,
            GameGlobalData.CameraEmployeeAngle
        );
        RestoreEmployee();
        DismissClient();
        yield return null;
        if (m_IsInvitation)
        {
            yield return Leave(KivoSceneID.Catalogs, DateDelay);
            yield break;
        }

        DDNA.Send(DDNAType.missionCompleted);
        DDNA.Achievement("missionCompleted", "xpPoints", Row.RewardStars);
        StetControl.Load();
        bool goesToVenue = HasPhotoShoot;
        if (goesToVenue)
        {
            unlocking.Stop();
            GlobalData.isNextCovershoot = true;
            GlobalData.isDoubleDateContest = m_IsDoubleDateToContest;
        }
        yield return Wait.RealSeconds(StarDelay);
        if (GLDControl.MissionUnit.GetCurMissionBeans().Contains(m_CurMission)) // it pays once
        {
            RewardExp(Row.RewardStars, () => haveRewardsFlown = true);
            yield return AwaitRewards();
        }
        yield return goesToVenue ? Leave(KivoSceneID.CoverShoot, VenueDelay) : GoHome();
    }

    IEnumerator TouchEnableCountDown(float seconds)
    {
        var hold = TouchLock.Hold(this);
        yield return Wait.Seconds(seconds);
        hold.Dispose();
    }

    void RestoreEmployee()
    {
        InherentAnimationData.Idle(m_EmployeeRole);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(m_EmployeeRole);
        m_EmployeeRole.Node.Turn = m_OriginEmployeeEulerAngles;
        m_EmployeeRole.Dress.ResetClothComponent();
    }

    void RewardExp(int stars, Action flown)
    {
        GLDControl.Together(() =>
        {
            GLDControl.MissionUnit.CompleteMission(m_CurMission, m_IsDoubleDateToContest);
            FansAddSingal.Dispatch(stars);
        });
        GlobalData.isNeedFinishAllMissionPopup = GLDControl.MissionUnit.isFinishAllMiision();
        FansStarControl.Create(stars, flown);
    }

    IEnumerator Leave(KivoSceneID scene, float delay)
    {
        yield return Wait.RealSeconds(delay);
        TouchLock.Release(this);
        KivoMainController.EnterScene(scene);
    }

    IEnumerator GoHome()
    {
        yield return Wait.RealSeconds(HomeSeconds);
        TouchLock.Release(this);
        m_MainCameraController.MoveBack(HomeSeconds, Ease.SineInOut);
        m_MainCameraController.SetGestureEnable = true;
        GlobalData.CurMission = null;
        ChangeSignal.Dispatch(HomeState.Delivery, HomeState.Normal);
        Node.Destroy();
    }
}

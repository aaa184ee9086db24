/*
 * Closes the visit: it clears the stage, then takes one of three ways out. An accepted invitation
 * goes to the catalogs without completing the order; otherwise the order is completed, its stars
 * are paid out, and the visit leads to the cover shoot or back home. RestoreEmployee undoes what
 * SetStage did to the employee, and AwaitRewards holds the exit until the stars have flown.
 */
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
        // Touch is held for a second while the stage is cleared. The handle is kept so that the
        // way to the venue can stop the release.
        var unlocking = StartRoutine(TouchEnableCountDown(LockSeconds));
        CommonDialogControl.DestroySelf();
        employeeRole.Animation.Stop();
        yield return null;
        talk.Cut(
            GameGlobalData.CameraEmployeePos + employeeRole.Lift,
            GameGlobalData.CameraEmployeeAngle
        );
        RestoreEmployee();
        DismissClient();
        yield return null;
        // Leaves before the completion and the rewards below, as the order is still needed for the
        // double date.
        if (isInvitation)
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
            // Stopped so that touch stays held until Leave releases it. For an order without a
            // venue the countdown runs on.
            unlocking.Stop();
            GlobalData.isNextCovershoot = true;
            GlobalData.isDoubleDateContest = isDoubleDateToContest;
        }
        yield return Wait.RealSeconds(StarDelay);
        if (GLDControl.MissionUnit.GetCurMissionBeans().Contains(curMission)) // it pays once
        {
            // AwaitRewards lowers haveRewardsFlown when it starts, so the callback has to come
            // after RewardExp has returned; an earlier one would be lost and the wait would not
            // end.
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
        InherentAnimationData.Idle(employeeRole);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(employeeRole);
        employeeRole.Node.Turn = originEmployeeEulerAngles;
        employeeRole.Dress.ResetClothComponent();
    }

    void RewardExp(int stars, Action flown)
    {
        GLDControl.Together(() =>
        {
            GLDControl.MissionUnit.CompleteMission(curMission, isDoubleDateToContest);
            FansAddSingal.Dispatch(stars);
        });
        // Asked after CompleteMission, so that the order just finished is counted. The home's
        // check reads the flag later.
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
        // The same .7 seconds serve as the pause and then as the length of the camera's way back.
        yield return Wait.RealSeconds(HomeSeconds);
        TouchLock.Release(this);
        mainCameraController.MoveBack(HomeSeconds, Ease.SineInOut);
        mainCameraController.SetGestureEnable = true;
        GlobalData.CurMission = null;
        HomeStateChangeSignal.Dispatch(HomeState.Delivery, HomeState.Normal);
        // Comes last, since it ends the visit. OnDestroyed calls DismissClient again, which finds
        // no client and does nothing.
        Node.Destroy();
    }
}

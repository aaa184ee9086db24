/*
 * Runs one visit to a venue, from the setup through the shoot and the posted photo to the contest.
 * Once loading has finished, OpenContest runs at once if onlyContest is set; otherwise Shoot waits
 * for the last photo and opens the post popup. That popup's OnMiddleClose runs CreateStar, which
 * leads through AfterExpProgress to OpenContest. The steps share the photos, the likes and the
 * turn arrow through CovershootData, and PlayEnd frees the photos and resets the flags for the
 * next visit.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// A venue. After her order a client poses here, one photo is posted for likes, and the contest follows. From the home screen's button
/// the scene holds the contest alone.
/// </summary>
public sealed class GameCovershootSceneManager : GameGenericSceneBase, IStake
{
    const float LatestOpening = 14.8f,
        BarSeconds = .4f,
        BarRest = .6f,
        BarAway = 150,
        MostTurn = 11.25f;
    const DDNASceneName Place = DDNASceneName.photoScene;

    [Inject]
    CovershootData covershootData = null!;

    [Inject]
    SelectAnimationPoseSignal SelectAnimationPoseSignal = null!;

    [Inject]
    KivoSceneInitFinishSignal initSignal = null!;

    [Bind]
    CovershootTakePhotoUIControl m_TakePhotoUICtrl = null!;

    [Bind]
    ContestPhotoFactoryView m_PhotoFactory = null!;

    [Bind]
    Node m_ParentPanel = null!,
        m_BtnBack = null!,
        m_ExpProgressObj = null!;

    /// <summary>The player's portrait in the level bar.</summary>
    [Bind]
    RawPicture face = null!;

    ShootModels? models;
    Node? venue;

    /// <summary>Only a developer's run has it. Here it dresses both of a couple.</summary>
    GameDebugTryAllDress? m_TryAllDressDebug => World.First<GameDebugTryAllDress>();
    VenueType venueType;
    bool isReady,
        photoSceneShouldExit = true,
        photoSceneFinished;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(SelectAnimationPoseSignal, ChangePhotoPoseAnim);
        Listen(covershootData.CovershootRequestStarSignal, CreateStar);
    }

    /// <summary>The venue brings its own music.</summary>
    protected override void PlaySceneBgMusic() { }

    protected override void initCharacter()
    {
        // The factory and a timer of 14.8 seconds both get initFinish, so the scene opens at
        // whichever comes first, and a slow factory cannot hold it up for longer.
        m_PhotoFactory.CreatePhotoHandler(initFinish);
        StartRoutine(KivoWait.WaitForRealTime(LatestOpening, initFinish));
        base.initCharacter();
        // A contest alone has no models and no turn arrow: both stay null, which is why later code
        // reaches the models with a null check.
        if (GlobalData.onlyContest)
            return;
        models = new(
            roleControl,
            GLDControl,
            GlobalData.CurMissionBean,
            GlobalData.isDoubleDateContest
        );
        m_TryAllDressDebug?.SetSecondRole(models.Partner);
        covershootData.RoleArrow = KivoLoad.Instantiate(
            "character_rotate_arrow",
            m_TakePhotoUICtrl.DragRect.Node,
            KivoLoad.TransStayOption.Local
        );
    }

    void initFinish()
    {
        // The assignment yields true, which is the signal's value and also the mark that makes the
        // later of the two calls do nothing.
        if (!isReady)
            initSignal.Dispatch(isReady = true);
    }

    protected override void initUI()
    {
        base.initUI();
        face.Texture = GlobalData.roleAvatar.Live();
        // The bar starts 150 away from its place; CreateStar slides it to 0, and AfterExpProgress
        // sends it back.
        m_ExpProgressObj.Box!.Offset.Y = BarAway;
        m_TakePhotoUICtrl.Node.Active = m_BtnBack.Active = !GlobalData.onlyContest;
        // A venue is drawn by chance for a contest alone, and also when the mission has no row or
        // its venue is None. OnLoadingFinished takes the music from this field, so it must be set
        // before.
        venueType =
            !GlobalData.onlyContest
            && GlobalData.CurMissionBean?.ConfigBean is { VenueType: not VenueType.None } row
                ? row.VenueType
                : (VenueType)Chance.Range(0, (int)VenueType.Venue7_Boat);
        venue = KivoLoad.Instantiate(venueType.GetVenueDbResPath(), Node);
        venue?.Position = ShootModels.Feet;
        if (GlobalData.onlyContest)
            HideShade();
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        KivoAudio.PlayBgMusic(venueType.GetVenueBgmResPath());
        if (GlobalData.onlyContest)
            OpenContest();
        else
            StartRoutine(Shoot());
    }

    IEnumerator Shoot()
    {
        var panel = m_TakePhotoUICtrl;
        DDNA.SceneEntered(Place);
        panel.DragRect.Dragged = Drag;
        // The arrow exists here because initCharacter makes it whenever onlyContest is false, and
        // Shoot runs only in that case.
        covershootData.RoleArrow!.Get<TurnArrows>()!.Turned = degrees => models?.Turn(degrees);
        panel.ShowUI();
        yield return Wait.Seconds(CovershootTakePhotoUIControl.SlideSeconds);
        var shutter = panel.Shutter;
        // The shutter's own count of photos left ends the shoot; the routine checks it until it
        // falls below 1.
        yield return Wait.Until(() => shutter.m_Leftphotos < 1);
        panel.HideUI();
        covershootData.RoleArrow.Live()?.Destroy();
        yield return Wait.Seconds(CovershootTakePhotoUIControl.SlideSeconds);
        CovershootHandlePhotosPopup.Create().OnMiddleClose = CreateStar;
    }

    /// <summary>
    /// One call turns the models by 11.25 degrees at most: a way of 30 gives 11.25, and a way of -5
    /// gives -5. The first drag also removes the arrow, since the player has found out how to turn
    /// her.
    /// </summary>
    void Drag(float way)
    {
        models?.Turn(Math.Clamp(way, -MostTurn, MostTurn));
        covershootData.RoleArrow.Live()?.Destroy();
    }

    void ChangePhotoPoseAnim(string clip)
    {
        PosePanel.ReportPose(Place);
        // The lookup gives null for a clip that leads no pose for two, and then Pose moves the
        // client only.
        models?.Pose(clip, covershootData.GetDoubleDatePoseByAnimName(clip)?.m_AnimName2);
    }

    protected override void OnPopupClose(string popupKey)
    {
        base.OnPopupClose(popupKey);
        // Once the photo popup is closed, the panel and the back button stay hidden through the
        // fans and the contest.
        if (popupKey == CovershootHandlePhotosPopup.PopupKey)
            m_TakePhotoUICtrl.Node.Active = m_BtnBack.Active = false;
    }

    /// <summary>Sends the likes of the posted photo to the level bar. They were booked with the photo, unless its file failed.</summary>
    void CreateStar()
    {
        int likes = covershootData.expPoint;
        Tween.AnchoredY(m_ExpProgressObj, 0, BarSeconds).Ease(Ease.CubicOut);
        DDNA.Send(
            DDNAType.achievement,
            new()
            {
                ["achievementID"] = "Posting a photo",
                ["achievementName"] = "photoPosted",
                ["itemType"] = "xpPoints",
                ["itemName"] = "xpPoints",
                ["itemAmount"] = likes,
            }
        );
        covershootData.PayLikes();
        FansStarControl.Create(likes, AfterExpProgress);
    }

    void AfterExpProgress()
    {
        // This must come before ReportExit, which reads it to add sceneCompleted.
        photoSceneFinished = true;
        ReportExit();
        Tween
            .AnchoredY(m_ExpProgressObj, BarAway, BarSeconds)
            .Ease(Ease.CubicIn)
            .Delay(BarRest)
            .Done(OpenContest);
    }

    void OpenContest()
    {
        models?.Hide(); // she would be a ghost between the two photos
        HideShade();
        var contest = KivoLoad.Instantiate<ContestVoteControl>("Prefab_Vote", m_ParentPanel)!;
        contest.PhotoFactory = m_PhotoFactory;
    }

    /// <summary>Without her, the shade that the venue keeps for her feet would lie there alone.</summary>
    void HideShade() => venue?.FirstBelow<Blob>()?.Node.Active = false;

    protected override void OnBackButtonClick()
    {
        if (ConfirmsLeaving())
            base.OnBackButtonClick();
    }

    /// <summary>Her shoot does not come again: the likes of its photo and the contest after it are lost.</summary>
    public bool ConfirmsLeaving()
    {
        // A contest alone has no shoot to lose, so it may be left without a question. Otherwise
        // the answer is false until SecondPress confirms; then the shoot is ended and the state
        // saved before the scene goes.
        if (GlobalData.onlyContest)
            return true;
        if (!SecondPress.Confirms("shoot_leave"))
            return false;
        GLDControl.MissionUnit.EndShoot();
        GLDControl.SaveState();
        return true;
    }

    void ReportExit()
    {
        // The exit is reported once in a visit: after the fans have been counted, or else from
        // PlayEnd, and then without sceneCompleted.
        if (!photoSceneShouldExit)
            return;
        photoSceneShouldExit = false;
        Dictionary<string, object?> values = new() { ["sceneName"] = $"{Place}" };
        if (photoSceneFinished)
            values["sceneCompleted"] = 1;
        DDNA.Send(DDNAType.sceneExit, values);
    }

    protected override void PlayEnd()
    {
        // The routines stop first, so that none of them works on the photos while the lists below
        // are freed.
        StopRoutines();
        m_PhotoFactory.StopRoutines();
        Photos.Free(covershootData.votePhotoTextureList);
        Photos.Free(covershootData.photoSprites);
        GlobalData.onlyContest = GlobalData.isNextCovershoot = false;
        ReportExit();
        GlobalData.CurMission = null;
        base.PlayEnd();
    }

    protected override void cleanCharacter()
    {
        m_TryAllDressDebug?.SetSecondRole(null);
        // Dismiss removes the client and makes the player's character current again before the
        // base class cleans up.
        models?.Dismiss();
        base.cleanCharacter();
    }

    protected override void cleanUI()
    {
        base.cleanUI();
        GlobalData.isDoubleDateContest = false;
    }
}

/*
 * Runs the shoot as a chain of callbacks around the state in DesignData. A pose button dispatches
 * its clip, OnChangePoseHandeler plays it and starts the photographer, who adds pictures to Shots
 * and then calls FinishTakePhoto. That develops them in the preview, whose buttons lead to
 * OnChooseBtnClick and PlayEnd. Picking another pose before a choice throws the current pictures
 * away and starts over.
 */
using System.Collections;

namespace Hemline;

/// <summary>The second stage of a cover: each pose that the player picks is shot three times, until she chooses one shot.</summary>
public sealed class CoverDesignShotControl : CoverStage
{
    const float PanelAway = 400,
        SlideSeconds = .5f;
    const int ModelLayer = 8;

    [Inject]
    SelectAnimationPoseSignal? SelectAnimationPoseSignal;

    [Bind]
    Node _poseView = null!,
        _grid = null!;

    [Bind]
    CoverDesignTakePhotoButton m_BtnTakePhoto = null!;

    [Bind]
    CoverDesignShotPreview _shotPreview = null!;

    readonly List<GameCovershootPoseData> poses = GameCovershootPoseData.Set("photo_pose");
    /// <summary>
    /// In the order of poses, so an index into one list fits the other.
    /// </summary>
    List<CoverDesignPoseItem> items = [];
    KivoRoleEntity? curRole;
    /// <summary>
    /// Never goes back to false: from then on poses and further choices are ignored, and
    /// PlayByItself ends.
    /// </summary>
    bool isChosen;

    List<Picture> Shots => DesignData.ShotPhotoSprites;

    public static void Load() => Load<CoverDesignShotControl>("Prefab_CoverDesignShotControl");

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(SelectAnimationPoseSignal, OnChangePoseHandeler);
    }

    protected override void Begin()
    {
        m_BtnTakePhoto.FinishAction = FinishTakePhoto;
        m_BtnTakePhoto.PauseAnimationAction = OnPauseAnimtion;
        _shotPreview.OnSelectEnd = OnChooseBtnClick;
        items = poses.ConvertAll(pose => CoverDesignPoseItem.Create(pose, _grid));
        Hint.Wander(items.RandomSort().Select(static item => item.Node), new(-25, 0), .8f);
        InitCharacter();
        ShowUi();
        StartRoutine(PlayByItself(items[0]));
    }

    /// <summary>The photographer sees her layer alone. Her shadow stays on the floor.</summary>
    void InitCharacter()
    {
        // Shared through DesignData because the pose buttons and the photographer read the model
        // there.
        curRole = DesignData.curRole = Cover.CreateChosen(null);
        curRole.Node.Position = CoverDesignData.PlayerShotPosOffset;
        curRole.Node.SetLayer(ModelLayer);
        curRole.Shadow?.Node.SetLayer(0);
        curRole.Dress.ClearClothTransformMotion();
    }

    void ShowUi()
    {
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
        _poseView.Box!.Offset.X = PanelAway;
        Tween.AnchoredX(_poseView, 0, SlideSeconds).Ease(Ease.BackOut);
    }

    public void HideUi() => Tween.AnchoredX(_poseView, PanelAway, SlideSeconds);

    void OnChangePoseHandeler(string clip)
    {
        if (DesignData.IsTakingShot || isChosen || curRole is not { } model)
            return;
        Hint.Hide();
        // The preview has to let go of the pictures before they are freed.
        _shotPreview.Clear();
        Photos.Free(Shots);
        model.Animation.Play(clip);
        model.Dress.ClearClothTransformMotion();
        int picked = poses.FindIndex(pose => pose.m_AnimName == clip);
        // The photographer counts from 1: photo_pose03 is found at index 2 and passed as 3, which
        // loads cam@photo_pose03.
        m_BtnTakePhoto.TakeShot(picked + 1);
        DesignData.IsTakingShot = true;
        foreach (var (at, item) in items.Index())
            item.Wait(at != picked);
        // The clip's length ends the wait, not the third shot. A pose picked afterwards stops any
        // series still running, inside TakeShot.
        Tween.Call(this, model.Animation.GetCurAnimationClipLength(), AllowPoses);
    }

    void AllowPoses()
    {
        DesignData.IsTakingShot = false;
        items.ForEach(static item => item.Wait(false));
    }

    /// <summary>
    /// The photographer also calls this with false at the start of a series, so one cut short while
    /// frozen does not leave the model still.
    /// </summary>
    void OnPauseAnimtion(bool isPaused)
    {
        curRole!.Animation.animator.Speed = isPaused ? 0 : 1;
        curRole.Animation.SetAutoSwithEnable(!isPaused);
    }

    void FinishTakePhoto()
    {
        curRole!.Dress.ClearClothTransformMotion();
        // Developing activates the choice buttons, so it comes before the hint that points to
        // them.
        _shotPreview.DevelopPhoto(Shots);
        var buttons = _shotPreview.ChooseButtons.ConvertAll(static button => button.Node);
        Hint.Wander(buttons, PointingHand.Beside(buttons[0]));
    }

    void OnChooseBtnClick(int index)
    {
        if (isChosen || index >= Shots.Count)
            return;
        isChosen = true;
        DesignData.SelectSprites = Shots[index];
        // Holds the number of the shot, not of the pose: the second frame has index 1 and is
        // stored as 2.
        GLDControl.CoverUnit.CoverData.SelectPoseIndex = index + 1;
        foreach (var (at, button) in _shotPreview.ChooseButtons.Index())
            button.Node.Active = at == index;
        Hint.Hide();
        StartRoutine(PlayEnd(Shots[index]));
    }

    /// <summary>The cover moves on only when the shot is in its file, so that a game that stops meanwhile asks for the shoot again.</summary>
    IEnumerator PlayEnd(Picture shot)
    {
        using var hold = TouchLock.Hold(this);
        var file = new PhotoFile(shot.Texture, null, CoverStudio.ShotName);
        yield return file;
        // A failed write skips the completion, but the stage still closes.
        if (file.IsWritten)
        {
            Complete(CoverState.Shot);
            Cover.ReportStep();
        }
        yield return Wait.Seconds(.6f);
        OnCloseBtnClick();
    }

    IEnumerator PlayByItself(CoverDesignPoseItem pose)
    {
        // A round taps the pose until its first shot can be chosen, then chooses it. Taps during
        // the shoot do nothing, since CanPose is false.
        while (!isChosen)
        {
            yield return CoverStudio.AutoPlay(1);
            if (_shotPreview.ChooseButtons[0].Node.Active)
                OnChooseBtnClick(0);
            else
                pose.OnButtonClick();
        }
    }

    protected override void OnDestroyed()
    {
        curRole.Live()?.Node.Destroy();
        // Shots reads through DesignData, so it needs this check too. An IsTakingShot left true
        // would make pose buttons refuse taps.
        if (DesignData is not null)
        {
            Photos.Free(Shots);
            DesignData.curRole = null;
            DesignData.SelectSprites = null;
            DesignData.IsTakingShot = false;
        }
        base.OnDestroyed();
    }
}

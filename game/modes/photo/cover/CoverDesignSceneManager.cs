/*
 * Builds the magazine's studio for the current cover and keeps it in step with the mode. Start has
 * InitData place models, camera and scenery, and InitUi adds the view on top once loading is over.
 * A stage ends by sending its node through CoverChangeState; Swap then destroys it, clears the
 * models and runs InitData and InitUi again under white. The sender must set
 * GlobalData.CurCoverMode before it dispatches, since InitData reads the next mode from there.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// The magazine's studio: the casting at the left, the photo corner in the middle, the editor's desk at the right. It shows the stage that
/// <see cref="GameGlobalData.CurCoverMode"/> names, and swaps stages behind a white screen.
/// </summary>
public sealed class CoverDesignSceneManager : GameGenericSceneBase
{
    const float SwapStep = .2f,
        CandidateGap = -.6f,
        SecondWaits = 2;

    /// <summary>Where the model watches the layout. A narrow picture would cut her train further away.</summary>
    static Vector3 BesideTheDesk => CoverStudio.At(GameGlobalData.isPad ? -5.18f : -5, 0, -.85f);

    [Inject]
    KivoSceneInitFinishSignal initSignal = null!;

    [Inject]
    CoverDesignData DesignData = null!;

    [Bind]
    Node _mainBuilding = null!,
        m_ShotObj = null!,
        m_DeskObj = null!,
        m_LightObj = null!,
        _npcToot = null!,
        btnBack = null!;

    /// <summary>The places over which the buttons of the stages stand.</summary>
    [Bind]
    List<Node> _modleBaseObj = [];

    /// <summary>The board that shows the chosen shot.</summary>
    [Bind]
    Plate _shotRenderer = null!;

    [Bind]
    CoverDesignCameraMoveControl _cameraMoveControlmove = null!;

    [Bind]
    Fade m_WhiteImage = null!;

    CoverBean? curCoverBean;
    /// <summary>
    /// The mode that is set up now. GlobalData.CurCoverMode may already name the next one, so
    /// InitUi and the back button go by this copy.
    /// </summary>
    CoverDesignMode coverDesignMode;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(DesignData.CoverChangeState, OnChangeStateHandler);
    }

    protected override void Start()
    {
        base.Start();
        DesignData.LightObj = m_LightObj;
        InitData();
        // InitData must have run by now, since the wait depends on the mode it picks: .4 seconds
        // for the dressing, .2 for the rest.
        float seconds = coverDesignMode == CoverDesignMode.Dress ? .4f : .2f;
        StartRoutine(KivoWait.WaitForRealTime(seconds, initFinish));
        if (CoverStudio.IsLesson)
            curCoverBean?.ReportStep();
    }

    void initFinish() => initSignal.Dispatch(true);

    /// <summary>Without a cover the studio stands empty, and the player can only leave it.</summary>
    void InitData()
    {
        curCoverBean = CoverStudio.Cover;
        var mode = coverDesignMode = curCoverBean is null
            ? CoverDesignMode.Main
            : GlobalData.CurCoverMode;
        _mainBuilding.Active = mode != CoverDesignMode.Design;
        m_ShotObj.Active = m_DeskObj.Active = mode != CoverDesignMode.Dress;
        btnBack.Active = mode == CoverDesignMode.Main;
        // Dragging and following differ for the shoot: CanFollow starts true there, but the camera
        // control's own timer, 3 seconds after its start, sets it to CanDrag, which is false.
        _cameraMoveControlmove.CanDrag = mode is CoverDesignMode.Main or CoverDesignMode.Design;
        _cameraMoveControlmove.CanFollow = mode != CoverDesignMode.Dress;
        switch (mode)
        {
            case CoverDesignMode.Shot:
                CoverDesignShotControl.Load();
                _cameraMoveControlmove.SetShotCameraPos();
                break;
            case CoverDesignMode.Dress:
                CoverDesignDressControl.Load();
                break;
            case CoverDesignMode.Main when curCoverBean is { } cover:
                _cameraMoveControlmove.SetDefaultCameraPosX(cover.State);
                if (cover.State <= CoverState.Accept)
                    InitClients(cover);
                else
                    InitSelectClient(cover);
                break;
        }
    }

    void InitClients(CoverBean cover)
    {
        for (int i = 0; i < cover.ClientIds.Count; i++)
        {
            var idle = new CoverDesignAnimationData(i);
            var role = cover.CreateCandidate(
                i,
                _npcToot,
                CoverDesignAnimationData.Controller,
                idle
            );
            // Places count to the left and At mirrors them: i = 0 gives (0 - 1) * -.6 = .6, so
            // world X is -.6; i = 2 ends at .6. The middle one stands .3 closer to the camera.
            role.Node.Position = CoverStudio.At((i - 1) * CandidateGap, 0, i == 1 ? 0 : -.3f);
            role.Node.Turn = CoverStudio.Facing(i == 0 ? 50 : 0);
            if (i == 0)
                HandPhone(role);
            // The second starts 2 seconds after the others. HandPhone has run before this, so the
            // phone follows the first model's opening clip too.
            Tween.Call(role, i == 1 ? SecondWaits : 0, () => role.Animation.Play(idle.Habits[0]));
        }
    }

    /// <summary>The phone stays beside her skeleton: below it, the phone's own clips would move her too.</summary>
    static void HandPhone(KivoRoleEntity role)
    {
        var phone = KivoLoad.InstantiateOrCreate<Animator>("coverdesign_message_phone", role.Node);
        foreach (var model in phone.Node.Below<Model>(true))
            model.Bones = role.Dress.Bones; // it lies in her own hand, whatever her build and her heels
        // Cross-fading is off, and the phone starts the clip of the same name whenever she starts
        // one, so that hand and phone change together.
        role.Animation.SetCrossEnable(false);
        role.Animation.m_OnPlayAnimation = step => phone.Fade(step.AnimName, 0, 0, 0);
    }

    /// <summary>She waits in the photo corner for her shoot, and beside the desk after it.</summary>
    void InitSelectClient(CoverBean cover)
    {
        var role = cover.CreateChosen(_npcToot);
        role.Node.Position = cover.State switch
        {
            CoverState.Dress => CoverDesignData.PlayerShotPosOffset,
            CoverState.Shot => BesideTheDesk,
            _ => default,
        };
        role.Dress.ClearClothTransformMotion();
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        InitUi();
    }

    void InitUi()
    {
        if (coverDesignMode == CoverDesignMode.Design)
            CoverDesignEditorControl.Create();
        else if (coverDesignMode == CoverDesignMode.Main && curCoverBean is { } cover)
        {
            CoverModeSelectControl.Create().SetModel(_modleBaseObj);
            if (cover.State >= CoverState.Shot)
                LoadAvatarImage();
        }
    }

    void LoadAvatarImage()
    {
        // The board keeps its texture through a swap, so the shot is loaded only while the board
        // is empty. A missing or damaged file leaves the board as it was. OnDestroyed frees the
        // texture.
        if (_shotRenderer.Texture is null && CoverStudio.LoadShot() is { } shot)
        {
            _shotRenderer.Texture = shot;
            _shotRenderer.Alpha = 1;
        }
    }

    void OnChangeStateHandler(Node stage)
    {
        // The white image serves as the lock as well: while it is active a second request is
        // dropped, and the stage that sent it stays open.
        if (!m_WhiteImage.Node.Active)
            StartRoutine(Swap(stage));
    }

    IEnumerator Swap(Node stage)
    {
        // Touch is held for the whole routine, about 3 * .2 = .6 seconds; the white is switched
        // off at about .4.
        using var hold = TouchLock.Hold(this);
        m_WhiteImage.Node.Active = true;
        m_WhiteImage.Alpha = 0;
        Tween.Alpha(m_WhiteImage, 1, SwapStep).Ease(Ease.CubicIn);
        yield return Wait.Seconds(SwapStep);
        // The white has finished fading in by now. The old stage has to go first, because
        // CoverStage.Load returns a live stage of its type instead of making one.
        stage.Destroy();
        ClearData();
        InitData();
        InitUi();
        yield return Wait.Seconds(SwapStep);
        m_WhiteImage.Node.Active = false;
        yield return Wait.Seconds(SwapStep);
    }

    void ClearData()
    {
        foreach (var model in _npcToot.Children.ToArray())
            model.Destroy();
    }

    protected override bool OnBackButtonPress()
    {
        // From a stage, back reloads the whole scene at the choice of stages instead of swapping.
        // While touch is off the press is swallowed: true is returned and nothing else happens.
        if (coverDesignMode == CoverDesignMode.Main)
            return base.OnBackButtonPress();
        if (m_MainController.TouchEnable)
        {
            GlobalData.CurCoverMode = CoverDesignMode.Main;
            KivoMainController.EnterScene(KivoSceneID.CoverDesign);
        }
        return true;
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        DDNA.SceneEntered(CoverStudio.Place);
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        DDNA.SceneExit(CoverStudio.Place);
    }

    protected override void OnDestroyed()
    {
        _shotRenderer.Texture?.Destroy();
        base.OnDestroyed();
    }
}

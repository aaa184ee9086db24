using System.Collections;
using SkiaSharp;

namespace Hemline;

/// <summary>
/// Runs a promotion in the shop: the player's character is dressed from the brand, takes four selfies and posts one. A run that is
/// broken off leaves her in her own clothes, and the promotion waiting.
/// </summary>
public sealed class SelfieControl : GameView
{
    const string SelfieSceneName = "selfieStartMission";
    const float FlashSeconds = .15f,
        FlashStays = .2f,
        MostRight = 11.25f,
        MostLeft = 15,
        TurnShare = .75f;

    [Inject]
    InherentData InherentData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    SelfieBean curSelfieBean = null!;

    KivoRoleEntity Her => roleControl.CurRole!;
    static HomeCameraController Camera => HomeCameraController.Instance!;

    /// <summary>The home screen's buttons and balances make way for it.</summary>
    public static void StartSelfie(SelfieBean selfie)
    {
        if (Host.Current.World.Root.FirstBelow<SelfieControl>() is not null)
            return;
        InherentControl.UnLoad(HomeState.None);
        StetControl.UnLoad();
        var run = KivoLoad.InstantiateOrCreate<SelfieControl>("");
        run.Node.Name = nameof(SelfieControl);
        run.Begin(selfie);
    }

    void Begin(SelfieBean selfie)
    {
        GlobalData.CurMission = InherentData.CurSelfieBean = curSelfieBean = selfie;
        HomeStateChangeSignal.Dispatch(HomeState.Normal, HomeState.Selfie);
        Log.Plain($"start Selfie :{selfie.MissionID}");
        DDNA.SceneChanged(DDNASceneName.home_scene, SelfieSceneName);
        StartRoutine(ShowDressStage());
    }

    IEnumerator ShowDressStage()
    {
        using var hold = TouchLock.Hold(this);
        yield return Wait.FrameEnd;
        yield return Wait.Seconds(.5f);
        Camera.MoveTo(
            GameGlobalData.CameraSelfieBrandEmployeePos,
            GameGlobalData.CameraSelfieBrandEmployeeAngle,
            1,
            Ease.CubicInOut
        );
        Camera.SetGestureEnable = false;
        SelfieBrandControl.Load(curSelfieBean, OnDressFinished).DragRect.Dragged = Turn;
    }

    void Turn(float moved) =>
        Her.Node.Turn.Y += Math.Clamp(moved, -MostLeft, MostRight) * TurnShare;

    void OnDressFinished(bool goesOn)
    {
        if (goesOn)
            StartRoutine(ShowPhotoStage());
        else
            Clear();
    }

    /// <summary>A white flash covers the cut to the mirror.</summary>
    IEnumerator ShowPhotoStage()
    {
        using var hold = TouchLock.Hold(this);
        var flash = KivoLoad.Instantiate<PhotoFlash>("FlashImage", KivoMainController.Canvas_UI)!;
        Tween.Color(flash, SKColors.White, FlashSeconds);
        yield return Wait.Seconds(FlashSeconds);
        Her.Node.Turn = default;
        InherentData.Mirror?.Active = true;
        GlobalData.MannequinRole.Live()?.Node.Active = false; // its showpiece would steal the photo
        Camera.MoveTo(SelfieStage.Near(Her), GameGlobalData.CameraSelfiePhotoEmployeeAngle, 0);
        var stage = SelfiePhotoControl.Load(OnPhotoFinished);
        stage.Posted = BeginWait;
        stage.DragRect.Dragged = Turn;
        Tween
            .Color(flash, SKColors.White.WithAlpha(0), FlashSeconds)
            .Delay(FlashStays)
            .Done(flash.Node.Destroy);
        yield return Wait.Frames(2); // all is white now
        KVShot.Rehearse();
    }

    void OnPhotoFinished(bool isPosted)
    {
        if (!isPosted)
        {
            Clear();
            return;
        }
        BeginWait();
        End();
    }

    /// <summary>The work ends with the save that posts the selfie, so that no stop can have it posted twice.</summary>
    void BeginWait()
    {
        if (curSelfieBean.State == SelfieState.Selfie)
            return;
        GLDControl.Together(() =>
        {
            curSelfieBean.State = SelfieState.Selfie;
            GLDControl.MissionUnit.GiveSelfieTimer(curSelfieBean);
            Her.Dress.RecordDressItems(); // she keeps the clothes until the brand has paid
        });
    }

    void Clear()
    {
        curSelfieBean.DressIds.Clear();
        GLDControl.CharacterUnit.ResetEmployeeDress(Her);
        GLDControl.SaveState();
        End();
    }

    void End()
    {
        Her.Node.Position = default;
        Her.Node.Turn = default;
        InherentData.Mirror?.Active = false;
        GlobalData.MannequinRole.Live()?.Node.Active = true;
        InherentAnimationData.Idle(Her);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(Her);
        Her.Dress.ClearClothTransformMotion();
        HomeStateChangeSignal.Dispatch(HomeState.Selfie, HomeState.Normal);
        Camera.MoveBack(0);
        Camera.SetGestureEnable = true;
        DDNA.SceneChanged(SelfieSceneName, DDNASceneName.home_scene);
        Node.Destroy();
        KivoMainController.CleanResources();
    }

    protected override void OnDestroyed()
    {
        Photos.Free(InherentData.selfiePhotoSprites);
        base.OnDestroyed();
    }
}

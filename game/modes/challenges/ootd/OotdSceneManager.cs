/*
 * Drives the visit as a chain of popups in which the key of the one that closes picks the next
 * step. Begin loads the catalogs and then shows the invitation; OnPopupClose leads from it to
 * make-up or straight to the selfies, and from make-up to the selfies. When the selfie stage is
 * finished, its callback loads the post dialog. OotdSceneModule binds the OotdData through which
 * the selfie stage and its preview share their pictures.
 */
using System.Numerics;

namespace Hemline;

/// <summary>The outfit of the day: catalogs, make-up if she likes, four selfies, and the post. Only the post changes the challenge's record.</summary>
public sealed class OotdSceneManager : ChallengeScene
{
    protected override DDNASceneName Place => DDNASceneName.OOTD_scene;
    protected override ChallengeMission? Running => GLDControl.OotdUnit.CurBean;

    static readonly Vector3 BesidePanel = new(0, 1.25f, 4.05f),
        BesidePanelAngles = new(7.6f, 180, 0);

    protected override void Begin() =>
        LoadDressView(
            "Prefab_OotdCatalogs",
            () =>
            {
                Glide(BesidePanel, BesidePanelAngles, aside: true);
                KivoMainController.ShowPopup(OotdNextStepPopupView.Key);
            }
        );

    protected override void OnPopupClose(string popupKey)
    {
        if (popupKey is OotdNextStepPopupView.ToMakeup or OotdNextStepPopupView.ToSelfie)
            DDNA.SceneExit(Place);
        switch (popupKey)
        {
            case OotdNextStepPopupView.ToMakeup:
                OotdMakeupPopupView.Create()?.CameraFollow = rig;
                break;
            case OotdMakeupPopupView.Key:
                After(StepPause, LoadSelfiePopup);
                break;
            // The invitation's own key leads to the selfies too, so make-up is entered only when
            // she asks for it.
            case OotdNextStepPopupView.Key or OotdNextStepPopupView.ToSelfie:
                LoadSelfiePopup();
                break;
        }
    }

    void LoadSelfiePopup()
    {
        MoveTo(SelfieStage.Near(Her), GameGlobalData.CameraSelfiePhotoEmployeeAngle, GlideSeconds);
        OotdSelfiePhotoControl.Load(
            MoveTo,
            () =>
            {
                ReportEntered();
                Idle();
                LoadPostDialog();
            }
        );

        // Lets the selfie stage move this scene's camera without knowing the scene; aside is fixed
        // to false here.
        void MoveTo(Vector3 position, Vector3 angles, float seconds) =>
            Glide(position, angles, aside: false, seconds);
    }
}

/// <summary>The selfies of one visit.</summary>
public sealed class OotdData
{
    /// <summary>
    /// The selfie stage frees these pictures when it is destroyed, so nothing may use them after
    /// that.
    /// </summary>
    public readonly List<Picture> selfiePhotoSprites = [];
}

/// <summary>The outfit of the day adds poses and photos to what every challenge has.</summary>
public sealed class OotdSceneModule : OutfitSceneModule
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<SelectAnimationPoseSignal>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<OotdData>();
    }
}

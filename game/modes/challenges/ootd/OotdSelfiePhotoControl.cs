namespace Hemline;

/// <summary>The four selfies of the outfit of the day. The stage stays until one of them is posted, and frees them all.</summary>
public sealed class OotdSelfiePhotoControl : SelfieStage
{
    const DDNASceneName Place = DDNASceneName.OOTD_Selfie_scene;

    [Inject]
    OotdData? OotdData;
    Action? m_FinishAction;

    protected override List<Picture> Selfies => OotdData?.selfiePhotoSprites ?? [];
    protected override (string, string, string) Names => ("Ootd", $"{Place}", "rvOOTDSelfie");

    public static void Load(Action finished)
    {
        DDNA.SceneEntered(Place);
        KivoLoad
            .Instantiate<OotdSelfiePhotoControl>(
                "Prefab_OotdSelfiePhoto",
                KivoMainController.Canvas_UI,
                KivoLoad.TransStayOption.Local
            )!
            .m_FinishAction = finished;
    }

    protected override void OnPhotosTaken() => OotdSelfiePreviewPopup.Create().onClose = PlayEnd;

    void PlayEnd()
    {
        DDNA.SceneExit(Place);
        Node.Destroy();
        m_FinishAction?.Invoke();
    }

    protected override void OnDestroyed()
    {
        Photos.Free(Selfies);
        base.OnDestroyed();
    }
}

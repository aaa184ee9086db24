using System.Numerics;

namespace Hemline;

/// <summary>The four selfies of the outfit of the day. The stage stays until one of them is posted, and frees them all.</summary>
public sealed class OotdSelfiePhotoControl : SelfieStage
{
    const DDNASceneName Place = DDNASceneName.OOTD_Selfie_scene;

    [Inject]
    OotdData? OotdData;
    Action? finishAction;
    Action<Vector3, Vector3, float> glide = null!;

    protected override List<Picture> Selfies => OotdData?.selfiePhotoSprites ?? [];
    protected override (string, string, string) Names => ("Ootd", $"{Place}", "rvOOTDSelfie");

    /// <param name="glide">Moves the scene's camera to a place, with its angles, in so many seconds.</param>
    public static void Load(Action<Vector3, Vector3, float> glide, Action finished)
    {
        DDNA.SceneEntered(Place);
        var stage = KivoLoad.Instantiate<OotdSelfiePhotoControl>(
            "Prefab_OotdSelfiePhoto",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        )!;
        (stage.glide, stage.finishAction) = (glide, finished);
    }

    protected override void Glide(Vector3 position, Vector3 angles, float seconds) =>
        glide(position, angles, seconds);

    protected override void OnPhotosTaken() => OotdSelfiePreviewPopup.Create().onClose = PlayEnd;

    void PlayEnd()
    {
        DDNA.SceneExit(Place);
        Node.Destroy();
        finishAction?.Invoke();
    }

    protected override void OnDestroyed()
    {
        Photos.Free(Selfies);
        base.OnDestroyed();
    }
}

using System.Numerics;

namespace Hemline;

/// <summary>The four selfies of a promotion. The very first time, the back key does not lead away from them.</summary>
public sealed class SelfiePhotoControl : SelfieStage, IBackButtonListener
{
    [Inject]
    InherentData InherentData = null!;

    [Inject]
    BackButtonService BackButtonService = null!;

    Action<bool>? m_FinishAction;

    /// <summary>Runs inside the save that puts the selfie into the gallery.</summary>
    public Action? Posted;

    protected override List<Picture> Selfies => InherentData.selfiePhotoSprites;
    protected override (string, string, string) Names => ("selfie", "selfie_pose", "rvSelfie");

    /// <param name="finished">True when a photo was posted, false when the player backed out. The stage has gone by then.</param>
    public static SelfiePhotoControl Load(Action<bool> finished)
    {
        var stage = KivoLoad.Instantiate<SelfiePhotoControl>(
            "Prefab_SelfiePhoto",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        )!;
        stage.m_FinishAction = finished;
        return stage;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        SubscribeToBackButtonEvent();
    }

    protected override void RemoveListeners() => UnSubscribeFromBackButtonEvent();

    public void SubscribeToBackButtonEvent() => BackButtonService.AddListener(this);

    public void UnSubscribeFromBackButtonEvent() => BackButtonService.RemoveListener(this);

    protected override void Glide(Vector3 position, Vector3 angles, float seconds) =>
        HomeCameraController.Instance?.MoveTo(position, angles, seconds, Ease.CubicInOut);

    protected override void OnPhotosTaken()
    {
        var phone = SelfiePhotosPopup.Create(isPersonalCloset: false);
        phone.Posted = Posted;
        phone.OnMiddleClose = () => Finish(true);
    }

    void Finish(bool isPosted)
    {
        var finished = m_FinishAction;
        m_FinishAction = null;
        Node.Destroy();
        finished?.Invoke(isPosted);
    }

    public bool HandleBackButtonPress()
    {
        if (GLDControl.gldStateModel.IsSelfieTracked && Shutter.m_Leftphotos > 0)
            Finish(false);
        return true;
    }
}

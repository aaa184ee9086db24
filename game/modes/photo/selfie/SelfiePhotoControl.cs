using System.Numerics;

namespace Hemline;

/// <summary>The four selfies of a promotion. The very first time, the back key does not lead away from them.</summary>
public sealed class SelfiePhotoControl : SelfieStage, IBackButtonListener
{
    [Inject]
    InherentData InherentData = null!;

    [Inject]
    BackButtonService backButtonService = null!;

    Action<bool>? finishAction;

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
        stage.finishAction = finished;
        return stage;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        SubscribeToBackButtonEvent();
    }

    protected override void RemoveListeners() => UnSubscribeFromBackButtonEvent();

    public void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);

    public void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    protected override void Glide(Vector3 position, Vector3 angles, float seconds) =>
        HomeCameraController.Instance?.MoveTo(position, angles, seconds, Ease.CubicInOut);

    protected override void OnPhotosTaken()
    {
        InherentData.Mirror?.Active = false;
        var phone = SelfiePhotosPopup.Create(isPersonalCloset: false);
        phone.Posted = Posted;
        phone.OnMiddleClose = () => Finish(true);
    }

    void Finish(bool isPosted)
    {
        var finished = finishAction;
        finishAction = null;
        Node.Destroy();
        finished?.Invoke(isPosted);
    }

    public bool HandleBackButtonPress()
    {
        if (
            GLDControl.gldStateModel.IsSelfieTracked
            && Shutter.m_Leftphotos > 0
            && SecondPress.Confirms("dressing_leave")
        )
            Finish(false);
        return true;
    }
}

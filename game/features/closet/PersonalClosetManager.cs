/*
 * Runs the closet scene as a chain of steps. Start creates the catalogs, OnLoadingFinished opens
 * them, and their finish leads to a prompt for make-up; a finished make-up leads to a prompt for a
 * selfie. Popups report back by the key they close with, and OnPopupClose turns that key into the
 * next step or into leaving.
 */
namespace Hemline;

/// <summary>In the closet the player restyles her own character for free: clothes and accessories, then hair and make-up.</summary>
public sealed class PersonalClosetManager : GameGenericSceneBase
{
    const string Place = "personalCloset_scene",
        BeautyTime = "BeautyTimePopup";
    const float TurnSeconds = .3f,
        LeaveSeconds = .3f;

    [Bind]
    Node _cameraObj = null!;

    PcCatalogsControl pcCatalogsControl = null!;

    protected override void Start()
    {
        base.Start();
        // The home screen shows its closet tip only while this is false, so a visit ends the tip.
        GlobalData.IsTrackedPc = true;
        DDNA.SceneEntered(Place);
        pcCatalogsControl = KivoLoad.InstantiateOrCreate<PcCatalogsControl>(
            "Prefab_PcCatalogs",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );
        pcCatalogsControl.CatalogFinishedAction = OnCataLogFinished;
    }

    protected override void initCharacter()
    {
        m_IsUseRole = true;
        base.initCharacter();
        InherentAnimationData.Idle(roleControl.CurRole!);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(roleControl.CurRole!);
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        pcCatalogsControl.Open();
    }

    /// <summary>A prompt invites her to the make-up table.</summary>
    void OnCataLogFinished()
    {
        // The catalogs must be gone before the prompt closes: OnBackButtonClick hands the press to
        // them as long as they live, and leaves the scene only afterwards.
        pcCatalogsControl.Node.Destroy();
        Tween.RotateLocal(roleControl.CurRole!.Node, default, TurnSeconds);
        Invite(PcState.PcMakeup);
    }

    /// <summary>A prompt invites her to a selfie.</summary>
    public void OnMakeupFinished() => Invite(PcState.PcSelfie);

    /// <summary>
    /// The state is set right after the popup is made, because the popup reads it for its texts
    /// when it initialises.
    /// </summary>
    static void Invite(PcState step) =>
        KivoMainController.ShowPopup<BeautyTimePopupView>(BeautyTime)?.CurPcState = step;

    void LoadMakeupPopup() => PcMakeupPopupView.Create()?.CameraFollow = _cameraObj;

    protected override void OnPopupClose(string popupKey)
    {
        switch (popupKey)
        {
            case "GoToMakeup":
                LoadMakeupPopup();
                break;
            // The prompt keeps its own name as key when the player closes it without accepting,
            // and that counts as leaving.
            case BeautyTime:
                OnBackButtonClick();
                break;
            case "MakeupPopup":
                // A short pause lets the make-up table go before the scene is left.
                Tween.Call(this, LeaveSeconds, OnBackButtonClick);
                break;
        }
    }

    /// <summary>The catalogs take back what was only tried on.</summary>
    protected override void OnBackButtonClick()
    {
        if (pcCatalogsControl.Live() is { } catalogs)
            catalogs.OnBackKey();
        else
            base.OnBackButtonClick();
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        DDNA.SceneExit(Place);
    }
}

/*
 * Hides the mannequin and moves the home camera while the player makes up a new character, then
 * tells the game that the character changed. Create switches camera gestures off before the popup
 * exists, Start hides the mannequin, and OnHide undoes that and sends the camera back. ClosePopup
 * decides what comes next, by whether the first flow is over.
 */
namespace Hemline;

/// <summary>The make-up table in the shop, for a character that the player has just chosen.</summary>
public sealed class SelectRoleMakeupPopupView : EmployeeMakeupPopup
{
    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    InherentData InherentData = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    /// <summary>The mannequin beside her, whose arm would reach into the picture.</summary>
    Node? hidden;

    protected override MakeupCategoryButton.Type TabType => MakeupCategoryButton.Type.SelectRole;
    protected override float CloseDelay => 1.01f;

    public static SelectRoleMakeupPopupView? Create()
    {
        HomeCameraController.Instance?.SetGestureEnable = false;
        return MBPopup.Create<SelectRoleMakeupPopupView>("SelectRoleMakeupPopup");
    }

    protected override void Start()
    {
        base.Start();
        // Stored only if it was active, so OnHide does not reveal a mannequin that was hidden
        // before the popup came.
        if (GlobalData.MannequinRole is { Node.Active: true } mannequin)
            (hidden = mannequin.Node).Active = false;
    }

    protected override void Glide(PortraitShot shot, float seconds, Ease ease) =>
        HomeCameraController.Instance?.MoveTo(shot.Position, shot.Angles, seconds, ease, shot.View);

    protected override void OnHide()
    {
        hidden.Live()?.Active = true;
        HomeCameraController.Instance?.MoveBack(CloseSeconds);
    }

    protected override void ClosePopup()
    {
        base.ClosePopup();
        InherentData.UpdateAvatar.Dispatch();
        // After the first flow the home returns to its normal state and gestures come back. During
        // it neither happens here: the step is reached or reported instead, and FirstFlowChange
        // lets the flow go on.
        if (GLDControl.FirstFlowUnit.isOver)
        {
            HomeStateChangeSignal.Dispatch(HomeState.SelectedRole, HomeState.Normal);
            HomeCameraController.Instance?.SetGestureEnable = true;
            return;
        }
        if (GameGlobalData.IsRightAwayDress)
            GLDControl.FirstFlowUnit.Reach(FirstCharacterCustomizationStep.MakeupEnd);
        else
            DDNA.TutorialStep("characterCustomization", 9, "characterCustomization");
        InherentData.FirstFlowChange.Dispatch();
    }
}

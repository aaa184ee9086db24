using System.Numerics;

namespace Hemline;

/// <summary>The make-up table in the shop, for a character that the player has just chosen.</summary>
public sealed class SelectRoleMakeupPopupView : EmployeeMakeupPopup
{
    /// <summary>The shop's camera looks straight ahead. It turns by as much as the camera on a rig does.</summary>
    static readonly Vector3 PastHer = new(0, -7.16f, 0);

    [Inject]
    HomeStateChangeSignal ChangeSignal = null!;

    [Inject]
    InherentData InherentData = null!;

    protected override MakeupCategoryButton.Type TabType => MakeupCategoryButton.Type.SelectRole;
    protected override float CloseDelay => 1.01f;

    public static SelectRoleMakeupPopupView? Create()
    {
        HomeCameraController.Instance?.SetGestureEnable = false;
        return MBPopup.Create<SelectRoleMakeupPopupView>("SelectRoleMakeupPopup");
    }

    protected override void Glide(Vector3 position, Vector3 angles, float seconds, Ease ease) =>
        HomeCameraController.Instance?.MoveTo(position, angles + PastHer, seconds, ease);

    protected override void OnHide() => HomeCameraController.Instance?.MoveBack(CloseSeconds);

    protected override void ClosePopup()
    {
        base.ClosePopup();
        InherentData.UpdateAvatar.Dispatch();
        if (GLDControl.FirstFlowUnit.isOver)
        {
            ChangeSignal.Dispatch(HomeState.SelectedRole, HomeState.Normal);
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

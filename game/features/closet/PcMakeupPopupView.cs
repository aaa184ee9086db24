using System.Numerics;

namespace Hemline;

/// <summary>The make-up table of the closet.</summary>
public sealed class PcMakeupPopupView : EmployeeMakeupPopup
{
    static readonly Vector3 playerBeautyTimeAngle = new(7.6f, 180, 0);

    /// <summary>The rig's camera looks aside, so the rig stands aside too, and she in the middle.</summary>
    static Vector3 _playerBeautyTimePos => new(GameGlobalData.isPad ? -.24f : -.5f, 1.25f, 4.05f);

    protected override MakeupCategoryButton.Type TabType =>
        MakeupCategoryButton.Type.PersonalCloset;
    protected override string ButtonId => "Makeup_PersonalCloset";
    protected override float CloseDelay => CloseSeconds;

    public static PcMakeupPopupView? Create() => MBPopup.Create<PcMakeupPopupView>("PcMakeupPopup");

    /// <summary>The camera is near her already, and takes the short way.</summary>
    protected override void MoveCamera(MakeupCategory category, float seconds, Ease ease) =>
        base.MoveCamera(category, TabSeconds, Ease.SineInOut);

    protected override void OnHide()
    {
        base.OnHide();
        MoveRig(_playerBeautyTimePos, playerBeautyTimeAngle, CloseSeconds, Ease.CubicInOut);
    }
}

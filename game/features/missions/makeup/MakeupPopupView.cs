/*
 * Fits the shared make-up popup to the client of the current mission. The overrides tell the base
 * which model and look to use, how the camera moves and where a look is saved. Mission is read
 * afresh from GlobalData at each use, so a current order must be set from Start until ClosePopup
 * has run. OnHide leads the camera away, and ClosePopup notes the result and passes the home
 * screen on to the delivery.
 */
using System.Numerics;

namespace Hemline;

/// <summary>The client's make-up, between fitting and sale.</summary>
public sealed class MakeupPopupView : MakeupPopupBase
{
    static readonly Vector3 AfterShot = new(-0.249f, 1.514f, 1.388f),
        AfterAngles = new(7.3f, -151.2f, 0);

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    MissionBean Mission => GlobalData.CurMissionBean!;

    protected override MakeupCategoryButton.Type TabType => MakeupCategoryButton.Type.Normal;

    public static MakeupPopupView? Create() => MBPopup.Create<MakeupPopupView>("MakeupPopup");

    protected override void Start()
    {
        base.Start();
        m_Table.Title = Language.Get(Mission.ConfigBean!.MissionName);
        DDNA.SceneChanged(DDNASceneName.home_scene, DDNASceneName.makeUp);
    }

    /// <summary>
    /// The model is looked up by the client's role ID. The client and the ID of her role's
    /// configuration must both exist, as neither is checked.
    /// </summary>
    protected override (KivoRoleEntity, GameGLDCharacterBean) FindModel()
    {
        var client = Mission.ClientBean!;
        string id = GameGlobalData.GetRoleConfigID(client.RoleId)!;
        return (roleControl.GetOrCreateMainRole(id, $"{client.RoleId}", true)!, client);
    }

    /// <summary>
    /// Ignores the look passed in and takes the colour from the client's own look.
    /// </summary>
    protected override int OwnHairColor(GameGLDCharacterBean look) =>
        Mission.LookOfHerOwn.HairColor;

    protected override float Facing => 45;

    protected override void ShapeFace() =>
        GLDControl.CharacterUnit.PlayFaceShapeAnim(m_Role, Mission.ClientBean!.FaceshapeIndex);

    protected override void Glide(PortraitShot shot, float seconds, Ease ease) =>
        HomeCameraController.Instance?.MoveTo(shot.Position, shot.Angles, seconds, ease, shot.View);

    protected override void SaveMakeupDatas(MakeupLook look)
    {
        // Set before SaveState, so that the save includes the new look.
        Mission.Makeup = look;
        GLDControl.SaveState();
    }

    protected override void OnHide()
    {
        DDNA.SceneChanged(DDNASceneName.makeUp, DDNASceneName.home_scene);
        // The end position is raised by the model's Lift, so the view keeps its place relative to
        // her.
        HomeCameraController.Instance?.MoveTo(
            AfterShot + m_Role.Lift,
            ShopTalk.PastEmployee(AfterAngles),
            CloseSeconds,
            Ease.CubicInOut
        );
    }

    protected override void ClosePopup()
    {
        base.ClosePopup();
        // Confirming her own look unchanged gives done but not changed; leaving without confirming
        // clears both flags.
        Mission.isDecorateDone = IsConfirmed;
        Mission.isChangeDecorate = IsConfirmed && m_Table.Current != Mission.LookOfHerOwn; // whatever an earlier try has done
        // Sent after both flags are set, so that whoever answers the change to Delivery reads the
        // new values.
        HomeStateChangeSignal.Dispatch(HomeState.Decorate, HomeState.Delivery);
    }
}

using System.Numerics;

namespace Hemline;

/// <summary>
/// This table makes up the player's own character, who stands in the middle of the scene, and keeps the look in her record.
/// A popup's view is <c>&lt;Use view="missions/makeup/MakeupTable" is="…" title.text="…"/&gt;</c>.
/// </summary>
public abstract class EmployeeMakeupPopup : MakeupPopupBase
{
    /// <summary>The popup moves this node to her face: a rig like the catalogs', whose camera looks aside. Without one the camera stays.</summary>
    public Node? CameraFollow { get; set; }

    Camera? Camera => CameraFollow.Live()?.FirstBelow<Camera>();
    float restView;

    protected override (KivoRoleEntity, GameGLDCharacterBean) FindModel() =>
        (roleControl.CurRole!, GLDControl.CharacterUnit.SelectEmployeeBean);

    protected override float Facing => 0;

    protected override void ShapeFace() =>
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(m_Role);

    protected override void Glide(PortraitShot shot, float seconds, Ease ease)
    {
        if (Camera is not { } camera)
            return;
        if (restView == 0)
            restView = camera.View;
        MoveRig(shot.Position, shot.Angles - camera.Node.Turn, seconds, ease);
        Zoom(shot.View, seconds, ease);
    }

    protected void MoveRig(Vector3 position, Vector3 angles, float seconds, Ease ease)
    {
        if (CameraFollow.Live() is not { } rig)
            return;
        Tween.Cancel(rig);
        Tween.MoveLocal(rig, position, seconds).Ease(ease);
        Tween.RotateLocal(rig, angles, seconds).Ease(ease);
    }

    /// <summary>The scene gets its camera back with its own lens.</summary>
    protected override void OnHide()
    {
        if (restView > 0)
            Zoom(restView, CloseSeconds, Ease.CubicInOut);
    }

    void Zoom(float view, float seconds, Ease ease)
    {
        if (Camera is not { } camera)
            return;
        Tween.Cancel(camera);
        Tween.Value(camera, camera.View, view, seconds, now => camera.View = now).Ease(ease);
    }

    protected override void SaveMakeupDatas(MakeupLook look)
    {
        look.WriteTo(GLDControl.CharacterUnit.SelectEmployeeBean);
        GLDControl.CharacterUnit.SynchronizeBeansDataToDic();
        GLDControl.SaveState();
    }
}

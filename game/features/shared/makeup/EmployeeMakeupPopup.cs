using System.Numerics;

namespace Hemline;

/// <summary>
/// This table makes up the player's own character, who stands in the middle of the scene, and keeps the look in her record.
/// A popup's view is <c>&lt;Use view="missions/makeup/MakeupTable" is="…" title.text="…"/&gt;</c>.
/// </summary>
public abstract class EmployeeMakeupPopup : MakeupPopupBase
{
    static readonly Vector3 HairShot = new(0, 1.58f, .95f),
        FaceShot = new(0, 1.56f, .76f),
        CloseAngles = new(3, 173, 0); // past her, so that she is beside the rail

    /// <summary>The popup moves this node to her face: a rig like the catalogs', whose camera looks aside. Without one the camera stays.</summary>
    public Node? CameraFollow { get; set; }

    protected override (KivoRoleEntity, GameGLDCharacterBean) FindModel() =>
        (roleControl.CurRole!, GLDControl.CharacterUnit.SelectEmployeeBean);

    protected override void MoveCamera(MakeupCategory category, float seconds, Ease ease) =>
        Glide(
            (category == MakeupCategory.Hair ? HairShot : FaceShot) + m_Role.Lift,
            CloseAngles,
            seconds,
            ease
        );

    protected virtual void Glide(Vector3 position, Vector3 angles, float seconds, Ease ease)
    {
        if (CameraFollow.Live() is not { } rig)
            return;
        Tween.Cancel(rig);
        Tween.MoveLocal(rig, position, seconds).Ease(ease);
        Tween.RotateLocal(rig, angles, seconds).Ease(ease);
    }

    protected override void SaveMakeupDatas(MakeupLook look)
    {
        look.WriteTo(GLDControl.CharacterUnit.SelectEmployeeBean);
        GLDControl.CharacterUnit.SynchronizeBeansDataToDic();
        GLDControl.SaveState();
    }
}

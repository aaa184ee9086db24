using System.Collections;

namespace Hemline;

/// <summary>The mannequin that the player dresses: how she comes into the scene, and how she changes for the next outfit.</summary>
public static class PickStyleRoleRendererTextureControl
{
    const float SlideSeconds = 1,
        Offstage = 2;

    public static void Init(PickStyleData run, KivoRoleControl roles)
    {
        string config = GameGlobalData.GetRoleConfigID(GameRoleID.Mannequin)!;
        var mannequin = roles.CreateTempRole(config, nameof(GameRoleID.Mannequin), null)!;
        mannequin.Animation.SetAnimatorController("pickstyle_model_animator");
        mannequin.Dress.GetRenderer("Stand")?.Shown = false; // she has a podium, and takes steps
        run.CurRole = mannequin;
        PickStyleData.Pose(mannequin, 0);
    }

    /// <summary>She slides behind the phone, and comes back bare in the pose of the outfit at hand. This ends as she sets out back.</summary>
    public static IEnumerator ResetModel(PickStyleData run)
    {
        var role = run.CurRole;
        Tween.Cancel(role.Node);
        var leaving = Tween.MoveLocalX(role.Node, Offstage, SlideSeconds).Ease(Ease.CubicOut);
        yield return Wait.Seconds(SlideSeconds / 2);
        leaving.Cancel();
        role.Dress.RemoveDressItem(role.Dress.GetAllNonMainItemIds());
        PickStyleData.Pose(role, run.CompleteAmount);
        Tween.MoveLocalX(role.Node, 0, SlideSeconds).Ease(Ease.CubicOut);
    }
}

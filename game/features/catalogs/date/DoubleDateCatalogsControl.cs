/*
 * Puts the client and the player's own character side by side and lets the player dress the
 * latter. Prepare sets up both figures and a WornChoice that takes the picks. Confirm stores them
 * at each step: after the clothes the client slides away, and after the accessories the order
 * becomes DDOrdered. The finished screen leads to the cover page.
 */
using System.Numerics;

namespace Hemline;

/// <summary>The player dresses her own character for a double date, beside the client in the outfit that was sold to her. Nothing is paid.</summary>
public sealed class DoubleDateCatalogsControl : DressUpScreen
{
    const float OffStage = -4,
        ExitSeconds = .6f;
    static readonly Vector3 ClientPlace = new(-1.2f, -.06f, -1.5f),
        ClientTurn = new(0, 22, 0);

    [Bind]
    OrderHeading heading = null!;

    MissionBean missionBean = null!;
    KivoRoleEntity role = null!;
    WornChoice worn = null!;

    protected override (Node, OutfitChoice) Prepare()
    {
        // Set first, because CreateClient reads this field to show the order on the client.
        missionBean = GlobalData.CurMissionBean!;
        heading.Show(missionBean, "catalogs_double_date");
        role = CreateClient(missionBean.ClientBean!);
        var her = roleControl.CurRole!;
        her.Node.Position = default;
        InherentAnimationData.Idle(her);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(her);
        her.Dress.ClearClothTransformMotion();
        worn = new(GLDControl, her, Fillers.Of(her, GLDControl.CharacterUnit));
        return (her.Node, worn);
    }

    KivoRoleEntity CreateClient(GameGLDClientBean client)
    {
        var role = roleControl.CreateTempRole(client.RoleConfigId, $"{client.RoleId}", null)!;
        role.Node.Position = ClientPlace;
        role.Node.Turn = ClientTurn;
        role.Animation.SetAnimatorController("CoverDesignDressAnimator");
        role.Animation.SetAutoSwithEnable(false);
        role.Animation.Play(DeliveryAnimations.Standby);
        missionBean.Show(role);
        return role;
    }

    /// <summary>
    /// Returns true in both cases, since there is no payment that could fail. The order's state
    /// changes only with the accessories, so a player who leaves after the clothes has not
    /// completed it.
    /// </summary>
    protected override bool Confirm()
    {
        if (Bench.IsShowDress)
            Tween.MoveLocalX(role.Node, OffStage, ExitSeconds).Ease(Ease.CubicIn);
        else
            missionBean.State = MissionState.DDOrdered;
        worn.Store();
        return true;
    }

    /// <summary>
    /// The client is switched off, not destroyed, before the base class turns to the accessories.
    /// </summary>
    protected override void OnAccessories()
    {
        role.Node.Active = false;
        base.OnAccessories();
    }

    protected override void OnFinished() => KivoMainController.EnterScene(KivoSceneID.CoverPage);
}

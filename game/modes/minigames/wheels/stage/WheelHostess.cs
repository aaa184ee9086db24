/*
 * Builds a temporary role from the selected employee and places it on the stage's stand. Create
 * loads her own configuration first, then lays the look's clothes and hair over it, and last sets
 * shoes, layer and animation. OffDuty prepares the clothes of the waiting look, and
 * SpinWheelAnimationData feeds the animator.
 */
namespace Hemline;

/// <summary>The player's character in the clothes of a wheel's hostess.</summary>
static class WheelHostess
{
    const int HairShape = 7,
        HairColour = 1;

    /// <summary>Her outfits name no shoes, and she is seen whole.</summary>
    const string Shoes = "glam_shoes_001_003",
        GoldenShoes = "designer_shoes_001_001";

    /// <summary>
    /// Null when the role cannot be created, so callers must do without a hostess.
    /// </summary>
    public static KivoRoleEntity? Create(
        KivoRoleControl roles,
        GameGLDCharacterUnit characters,
        Node stand,
        WheelLook look
    )
    {
        var her = characters.SelectEmployeeBean;
        if (
            roles.CreateTempRole(
                GameGlobalData.GetRoleConfigID(her.RoleId)!,
                her.RoleId.ToString(),
                stand
            )
            is not { } role
        )
            return null;
        characters.LoadCharacterConfig(role, her);
        // Without a client "NPC4" the waiting look falls through to the branch below and gets the
        // daily outfit.
        if (look == WheelLook.Waiting && characters.GetClientBeanByID("NPC4") is { } client)
            characters.UpdateClientRole(role, OffDuty(client, her));
        else
        {
            string[] outfit =
                look == WheelLook.Golden
                    ? GameGLDConfig.PREMIUM_WHEEL_ROLE_DRESS_IDS
                    : GameGLDConfig.SPIN_WHEEL_ROLE_DRESS_IDS;
            role.Dress.ChangeOutfit(outfit, () => characters.DealRoleDress(role));
            characters.AddHairToRole(role, HairShape, HairColour);
        }
        role.Dress.AddDressItem(look == WheelLook.Golden ? GoldenShoes : Shoes);
        // The stage's camera sees a single layer, so she must take over the stand's layer to be
        // filmed.
        role.Node.SetLayer(stand.Layer);
        role.Animation.Act("SpinWheelAnimator", new SpinWheelAnimationData());
        characters.PlayEmployeeFaceShapeAnim(role);
        return role;
    }

    /// <summary>At the waiting wheel she keeps her face, but not her make-up.</summary>
    static GameGLDClientBean OffDuty(GameGLDClientBean client, GameGLDEmployeeBean her)
    {
        // The changes go to a clone, and DressIds gets a new collection, so neither the client's
        // bean nor the shared outfit array is altered.
        var look = client.Clone();
        look.HairShape = HairShape;
        look.HairColor = HairColour;
        look.LipstickColorIndex = 1;
        look.SkinIndex = her.SkinIndex;
        look.FaceshapeIndex = her.FaceshapeIndex;
        look.EyecolorIndex = her.EyecolorIndex;
        look.EyelashIndex = her.EyelashIndex;
        look.DressIds = [.. GameGLDConfig.SPIN_WHEEL_ROLE_DRESS_IDS];
        return look;
    }
}

/// <summary>What the hostess does while she waits.</summary>
public sealed class SpinWheelAnimationData : ISceneAnimationData
{
    readonly KVAnimationData standby = new("game_standby");

    /// <summary>
    /// The same pose is handed out at every call, so she stays in standby until something else is
    /// played.
    /// </summary>
    public KVAnimationData GetNextAnimData() => standby;
}

using System.Numerics;

namespace Hemline;

/// <summary>The character that the player has chosen. She is built once, and goes from scene to scene.</summary>
sealed class MainCharacter(KivoRoleControl roles) : IMainCharacter
{
    static readonly Vector3 OutOfSight = new(0, -110, 0);

    public void Enter(bool isUsed)
    {
        if (
            GameGLDControl.Instance?.CharacterUnit is not { SelectEmployeeBean: var her } characters
        )
            return;
        if (
            roles.GetOrCreateMainRole(her.RoleConfigId, her.RoleId.ToString(), true) is not { } role
        )
            return;
        characters.LoadCharacterConfig(role, her);
        var node = role.Node;
        node.Active = true;
        node.Position = isUsed ? default : OutOfSight;
        node.Turn = default;
        node.Scale = Vector3.One;
        role.Dress.ClearClothTransformMotion();
        roles.CurRole = role;
    }
}

namespace Hemline;

/// <summary>An order's client as she looks by now: dressed, made up, and with what the salon has done to her hair.</summary>
public static class ClientLook
{
    /// <param name="isNew">She still wears what she came in.</param>
    public static void Show(this MissionBean order, KivoRoleEntity role, bool isNew = false)
    {
        GameGLDControl.Instance!.CharacterUnit.UpdateClientRole(
            role,
            order.ClientBean!,
            isNew ? null : order.GetAllDressIds()
        );
        if (order.isHairPainted)
            DecorationRoleControl.LoadHair(role, order.ClientBean!.RoleKey);
    }
}

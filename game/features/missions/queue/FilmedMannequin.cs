namespace Hemline;

/// <summary>A mannequin far from the scene shows an order's clothes on a page of the order book. Whoever makes one destroys its root.</summary>
sealed class FilmedMannequin
{
    const string Name = nameof(GameRoleID.Mannequin);

    readonly KivoRoleEntity? role;
    string? worn;

    public FilmedMannequin(KivoRoleControl roles, CharacterFilm film)
    {
        Root = KivoLoad.InstantiateOrCreate("");
        Root.Name = "RoleRoot_" + Name;
        Root.Position = new(-100, 100, 0);
        role = roles.CreateTempRole(
            GameGlobalData.GetRoleConfigID(GameRoleID.Mannequin)!,
            Name,
            Root
        );
        role?.Animation.SetAutoSwithEnable(false);
        role?.Animation.SetAnimatorController("MannequinAnimator");
        film.Node.Active = true;
        film.Figure = role?.Node;
    }

    public Node Root { get; }

    public void Wear(MissionBean order)
    {
        if (role is null || worn == order.MissionID)
            return;
        worn = order.MissionID;
        role.Dress.ChangeOutfit(
            order.GetAllDressIds(),
            () => GameGLDControl.Instance!.CharacterUnit.DealRoleDress(role, false, true)
        );
    }
}

namespace Hemline;

/// <summary>The picture beside a mission's words: the client, her order on a mannequin, or a mode's emblem.</summary>
public sealed partial class MissionQueuePanel
{
    const int Preview = 3;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    Image m_EventBgImage = null!;

    [Bind]
    Image m_ClientImage = null!;

    [Bind]
    CharacterFilm m_RoleImage = null!;

    [Bind]
    Image m_Emblem = null!;

    [Bind]
    RawPicture m_Picture = null!;

    Node? m_RoleRoot;
    KivoRoleEntity? m_Role;
    string? m_RoleDressMission;

    void ClearPicture()
    {
        foreach (var part in m_Emblem.Node.Parent!.Children)
            part.Active = false;
        m_RoleRoot?.Active = false;
    }

    static void Show(Image image, string picture)
    {
        KivoSprite.SetSprite(image, picture);
        image.Node.Active = true;
    }

    void ShowClient(MissionBean order, VenueType venue)
    {
        if (venue != VenueType.None)
            Show(m_EventBgImage, venue.GetVenueResPath(false));
        if (order.State != MissionState.Accepted)
            changeDress(order);
        else if (order.ClientBean is { } client)
            Show(m_ClientImage, client.GetClientImage(Preview));
    }

    void changeDress(MissionBean order)
    {
        if ((m_Role ??= CreateMannequin()) is not { } role)
            return;
        m_RoleRoot!.Active = m_RoleImage.Node.Active = true;
        if (m_RoleDressMission == order.MissionID)
            return;
        m_RoleDressMission = order.MissionID;
        role.Dress.ChangeOutfit(
            order.GetAllDressIds(),
            () => GLDControl.CharacterUnit.DealRoleDress(role, false, true)
        );
    }

    KivoRoleEntity? CreateMannequin()
    {
        const string Name = nameof(GameRoleID.Mannequin);
        m_RoleRoot ??= KivoLoad.InstantiateOrCreate("");
        (m_RoleRoot.Name, m_RoleRoot.Position) = ("RoleRoot_" + Name, new(-100, 100, 0));
        var config = GameGlobalData.GetRoleConfigID(GameRoleID.Mannequin)!;
        if (roleControl.CreateTempRole(config, Name, m_RoleRoot, false) is not { } role)
            return null;
        role.Animation.SetAutoSwithEnable(false);
        role.Animation.SetAnimatorController("MannequinAnimator");
        m_RoleImage.Node.Active = true;
        m_RoleImage.Figure = role.Node;
        return role;
    }
}

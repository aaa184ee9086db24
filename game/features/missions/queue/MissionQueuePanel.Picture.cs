/*
 * Decides what stands in the picture's place. ClearPicture hides every part there, and Show and
 * ShowClient turn on what the mission needs. An accepted order shows its client; in any other
 * state changeDress puts its clothes on a mannequin.
 */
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

    FilmedMannequin? mannequin;

    void ClearPicture()
    {
        // The emblem's parent holds the parts, so a new part placed beside the emblem is hidden
        // here as well.
        foreach (var part in m_Emblem.Node.Parent!.Children)
            part.Active = false;
        mannequin?.Root.Active = false;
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
        // Built at the first need and reused, since each one brings a role and a scene root.
        mannequin ??= new(roleControl, m_RoleImage);
        mannequin.Root.Active = m_RoleImage.Node.Active = true;
        mannequin.Wear(order);
    }
}

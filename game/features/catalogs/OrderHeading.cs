namespace Hemline;

/// <summary>The heading of a catalog shows the client, and the occasion that she dresses for.</summary>
public sealed class OrderHeading : Component
{
    [Bind]
    RawPicture m_avatar = null!;

    [Bind]
    Label m_TextMissionTitle = null!;

    [Bind]
    Label forClient = null!;

    /// <param name="line">The key of the text below the title. It takes the client's first name.</param>
    public void Show(MissionBean mission, string line)
    {
        m_avatar.Picture = ResourceManager.Load<Picture>(mission.avatarImage);
        m_TextMissionTitle.Value = Language.Get(mission.ConfigBean?.MissionName);
        forClient.Value = Language.Get(line, Language.Get(mission.ClientBean?.ClientFirstName));
    }
}

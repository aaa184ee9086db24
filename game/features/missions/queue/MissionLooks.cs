namespace Hemline;

/// <summary>How missions present themselves on the strip and in the queue.</summary>
static class MissionLooks
{
    /// <summary>Some missions have one picture for both.</summary>
    public static void ShowOn(this IMission mission, Image avatar, Image ground)
    {
        KivoSprite.SetSprite(avatar, mission.avatarImage);
        KivoSprite.SetSprite(ground, mission.avatarBgImage);
        avatar.Node.Active = mission.avatarImage != mission.avatarBgImage;
    }

    public static string ClientLine(this IMission mission) =>
        (GameGlobalData.IsEnglishLanguage ? "for " : "—— ") + mission.ClientBean?.ClientName;
}

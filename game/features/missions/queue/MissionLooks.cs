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

    /// <summary>The order waits for clothes or for their delivery: the client does not come yet.</summary>
    public static bool IsWaiting(this MissionBean order) =>
        order.State == MissionState.Accepted
        || order is { State: MissionState.Ordered, Timer.IsTargetReached: false };

    public static TimeSpan TimeLeft(this IMission mission) =>
        mission.Timer is { IsTargetReached: false } timer
            ? timer.TargetTime - GameGlobalData.Now
            : TimeSpan.Zero;

    /// <summary>How much of its countdown is over, from 0 to 1.</summary>
    public static float Progress(this IMission mission) =>
        mission.Timer is { IsTargetReached: false } timer
            ? Math.Max(0, 1 - (float)((timer.TargetTime - GameGlobalData.Now) / timer.IntervalTime))
            : 1;

    public static string ClientLine(this IMission mission) => For(mission.ClientBean?.ClientName);

    public static string For(string? name) =>
        (GameGlobalData.IsEnglishLanguage ? "for " : "—— ") + name;
}

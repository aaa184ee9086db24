namespace Hemline;

/// <summary>A row that gives something of the game its name in the platform's game service.</summary>
public abstract class GameServiceConfigData : IConfigData
{
    public string id = "";
    public string name = "";

    /// <summary>The row is for "google", "ios" or "all".</summary>
    public string store = "";

    public abstract string GetTableName();

    public string GetId() => id;

    public abstract string ToLogString();

    public object Clone() => MemberwiseClone();
}

/// <summary>Finds the row of a name that holds on this platform.</summary>
public abstract class GameServiceConfigModel<T> : ConfigModel<T>
    where T : GameServiceConfigData, new()
{
    public string GetStoreType() => Device.Platform == Platform.Phone ? "google" : "ios";

    protected T? Named(string name) =>
        Configs.FirstOrDefault(row =>
            row.name == name && (row.store == "all" || row.store == GetStoreType())
        );
}

public sealed class AchievementsConfigData : GameServiceConfigData
{
    public string achievementId = "";
    public int progress;

    public override string GetTableName() => "achievement_config";

    public override string ToLogString() =>
        $"{{ Achievement: id:{id} name:{name} achievementId:{achievementId}progress:{progress} store:{store}}}";
}

public sealed class AchievementsConfigModel : GameServiceConfigModel<AchievementsConfigData>
{
    public string? GetAchievementId(string name) => Named(name)?.achievementId;
}

public sealed class LeaderboardConfigData : GameServiceConfigData
{
    public string leaderboardId = "";

    public override string GetTableName() => "leaderboard_config";

    public override string ToLogString() =>
        $"{{ LeaderboardConfigData: id:{id} name:{name} leaderboardId:{leaderboardId} store:{store}}}";
}

public sealed class LeaderboardConfigModel : GameServiceConfigModel<LeaderboardConfigData>
{
    public string? GetLeaderboardId(string name) => Named(name)?.leaderboardId;
}

/// <summary>One line of a leaderboard, as the server sends it.</summary>
public sealed class LeaderboardPlayerData : ICloneable
{
    public long playerId;
    public int score;
    public int rank;
    public string playerName = "";

    public object Clone() => MemberwiseClone();

    public override string ToString() =>
        $"[LeaderboardPlayerData: playerId={playerId}, score={score}, rank={rank}, playerName={playerName}]";
}

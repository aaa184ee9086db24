namespace Hemline;

/// <summary>A player in her team.</summary>
public sealed class TeamStateData : IStateData
{
    public TeamInfo teamInfo = new();
    public long id;
    public int score;
    public int fansCount;
    public string? playerName;
    public string? playerImage;

    public string GetStateName() => "teamState";

    public string ToLogString() => Json.Write(this);

    /// <summary>The copy shares its <see cref="teamInfo"/>.</summary>
    public object Clone() => MemberwiseClone();
}

public sealed class TeamStateUpdatedSignal : Signal;

/// <summary>The server has named a team's score.</summary>
public sealed class TeamScoreUpdatedSignal : Signal<int>;

/// <summary>Owns the record of the player's team.</summary>
public sealed class TeamStateModel(TeamStateUpdatedSignal teamStateUpdatedSignal)
    : StateModel<TeamStateData>
{
    public bool PlayerHasATeam() => !string.IsNullOrEmpty(GetTeamId());

    public string? GetTeamId() => _data.teamInfo.id;

    public string? GetTeamName() => _data.teamInfo.name;

    public string? GetTeamCountry() => _data.teamInfo.countryId;

    public int GetScore() => _data.score;

    public string? GetPlayerName() => _data.playerName;

    /// <summary>Hands out the record itself.</summary>
    public new TeamStateData GetState() => _data;

    public void SetPlayerName(string name)
    {
        _data.playerName = name;
        Save();
    }

    /// <summary>The score only rises.</summary>
    public void SetScore(int score)
    {
        if (score <= _data.score)
            return;
        _data.score = score;
        Save();
    }

    public void SetState(TeamStateData teamStateData)
    {
        Json.Fill(_data, Json.Write(teamStateData));
        Save();
        teamStateUpdatedSignal.Dispatch();
    }

    protected override void PerformAfterSync() => teamStateUpdatedSignal.Dispatch();
}

namespace Hemline;

/// <summary>The running match, as far as teams need it.</summary>
public interface IMatchScore
{
    /// <summary>The player of this computer has scored so many points.</summary>
    int LocalScore { get; }
}

/// <summary>Adds the score of the finished match to the player's team. A game with such matches binds it to a signal.</summary>
public sealed class RefreshTeamStateCommand(
    ITeamSyncService teamSyncService,
    TeamStateModel teamStateModel,
    IMatchScore match
) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, "RefreshTeamScoreCommand.Execute");
        if (!teamStateModel.PlayerHasATeam() || match.LocalScore <= 0)
            return;
        teamSyncService
            .UpdateTeamScore(match.LocalScore)
            .Then(score => logger.Log(Tag, $"Team state score updated successfully :{score}"))
            .Fail(_ => logger.Log(Tag, "Team state score update failed"));
    }
}

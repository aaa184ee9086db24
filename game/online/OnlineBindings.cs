/*
 * Registers the online side of the game with the main context, in one MainBindings class for each
 * area: social service, social network, friends, events and teams. Each Bind shares the signals,
 * models and services of its area under their types, and ties some of the signals to a command. A
 * dispatched signal then runs its command, so whoever dispatches it needs to know only the signal.
 */
namespace Hemline;

sealed class BindSocialService : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<SocialServiceAuthenticateSignal>();
        context
            .Commands.Bind<SocialServiceAuthenticateSignal>()
            .To<SocialServiceAuthenticateCommand>();
        // One object answers to both its class and its interface, so those who ask for either meet
        // the same events. The sync below follows the same pattern.
        context.Share<SocialServiceEvents>().Also<ISocialServiceEvents>();
        context.Share<SocialSync>().Also<ISocialSync>();
        context.Share<SocialSyncStartedSignal>();
        context.Share<SocialSyncCompletedSignal>();
        context.Share<RequestShowAchievementsSignal>();
        context.Commands.Bind<RequestShowAchievementsSignal>().To<ShowAchievementsCommand>();
        context.Share<RequestShowLeaderboardSignal>();
        context.Commands.Bind<RequestShowLeaderboardSignal>().To<ShowLeaderboardButtonCommand>();
        // This signal gets no command here, unlike the two requests above; it acts only through
        // whoever listens to it.
        context.Share<ReportSocialProgressSignal>();
        context.Share<SocialStateModel>();
        context.Share<PlayerInfoService>();
    }
}

sealed class BindSocialNetworkService : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<SocialNetworkInitSignal>();
        context.Share<SocialNetworkLoginCompletedSignal>();
        context.Share<SocialNetworkPhotoSignal>();
        context.Share<SocialNetworkAppRequestSignal>();
        context.Share<SocialNetworkUserNameReadySignal>();
        context.Share<SocialNetworkUserEmailReadySignal>();
        context.Share<SocialNetworkServerVerificationCompleteSignal>();
        context.Share<SocialImageReadySignal>();
        context.Share<SocialProgressUpdatedSignal>();

        // Five of the nine signals above start a command. The photo, user name, image and progress
        // signals have none here, so they merely tell their listeners.
        var commands = context.Commands;
        commands.Bind<SocialNetworkInitSignal>().To<OnSocialNetworkInitCommand>();
        commands.Bind<SocialNetworkLoginCompletedSignal>().To<SocialNetworkAuthenticateCommand>();
        commands.Bind<SocialNetworkAppRequestSignal>().To<SocialNetworkAppRequestResultCommand>();
        commands
            .Bind<SocialNetworkServerVerificationCompleteSignal>()
            .To<HandleSocialServerVerificationCompleteCommand>();
        commands.Bind<SocialNetworkUserEmailReadySignal>().To<SocialNetworkUserEmailReadyCommand>();
    }
}

sealed class BindFriends : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<RelationshipsScoresUpdateSignal>();
        context.Share<RelationshipScoreStateModel>();
        context.Share<RelationshipsUpdateSignal>();
        // A relationships update is handled by a command, while the score update above is only
        // shared.
        context.Commands.Bind<RelationshipsUpdateSignal>().To<HandleRelationshipsUpdateCommand>();
        context.Share<RelationshipStateModel>();
        context.Share<RequestReceivedSignal>();
        context.Commands.Bind<RequestReceivedSignal>().To<OnRequestReceivedCommand>();
        context.Share<RequestStateModel>();
        context.Share<RequestsManager>();
        context.Share<RemoteImageService>();
    }
}

/// <summary>
/// Binds no commands: both signals serve listeners alone.
/// </summary>
sealed class BindEventSystem : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<EventEndedSignal>();
        context.Share<EventConcludedSignal>();
        context.Share<EventConfigModel>();
        context.Share<EventStateModel>();
        context.Share<EventSystemService>();
    }
}

sealed class BindTeams : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<TeamScoreUpdatedSignal>();
        context.Share<TeamStateUpdatedSignal>();
        // Shared under the interface with TeamSyncService behind it, so users should ask for
        // ITeamSyncService.
        context.Share<ITeamSyncService, TeamSyncService>();
        context.Binder.Bind<TeamSyncConnectionHandler>().Shared();
        context.Share<TeamStateModel>();
        context.Share<RegionalService>();
    }
}

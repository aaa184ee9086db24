/*
 * Declares the framework's signals, commands, services and models in the two contexts, one group
 * per class. MainContext makes the groups derived from MainBindings and runs them by its list of
 * class names, so renaming a class here moves it behind the listed ones. GameContext does the same
 * for GameBindings, without a list. Share makes one instance that both contexts see; bindings made
 * directly on the Binder have only the scope that their own calls give them.
 */
namespace Hemline;

sealed class BindLifeCycle : MainBindings
{
    public override void Bind(MainContext context)
    {
        // LoadBindingsCommand has to be first, because it binds the provider interfaces that later
        // commands have injected, such as IZuzuCoreInitializer for SetupZuzuCommand. A command
        // that calls Retain holds up the sequence until its Release. A failure goes to
        // IocRoot.OnFailure, which ends the game.
        context
            .Commands.Bind<StartSignal>()
            .To<LoadBindingsCommand>()
            .To<SetupZuzuCommand>()
            .To<InitCommand>()
            .To<StartCommand>()
            .Once()
            .InSequence()
            .Otherwise(IocRoot.OnFailure);
        context.Share<InitDoneSignal>();
        // InitCommand dispatches this signal just before its own Release, once the server
        // connection and the social network are done; the command then sets IocServicesInitDone on
        // the application.
        context.Commands.Bind<InitDoneSignal>().To<InitDoneCommand>();
        context.Share<AppPauseSignal>();
        context.Commands.Bind<AppPauseSignal>().To<AppPauseCommand>();
        context.Share<ContextDestroyedSignal>();
        context.Share<StartSceneSignal>();
        context.Commands.Bind<StartSceneSignal>().To<StartSceneCommand>();
    }
}

sealed class BindSceneManager : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<SceneManagerEvents>();
        context.Share<SceneLoadedSignal>();
        context.Share<FirstSceneLoadedSignal>();
        // The name carried by the signal becomes the command's constructor argument. Once keeps a
        // further dispatch from reporting the loading time again.
        context.Commands.Bind<FirstSceneLoadedSignal>().To<FirstSceneLoadedCommand>().Once();
        context.Share<GamePausedSignal>();
        context.Share<GameResumedSignal>();
        context.Share<GameQuitSignal>();
        context.Share<FocusLostSignal>();
        context.Share<FocusGainedSignal>();
    }
}

sealed class BindFramework : MainBindings
{
    public override void Bind(MainContext context)
    {
        // The application is bound under its own class and two interfaces, so a request for any of
        // the three yields the same object.
        var application = context.Application;
        context.ShareValue(application);
        context.ShareValue<IRoutineFactory>(application);
        context.ShareValue<ITaskFactory>(application);
        // Here the declared type of each property becomes the key of the binding; changing that
        // type changes what can be injected.
        context.ShareValue(application.ModalityManager);
        context.ShareValue(application.SceneManager);
        context.ShareValue(application.AssetManager);
        context.ShareValue(application.GeneralDialog);
    }
}

sealed class BindServices : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<IRoutineRunner, RoutineRunner>();
        context.Share<ConfigurationService>();
        context.Share<NotificationClickedSignal>();
        context.Share<NotificationsReceivedSignal>();
    }
}

sealed class BindSettings : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<RequestOpenSettingsSignal>();
        context.Commands.Bind<RequestOpenSettingsSignal>().To<OpenSettingCommand>();
    }
}

sealed class BindModelEvents : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<ModelSyncStartSignal>();
        context.Share<ConnectionDisconnectedSignal>();
        context.Share<ModelSyncCompletedSignal>();
        context.Share<SyncStatesSignal>();
        context.Share<SyncConfigsSignal>();
        context.Share<SyncSharedStateSignal>();
        context.Share<ConnectionAllowUserToSwitchUserSignal>();
        // Single without Shared: one instance, but not marked as visible to other contexts as its
        // neighbours are.
        context.Binder.Bind<ConnectionAllowUserToStartNewGameSignal>().Single();
        context.Share<RankUpSignal>();
        context.Share<RankChangedSignal>();
    }
}

sealed class BindModelSync : MainBindings
{
    public override void Bind(MainContext context)
    {
        // The database must already be set when this context is built. If the initializer or its
        // database is null, nothing is bound, an error is logged and the start goes on.
        if (context.Application.ModuleContainer.Get<GameDbInitializer>()?.GameDB is { } gameDB)
            context.ShareValue(gameDB);
        else
            Log.Error("no game database: nothing is kept");
        // Shared without Single: other contexts see the binding, but it does not keep one object
        // for all who ask.
        context.Binder.Bind<ConnectionHandler>().Shared();
        context.Share<ServerTime>();
        context.Share<SyncStore>();
        // One object answers to both types; InitCommand asks for it as ISyncService.
        context.Share<ModelSyncService>().Also<ISyncService>();
        context.Share<ServerResponseSignal>();
    }
}

sealed class BindConfigsModels : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<GeneralParameterConfigModel>();
        // LoadBindingsCommand reads the provider rows from this model, so it has to be bound
        // before the start signal is sent.
        context.Share<HELMConfigModel>();
        context.Share<ItemConfigModel>();
        context.Share<AchievementsConfigModel>();
        context.Share<LeaderboardConfigModel>();
        context.Share<CategoryConfigModel>();
        context.Share<ItemGroupConfigModel>();
        context.Share<TextConfigModel>();
        context.Share<RankConfigModel>();
        context.Share<CollectibleConfigModel>();
    }
}

sealed class BindStateModels : MainBindings
{
    public override void Bind(MainContext context)
    {
        // GameView has this model injected, and sharing gives views of either context the same
        // state.
        context.Share<GameStateModel>();
        context.Share<SettingsStateModel>();
        context.Share<LevelStateModel>();
    }
}

sealed class BindSounds : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<SoundManagerReadySignal>();
        context.Share<SoundManager>();
    }
}

sealed class BindRest : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<PauseGameMusicSignal>();
        context.Share<InnerPopUpHideHudElementsSignal>();
        context.Share<ModalOpenedSignal>();
        context.Share<ModalClosedSignal>();
        context.Share<NetworkConnectionChangedSignal>();
        context.Share<NetworkCheck>();
        context.Share<VibrationSignal>();
        // Takes a pool that already lies below the application's node, and adds one to that node
        // only if none is found.
        context.ShareValue(
            context.Application.Node.FirstBelow<ObjectPool>()
                ?? context.Application.Node.Add<ObjectPool>()
        );
        // Neither Single nor Shared, so each request gets a PopupHandle of its own.
        context.Binder.Bind<IPopupHandle>().To<PopupHandle>();
        context.ShareValue(EngineLogger.Default);
    }
}

/// <summary>
/// Runs when GameContext is built, which IocRoot does after MainContext is complete. The game's
/// context gets its own StartSignal here, apart from the one that runs the boot commands.
/// </summary>
sealed class BindGameLifeCycle : GameBindings
{
    public override void Bind(GameContext context)
    {
        context.Binder.Bind<StartSignal>().Single();
        context.Binder.Bind<ContextDestroyedSignal>().Single();
    }
}

namespace Hemline;

public abstract class BaseContext(Context? first) : Context(first)
{
    public void SendStartSignal() => Binder.Get<StartSignal>().Dispatch();

    public void SendContextDestroyedSignal() => Binder.Get<ContextDestroyedSignal>().Dispatch();

    /// <summary>One instance, seen from every context.</summary>
    public Binding Share<T>() => Binder.Bind<T>().Single().Shared();

    public Binding Share<T, TClass>()
        where TClass : T => Binder.Bind<T>().To<TClass>().Single().Shared();

    public void ShareValue<T>(T value)
        where T : class => Binder.Bind<T>().ToValue(value).Shared();
}

/// <summary>The application's context: it was there first and holds what all others share.</summary>
public sealed class MainContext : BaseContext
{
    /// <summary>The groups in the order in which they bind; those that are not named here follow.</summary>
    static readonly string[] order =
    [
        "BindLifeCycle",
        "BindSceneManager",
        "BindFramework",
        "BindMatch",
        "BindSocialService",
        "BindRewardService",
        "BindMysteryBox",
        "BindSocialNetworkService",
        "BindServices",
        "BindPublishingInterface",
        "BindSettings",
        "BindStore",
        "BindModelEvents",
        "BindModelSync",
        "BindConfigsModels",
        "BindStateModels",
        "BindRestrictions",
        "BindSounds",
        "BindAnalytics",
        "BindEnergySystem",
        "BindTickerService",
        "BindEventSystem",
        "BindTeams",
        "BindRest",
    ];

    public MainContext(GameApplication application)
        : base(null)
    {
        Application = application;
        foreach (
            var group in Subsystems
                .Make<MainBindings>()
                .OrderBy(static g => Place(g.GetType().Name))
        )
            group.Bind(this);
    }

    public GameApplication Application { get; }

    static int Place(string group) =>
        Array.IndexOf(order, group) is >= 0 and var place ? place : order.Length;
}

/// <summary>The context of the game's views.</summary>
public sealed class GameContext : BaseContext
{
    public GameContext(MainContext main)
        : base(main)
    {
        foreach (var group in Subsystems.Make<GameBindings>())
            group.Bind(this);
    }
}

/// <summary>What one subsystem adds to the application's context. Every class derived from this takes part.</summary>
public abstract class MainBindings
{
    public abstract void Bind(MainContext context);
}

/// <summary>What one subsystem adds to the game's context. Every class derived from this takes part.</summary>
public abstract class GameBindings
{
    public abstract void Bind(GameContext context);
}

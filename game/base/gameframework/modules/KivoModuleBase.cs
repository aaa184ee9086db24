namespace Hemline;

/// <summary>
/// A part of the game that brings its signals, data and objects when a container takes it in, and takes them away again in reverse order.
/// What it binds carries its id as name.
/// </summary>
public abstract class KivoModuleBase : GameView
{
    object? id;

    /// <summary>Null for the only one of its kind.</summary>
    public object? ID
    {
        get => id;
        private set
        {
            id = value;
            Node.Name = value is null
                ? $"Module_{GetType().Name}"
                : $"Module_{GetType().Name}_{value}";
        }
    }

    /// <summary>Modules that this one brings live beside it.</summary>
    public KivoModuleContainer Container { get; private set; } = null!;

    public void Init(KivoModuleContainer container, object? moduleId)
    {
        Container = container;
        ID = moduleId;
        InitSignals();
        InitDatas();
        InitObjects();
        InitSubModules();
    }

    public void Clean()
    {
        CleanSubModules();
        CleanObjects();
        CleanDatas();
        CleanSignals();
    }

    protected virtual void InitSignals() { }

    protected virtual void CleanSignals() { }

    protected virtual void InitDatas() { }

    protected virtual void CleanDatas() { }

    protected virtual void InitObjects() { }

    protected virtual void CleanObjects() { }

    protected virtual void InitSubModules() { }

    protected virtual void CleanSubModules() { }

    protected Binding Bind<T>() => Context!.Binder.Bind<T>(ID).Single();

    protected Binding BindType<T, TClass>()
        where TClass : T => Bind<T>().To<TClass>();

    protected Binding BindValue<T>(T value)
        where T : class => Context!.Binder.Bind<T>(ID).ToValue(value);

    protected void Unbind<T>() => Context!.Binder.Unbind<T>(ID);

    protected CommandBinding BindCommand<TSignal, TCommand>()
        where TSignal : SignalBase
        where TCommand : Command => Context!.Commands.Bind<TSignal>().To<TCommand>();

    protected TModule? BindSubModule<TModule>(string? assetPath = null, object? moduleId = null)
        where TModule : KivoModuleBase => Container.AddModule<TModule>(assetPath, moduleId);

    protected void UnbindSubModule<TModule>(object? moduleId = null)
        where TModule : KivoModuleBase => Container.RemoveModule<TModule>(moduleId);

    /// <summary>By their classes' names, in this order. Those whose feature is not there are left out.</summary>
    protected void AddSubModules(string[] names)
    {
        foreach (var module in Present(names))
            Container.AddModule(module);
    }

    protected void RemoveSubModules(string[] names)
    {
        foreach (var module in Present(names))
            Container.RemoveModule(module);
    }

    static IEnumerable<Type> Present(string[] names) =>
        names.Select(Subsystems.Find<KivoModuleBase>).OfType<Type>();
}

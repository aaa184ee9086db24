namespace Hemline;

/// <summary>
/// A part of the game that brings its signals, data and objects when a container takes it in, and takes them away again in reverse order.
/// What it binds carries its id as name, and is unbound by itself: the Clean methods are for anything else.
/// </summary>
public abstract class KivoModuleBase : GameView
{
    readonly Stack<Action> undo = [];
    readonly Stack<KivoModuleBase> subModules = [];
    object? id;

    /// <summary>The id tells modules of one class apart. It is null where there is only one.</summary>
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

    /// <summary>This container holds the module, and also the modules that it brings.</summary>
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
        while (subModules.TryPop(out var sub))
            Container.Remove(sub);
        CleanSubModules();
        CleanObjects();
        CleanDatas();
        CleanSignals();
        while (undo.TryPop(out var step))
            step();
    }

    /// <summary>For whoever starts modules himself: containers only take them in.</summary>
    public virtual void StartModule() { }

    protected virtual void InitSignals() { }

    protected virtual void CleanSignals() { }

    protected virtual void InitDatas() { }

    protected virtual void CleanDatas() { }

    protected virtual void InitObjects() { }

    protected virtual void CleanObjects() { }

    protected virtual void InitSubModules() { }

    protected virtual void CleanSubModules() { }

    protected Binding Bind<T>() => Own<T>().Single();

    protected Binding BindType<T, TClass>()
        where TClass : T => Bind<T>().To<TClass>();

    protected Binding BindValue<T>(T value)
        where T : class => Own<T>().ToValue(value);

    protected void Unbind<T>() => Context!.Binder.Unbind<T>(ID);

    /// <summary>Makes a binding that ends with the module, unless another has taken its place by then.</summary>
    Binding Own<T>()
    {
        var binding = Context!.Binder.Bind<T>(ID);
        undo.Push(() =>
        {
            if (Context.Binder.Find(typeof(T), ID) == binding)
                Unbind<T>();
        });
        return binding;
    }

    protected CommandBinding BindCommand<TSignal, TCommand>()
        where TSignal : SignalBase
        where TCommand : Command
    {
        var commands = Context!.Commands;
        var binding = commands.Bind<TSignal>().To<TCommand>();
        undo.Push(() =>
        {
            if (commands.Find<TSignal>() == binding)
                commands.Unbind<TSignal>();
        });
        return binding;
    }

    protected TModule? BindSubModule<TModule>(string? assetPath = null, object? moduleId = null)
        where TModule : KivoModuleBase => Adopt(Container.AddModule<TModule>(assetPath, moduleId));

    /// <summary>Makes a module of one class, which is found as another.</summary>
    protected TModule? BindSubModule<TModule>(
        Type moduleType,
        string? assetPath = null,
        object? moduleId = null
    )
        where TModule : KivoModuleBase =>
        Adopt(Container.AddModule<TModule>(moduleType, assetPath, moduleId));

    /// <inheritdoc cref="BindSubModule{TModule}(Type, string, object)"/>
    protected TEntity? BindSubModule<TModule, TEntity>(
        string? assetPath = null,
        object? moduleId = null
    )
        where TModule : KivoModuleBase
        where TEntity : TModule =>
        (TEntity?)BindSubModule<TModule>(typeof(TEntity), assetPath, moduleId);

    /// <summary>Takes in a module that exists.</summary>
    protected TModule? BindSubModule<TModule>(KivoModuleBase module, object? moduleId = null)
        where TModule : KivoModuleBase => Adopt(Container.AddModule<TModule>(module, moduleId));

    protected void UnbindSubModule<TModule>(object? moduleId = null)
        where TModule : KivoModuleBase => Container.RemoveModule<TModule>(moduleId);

    /// <summary>Brings modules by their classes' names, in this order: for those that lie in a project above.</summary>
    protected void AddSubModules(string[] names)
    {
        foreach (var module in names.Select(Subsystems.Find<KivoModuleBase>).OfType<Type>())
            Adopt(Container.AddModule(module));
    }

    TModule? Adopt<TModule>(TModule? module)
        where TModule : KivoModuleBase
    {
        if (module is not null)
            subModules.Push(module);
        return module;
    }
}

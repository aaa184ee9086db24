/*
 * Moves each module below the application's node out of available, into modules when its
 * initializer succeeds and into failed when not. Init does this for a range of stages with
 * parallel tasks, Get for one module on demand and inside the call. Start then starts the ready
 * ones and sets started, after which Get also starts what it makes ready. While a module's
 * initializer runs, the module is in none of the three lists.
 */
namespace Hemline;

/// <summary>Collects the modules below the application, makes them ready by ranges of stages, and starts those that succeeded.</summary>
public sealed class ModuleContainer : IModuleContainer
{
    readonly List<IModule> modules = [],
        available = [],
        failed = [];
    bool started;

    public ModuleContainer(GameApplication application, IServiceResolver serviceResolver)
    {
        TaskFactory = application;
        ServiceResolver = serviceResolver;
        foreach (var module in application.Node.Below<IModule>())
        {
            // Get looks modules up by exact class, so it could not tell two of one class apart.
            Debugger.Assert(
                !available.Exists(m => m.GetType() == module.GetType()),
                $"two modules of class {module.GetType().Name}"
            );
            available.Add(module);
        }
    }

    public ITaskFactory TaskFactory { get; }
    public IServiceResolver ServiceResolver { get; }

    /// <summary>Those that are ready, in the order in which they became so.</summary>
    public IReadOnlyList<IModule> Modules => modules;

    /// <summary>Makes a range of stages ready, side by side, and calls back when every module of it has ended.</summary>
    public void Init(int from, int to, Action handler)
    {
        Debug(
            $"requesgted non blocking initialization of modules stages {from} to {to}; total available: {available.Count}"
        );
        var range = available.Where(m => m.Stage >= from && m.Stage <= to).ToList();
        // Taken out before any task runs, so that neither a later Init nor a Get initializes them
        // a second time.
        available.RemoveAll(range.Contains);
        var tasks = new List<ITask>();
        // Serves the log only. With three modules, one of them without an initializer, it is 2
        // when the tasks start, and their endings report 1 and 0.
        int pending = range.Count;
        foreach (var module in range)
        {
            if (Initializer(module) is not { } task)
            {
                pending--;
                continue;
            }
            Debug($"located module {Name(module)} - starting init");
            task.Done += ending =>
            {
                pending--;
                Debug(
                    $"{(ending.IsOk() ? "successfully done" : "failed")} with module {Name(module)} ({ending}); {pending} modules remaining"
                );
                (ending.IsOk() ? modules : failed).Add(module);
            };
            tasks.Add(task);
        }
        // The handler gets no ending and runs after failures too; Modules shows what succeeded.
        TaskFactory.Parallelize(tasks).Start(_ => handler());
    }

    public void Start()
    {
        if (started)
        {
            CoreLogger.LogWarning(LoggerModules.GameApplication, "Start called twice!");
            return;
        }
        // Loops over a copy, because a StartModule that calls Get may add to modules, which would
        // break the enumeration.
        foreach (var module in modules.ToArray())
            StartOne(module);
        started = true;
    }

    /// <summary>
    /// T must be the module's exact class; an interface or a base class finds nothing. Null also
    /// stands for a module that failed or that Init is still working on.
    /// </summary>
    public T? Get<T>()
        where T : class, IModule
    {
        if (modules.Find(static m => m.GetType() == typeof(T)) is { } ready)
            return (T)ready;
        if (available.Find(static m => m.GetType() == typeof(T)) is not { } module)
            return null;
        // Removed first, so that an initializer asking for its own class gets null instead of
        // running itself again.
        available.Remove(module);
        if (Initializer(module) is not { } task)
            return null;
        // Handle finishes the initializer within this call, so the module is either ready or
        // failed when Get returns.
        if (!task.Handle().IsOk())
        {
            Debug($"failed to initialize module {Name(module)}");
            failed.Add(module);
            return null;
        }
        Debug($"successfully initialized module {Name(module)}");
        modules.Add(module);
        if (started)
            StartOne(module);
        return (T)module;
    }

    ITask? Initializer(IModule module)
    {
        if (module.GetInitializer(this) is { } task)
            return task;
        CoreLogger.LogError(
            LoggerModules.GameApplication,
            $"failed to retrieve initializer for module {Name(module)}"
        );
        failed.Add(module);
        return null;
    }

    /// <summary>
    /// A fault in StartModule is logged and goes no further, so the other modules still get their
    /// start. The module stays in Modules.
    /// </summary>
    static void StartOne(IModule module)
    {
        Debug($"starting module {Name(module)}");
        try
        {
            module.StartModule();
        }
        catch (Exception fault)
        {
            CoreLogger.LogError(
                LoggerModules.GameApplication,
                $"failed to initialize module {Name(module)}:{fault}"
            );
        }
    }

    static string Name(IModule module) => module.GetType().Name;

    static void Debug(string text) => CoreLogger.LogDebug(LoggerModules.GameApplication, text);
}

/*
 * Moves each module from `available` through `initializing` to `modules`; one that fails or has no
 * initializer drops out of all three. The two Init methods and the two Get methods all go through
 * Take, which begins the try, and Record, which ends it. Start then runs what is ready, and
 * modules that become ready later are started by Record. Stop works only after Start, and once.
 */
namespace Hemline;

/// <summary>Collects the modules below the application, makes them ready by ranges of stages, and starts those that succeeded.</summary>
public sealed class ModuleContainer : IModuleContainer
{
    static readonly ModuleLog log = new(LoggerModules.GameApplication);
    readonly List<IModule> modules = [],
        available = [];
    readonly Dictionary<IModule, ITask> initializing = [];
    bool started,
        stopped;

    public ModuleContainer(GameApplication application, IServiceResolver serviceResolver)
    {
        TaskFactory = application;
        ServiceResolver = serviceResolver;
        foreach (var module in application.Node.Below<IModule>())
        {
            // Lookup goes by exact class and takes the first match, so two modules of one class
            // could not be told apart.
            Debugger.Assert(
                !available.Exists(m => m.GetType() == module.GetType()),
                $"two modules of class {module.GetType().Name}"
            );
            available.Add(module);
        }
    }

    public ITaskFactory TaskFactory { get; }
    public IServiceResolver ServiceResolver { get; }

    /// <summary>The modules that are ready, in the order in which they became so.</summary>
    public IReadOnlyList<IModule> Modules => modules;

    /// <summary>Makes a range of stages ready inside the call, one module after another.</summary>
    public void Init(int from, int to)
    {
        log.Debug($"requested blocking initialization of modules stages {from} to {to}");
        foreach (var module in InRange(from, to))
            if (available.Contains(module)) // one before it may have fetched it
            {
                log.Debug($"located module {Name(module)}");
                InitNow(module, isFetched: false);
            }
    }

    /// <summary>Makes a range of stages ready, side by side, and calls back when every module of it has ended.</summary>
    public void Init(int from, int to, Action handler)
    {
        log.Debug(
            $"requesgted non blocking initialization of modules stages {from} to {to}; total available: {available.Count}"
        );
        var tasks = new List<ITask>();
        int pending = 0;
        foreach (var module in InRange(from, to))
        {
            if (Take(module, isFetched: false) is not { } task)
                continue;
            log.Debug($"located module {Name(module)} - starting init");
            pending++;
            // Subscribed before Parallelize starts the tasks, so each result is recorded even if a
            // task ends at once. `pending` only feeds the log: with three tasks it reports 2, 1
            // and 0 remaining.
            task.Done += ending =>
            {
                log.Debug(
                    $"{(ending.IsOk() ? "successfully done" : "failed")} with module {Name(module)} ({ending}); {--pending} modules remaining"
                );
                Record(module, ending);
            };
            tasks.Add(task);
        }
        // The combined ending is ignored, so the handler is called even when modules failed.
        TaskFactory.Parallelize(tasks).Start(_ => handler());
    }

    /// <summary>
    /// FindAll returns a new list, so callers can loop over it while Take removes entries from
    /// `available`.
    /// </summary>
    List<IModule> InRange(int from, int to) =>
        available.FindAll(m => m.Stage >= from && m.Stage <= to);

    public void Start()
    {
        if (started)
        {
            log.Warn("Start called twice!");
            return;
        }
        // `started` stays false until the loop is over. If the first of two modules fetches a
        // third, Record only appends it, Count grows to 3 and the loop starts it at i = 2; with
        // the flag set earlier it would be started twice.
        for (int i = 0; i < modules.Count; i++) // one may fetch another while it starts
            StartOne(modules[i]);
        started = true;
    }

    public void Stop()
    {
        if (!started || stopped)
        {
            log.Warn(started ? "Stop called twice!" : "Stop called before Start!");
            return;
        }
        stopped = true;
        foreach (var module in modules)
        {
            log.Debug($"stopping and terminating module {Name(module)}");
            module.StopModule();
            module.Terminate();
        }
    }

    /// <summary>
    /// Cannot wait for a module whose initialization is under way, so it logs an error and returns
    /// null. A failed module also gives null, because only `modules` is searched at the end.
    /// </summary>
    public T? Get<T>()
        where T : class, IModule
    {
        if (Among<T>(initializing.Keys) is not null)
            log.Error(
                $"module {typeof(T).Name} is initializing and cannot be retrieved at the moment"
            );
        else if (Among<T>(available) is { } module)
            InitNow(module, isFetched: true);
        return Among<T>(modules);
    }

    public void Get<T>(Action<TaskEnding, T?> handler)
        where T : class, IModule
    {
        // Searches when the ending arrives, not when Get was called, so a module recorded in
        // between is found.
        void Answer(TaskEnding ending) => handler(ending, Among<T>(modules));

        if (Among<T>(initializing.Keys) is { } busy)
            initializing[busy].Done += Answer;
        else if (Among<T>(available) is { } module && Take(module, isFetched: true) is { } task)
            task.Start(ending =>
            {
                // Must come before Answer, which finds the module only once Record has added it.
                Conclude(module, ending, isFetched: true);
                Answer(ending);
            });
        else
            Answer(Among<T>(modules) is null ? TaskEnding.Cancelled : TaskEnding.Done);
    }

    /// <summary>
    /// A base class or interface as T finds nothing, even if a module derives from it.
    /// </summary>
    static T? Among<T>(IEnumerable<IModule> some)
        where T : class => (T?)some.FirstOrDefault(static m => m.GetType() == typeof(T));

    void InitNow(IModule module, bool isFetched)
    {
        if (Take(module, isFetched) is { } task)
            Conclude(module, task.Handle(), isFetched);
    }

    /// <summary>
    /// `isFetched` changes only the log text; the outcome is recorded the same way.
    /// </summary>
    void Conclude(IModule module, TaskEnding ending, bool isFetched)
    {
        log.Debug(
            ending.IsOk() ? $"successfully initialized module {Name(module)}"
            : isFetched ? $"failed to initialize module {Name(module)}"
            : $"failed to initalize module {Name(module)}: {ending}"
        );
        Record(module, ending);
    }

    /// <summary>Every module has one try.</summary>
    ITask? Take(IModule module, bool isFetched)
    {
        // Removed before GetInitializer runs, so a request for the same module from inside that
        // call cannot begin a second try.
        available.Remove(module);
        if (module.GetInitializer(this) is { } task)
            return initializing[module] = task;
        if (isFetched)
            log.Debug($"unable to retrieve initializer for module {Name(module)} failed");
        else
            log.Error($"failed to retrieve initializer for module {Name(module)}");
        return null;
    }

    void Record(IModule module, TaskEnding ending)
    {
        // Cleared before StartOne, so a module that looks itself up while starting is found in
        // `modules` and not reported as still initializing.
        initializing.Remove(module);
        if (!ending.IsOk())
            return;
        modules.Add(module);
        // Before Start a ready module only waits in the list; afterwards nothing else would start
        // it.
        if (started)
            StartOne(module);
    }

    static void StartOne(IModule module)
    {
        log.Debug($"starting module {Name(module)}");
        // A throwing module does not keep the others from starting. It stays in `modules`, so Get
        // still returns it and Stop still stops it.
        try
        {
            module.StartModule();
        }
        catch (Exception fault)
        {
            log.Error($"failed to initialize module {Name(module)}:{fault}");
        }
    }

    static string Name(IModule module) => module.GetType().Name;
}

using System.Collections;

namespace Hemline;

/// <summary>A long-lived part of the application that is made ready in stages and then started.</summary>
public interface IModule
{
    int Stage { get; }
    ITask? GetInitializer(IModuleContainer container);
    void StartModule();
    void StopModule();
    void Terminate();

    /// <summary>For whoever drives modules himself: the kernel leaves frames to the engine.</summary>
    void UpdateModule(float timeDelta);
}

public interface IModuleContainer
{
    /// <summary>Finds a module by its exact class. One whose stage has not come yet is made ready at once.</summary>
    T? Get<T>()
        where T : class, IModule;

    /// <summary>The same over as many frames as the module needs. Cancelled: there is no such module.</summary>
    void Get<T>(Action<TaskEnding, T?> handler)
        where T : class, IModule;
    IServiceResolver ServiceResolver { get; }
    ITaskFactory TaskFactory { get; }
}

public abstract class Module : TaskFactory, IModule
{
    protected IModuleContainer? ModuleContainer { get; private set; }
    protected IServiceResolver? ServiceResolver { get; private set; }

    public int loadingStage;

    public virtual int Stage => loadingStage;

    public virtual ITask? GetInitializer(IModuleContainer container)
    {
        ModuleContainer = container;
        ServiceResolver = container.ServiceResolver;
        return FromEnumerableAction(ModuleInitializer);
    }

    protected abstract IEnumerator ModuleInitializer();

    /// <summary>Called once the whole application is ready.</summary>
    public virtual void StartModule() { }

    public virtual void StopModule() { }

    public virtual void Terminate() { }

    public virtual void UpdateModule(float timeDelta) { }
}

using System.Collections;

namespace Hemline;

/// <summary>A service that is a component below the application.</summary>
public abstract class FrameService : Component, IService
{
    protected ITaskFactory? TaskFactory { get; private set; }

    public ITask GetInitializer(IServiceResolver resolver)
    {
        TaskFactory = resolver.TaskFactory;
        return resolver.TaskFactory.FromEnumerableAction(() => InitService(resolver));
    }

    /// <summary>Fetches what the service needs of others.</summary>
    protected virtual IEnumerator InitService(IServiceResolver resolver)
    {
        yield break;
    }
}

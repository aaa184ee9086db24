namespace Hemline;

/// <summary>Something of the application that is asked for by its interface.</summary>
public interface IService
{
    /// <summary>The service counts as ready only when this task ends with <see cref="TaskEnding.Done"/>.</summary>
    ITask GetInitializer(IServiceResolver resolver);
}

public interface IServiceResolver
{
    ITaskFactory TaskFactory { get; }

    /// <summary>Providers that are ready, in the order in which they became so.</summary>
    IEnumerable<IService> ActiveProviders { get; }
    IEnumerable<IService> Providers { get; }

    /// <summary>Finds a service at once; null when nobody provides it.</summary>
    T? Get<T>()
        where T : class, IService;

    void Get<T>(Action<TaskEnding, T?> handler)
        where T : class, IService;
}

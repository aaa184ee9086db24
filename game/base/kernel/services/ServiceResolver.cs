/*
 * Maps service interfaces to initialized providers. Every way of asking ends in Resolve, which
 * first looks through Known for a provider that is ready, then takes Candidates one by one until
 * an initializer succeeds. A provider moves from dormant to active or failed, and the provider
 * chosen for a service is kept in providers, so later requests get the same one. Asking without a
 * handler finishes inside the call, while asking with one spreads the work over frames.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// Finds a provider for a service and makes it ready on first demand. Providers that were added come first, factories after them;
/// one that fails is never tried again.
/// </summary>
public sealed class ServiceResolver(ITaskFactory taskFactory, int loggerModule) : IServiceResolver
{
    readonly ModuleLog log = new(loggerModule);
    /// <summary>
    /// In the order of readiness; Known takes the first match, so that order decides between
    /// several ready providers.
    /// </summary>
    readonly List<IService> active = [];
    readonly List<(IService Provider, int Priority)> dormant = [];
    /// <summary>
    /// Kept so that IsProviderKnown refuses a provider that failed when it is added again.
    /// </summary>
    readonly List<IService> failed = [];
    readonly List<(Type Class, Func<IService?> Make)> factories = [];
    /// <summary>
    /// Announced services that have no provider yet. StartProviders works through this set, and
    /// Known logs a notice for a requested service found neither here nor in providers.
    /// </summary>
    readonly HashSet<Type> unprovided = [];
    readonly Dictionary<Type, IService> providers = [];

    public ITaskFactory TaskFactory => taskFactory;
    public IEnumerable<IService> ActiveProviders => active;
    public IEnumerable<IService> Providers => dormant.Select(static d => d.Provider).Concat(active);

    /// <summary>A service that somebody may provide later.</summary>
    public bool AddService(Type service)
    {
        if (!IsService(service))
        {
            log.Warn(
                $"cannot add incompatible type {service.Name} to loader of {nameof(IService)}"
            );
            return false;
        }
        // Add runs only when the service has no provider yet, and answers false when it was
        // announced before.
        if (providers.ContainsKey(service) || !unprovided.Add(service))
            log.Debug($"service {service.Name} already handled by this container");
        // True also for a service that was known already; false is only for types that are not
        // services.
        return true;
    }

    /// <summary>How many of them are new.</summary>
    public int AddServices(IEnumerable<Type> services) =>
        services.Count(s => IsService(s) && !providers.ContainsKey(s) && unprovided.Add(s));

    static bool IsService(Type type) => type.IsAssignableTo(typeof(IService));

    /// <param name="priority">Lower ones are tried first.</param>
    public void AddProvider(IService provider, int priority = 0)
    {
        if (IsProviderKnown(provider))
            log.Debug($"provider {provider.GetType().Name} already handled by this container");
        else
            dormant.Add((provider, priority));
    }

    /// <summary>How many of them are new.</summary>
    public int AddProviders(IEnumerable<IService> some)
    {
        int before = dormant.Count;
        // The filter runs lazily, between the additions, so a provider that occurs twice in the
        // input is added and counted once.
        foreach (var provider in some.Where(p => !IsProviderKnown(p)))
            dormant.Add((provider, 0));
        return dormant.Count - before;
    }

    bool IsProviderKnown(IService provider) => Providers.Concat(failed).Contains(provider);

    /// <summary>Does not wait to be asked for the services that it knows.</summary>
    public void StartProviders()
    {
        log.Debug("resolver starting all providers...");
        // Works on a copy, because a successful Get removes the service from the set during the
        // loop.
        foreach (var service in unprovided.ToArray())
            if (Get(service) is { } provider)
                log.Debug(
                    $"resolver will now provide for service {service.Name} with {provider.GetType().Name}"
                );
    }

    /// <summary>What to make when no added provider will do.</summary>
    public void AddProvider<T>(Func<T?> factory)
        where T : class, IService
    {
        // One factory for each type: a later one replaces the earlier and goes to the end of the
        // list.
        factories.RemoveAll(static f => f.Class == typeof(T));
        factories.Add((typeof(T), factory));
    }

    public T? Get<T>()
        where T : class, IService => (T?)Get(typeof(T));

    public IService? Get(Type service)
    {
        IService? found = null;
        // With now set, Resolve never yields to wait, so running it to its end always leaves the
        // final answer in found.
        Resolve(service, true, answer => found = answer).RunToEnd();
        return found;
    }

    /// <summary>The handler hears of every end, also of a factory that throws: the boot waits for it.</summary>
    public void Get<T>(Action<TaskEnding, T?> handler)
        where T : class, IService
    {
        IService? found = null;
        taskFactory
            .FromEnumerableAction(() => Resolve(typeof(T), false, answer => found = answer))
            .Start(ending =>
                handler(ending.IsOk() && found is null ? TaskEnding.Cancelled : ending, (T?)found)
            );
    }

    IEnumerator Resolve(Type service, bool now, Action<IService?> answer)
    {
        if (Known(service) is { } known)
        {
            answer(known);
            yield break;
        }
        log.Debug($"adding service {service.Name}, now looking for provider...");
        foreach (var provider in Candidates(service))
        {
            TaskEnding? ending = null;
            var initializer = provider.GetInitializer(this);
            // Handle gives the ending at once and the loop below is skipped; Start gives it
            // through the callback, perhaps some frames later.
            if (now)
                ending = initializer.Handle();
            else
                initializer.Start(e => ending = e);
            while (ending is null)
                yield return null;

            // Removed only now, after the initializer has ended. For a provider made by a factory
            // this does nothing, as it was never in the list.
            dormant.RemoveAll(d => d.Provider == provider);
            if (!ending.Value.IsOk())
            {
                log.Debug(
                    $"failed to initalize provider {provider.GetType().Name} for service {service.Name}"
                );
                failed.Add(provider);
                // Goes on to the next candidate, so one failure does not leave the service without
                // a provider.
                continue;
            }
            log.Debug(
                $"successfully iniialized provider {provider.GetType().Name} for service {service.Name}"
            );
            // Two requests that overlap can both wait for the same dormant provider; the second
            // must not list it twice.
            if (!active.Contains(provider))
                active.Add(provider);
            unprovided.Remove(service);
            answer(providers[service] = provider);
            yield break;
        }
        answer(null);
    }

    IService? Known(Type service)
    {
        if (providers.TryGetValue(service, out var known))
            return known;
        // Only a notice: the search goes on, and an unannounced service can still be provided.
        if (!unprovided.Contains(service))
            log.Notice($"requested service {service.Name} is not known to this container!");
        // One provider may serve several interfaces. If it became ready for another one, it is
        // used here without being initialized again.
        if (active.Find(service.IsInstanceOfType) is not { } provider)
            return null;
        log.Debug($"adding service {service.Name}, provided by {provider.GetType().Name}");
        return providers[service] = provider;
    }

    IEnumerable<IService> Candidates(Type service)
    {
        // The list is a copy, since Resolve removes entries from dormant between two candidates.
        // Sorting keeps the order of adding among equals: priorities 5, 0, 0 are tried as the
        // first 0, the second 0, then 5.
        foreach (
            var (provider, _) in dormant
                .Where(d => service.IsInstanceOfType(d.Provider))
                .OrderBy(static d => d.Priority)
                .ToList()
        )
            yield return provider;
        foreach (var (type, make) in factories)
            if (service.IsAssignableFrom(type) && make() is { } made)
                yield return made;
    }
}

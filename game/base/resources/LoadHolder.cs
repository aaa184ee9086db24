namespace Hemline;

/// <summary>A holder owns one thing that can be loaded, at once or step by step, and unloaded again.</summary>
public abstract class LoadHolder<TRequest> : IDisposable
    where TRequest : LoadRequest
{
    TRequest? request;

    public bool IsLoaded { get; private set; }
    public bool IsLoading => request is not null;
    public abstract bool IsSyncLoadSupported { get; }

    protected abstract bool LoadProcess();

    /// <summary>False when the thing is still needed, and stays.</summary>
    protected abstract bool UnloadProcess();

    protected abstract TRequest CreateLoadRequest();

    protected virtual void OnLoadRequestReceived(TRequest finished) { }

    public bool Load()
    {
        if (IsLoaded)
            return true;
        if (IsLoading)
            Note("->Load: async request is loading. ");
        else if (!IsSyncLoadSupported)
            Note("->Load: synchronous load is NOT supported. ");
        else
            IsLoaded = LoadProcess();
        return IsLoaded;
    }

    /// <summary>Null when it is loaded already. Two who ask meanwhile get the same request; only one of them steps it.</summary>
    public TRequest? LoadAsync()
    {
        if (!IsLoaded && request is null)
        {
            request = CreateLoadRequest();
            request.OnCompleted += OnLoadRequestCompleted;
        }
        return request;
    }

    void OnLoadRequestCompleted(LoadRequest finished)
    {
        if (finished != request)
            return;
        IsLoaded = !finished.HasError;
        OnLoadRequestReceived(request);
        request = null;
    }

    /// <summary>A load that is under way is given up.</summary>
    public void Unload()
    {
        if (request is { } running)
        {
            request = null;
            running.Abort();
        }
        else if (IsLoaded && UnloadProcess())
            IsLoaded = false;
    }

    public void Dispose()
    {
        Unload();
        GC.SuppressFinalize(this);
    }

    protected void Note(string text) => ResourceDebug.Log(this, text);
}

/// <summary>A unit keeps holders by their ids for the whole run, and makes each when it is first needed.</summary>
public abstract class LoadHolderUnit<THolder, TRequest, TData>
    where THolder : LoadHolder<TRequest>
    where TRequest : LoadRequest
    where TData : HolderData
{
    readonly Dictionary<string, THolder> holders = [];

    /// <summary>Null when there can be none now; the next call tries again.</summary>
    protected abstract THolder? CreateHolder(TData data);

    public THolder? GetOrCreateHolder(TData data)
    {
        if (holders.TryGetValue(data.Id, out var holder))
            return holder;
        if (CreateHolder(data) is { } made)
            return holders[data.Id] = made;
        Note(nameof(GetOrCreateHolder), data, "NOT be supported.");
        return null;
    }

    /// <summary>The holder comes back even when its load fails.</summary>
    public THolder? Load(TData data)
    {
        var holder = GetOrCreateHolder(data);
        if (holder?.Load() == false)
            Note(nameof(Load), data, "load failed.");
        return holder;
    }

    public TRequest? LoadAsync(TData data) => HolderFor(nameof(Load), data)?.LoadAsync();

    public void Unload(TData data) => HolderFor(nameof(Unload), data)?.Unload();

    public THolder? GetLoadedHolder(string id)
    {
        if (holders.TryGetValue(id, out var holder) && holder.IsLoaded)
            return holder;
        string lacking = holder is null ? "created" : "loaded";
        ResourceDebug.Log(this, $"->GetLoadedHolder: holder [{id}] not be {lacking}.");
        return null;
    }

    THolder? HolderFor(string operation, TData data)
    {
        var holder = GetOrCreateHolder(data);
        if (holder is null)
            Note(operation, data, "NOT be supported.");
        return holder;
    }

    void Note(string operation, TData data, string outcome) =>
        ResourceDebug.Log(
            this,
            $"->{operation}: holder [{data.Id}({typeof(TData).Name})] {outcome}"
        );
}

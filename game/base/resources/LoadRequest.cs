using System.Collections;

namespace Hemline;

/// <summary>Something that loads step by step, once a frame. A routine waits for it by yielding it. It never throws: it ends with an error.</summary>
public abstract class LoadRequest : IEnumerator
{
    Action<LoadRequest>? completed;

    public bool IsDone { get; private set; }
    public string Error { get; protected set; } = "";
    public bool HasError => Error != "";
    public float Progress => IsDone ? 1 : RequestProgress;

    /// <summary>Whoever comes late is told at once.</summary>
    public event Action<LoadRequest> OnCompleted
    {
        add
        {
            if (IsDone)
                value(this);
            else
                completed += value;
        }
        remove => completed -= value;
    }

    protected abstract float RequestProgress { get; }

    /// <summary>True when there is nothing left to wait for.</summary>
    protected abstract bool LoadTick();

    /// <summary>Takes the result; false when there is none.</summary>
    protected abstract bool LoadFinish();

    /// <summary>Gives up what is still to be done. A request that is quick anyway runs to its end.</summary>
    public virtual void Abort() { }

    public bool MoveNext()
    {
        if (IsDone || !LoadTick())
            return !IsDone;
        End(LoadFinish());
        return false;
    }

    protected void End(bool succeeded)
    {
        IsDone = true;
        if (!succeeded && !HasError)
            Error = "load finish [failed].";
        Note($"->MoveNext: load finish: error [{Error}]");
        completed?.Invoke(this);
    }

    protected void Note(string text) => ResourceDebug.Log(this, text);

    object? IEnumerator.Current => null;

    void IEnumerator.Reset() { }
}

/// <summary>One request after another, for each item of a list. Failures are collected and do not stop the others.</summary>
public sealed class GroupLoadRequest<T> : LoadRequest
{
    readonly IReadOnlyList<T> items;
    readonly Func<T, LoadRequest?> provide;
    LoadRequest? current;
    int index = -1;

    /// <param name="provide">It answers null for an item that has nothing to load.</param>
    public GroupLoadRequest(IReadOnlyList<T> items, Func<T, LoadRequest?> provide)
    {
        this.items = items;
        this.provide = provide;
        current = ProvideNextRequest();
    }

    protected override float RequestProgress =>
        current is null ? 1 : (index + current.Progress) / items.Count;

    LoadRequest? ProvideNextRequest()
    {
        while (++index < items.Count)
        {
            if (provide(items[index]) is { } request)
                return request;
            Note(
                $"-ProvideNextRequest: get null request from provider [{index}], maybe already loaded, skipped ..."
            );
        }
        Note("-ProvideNextRequest: all requests be provided.");
        return null;
    }

    protected override bool LoadTick()
    {
        if (current is not { } request)
            return true;
        if (request.MoveNext())
        {
            Note($"->LoadTick: index [{index}] - progress [{request.Progress}]");
            return false;
        }
        Note(
            $"->LoadTick: finish index [{index}]: - progress [{request.Progress}], error [{request.Error}]"
        );
        if (request.HasError)
            Error += $"{index}: error [{request.Error}].\n";
        current = ProvideNextRequest();
        return false;
    }

    protected override bool LoadFinish()
    {
        Note($"-LoadFinish: error [{Error}]");
        return true;
    }

    public override void Abort()
    {
        current?.Abort();
        current = null;
    }
}

/// <summary>This request brings one asset. The asset is read in the request's first step.</summary>
public abstract class ResourceLoadRequest : LoadRequest
{
    public object? Asset { get; private set; }

    protected override float RequestProgress => 0;

    protected abstract object? AssetLoadFinish();

    protected override bool LoadTick() => true;

    protected override bool LoadFinish() => (Asset = AssetLoadFinish()) is not null;
}

/// <summary>This request brings an asset of the game's own content.</summary>
public sealed class ResourceDefaultLoadRequest(string path, Type type) : ResourceLoadRequest
{
    protected override object? AssetLoadFinish() => ResourceManager.LoadBuiltIn(path, type);
}

/// <summary>This request brings an asset of a loaded bundle.</summary>
public sealed class ResourceInAssetBundleLoadRequest(string name, Type type, AssetBundle bundle)
    : ResourceLoadRequest
{
    protected override object? AssetLoadFinish() => bundle.Load(name, type);
}

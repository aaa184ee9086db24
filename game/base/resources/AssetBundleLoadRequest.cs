namespace Hemline;

/// <summary>This request loads the bundles that a bundle needs, then the bundle itself. It goes on without those that fail.</summary>
public abstract class AssetBundleLoadRequest(AssetBundleHolder holder) : LoadRequest
{
    readonly GroupLoadRequest<AssetBundleHolder> dependencies = new(
        holder.Dependencies,
        static dependency => dependency.LoadAsync()
    );

    public AssetBundleHolder Holder => holder;
    public AssetBundle? Asset { get; private set; }
    public float DependenciesProgress => dependencies.Progress;

    protected override float RequestProgress => (DependenciesProgress + MainRequestProgress) / 2;

    /// <summary>0 until the main request has begun.</summary>
    protected abstract float MainRequestProgress { get; }

    protected abstract void InitMainRequest();

    protected abstract bool MainLoadTick();

    protected abstract AssetBundle? MainLoadFinish();

    protected virtual void MainAbort() { }

    protected override bool LoadTick()
    {
        if (!dependencies.IsDone)
        {
            if (dependencies.MoveNext())
                return false;
            InitMainRequest();
        }
        return MainLoadTick();
    }

    protected override bool LoadFinish()
    {
        Asset = MainLoadFinish();
        Note($"->LoadFinish: name [{Holder.Name}], finished [{Asset is not null}]");
        return Asset is not null;
    }

    /// <summary>The request ends at once, and so does the download.</summary>
    public override void Abort()
    {
        if (IsDone)
            return;
        dependencies.Abort();
        MainAbort();
        Error = "aborted";
        End(succeeded: false);
    }
}

/// <summary>This request fetches a bundle from an address.</summary>
public class AssetBundleUriLoadRequest(AssetBundleHolder holder, string uri)
    : AssetBundleLoadRequest(holder)
{
    WebReply? reply;

    protected override void InitMainRequest() => reply = Web.Get(uri);

    protected override float MainRequestProgress => reply?.Progress ?? 0;

    protected override bool MainLoadTick() => reply!.IsDone;

    protected override AssetBundle? MainLoadFinish() => AssetBundle.From(reply!, Holder.Name);

    protected override void MainAbort() => reply?.Abort();
}

/// <summary>This request reads a bundle from a file.</summary>
public sealed class AssetBundlePathLoadRequest(AssetBundleHolder holder, string path)
    : AssetBundleUriLoadRequest(holder, KivoPlatform.LocalPathProtocalHeader + path);

/// <summary>This request asks the platform's download service for a bundle, and ends with that service's refusal.</summary>
public sealed class AssetBundleODRLoadRequest(AssetBundleHolder holder, string tag)
    : AssetBundleLoadRequest(holder)
{
    ResourceODRRequest? download;

    protected override void InitMainRequest()
    {
        download = ResourceODRLocation.PreloadAsync([tag]);
        Note($"->InitMainRequest: odrTag [{tag}]");
    }

    protected override float MainRequestProgress => download?.Progress ?? 0;

    protected override bool MainLoadTick() => !download!.MoveNext();

    protected override AssetBundle? MainLoadFinish()
    {
        Error = download!.Error;
        return null;
    }
}

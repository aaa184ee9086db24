using System.Collections;

namespace Hemline;

/// <summary>This step runs before the application begins: it reads what there is to be loaded, and loads it. A bar shows how far it is.</summary>
public abstract class AssetPreInit : Component, IApplicationPreInit
{
    const float Configured = .1f,
        Located = .7f;

    public event Action<bool> Done = static _ => { };

    public void Init() => StartRoutine(InitAsync());

    protected abstract void UpdateLoadingProgress(float progress);

    /// <summary>Tells the player of a failed load. True when the start goes on all the same.</summary>
    protected abstract bool GoesOnAfter(string error);

    IEnumerator InitAsync()
    {
        var helper = GameAssetHelperSample.Instance;
        yield return helper.Init();
        Note(helper.IsInited ? "init success." : "init failed.");
        if (!helper.IsInited)
        {
            Done(false);
            yield break;
        }
        var locations = helper.LoadAllLocationsAsync();
        yield return RunLoadRequest(locations, Configured, Located);
        if (!Conclude(locations, "location", Located))
            yield break;
        var bundles = helper.LoadAllAssetBundlesAsync();
        yield return RunLoadRequest(bundles, Located, 1);
        if (Conclude(bundles, "asset bundle", 1))
            Done(true);
    }

    IEnumerator RunLoadRequest(LoadRequest request, float from, float to)
    {
        UpdateLoadingProgress(from);
        while (request.MoveNext())
        {
            if (request.Progress < 1) // a full tape would contradict what the player reads after a failure
                UpdateLoadingProgress(from + request.Progress * (to - from));
            yield return Wait.FrameEnd;
        }
    }

    /// <summary>False when the start ends here.</summary>
    bool Conclude(LoadRequest request, string loaded, float progress)
    {
        Note($"{loaded} load finish: error [{request.Error}]");
        if (request.HasError)
        {
            Log.Error(request.Error);
            if (!GoesOnAfter(request.Error))
                return false;
        }
        UpdateLoadingProgress(progress);
        return true;
    }

    void Note(string text) => ResourceDebug.Log(this, $"->InitAsync: {text}");
}

/// <summary>This is the game's own step. After a failure the game cannot begin, and the player reads why.</summary>
public sealed class GameAssetPreInit : AssetPreInit
{
    [Bind]
    Tape m_LoadingBar = null!;

    [Bind]
    Label m_LoadingTip = null!;

    protected override void UpdateLoadingProgress(float progress)
    {
        m_LoadingTip.Text = "boot_loading";
        m_LoadingBar.Amount = progress;
    }

    protected override bool GoesOnAfter(string error)
    {
        m_LoadingTip.Text = "boot_failed";
        return false;
    }
}

/// <summary>This step can take the other one's place in the boot scene. It lists what failed, and lets the game begin without it.</summary>
public sealed class GameAssetPreInitSample : AssetPreInit
{
    public Tape? _loadingBar;
    public Label? _loadingInfo;

    public void AddLoadingInfo(string info)
    {
        if (info != "")
            _loadingInfo?.Value += info + "\n";
    }

    protected override void UpdateLoadingProgress(float progress) => _loadingBar?.Amount = progress;

    protected override bool GoesOnAfter(string error)
    {
        AddLoadingInfo(error);
        return true;
    }
}

/// <summary>This helper reads the configuration of the resources, once in a run, and makes the requests for all that it names.</summary>
public sealed class GameAssetHelperSample : Component
{
    public static GameAssetHelperSample Instance =>
        KivoLoad.GetOrAddComponent<GameAssetHelperSample>(Host.Current.World.Kept);

    public bool IsInited { get; private set; }

    public KivoAssetControl? AssetControl =>
        field = field.Live() ?? KivoRoot.GetInstance<KivoAssetControl>();

    public IEnumerator Init()
    {
        if (IsInited)
            yield break;
        ResourceManager.PlatformDirectory = ResourceSettings.PLATFORM_DIRECTORY_GP;
        string uri = ResourceStreamingLocation.RuntimeConfigFullFileUri;
        var reply = Web.Get(uri);
        yield return reply;
        IsInited = reply.Error is null && ResourceManager.Init(reply.Text);
        if (!IsInited)
            Log.Error(
                $"{nameof(GameAssetHelperSample)}->Init: config load failed, uri [{uri}], error [{reply.Error ?? "no configuration"}]"
            );
        ResourceDebug.Log(this, $"->Init: config init finished, uri [{uri}], success [{IsInited}]");
    }

    /// <summary>Loads the tree that characters are built from.</summary>
    public IEnumerator LoadDressConfig()
    {
        if (AssetControl is not { } assets)
            yield break;
        bool? success = null;
        void Finish(bool loaded) => success = loaded;
        assets.dressLoadConfigHolderFinishSignal.AddListener(Finish);
        assets.dressLoadConfigHolderSignal.Dispatch("");
        while (success is null)
            yield return null;
        assets.dressLoadConfigHolderFinishSignal.RemoveListener(Finish);
        IsInited = success.Value;
    }

    public GroupLoadRequest<string> LoadAllLocationsAsync() =>
        new(ResourceManager.GetAllLocationIds(), ResourceManager.LoadLocationAsync);

    public GroupLoadRequest<string> LoadAllAssetBundlesAsync() =>
        new(ResourceManager.GetAllAssetBundleIds(), ResourceManager.LoadAssetBundleAsync);
}

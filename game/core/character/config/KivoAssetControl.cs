/*
 * Answers two requests that arrive as signals. A load request reads a JSON tree, prepares it and
 * keeps it in ConfigHolder; a piece request loads the models of the pieces it is given. Both
 * handlers dispatch their finish signal before they return, so whoever asks must be listening for
 * the answer before sending the request. ConfigIsReady tells a loaded tree from the empty one that
 * ConfigHolder starts with.
 */
namespace Hemline;

/// <summary>The path of the tree's root file; none for the game's own.</summary>
public sealed class KivoAssetLoadConfigHolderSignal : Signal<string?>;

/// <summary>Whether the tree is there.</summary>
public sealed class KivoAssetLoadConfigHolderFinishSignal : Signal<bool>;

/// <summary>Pieces whose models are wanted, and the id of the request.</summary>
public sealed class KivoAssetRequestDressItemHolderSignal
    : Signal<List<KivoDressItemHolder>, string>;

public sealed class KivoAssetRequestDressItemHolderFinishSignal
    : Signal<List<KivoDressItemHolder>, string>;

/// <summary>Loads the tree that characters are built from, and the models of pieces. It answers within the call that asks.</summary>
public sealed class KivoAssetControl : GameView
{
    const string DefaultPath = "asset_config/config_asset_global";

    [Inject]
    public KivoAssetLoadConfigHolderSignal dressLoadConfigHolderSignal { get; private set; } =
        null!;

    [Inject]
    public KivoAssetLoadConfigHolderFinishSignal dressLoadConfigHolderFinishSignal
    {
        get;
        private set;
    } = null!;

    [Inject]
    KivoAssetRequestDressItemHolderSignal dressRequestItemHolderSignal = null!;

    [Inject]
    KivoAssetRequestDressItemHolderFinishSignal dressRequestItemHolderFinishSignal = null!;

    /// <summary>Empty until it is loaded.</summary>
    public KivoAssetConfigHolder ConfigHolder { get; private set; } = new();
    public bool ConfigIsReady { get; private set; }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(dressLoadConfigHolderSignal, OnLoadConfigHolder);
        Listen(dressRequestItemHolderSignal, OnRequestItems);
    }

    /// <summary>
    /// Once a tree is ready the path is ignored and the same tree goes through the steps again.
    /// After a failed read ConfigIsReady stays false, so the next request reads anew.
    /// </summary>
    void OnLoadConfigHolder(string? path)
    {
        if (
            (
                ConfigIsReady ? ConfigHolder : Read(string.IsNullOrEmpty(path) ? DefaultPath : path)
            ) is
            { } root
        )
        {
            // Linking walks the holders that are present, so loading has to come before it.
            root.LoadAsset();
            root.LinkParent(null);
            root.ReadTables();
            ConfigHolder = root;
            ConfigIsReady = true;
        }
        else
            this.Fault("OnConfigHolderLoadFinish: FAILED !");
        dressLoadConfigHolderFinishSignal.Dispatch(ConfigIsReady);
    }

    /// <summary>
    /// Null both when the resource is missing and when its text does not parse, since Parse turns a
    /// JsonException into null.
    /// </summary>
    static KivoAssetConfigHolder? Read(string path)
    {
        if (ResourceManager.Load<string>(path) is not { } text)
            Log.Error($"GLOBAL CONFIG LOAD FAILED: config data NOT exists in path: [{path}].");
        else if (KivoAssetJsonHolder<KivoAssetConfigHolder>.Parse(text) is { } root)
            return root;
        else
            Log.Error("GLOBAL CONFIG LOAD FAILED: config data parse failed!");
        return null;
    }

    /// <summary>
    /// The answer carries the same list and id even if a model failed. AssetIsLoaded is true either
    /// way, so a failure shows in the model's AssetEntity being null.
    /// </summary>
    void OnRequestItems(List<KivoDressItemHolder> items, string requestId)
    {
        foreach (var item in items)
            item.LoadAsset();
        dressRequestItemHolderFinishSignal.Dispatch(items, requestId);
    }
}

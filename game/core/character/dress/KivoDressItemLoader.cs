using System.Globalization;

namespace Hemline;

/// <summary>Turns pieces into models below its node. Every loader hears every answer, so requests carry ids.</summary>
public sealed class KivoDressItemLoader : GameView
{
    static int anonymousRequestId = -1;

    readonly Dictionary<string, Action<List<KivoDressItemModelSet>>> pending = [];

    [Inject]
    KivoAssetRequestDressItemHolderSignal dressRequestItemHolderSignal = null!;

    [Inject]
    KivoAssetRequestDressItemHolderFinishSignal dressRequestItemHolderFinishSignal = null!;

    [Inject]
    KivoAssetControl dressHolderControl = null!;

    public bool HasProcessingRequest => pending.Count > 0;

    public bool RequestIsProcessing(string requestId) => pending.ContainsKey(requestId);

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(dressRequestItemHolderFinishSignal, OnDressRequestItemFinish);
    }

    /// <summary>Answers the request's id. A request that is refused has none, and finishes at once with nothing.</summary>
    public string LoadItemDict(
        List<KivoDressItemHolder> itemHolders,
        Action<List<KivoDressItemModelSet>> finishAction,
        string requestId = ""
    )
    {
        if (itemHolders.Count == 0)
            return Refuse("item holders is EMPTY !");
        if (requestId == "")
            requestId = (++anonymousRequestId).ToString(CultureInfo.InvariantCulture);
        if (!pending.TryAdd(requestId, finishAction))
            return Refuse($"request id [{requestId}] ALREADY exists!");
        dressRequestItemHolderSignal.Dispatch(itemHolders, requestId);
        return requestId;

        string Refuse(string why)
        {
            this.Fault($"LoadItems: {why}");
            finishAction([]);
            return "";
        }
    }

    /// <summary>The same by ids; unknown ones are logged and left out.</summary>
    public string LoadItemDict(
        IEnumerable<string> itemIds,
        Action<List<KivoDressItemModelSet>> finishAction,
        string requestId = ""
    ) =>
        LoadItemDict(
            dressHolderControl.ConfigHolder.GetItemHolders(itemIds),
            finishAction,
            requestId
        );

    /// <summary>The models of one piece; null when nothing was loaded.</summary>
    public string LoadItemModelList(
        string itemId,
        Action<IReadOnlyList<Model>?> finishAction,
        string requestId = ""
    ) => LoadItemDict([itemId], loaded => finishAction(loaded.FirstOrDefault()?.Models), requestId);

    /// <summary>The first model of one piece, or null.</summary>
    public string LoadItemModel(
        string itemId,
        Action<Model?> finishAction,
        string requestId = ""
    ) => LoadItemModelList(itemId, models => finishAction(models?.FirstOrDefault()), requestId);

    public void CancelRequest(string requestId) => pending.Remove(requestId);

    void OnDressRequestItemFinish(List<KivoDressItemHolder> itemHolders, string requestId)
    {
        if (pending.Remove(requestId, out var finishAction))
            finishAction(itemHolders.ConvertAll(LoadItemModels));
    }

    /// <summary>A model whose file is missing is left out: the piece is worn, and not seen.</summary>
    KivoDressItemModelSet LoadItemModels(KivoDressItemHolder item)
    {
        var models = new List<Model>();
        foreach (var (index, holder) in item.modelHolders.Index())
            if (holder.AssetEntity is { } file)
                models.Add(LoadModel(holder, file, $"{item.id}_{index}"));
        item.UnloadAsset();
        return new(item, models);
    }

    Model LoadModel(KivoAssetModelHolder holder, MeshFile file, string name)
    {
        var model = Dressing.Add(Node, file);
        model.Node.Name = name;
        Keep(holder.meshes);
        if (
            holder.materialHolders.Find(static m => m.AssetEntity is not null)?.AssetEntity is
            { } material
        )
        {
            Keep(holder.targetSmrs);
            foreach (var mesh in model.Parts)
                mesh.SharedMaterial = material;
        }
        return model;

        void Keep(List<string> names)
        {
            if (names.Count > 0)
                model.Remove(mesh => !names.Contains(mesh.Name));
        }
    }
}

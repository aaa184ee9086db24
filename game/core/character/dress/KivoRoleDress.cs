/*
 * Carries out changes to a character's clothes: a request becomes a plan of pieces to take off and
 * put on, the loader makes the new models, and then the worn set, the fit and the record are
 * brought up to date together. Init has to come first, because it builds the skeleton that the
 * loader sits on. Adding, removing, changing and resetting all end in Follow, which works through
 * the plan, and they share DressIsLoading, which lets one change through at a time. Queries read
 * dressData; hiding a piece leaves it worn.
 */
namespace Hemline;

/// <summary>
/// Dresses and undresses a character, and records what she wears. A change is complete when its call returns; one that is asked for in the
/// middle of another is dropped.
/// </summary>
public sealed partial class KivoRoleDress : KivoRoleUnitBase
{
    [Inject]
    KivoDressStateModel dressStateModel = null!;

    /// <summary>
    /// Set in Init right after the skeleton is built. Until then Bones is null, and IsBusy keeps
    /// changes away from it.
    /// </summary>
    KivoDressItemLoader itemLoader = null!;
    /// <summary>
    /// Starts empty so that queries before Init, or after one that failed, find nothing instead of
    /// failing.
    /// </summary>
    KivoRoleDressData dressData = new([], []);

    public KivoRoleDressHolder? DressHolder { get; private set; }

    /// <summary>Her first outfit is on.</summary>
    public bool IsReady { get; private set; }
    public bool DressIsLoading { get; private set; }

    /// <summary>A mesh has come, or is about to go.</summary>
    public event Action<ModelPart, bool>? OnRendererChanged;

    public override void Init(KivoRoleEntity owner)
    {
        base.Init(owner);
        var role = owner.RoleHolder;
        if ((DressHolder = role.DressHolder) is null)
        {
            this.Fault("Init: dress holder NOT exists!");
            return;
        }
        dressData = new(DressHolder.Root.ItemHolderDic, role.basicItemIds);
        if (!LoadBone(DressHolder.Root.GetItemHolder(role.boneItemId)))
        {
            this.Fault($"LoadBone: bone item [{role.boneItemId}] has NO skeleton!");
            return;
        }
        // Sits on the skeleton's node because the loader adds its models below its own node.
        itemLoader = Bones!.Node.Add<KivoDressItemLoader>();
        // An empty record counts as none, so she starts in the basic pieces and not undressed.
        AddDressItem(
            GetRecordDressItems() is { Count: > 0 } worn ? worn : role.basicItemIds,
            _ => IsReady = true
        );
    }

    public List<string>? GetRecordDressItems() =>
        Owner.IsDressRecordActive ? dressStateModel.GetRoleDressItems(Owner.DressRecordKey) : null;

    public void RecordDressItems()
    {
        // Saves only when the ids or their order differ from the record. With no record yet the
        // comparison gives null, which also counts as different.
        if (
            Owner.IsDressRecordActive
            && GetAllDressIds() is var worn
            && GetRecordDressItems()?.SequenceEqual(worn) != true
        )
            dressStateModel.UpdateRoleDressItems(Owner.DressRecordKey, worn);
    }

    public void AddDressItem(string itemId, Action<KivoDressItemModelSet?>? endAction = null) =>
        AddDressItem([itemId], sets => endAction?.Invoke(sets.FirstOrDefault()));

    /// <param name="endAction">Gets the wanted pieces that were on already, then all that went on.</param>
    public void AddDressItem(
        IEnumerable<string> itemIds,
        Action<List<KivoDressItemModelSet>>? endAction = null
    )
    {
        // A dropped call does not run endAction either, so a caller must not wait for it.
        if (IsBusy)
            return;
        // Copied because the ids are read twice and then cut down to those not yet worn.
        var ids = itemIds.ToList();
        var worn = Sets(ids);
        ids.RemoveAll(ItemIsDressed);
        if (ids.Count == 0)
            endAction?.Invoke(worn);
        else
            Follow(
                dressData.PrepareAddDressItems(ids),
                added => endAction?.Invoke([.. worn, .. added])
            );
    }

    public void RemoveDressItem(string itemId, Action? endAction = null) =>
        RemoveDressItem([itemId], endAction);

    public void RemoveDressItem(IEnumerable<string> itemIds, Action? endAction = null)
    {
        if (IsBusy)
            return;
        // Made a list before anything comes off, since the filter asks what is worn at that
        // moment. Ids that are not worn are ignored, and endAction runs even if nothing is left to
        // do.
        if (itemIds.Where(ItemIsDressed).ToList() is { Count: > 0 } ids)
            Follow(dressData.PrepareRemoveDressItems(ids), _ => endAction?.Invoke());
        else
            endAction?.Invoke();
    }

    /// <summary>These in place of her whole outfit, as one change: no record ever shows her undressed, and what she keeps is not made anew.</summary>
    public void ChangeOutfit(IReadOnlyCollection<string> itemIds, Action? endAction = null)
    {
        if (IsBusy)
            return;
        // A wanted piece that is already worn clashes with itself, so it stands in both off and
        // on; the sets below cancel that out. Wearing shirt and skirt and asked for shirt and
        // coat, with no other clashes, the plan has shirt in off, and coat and shirt in on. With
        // the outfit joined and on left out, only the skirt comes off, and only the coat is
        // loaded.
        var (off, on) = dressData.PrepareAddDressItems(itemIds);
        var outfit = Sets(GetAllNonMainItemIds()).Select(static set => set.ItemHolder);
        Follow(
            new([.. off.Union(outfit).Except(on)], on.FindAll(item => !ItemIsDressed(item.id))),
            _ => endAction?.Invoke()
        );
    }

    public void RemoveDressItemByCategory(string category) =>
        RemoveDressItem(GetDressIdsByCategory(category));

    public void ResetDressItem(string itemId, Action<KivoDressItemHolder?>? endAction = null) =>
        ResetDressItem([itemId], items => endAction?.Invoke(items.FirstOrDefault()));

    /// <summary>Makes the models of worn pieces anew, as they were before anybody painted on them.</summary>
    public void ResetDressItem(
        IEnumerable<string> itemIds,
        Action<List<KivoDressItemHolder>>? endAction = null
    )
    {
        if (IsBusy)
            return;
        // Without Distinct a repeated id would have its models made twice, while only one set can
        // be kept under an id.
        var items = Sets(itemIds.Distinct()).ConvertAll(static set => set.ItemHolder);
        Follow(new(items, items), _ => endAction?.Invoke(items));
    }

    bool IsBusy => DressIsLoading || Bones is null;

    List<KivoDressItemModelSet> Sets(IEnumerable<string> ids) =>
        [.. ids.Select(GetDressItem).OfType<KivoDressItemModelSet>()];

    void Follow(DressPlan plan, Action<List<KivoDressItemModelSet>> done)
    {
        // Raised before the request, because the loader may answer within the call, as it does on
        // refusal; raised afterwards, it would stay set for good.
        DressIsLoading = true;
        // The loader refuses an empty list and logs a fault, so a plan that only takes off skips
        // it.
        if (plan.On.Count > 0)
            itemLoader.LoadItemDict(plan.On, Apply);
        else
            Apply([]);

        void Apply(List<KivoDressItemModelSet> loaded)
        {
            try
            {
                // Old pieces stay on until the new ones are loaded. They must go first: on a reset
                // both have the same id, and removing by id afterwards would throw away the new
                // set.
                foreach (var item in plan.Off)
                    RemoveDressModelSet(item.id);
                loaded.ForEach(AddDressModelSet);
                // Once for the whole change, when the worn set is final.
                Fit();
                RecordDressItems();
            }
            finally
            {
                // Cleared even if a step throws, and before done runs, so that the callback can
                // start the next change.
                DressIsLoading = false;
            }
            done(loaded);
        }
    }

    void AddDressModelSet(KivoDressItemModelSet set)
    {
        // Entered before the event, so a listener can already look the piece up.
        dressData.AddDress(set);
        foreach (var mesh in set.ItemRenderers)
            OnRendererChanged?.Invoke(mesh, true);
    }

    void RemoveDressModelSet(string itemId)
    {
        if (GetDressItem(itemId) is not { } set)
            return;
        // Announced while the meshes still exist and the piece still counts as worn.
        foreach (var mesh in set.ItemRenderers)
            OnRendererChanged?.Invoke(mesh, false);
        foreach (var model in set.Models)
        {
            model.Node.Active = false; // or it would be drawn once more
            model.Node.Destroy();
        }
        // Also remembers a main piece, so that it can come back when there is room.
        dressData.RemoveDress(itemId);
    }

    /// <summary>
    /// True for a hidden piece too.
    /// </summary>
    public bool ItemIsDressed(string itemId) => GetDressItem(itemId) is not null;

    public KivoDressItemModelSet? GetDressItem(string itemId) => dressData.GetDress(itemId);

    /// <summary>
    /// A copy, so a caller can change clothes while walking through it.
    /// </summary>
    public List<KivoDressItemModelSet> GetAllDressItems() => [.. dressData.Worn];

    public List<KivoDressItemModelSet> GetDressItemsByCategory(string categoryId) =>
        [.. dressData.Worn.Where(set => set.ItemHolder.Category?.id == categoryId)];

    public List<KivoDressItemModelSet> GetDressItemsByCoverLayer(KivoDressCoverLayer coverLayer) =>
        [.. dressData.Worn.Where(set => set.ItemHolder.IsCoverLayerConflicted(coverLayer))];

    /// <summary>
    /// A new list on each call, which matters because the state model keeps the one it is given.
    /// </summary>
    public List<string> GetAllDressIds() => Ids(dressData.Worn);

    public List<string> GetDressIdsByCategory(string categoryId) =>
        Ids(GetDressItemsByCategory(categoryId));

    public List<string> GetDressItemIdsByCoverLayer(KivoDressCoverLayer coverLayer) =>
        Ids(GetDressItemsByCoverLayer(coverLayer));

    /// <summary>Her outfit: everything but head, body and hair.</summary>
    public List<string> GetAllNonMainItemIds() =>
        Ids(dressData.Worn.Where(static set => !set.ItemHolder.IsMain));

    static List<string> Ids(IEnumerable<KivoDressItemModelSet> sets) =>
        [.. sets.Select(static set => set.ItemHolder.id)];

    public KivoRoleDressSceneHolder? GetDressSceneHolder(string sceneId) =>
        DressHolder?.GetSceneHolder(sceneId);

    public ModelPart? GetRenderer(string rendererName) => dressData.GetRenderer(rendererName);

    public void SetDressItemsActive(string itemId, bool active) => Show(Sets([itemId]), active);

    public void SetDressItemsActiveByCategory(string categoryId, bool active) =>
        Show(GetDressItemsByCategory(categoryId), active);

    public void SetDressItemsActiveByCoverLayer(KivoDressCoverLayer coverLayer, bool active) =>
        Show(GetDressItemsByCoverLayer(coverLayer), active);

    /// <summary>
    /// Fits once after all flags are set, since Fit chooses its models by IsActive. Neither the
    /// worn set nor the record changes.
    /// </summary>
    void Show(List<KivoDressItemModelSet> sets, bool active)
    {
        foreach (var set in sets)
            set.IsActive = active;
        Fit();
    }
}

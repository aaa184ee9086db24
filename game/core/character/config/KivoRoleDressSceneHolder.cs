/*
 * Lists the dress pieces one scene offers, each with a price and a lock, and answers lookups and
 * random draws over them. An entry is only an id until LinkParent ties it to the shared piece of
 * that id and groups the entries by category, so lookups by category find nothing before then.
 * Single draws go through KivoRoleDressHolder.Pick, while a suit without given categories is drawn
 * by the parent holder, limited to this scene's id.
 */
using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>What one brand offers.</summary>
public sealed class KivoRoleDressSceneHolder : KivoHolderBase
{
    /// <summary>
    /// Order matters: Find takes the first of two entries with the same id, and the category lists
    /// keep this order.
    /// </summary>
    [JsonProperty]
    public List<KivoRoleDressItemHolder> itemHolders = [];

    /// <summary>An entry that names no piece is in none of these lists.</summary>
    public Dictionary<string, List<KivoRoleDressItemHolder>> CategoryItemHolderDic
    {
        // Empty until LinkParent fills it. The lists are built once there, so a later change to
        // itemHolders does not reach them.
        get;
        private set;
    } = [];

    protected override (string, IList)[] Lists => [(nameof(itemHolders), itemHolders)];

    public override void LinkParent(KivoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        // The pieces live two levels up, in the parent's parent, so the parent must have been
        // linked to its own parent first. Without that root no entry gets a piece and the
        // dictionary stays empty.
        var root = parentHolder?.ParentHolder as KivoAssetConfigHolder;
        foreach (var entry in itemHolders)
            (
                entry.LinkedDressItemHolder = root?.GetItemHolder(entry.id)
            )?.LinkedRoleDressItemHolders.Add(entry);
        // Runs after the loop because it groups by the pieces just linked. A linked piece must
        // have its Category by now, as its id is the key.
        CategoryItemHolderDic = itemHolders
            .Where(static entry => entry.LinkedDressItemHolder is not null)
            .GroupBy(static entry => entry.LinkedDressItemHolder!.Category!.id)
            .ToDictionary(static list => list.Key, static list => list.ToList());
    }

    public List<KivoRoleDressItemHolder>? GetItemHolders(string categoryId) =>
        CategoryItemHolderDic.GetValueOrDefault(categoryId);

    /// <summary>
    /// Null both when the scene lacks the category and when the category lacks the item.
    /// </summary>
    public KivoRoleDressItemHolder? GetItemHolder(string categoryId, string itemId) =>
        GetItemHolders(categoryId)?.Find(entry => entry.id == itemId);

    /// <summary>
    /// Entries whose id matched no piece are passed over, so a result here has its piece linked.
    /// </summary>
    public KivoRoleDressItemHolder? GetItemHolder(string itemId) =>
        itemHolders.Find(entry => entry.id == itemId && entry.LinkedDressItemHolder is not null);

    /// <summary>
    /// Hands over the whole list, entries without a piece included, unlike the overload by
    /// category.
    /// </summary>
    public KivoRoleDressItemHolder? GetRandomItemHolder(bool onlyOwned) =>
        KivoRoleDressHolder.Pick(itemHolders, onlyOwned);

    /// <summary>
    /// A category that the scene lacks reaches Pick as null, not as an empty list.
    /// </summary>
    public KivoRoleDressItemHolder? GetRandomItemHolder(string categoryId, bool onlyOwned) =>
        KivoRoleDressHolder.Pick(GetItemHolders(categoryId), onlyOwned);

    /// <summary>Draws an outfit of this scene alone, leaving the categories to chance.</summary>
    public List<KivoRoleDressItemHolder> GetRandomSuitItemHolders(bool onlyOwned) =>
        ((KivoRoleDressHolder)ParentHolder!).GetRandomSuitItemHolders(onlyOwned, [id]);

    /// <summary>Draws one entry of every given category that the scene has, in their order.</summary>
    public List<KivoRoleDressItemHolder> GetRandomSuitItemHolders(
        IEnumerable<string> categoryIds,
        bool onlyOwned
    ) =>
        [
            .. categoryIds
                .Select(category => GetRandomItemHolder(category, onlyOwned))
                .OfType<KivoRoleDressItemHolder>(),
        ];

    /// <summary>
    /// Works only once the parent is linked, since the draw is made by ParentHolder.
    /// </summary>
    public List<string> GetRandomSuitItemIds(bool onlyOwned) =>
        GetRandomSuitItemHolders(onlyOwned).ConvertAll(static entry => entry.id);

    /// <summary>
    /// Can be shorter than categoryIds, as a category without a draw leaves no gap: do not match
    /// the two by position.
    /// </summary>
    public List<string> GetRandomSuitItemIds(IEnumerable<string> categoryIds, bool onlyOwned) =>
        GetRandomSuitItemHolders(categoryIds, onlyOwned).ConvertAll(static entry => entry.id);
}

/// <summary>A piece on offer, under its id.</summary>
public sealed class KivoRoleDressItemHolder : KivoHolderBase
{
    /// <summary>Below 1 it is owned without being bought.</summary>
    [JsonProperty]
    public int price;

    [JsonProperty]
    public KivoLockType lockType;

    /// <summary>
    /// Set by the scene's LinkParent; stays null when the config has no piece of this id.
    /// </summary>
    public KivoDressItemHolder? LinkedDressItemHolder { get; internal set; }

    protected override string PrintContent() =>
        $"{base.PrintContent()}, price={price}, lockType={lockType}";
}

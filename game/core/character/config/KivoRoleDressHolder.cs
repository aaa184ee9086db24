using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>What a set of characters may wear, in scenes. The scenes of the player's characters are the brands.</summary>
public sealed class KivoRoleDressHolder : KivoHolderBase
{
    [JsonProperty]
    public List<KivoRoleDressSceneHolder> sceneHolders = [];

    public Dictionary<string, KivoRoleDressSceneHolder> SceneHolderDic { get; private set; } = [];
    public KivoAssetConfigHolder Root => (KivoAssetConfigHolder)ParentHolder!;

    protected override (string, IList)[] Lists => [(nameof(sceneHolders), sceneHolders)];

    public override void LinkParent(KivoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        SceneHolderDic = ById(sceneHolders);
    }

    public KivoRoleDressSceneHolder? GetSceneHolder(string sceneId) =>
        SceneHolderDic.GetValueOrDefault(sceneId);

    public List<KivoRoleDressSceneHolder> GetSceneHoldersContainCategory(string categoryId) =>
        sceneHolders.FindAll(scene => scene.CategoryItemHolderDic.ContainsKey(categoryId));

    public List<KivoRoleDressSceneHolder> GetSceneHoldersContainItem(string itemId) =>
        sceneHolders.FindAll(scene => scene.GetItemHolder(itemId) is not null);

    public List<KivoRoleDressSceneHolder> GetSceneHoldersContainItem(
        string categoryId,
        string itemId
    ) => sceneHolders.FindAll(scene => scene.GetItemHolder(categoryId, itemId) is not null);

    /// <summary>The scene is drawn first, so one without anything owned gives none.</summary>
    public KivoRoleDressItemHolder? GetRandomItemHolder(bool onlyOwned) =>
        AnyOf(sceneHolders)?.GetRandomItemHolder(onlyOwned);

    public KivoRoleDressItemHolder? GetRandomItemHolder(string categoryId, bool onlyOwned) =>
        AnyOf(GetSceneHoldersContainCategory(categoryId))
            ?.GetRandomItemHolder(categoryId, onlyOwned);

    public KivoRoleDressItemHolder? GetRandomItemHolder(
        string sceneId,
        string categoryId,
        bool onlyOwned
    ) => GetSceneHolder(sceneId)?.GetRandomItemHolder(categoryId, onlyOwned);

    /// <summary>The entries of some scenes, or of all, by category. No categories means all of them.</summary>
    public Dictionary<string, List<KivoRoleDressItemHolder>> CollectAllCategoryItemHolders(
        IEnumerable<string>? sceneIds = null,
        IReadOnlyCollection<string>? categoryIds = null
    ) =>
        (sceneIds ?? SceneHolderDic.Keys)
            .SelectMany(id => GetSceneHolder(id)?.CategoryItemHolderDic ?? [])
            .Where(list => categoryIds is not { Count: > 0 } || categoryIds.Contains(list.Key))
            .GroupBy(static list => list.Key)
            .ToDictionary(
                static lists => lists.Key,
                static lists => lists.SelectMany(static l => l.Value).ToList()
            );

    /// <summary>One entry of each category drawn, in an order of chance: of two that do not go together, the later is worn.</summary>
    public List<KivoRoleDressItemHolder> GetRandomSuitItemHolders(
        bool onlyOwned,
        IEnumerable<string>? sceneIds = null,
        IReadOnlyCollection<string>? categoryIds = null
    )
    {
        var lists = CollectAllCategoryItemHolders(sceneIds, categoryIds);
        var drawn = Root.GetRandomSuitCategoryIds(lists.Keys);
        Chance.Shuffle(drawn);
        return
        [
            .. drawn.Select(id => Pick(lists[id], onlyOwned)).OfType<KivoRoleDressItemHolder>(),
        ];
    }

    public List<KivoRoleDressItemHolder>? GetRandomSuitItemHolders(
        string sceneId,
        bool onlyOwned
    ) => GetSceneHolder(sceneId)?.GetRandomSuitItemHolders(onlyOwned);

    public List<KivoRoleDressItemHolder>? GetRandomSuitItemHolders(
        string sceneId,
        IEnumerable<string> categoryIds,
        bool onlyOwned
    ) => GetSceneHolder(sceneId)?.GetRandomSuitItemHolders(categoryIds, onlyOwned);

    public List<string> GetRandomSuitItemIds(
        bool onlyOwned,
        IEnumerable<string>? sceneIds = null,
        IReadOnlyCollection<string>? categoryIds = null
    ) =>
        GetRandomSuitItemHolders(onlyOwned, sceneIds, categoryIds)
            .ConvertAll(static entry => entry.id);

    internal static KivoRoleDressItemHolder? Pick(
        List<KivoRoleDressItemHolder>? entries,
        bool onlyOwned
    ) => AnyOf(onlyOwned ? GetOwnedItemHoldersInList(entries, State, true) : entries);

    static KivoDressStateModel State => KivoRoot.GetInstance<KivoDressStateModel>()!;

    public static List<KivoRoleDressItemHolder>? GetOwnedItemHoldersInList(
        List<KivoRoleDressItemHolder>? inItemHolders,
        IKivoLockStateModel stateModel,
        bool containTempOwned
    ) =>
        inItemHolders is not { Count: > 0 }
            ? null
            : inItemHolders.FindAll(entry =>
                entry.price < 1
                || stateModel.IsItemPurchased(entry.id)
                || containTempOwned && stateModel.IsTempUnlocked(entry.id)
            );

    /// <summary>
    /// The entries that cost something or are locked, and are not bought. This is not the opposite of being owned: what is free but locked
    /// counts as both.
    /// </summary>
    public static List<KivoRoleDressItemHolder>? GetUnOwnedItemHoldersInList(
        List<KivoRoleDressItemHolder>? inItemHolders,
        IKivoLockStateModel stateModel,
        bool containTempOwned
    ) =>
        inItemHolders is not { Count: > 0 }
            ? null
            : inItemHolders.FindAll(entry =>
                (entry.price >= 1 || entry.lockType != KivoLockType.Non)
                && !stateModel.IsItemPurchased(entry.id)
                && (containTempOwned || !stateModel.IsTempUnlocked(entry.id))
            );

    /// <summary>The entries that the player does not own, of one scene or of all, and of some categories or of all.</summary>
    public List<KivoRoleDressItemHolder> GetUnOwnedItemHolders(
        bool containTempOwned,
        string? sceneId = null,
        IReadOnlyCollection<string>? categoryIds = null
    ) =>
        GetUnOwnedItemHoldersInList(
            [
                .. sceneHolders
                    .Where(scene => sceneId is null || scene.id == sceneId)
                    .SelectMany(scene =>
                        categoryIds?.SelectMany(id => scene.GetItemHolders(id) ?? [])
                        ?? scene.itemHolders
                    ),
            ],
            State,
            containTempOwned
        ) ?? [];
}

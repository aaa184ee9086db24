/*
 * Holds a scene as categories of entries, where an entry names a piece by its id. Linking runs
 * from the scene down: each level builds its table by id, and the category then ties its entries
 * to the pieces of the root, in both directions.
 */
using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>A named choice of pieces, by category.</summary>
public sealed class KivoDressSceneHolder : KivoHolderBase
{
    [JsonProperty]
    public List<KivoDressSceneCategoryHolder> categoryHolders = [];

    public Dictionary<string, KivoDressSceneCategoryHolder> CategoryHolderDic
    {
        get;
        private set;
    } = [];

    protected override (string, IList)[] Lists => [("categoryItemIds", categoryHolders)];

    public override void LinkParent(KivoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        CategoryHolderDic = ById(categoryHolders);
    }
}

public sealed class KivoDressSceneCategoryHolder : KivoHolderBase
{
    [JsonProperty]
    public List<KivoDressSceneItemHolder> itemHolders = [];

    public Dictionary<string, KivoDressSceneItemHolder> ItemHolderDic { get; private set; } = [];

    protected override (string, IList)[] Lists => [(nameof(itemHolders), itemHolders)];

    public override void LinkParent(KivoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        ItemHolderDic = ById(itemHolders);
        if (parentHolder?.ParentHolder is not KivoAssetConfigHolder root)
            return;
        // GetItemHolder must already be able to answer while the tree is being linked. An unknown
        // id leaves the entry's link null. If several entries name one piece, each points to it,
        // but the piece points back to the last one linked.
        foreach (var entry in itemHolders)
            if ((entry.LinkedDressItemHolder = root.GetItemHolder(entry.id)) is { } item)
                item.LinkedSceneItemHolder = entry;
    }
}

public sealed class KivoDressSceneItemHolder : KivoHolderBase
{
    public KivoDressItemHolder? LinkedDressItemHolder { get; set; }
}

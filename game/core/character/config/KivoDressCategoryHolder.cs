using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>Everything that is worn in one place. Its cover layer is taken over by pieces that name none.</summary>
public sealed class KivoDressCategoryHolder : KivoAssetHolderBase
{
    /// <summary>Nobody is without: such a piece comes off only for another one, and comes back when that goes.</summary>
    [JsonProperty]
    public bool isMain;

    [JsonProperty]
    public List<KivoDressItemHolder> itemHolders = [];

    public Dictionary<string, KivoDressItemHolder> ItemHolderDic { get; private set; } = [];

    protected override (string, IList)[] Lists => [(nameof(itemHolders), itemHolders)];

    public override void LinkParent(KivoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        ItemHolderDic = ById(itemHolders);
    }
}

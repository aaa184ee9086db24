using Newtonsoft.Json;

namespace Hemline;

/// <summary>A label: a row of the table, and what follows from it.</summary>
public sealed class BrandBean
{
    public int brandId;

    /// <summary>Above 998 no level opens it.</summary>
    public int lockLevel;
    public int order;

    /// <summary>Offered in the catalogues, on the shelf, in promotions.</summary>
    public bool IsShowEnable;
    public bool IsShowShelf;
    public bool IsShowSelfie;
    public int UnlockPriceCash;
    public int UnlockPriceGem;
    public string ShowName = "";

    /// <summary>The brand in the names of pictures.</summary>
    public string ResName = "";

    /// <summary>A text key for the shelf of a brand that no level opens.</summary>
    public string ShelfName = "";

    List<string>? items;

    /// <summary>The categories in which the brand has clothes; the brand unit finds them out.</summary>
    [JsonIgnore]
    public List<CatalogsCategoryID> CategoryIds { get; set; } = [];

    [JsonIgnore]
    public bool isFree => UnlockPriceCash < 1 && UnlockPriceGem < 1;

    [JsonIgnore]
    public int UnlockPrice => Math.Max(UnlockPriceCash, UnlockPriceGem);

    /// <summary>Its clothes in their order.</summary>
    [JsonIgnore]
    public List<string> itemIds =>
        items ??= [
            .. GameGLDControl
                .Instance!.ConfigHolder.ItemHolderDic.Values.Where(item => item.BrandID == brandId)
                .OrderBy(item => item.order)
                .Select(item => item.id),
        ];
}

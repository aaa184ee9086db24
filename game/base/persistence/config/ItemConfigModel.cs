/*
 * Describes what the store sells or grants, and answers questions about it by item id. The getters
 * of single fields read through Row, and the searches over assets narrow down what GetAssets
 * returns. ToGameElement turns an item into the thing granted, chosen by its type: an amount of
 * currency, or the item itself. ItemGroupConfigModel builds on GetItem to find the price of a
 * pack.
 */
namespace Hemline;

public enum ItemType
{
    Item,
    Currency,
    Reward,

    /// <summary>Such an item holds the price of a pack, and grants nothing.</summary>
    PackCost,
}

/// <summary>Something that the framework's store sells or grants.</summary>
public sealed class ItemConfigData : IConfigData
{
    public string id = "";
    public string name = "";
    public string iapConfigId = "";
    /// <summary>
    /// Counts units of the currency for an item of the type Currency, and copies of the item itself
    /// for the types Item and Reward.
    /// </summary>
    public int quantity = 1;
    public string category = "";
    public int index = 1;
    public string currencyKey = "";
    public ItemType itemType;

    /// <summary>The currency that an item of the type Currency grants.</summary>
    public string itemTypeKey = "";
    public List<GameElementData> costs = [];

    /// <summary>This price counts when <see cref="costs"/> is empty.</summary>
    public List<GameElementData> alternativeCosts = [];
    public List<GameElementData> restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];

    public string GetTableName() => "item_config";

    public string GetId() => id;

    public string ToLogString() =>
        $"ItemConfigData: Id: {id}, Name: {name}, IAPConfigID: {iapConfigId}, Quantity: {quantity}, Category: {category}, Index: {index},"
        + $"\n\tCurrencyKey: {currencyKey},\n\tItemType: {itemType},\n\tItemKeyType: {itemTypeKey}"
        + $"\n\tCost: {costs.ArrayString()},\n\tAlternativeCost: {alternativeCosts.ArrayString()},"
        + $"\n\tRestrictions: {restrictions.ArrayString()},\n\tAssets: {assets.ArrayString()},\n\tProperties: {properties.ArrayString()}";

    /// <summary>
    /// The lists must not be shared with the clone, because GetItem hands copies to callers who may
    /// change them.
    /// </summary>
    public object Clone() => Json.Copy(this);
}

/// <summary>Serves the items. Only <see cref="GetItem"/> hands out a copy; the getters of fields expect an id that exists.</summary>
public sealed class ItemConfigModel : ConfigModel<ItemConfigData>
{
    /// <summary>
    /// Names the currency in the zero amount that ToGameElement gives for a PackCost item.
    /// </summary>
    const string SoftCurrency = "soft";

    public ItemConfigData? GetItem(string itemId) => CopyOf(itemId);

    public List<ItemConfigData> GetAllItems() => [.. Configs.OrderBy(static item => item.index)];

    /// <summary>
    /// The category matches when it equals the enum member's name exactly, case included. The
    /// result keeps the order by index from GetAllItems, and is empty when nothing matches.
    /// </summary>
    public List<ItemConfigData> GetItemsByCategory(Enum category) =>
        GetAllItems().FindAll(item => item.category == category.ToString());

    public string GetName(string itemId) => Row(itemId).name;

    public int GetQuantity(string itemId) => Row(itemId).quantity;

    public string GetCategory(string itemId) => Row(itemId).category;

    public int GetIndex(string itemId) => Row(itemId).index;

    public string GetCurrencyKey(string itemId) => Row(itemId).currencyKey;

    public ItemType GetItemType(string itemId) => Row(itemId).itemType;

    public string GetItemTypeKey(string itemId) => Row(itemId).itemTypeKey;

    public List<GameElementData> GetCosts(string itemId) => Row(itemId).costs;

    public List<GameElementData> GetAlternativeCosts(string itemId) => Row(itemId).alternativeCosts;

    public List<GameElementData> GetRestrictions(string itemId) => Row(itemId).restrictions;

    public List<GenericPropertyData> GetProperties(string itemId) => Row(itemId).properties;

    public List<AssetData> GetAssets(string itemId) => Row(itemId).assets;

    /// <summary>
    /// Returns a new list, empty when the item has no asset of this kind, so changing the list
    /// leaves the row alone.
    /// </summary>
    public List<AssetData> GetAssets(string itemId, AssetType kind) =>
        GetAssets(itemId).FindAll(asset => asset.assetType == kind);

    /// <summary>
    /// Null when the item exists but has no such asset; the first one wins if an id occurs twice.
    /// </summary>
    public AssetData? GetAsset(string itemId, string assetId) =>
        GetAssets(itemId).Find(asset => asset.id == assetId);

    /// <summary>
    /// One filled list is enough, so an item with only an alternative price counts as having costs.
    /// </summary>
    public bool HasAnyCosts(ItemConfigData item) =>
        item.costs.Count > 0 || item.alternativeCosts.Count > 0;

    /// <summary>Tells what the item grants.</summary>
    public GameElementData ToGameElement(ItemConfigData item) =>
        item.itemType switch
        {
            ItemType.PackCost => new(GameElementType.Currency, SoftCurrency, 0),
            ItemType.Currency => new(GameElementType.Currency, item.itemTypeKey, item.quantity),
            _ => GameElementData.CreateItem(item.id, item.quantity),
        };
}

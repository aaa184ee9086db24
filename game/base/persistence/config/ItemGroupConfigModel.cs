/*
 * Groups items into packs, bought at once, and chains of upgrades, bought step by step. A group
 * stores only item ids: prices come from ItemConfigModel, and the step in use from the inventory,
 * which is fetched through the binder when needed. Methods meant for one type of group check the
 * type first, log an error on a mismatch and return an empty string or null instead of throwing.
 */
namespace Hemline;

public enum ItemGroupConfigType
{
    Pack,
    Upgrades,
}

/// <summary>Items that are bought at once, or one after the other.</summary>
public sealed class ItemGroupConfigData : IConfigData
{
    public string id = "";
    public string name = "";
    public string category = "";
    public int index = 1;
    public ItemGroupConfigType type;
    /// <summary>
    /// For Upgrades the order is the order of the steps, since GetNextUpgradeItemId takes the entry
    /// that follows the given one.
    /// </summary>
    public List<string> items = [];
    public List<GameElementData> restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];

    public string GetTableName() => "item_group_config";

    public string GetId() => id;

    public string ToLogString() =>
        $"ItemGroupConfigData: Id: {id}, Name: {name},  Category: {category}, Index: {index}\n\tType: {type},"
        + $"\n\tRestrictions: {restrictions.ArrayString()},\n\tItemIds: {items.ArrayString()}"
        + $"\n\tAssets: {assets.ArrayString()},\n\tProperties: {properties.ArrayString()}";

    public object Clone() => Json.Copy(this);
}

/// <summary>Serves the packs and the chains of upgrades.</summary>
public sealed class ItemGroupConfigModel(ItemConfigModel itemConfigModel, Binder binder)
    : ConfigModel<ItemGroupConfigData>
{
    public ItemGroupConfigData? GetGroup(string groupId) => CopyOf(groupId);

    /// <summary>
    /// Names are matched exactly, and the first match is returned as a copy. Null when no group has
    /// the name.
    /// </summary>
    public ItemGroupConfigData? GetGroupByName(string name) =>
        (ItemGroupConfigData?)Configs.FirstOrDefault(group => group.name == name)?.Clone();

    /// <summary>
    /// Unlike GetGroupByName, this hands out the row itself, so a change made by the caller changes
    /// the model's data.
    /// </summary>
    public ItemGroupConfigData? GetGroupByCategory(Enum category) =>
        Configs.FirstOrDefault(group => group.category == category.ToString());

    public List<ItemGroupConfigData> GetAllGroups() =>
        [.. Configs.OrderBy(static group => group.index)];

    public int GetIndex(string groupId) => Row(groupId).index;

    public ItemGroupConfigType GetItemGroupType(string groupId) => Row(groupId).type;

    public List<string> GetItemIds(string groupId) => Row(groupId).items;

    public List<GameElementData> GetRestrictions(string groupId) => Row(groupId).restrictions;

    public List<AssetData> GetAssets(string groupId) => Row(groupId).assets;

    public string GetUsedItemId(string groupId) => GetUsedItemId(Row(groupId));

    /// <summary>Finds the step of a chain that the player has in use; empty when she has none.</summary>
    public string GetUsedItemId(ItemGroupConfigData group)
    {
        if (!IsChain(group))
            return "";
        var inUse = binder.Get<IItemsInUse>().GetItemsInUse();
        // Follows the order of the inventory, not of the chain: with two steps in use, the one
        // listed first among the items in use is returned.
        return inUse.Find(item => group.items.Contains(item.itemConfigId))?.itemConfigId ?? "";
    }

    /// <summary>The answer is empty after the last step, and for an item outside the chain.</summary>
    public string GetNextUpgradeItemId(string itemId, string groupId)
    {
        var group = Row(groupId);
        if (!IsChain(group))
            return "";
        // With the items a, b, c: "b" skips a, then b itself, and gives "c". "c" leaves nothing,
        // and an unknown id skips the whole list, so both give "".
        return group.items.SkipWhile(id => id != itemId).Skip(1).FirstOrDefault() ?? "";
    }

    /// <summary>Hands out a copy of the item that holds a pack's price.</summary>
    public ItemConfigData? GetPackCost(string groupId)
    {
        var group = Row(groupId);
        if (group.type != ItemGroupConfigType.Pack)
        {
            Log.Error(
                $"Attempted to get cost for an item group type that is not a pack: {group.type}"
            );
            return null;
        }
        // Items are looked up one at a time and the search ends at the first price. An id without
        // an item gives null, which the ?. passes over.
        var cost = group
            .items.Select(itemConfigModel.GetItem)
            .FirstOrDefault(static item => item?.itemType == ItemType.PackCost);
        if (cost is null)
            Log.Error($"Cannot find a pack cost item for item group with id {groupId}");
        return cost;
    }

    /// <summary>
    /// Logs the mismatch itself, so callers need only return their empty answer.
    /// </summary>
    static bool IsChain(ItemGroupConfigData group)
    {
        if (group.type == ItemGroupConfigType.Upgrades)
            return true;
        Log.Error($"Attempted to get next item upgrade for an item group of type: {group.type}");
        return false;
    }
}

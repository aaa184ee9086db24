/*
 * Keeps the player's items as a list of records, each with a quantity and an in-use flag, and
 * saves after changes. Lookups go through Record, which finds the live record by its config id,
 * and the setters edit that record in place before they call Save. SetQuantity is the one place
 * that adds a record, and it does so only for an item that ItemConfigModel knows.
 * RestrictionVerifier asks VerifyRestriction whether enough of an item is held.
 */
namespace Hemline;

/// <summary>The framework's items that the player has ever had.</summary>
public sealed class InventoryStateData : IStateData
{
    public List<ItemData> items = [];

    public string GetStateName() => "inventoryState";

    public string ToLogString() =>
        $"InventoryStateData: {string.Concat(items.Select(static item => $"{item}\n"))}";

    public object Clone() => Json.Copy(this);
}

/// <summary>Owns the inventory. An item keeps its record when its quantity drops to zero.</summary>
public sealed class InventoryStateModel(ItemConfigModel itemConfigModel)
    : StateModel<InventoryStateData>,
        IItemsInUse,
        IInventory
{
    public int ItemsCount => _data.items.Count;

    public int GetIndex(string itemId) =>
        _data.items.FindIndex(item => item.itemConfigId == itemId);

    public int GetIndex(ItemData item) => GetIndex(item.itemConfigId);

    /// <summary>
    /// Hands out a clone, so a change to the answer does not reach the inventory; use the setters
    /// for that.
    /// </summary>
    public ItemData? GetItem(string itemId) => (ItemData?)Record(itemId)?.Clone();

    public List<ItemData> GetItemsByCategory(Enum category) =>
        _data.items.FindAll(item => item.category == category.ToString());

    /// <summary>
    /// The list is new but its entries are the live records, unlike the answer of GetItem.
    /// </summary>
    public List<ItemData> GetItemsInUse() => _data.items.FindAll(static item => item.inUse);

    public bool HasItem(string itemId) => Record(itemId) is not null;

    public bool ItemInUse(string itemId) => Record(itemId) is { inUse: true };

    /// <summary>
    /// An item without a record gives false and nothing is saved; otherwise the answer is that of
    /// Save.
    /// </summary>
    public bool SetItemUsability(string itemId, bool usable)
    {
        if (Record(itemId) is not { } item)
            return false;
        item.inUse = usable;
        return Save();
    }

    public bool SetItemInUse(string itemId) => SetItemUsability(itemId, true);

    public bool SetItemUnUsed(string itemId) => SetItemUsability(itemId, false);

    public bool SetAllItemsUnUsed()
    {
        _data.items.ForEach(static item => item.inUse = false);
        return Save();
    }

    public int GetQuantity(string itemId) => Record(itemId)?.quantity ?? 0;

    /// <summary>
    /// An item without a record counts as 0, so adding 3 to it sets the quantity to 3 and creates
    /// the record.
    /// </summary>
    public bool IncreaseQuantity(string itemId, int amount) =>
        SetQuantity(itemId, GetQuantity(itemId) + amount);

    public bool IncreaseQuantity(GameElementData element) =>
        IncreaseQuantity(element.key, element.value);

    /// <summary>
    /// Replaces the quantity and does not add to it. A new record copies its category from the
    /// config, which is what GetItemsByCategory later compares.
    /// </summary>
    public bool SetQuantity(string itemId, int amount)
    {
        if (Record(itemId) is { } item)
            item.quantity = amount;
        else if (itemConfigModel.GetItem(itemId) is { } config)
            _data.items.Add(
                new()
                {
                    itemConfigId = itemId,
                    quantity = amount,
                    category = config.category,
                }
            );
        else
        {
            Log.Error("Attempted to access non existing item config");
            return false;
        }
        return Save();
    }

    /// <summary>The answer is false when the amount was not taken.</summary>
    public bool DecreaseQuantity(string itemId, int amount)
    {
        var item = Record(itemId);
        // Without a record the left side is null and the comparison is false. With 5 held, taking
        // 3 leaves 2; with 2 held, taking 3 leaves 2 and logs a warning.
        bool isEnough = item?.quantity >= amount;
        if (isEnough)
            item!.quantity -= amount;
        else if (item is not null)
            Log.Warning(
                $"Tried to decrease {itemId} by {amount} when only {item.quantity} are available"
            );
        return Save() && isEnough;
    }

    /// <summary>
    /// An item without a record counts as 0, so a restriction that asks for 0 of it is met.
    /// </summary>
    public bool VerifyRestriction(GameElementData restriction) =>
        restriction.type == GameElementType.Item
        && GetQuantity(restriction.key) >= restriction.value;

    /// <inheritdoc cref="CurrencyStateModel.Entry"/>
    ItemData? Record(string itemId)
    {
        foreach (var item in _data.items)
            if (item.itemConfigId == itemId)
                return item;
        return null;
    }
}

namespace Hemline;

/// <summary>One entry of the player's inventory.</summary>
public sealed class ItemData : ICloneable
{
    public string itemConfigId = "";
    public int quantity;
    public string category = "";
    public bool inUse;
    public List<GenericPropertyData> properties = [];

    public object Clone() => Json.Copy(this);

    public override string ToString() =>
        $"[ItemData: ItemConfigId={itemConfigId}, Quantity={quantity}, Catergory={category}, InUse={inUse}, Properties={properties.ArrayString()}]";
}

/// <summary>The inventory, as far as the chains of upgrades need it.</summary>
public interface IItemsInUse
{
    List<ItemData> GetItemsInUse();
}

namespace Hemline;

/// <summary>The ids that the player owns, which are saved, and those that are open for a while, which are not.</summary>
public abstract class KivoLockableStateData : IStateData
{
    HashSet<string> tempUnlockedItemIdSet = [],
        purchasedItemIdSet = [];

    /// <summary>The items that she owns, in the order in which she got them.</summary>
    public List<string> purchasedItemIds = [];

    public abstract string GetStateName();

    public abstract KivoLockableStateData Create();

    /// <summary>Called after loading.</summary>
    public virtual void Init() => purchasedItemIdSet = [.. purchasedItemIds];

    public void AddTempUnlockItem(string id) => tempUnlockedItemIdSet.Add(id);

    public void RemoveTempUnlockItem(string id) => tempUnlockedItemIdSet.Remove(id);

    public bool IsItemTempUnlocked(string id) => tempUnlockedItemIdSet.Contains(id);

    public void ResetTempUnlockSet() => tempUnlockedItemIdSet.Clear();

    /// <summary>False when she had it already.</summary>
    public bool AddPurchaseItem(string id)
    {
        if (!purchasedItemIdSet.Add(id))
            return false;
        purchasedItemIds.Add(id);
        return true;
    }

    public void RemovePurchaseItem(string id)
    {
        if (purchasedItemIdSet.Remove(id))
            purchasedItemIds.Remove(id);
    }

    public bool IsItemPurchased(string id) => purchasedItemIdSet.Contains(id);

    public virtual void CloneContent(KivoLockableStateData source)
    {
        tempUnlockedItemIdSet = [.. source.tempUnlockedItemIdSet];
        purchasedItemIdSet = [.. source.purchasedItemIdSet];
        purchasedItemIds = [.. source.purchasedItemIds];
    }

    public object Clone()
    {
        var copy = Create();
        copy.CloneContent(this);
        return copy;
    }

    public virtual string ToLogString() =>
        $"{GetStateName()}: m_TempUnlockedItemIdSet [{tempUnlockedItemIdSet.Count}], purchasedItemIds [{purchasedItemIds.Count}]";
}

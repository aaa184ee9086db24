namespace Hemline;

/// <summary>The ids that the player owns, which are saved, and those that are open for a while, which are not.</summary>
public abstract class KivoLockableStateData : IStateData
{
    HashSet<string> m_TempUnlockedItemIdSet = [],
        m_PurchasedItemIdSet = [];

    /// <summary>The items that she owns, in the order in which she got them.</summary>
    public List<string> purchasedItemIds = [];

    public abstract string GetStateName();

    public abstract KivoLockableStateData Create();

    /// <summary>Called after loading.</summary>
    public virtual void Init() => m_PurchasedItemIdSet = [.. purchasedItemIds];

    public void AddTempUnlockItem(string id) => m_TempUnlockedItemIdSet.Add(id);

    public void RemoveTempUnlockItem(string id) => m_TempUnlockedItemIdSet.Remove(id);

    public bool IsItemTempUnlocked(string id) => m_TempUnlockedItemIdSet.Contains(id);

    public void ResetTempUnlockSet() => m_TempUnlockedItemIdSet.Clear();

    /// <summary>False when she had it already.</summary>
    public bool AddPurchaseItem(string id)
    {
        if (!m_PurchasedItemIdSet.Add(id))
            return false;
        purchasedItemIds.Add(id);
        return true;
    }

    public void RemovePurchaseItem(string id)
    {
        if (m_PurchasedItemIdSet.Remove(id))
            purchasedItemIds.Remove(id);
    }

    public bool IsItemPurchased(string id) => m_PurchasedItemIdSet.Contains(id);

    public virtual void CloneContent(KivoLockableStateData source)
    {
        m_TempUnlockedItemIdSet = [.. source.m_TempUnlockedItemIdSet];
        m_PurchasedItemIdSet = [.. source.m_PurchasedItemIdSet];
        purchasedItemIds = [.. source.purchasedItemIds];
    }

    public object Clone()
    {
        var copy = Create();
        copy.CloneContent(this);
        return copy;
    }

    public virtual string ToLogString() =>
        $"{GetStateName()}: m_TempUnlockedItemIdSet [{m_TempUnlockedItemIdSet.Count}], purchasedItemIds [{purchasedItemIds.Count}]";
}

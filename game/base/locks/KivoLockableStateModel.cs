/*
 * Joins the ownership data to saving: purchases go to the data and then to Save, while temporary
 * unlocks change memory alone. Lookups read a set that Init rebuilds from the saved list, so Init
 * has to run after each load or sync before anyone asks what is owned.
 */
namespace Hemline;

public abstract class KivoLockableStateModel<T> : StateModel<T>, IKivoLockStateModel
    where T : KivoLockableStateData, new()
{
    protected override bool ValidateInit()
    {
        _data.Init();
        return base.ValidateInit();
    }

    protected override void PerformAfterSync() => _data.Init();

    public virtual void TempUnlockItem(string id) => _data.AddTempUnlockItem(id);

    public virtual bool IsTempUnlocked(string id) => _data.IsItemTempUnlocked(id);

    public virtual void ClearTempUnlockFlags() => _data.ResetTempUnlockSet();

    public void RemoveTempUnlockedItem(string id) => _data.RemoveTempUnlockItem(id);

    public virtual void PurchaseItem(string id) => PurchaseItem(id, save: true);

    public void PurchaseItem(string id, bool save)
    {
        // An id already owned gives false here, so buying it twice does not save again.
        if (_data.AddPurchaseItem(id) && save)
            Save();
    }

    public void PurchaseItems(IEnumerable<string> ids, bool save)
    {
        foreach (string id in ids)
            _data.AddPurchaseItem(id);
        // One save covers the whole batch, and it happens even if no id was new.
        if (save)
            Save();
    }

    public virtual bool IsItemPurchased(string id) => _data.IsItemPurchased(id);

    /// <summary>Does not save.</summary>
    public void RemovePurchaseItem(string id) => _data.RemovePurchaseItem(id);
}

namespace Hemline;

/// <summary>What the player owns for good, and what a video opened for a while.</summary>
public interface IKivoLockStateModel
{
    void TempUnlockItem(string id);
    bool IsTempUnlocked(string id);
    void ClearTempUnlockFlags();
    void PurchaseItem(string id);
    bool IsItemPurchased(string id);
}

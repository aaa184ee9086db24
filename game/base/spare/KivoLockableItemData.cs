namespace Hemline.Spare;

public class KivoLockableItemData
{
    /// <summary>The item's id is also the key of its video.</summary>
    public string itemId = "";
    public int price;
    public int level;
    public KivoLockType lockType;

    /// <summary>False: after the video it still costs its price.</summary>
    public bool tempUnlockAsPurchased = true;
    public string flurryKey = "";
}

/*
 * Stores the daily deal's last choices, its drawn vouchers and brands, and the day's flags.
 */
namespace Hemline;

public sealed class GameGLDDailyDealData
{
    public int LastVoucherId = -1;

    /// <summary>0 for vouchers, 1 for two catalogues.</summary>
    public int LastShowedType;
    public List<int> SavedCatalogueBrands = [];
    public List<int> RandomVoucherIds = [];
    public bool IsPurchasedToday;
    public bool IsPopupShoewdToday;
}

/*
 * Looks up dress items, their prices and venues by key, in three tables that load their rows at
 * the first use. A lookup scans the rows in order and gives the first match, or null when no row
 * has the key, so callers must handle a missing row.
 */
namespace Hemline;

public interface IGLDSyncItems : IGoogleSheetSync<DressItemBean>
{
    DressItemBean? GetDressItemBean(string id);
    DressItemBean? GetDressItemBeanByShortID(int id);
}

public interface IGLDSyncItemsPrice : IGoogleSheetSync<DressItemPriceBean>
{
    DressItemPriceBean? GetItemBean(string id);
}

public interface IGLDSyncVenue : IGoogleSheetSync<GameGLDVenueBean>
{
    GameGLDVenueBean? GetVenueBean(VenueType type);
}

sealed class ItemTable(string name) : Table<DressItemBean>(name), IGLDSyncItems
{
    public DressItemBean? GetDressItemBean(string id) => data.Find(row => row.ID == id);

    /// <summary>
    /// A second key to the same rows; where two rows share a number, the earlier one wins.
    /// </summary>
    public DressItemBean? GetDressItemBeanByShortID(int id) => data.Find(row => row.ShortID == id);
}

sealed class PriceTable(string name) : Table<DressItemPriceBean>(name), IGLDSyncItemsPrice
{
    public DressItemPriceBean? GetItemBean(string id) => data.Find(row => row.ID == id);
}

sealed class VenueTable(string name) : Table<GameGLDVenueBean>(name), IGLDSyncVenue
{
    public GameGLDVenueBean? GetVenueBean(VenueType type) => data.Find(row => row.Type == type);
}

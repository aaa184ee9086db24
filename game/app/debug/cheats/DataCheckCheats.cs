/*
 * Checks the design data for missions that cannot be fulfilled and for inconsistent items. The
 * mission check runs each row through Fault, which asks CanBeMet whether clothes within the
 * player's reach satisfy the demands; GetDress and IsInReach do the search. The item check looks
 * at colour groups and at the outfits of the pick-style mode. Both collect the faulty ids in one
 * string, and an empty string means that all is well.
 */
using static Hemline.CatalogsDataExtension;

namespace Hemline;

/// <summary>Checks the design data. Each verdict goes to the error log too, so that a device's log shows it.</summary>
sealed class DataCheckCheats : Cheats
{
    const CatalogsCategoryID Any = CatalogsCategoryID.Any;
    const int ColourSuffix = 4;

    public override CheatPage Page => CheatPage.Checks;

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                nameof(CheckNormalMission),
                "Can every client's request be met?",
                CheckNormalMission
            ),
            new(
                nameof(CheckItemPrice),
                "Check colour groups and pick-style outfits",
                CheckItemPrice
            ),
        ];

    static IEnumerable<KivoDressItemHolder> Items => Game.ConfigHolder.ItemHolderDic.Values;

    static string CheckNormalMission(string[] words)
    {
        string report = string.Concat(GLDSync.NormalMission.data.Select(Fault));
        return Verdict(report == "" ? "Complete : every mission is OK!" : $"ERROR: {report}");
    }

    static string CheckItemPrice(string[] words)
    {
        // Items sharing an id up to the last four characters form a group, so
        // designer_pants_001_001 falls under designer_pants_001. Three items must add up to 5 or
        // 11, six to 16: values 1, 1 and 3 pass with 5, while two items are reported whatever
        // their sum.
        var groups = Items
            .Where(static item => item.colorGroup > 0)
            .GroupBy(static item => item.id[..^ColourSuffix], static item => item.colorGroup)
            .Where(static group => (group.Count(), group.Sum()) is not ((3, 5 or 11) or (6, 16)))
            .Select(static group => group.Key + "/");
        // An id with no item yields null, which is not true, so unknown ids are reported along
        // with items not meant for this mode.
        var outfits = GLDSync
            .PickStyleClothes.data.SelectMany(static row => row.ModelDressIds)
            .Where(static id =>
                Game.ConfigHolder.GetItemHolder(id)?.IsUse(ItemUseRange.PickStyle) != true
            )
            .Select(static id => id + "/");
        var (oddGroups, oddOutfits) = (string.Concat(groups), string.Concat(outfits));
        return Verdict(
            oddGroups + oddOutfits == ""
                ? "Complete : item prices is OK!"
                : $"ERROR: colorGroup - {oddGroups}pickStyle - {oddOutfits}"
        );
    }

    static string Verdict(string info)
    {
        Log.Error(info);
        return info;
    }

    static string Fault(MissionConfigBean row)
    {
        // Only the first fault of a row is reported: an invitation without a venue, then a venue
        // without event likes, then demands that cannot be met. A sound row gives an empty text
        // and so adds nothing to the report.
        if (row.hasInvitation && row.VenueType == VenueType.None)
            return $"{row.MissionID} - venue ";
        if (row.VenueType != VenueType.None && row.eventLikes == 0)
            return $"{row.MissionID} - Event post XP; ";
        // Required demands come before the any-demands. CanBeMet relies on this order when it
        // matches a pair.
        List<DemandBean> demands =
        [
            .. row.DemandBeans.Where(static demand => demand.isRequired),
            .. row.AnyDemandBeans,
        ];
        return CanBeMet(demands, row.needLevel) ? "" : $"{row.MissionID} - Request; ";
    }

    static bool CanBeMet(List<DemandBean> demands, int level)
    {
        // Each demand must find a piece by itself, and its category must not conflict with that of
        // another demand. An empty list passes.
        foreach (var demand in demands)
            if (
                demands.Exists(other =>
                    other != demand && IsCatogoryConflict(demand.CategoryID, other.CategoryID)
                ) || GetDress(demand, level) is null
            )
                return false;
        // The loop has tested the open demand alone, so its piece might clash with the named
        // category. For exactly one named demand followed by one open one, the search is repeated
        // without the clashing categories.
        return demands is not [{ CategoryID: not Any } first, { CategoryID: Any } second]
            || GetDress(second, level, first) is not null;
    }

    /// <summary>Finds a piece that meets a demand without costing gems, and that can be worn with another demand's piece.</summary>
    static KivoDressItemHolder? GetDress(
        DemandBean demand,
        int level,
        DemandBean? conflicting = null
    )
    {
        // An open demand searches all items but accessories, and only there does the conflicting
        // demand narrow the choice. A named category without a holder gives an empty list, so the
        // demand counts as unmet.
        var candidates =
            demand.CategoryID == Any
                ? Items.Where(item =>
                    !IsAccessory(item.CategoryID)
                    && (
                        conflicting is null
                        || !IsCatogoryConflict(item.CategoryID, conflicting.CategoryID)
                    )
                )
                : Game.ConfigHolder.GetCategoryHolder(
                    GetCatogoryName(demand.CategoryID)
                )?.itemHolders
                    ?? [];
        // The brand id of -1 is ruled out first, since IsInReach would log such an item as an
        // error if no brand answers to it.
        return candidates.FirstOrDefault(item =>
            item.BrandID != -1
            && item.IsUse(ItemUseRange.NormalMission)
            && IsInReach(item, level)
            && demand.IsMetBy(item)
        );
    }

    static bool IsInReach(KivoDressItemHolder item, int level)
    {
        // In reach means colour group 0, 1 or 3, a level no higher than the mission's, and no gem
        // price on either the item or its brand.
        if (Game.BrandUnit.GetItemData(item.BrandID) is { } brand)
            return item is { colorGroup: 0 or 1 or 3, unlockGem: <= 0 }
                && item.level <= level
                && brand.UnlockPriceGem <= 0;
        Log.Error($"{item.id} has no brand");
        return false;
    }
}

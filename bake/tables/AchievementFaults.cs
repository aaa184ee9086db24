/*
 * Compares the achievement table with what the other tables offer, and gives a line of text for
 * each problem. Find first names rows whose parameter does not fit their type, then rows whose
 * last trigger is above the most that MostOf counts for a career. Those counts take in just the
 * levels that IsMet allows. Nothing is computed until the result is read, so the tables must be
 * loaded by then.
 */
using Hemline;
using static Hemline.AchievementType;

namespace Bake;

/// <summary>Looks for achievements that nobody can win: they open late in a career, and each order, cover and styling run comes only once.</summary>
static class AchievementFaults
{
    static List<MissionConfigBean> Orders =>
        GLDSync.NormalMission.data.FindAll(static order => IsMet(order.needLevel));

    /// <summary>
    /// The last trigger is taken for the highest, so Triggers must be in rising order and not
    /// empty. Where MostOf gives null the comparison is false, and the row passes.
    /// </summary>
    public static IEnumerable<string> Find(KivoAssetConfigHolder clothes) =>
        GLDSync
            .Achievement.data.Where(static row => !Counts(row.Type, row.AchievementParam))
            .Select(static row =>
                $"achievement {row.ConfigID}: no {row.Type} is ever reported as '{row.AchievementParam}'"
            )
            .Concat(
                from row in GLDSync.Achievement.data
                let most = MostOf(row, clothes)
                where row.Triggers[^1] > most
                select $"achievement {row.ConfigID} asks for {row.Triggers[^1]}, and a career offers {most}"
            );

    /// <summary>
    /// Four types carry the name of an enum member as their parameter. For the others it must be
    /// empty, so a stray word there is named as well.
    /// </summary>
    static bool Counts(AchievementType type, string what) =>
        type switch
        {
            DressColor => Enum.TryParse<CatalogsColorID>(what, out _),
            DressFeature => Enum.TryParse<CatalogsFeatureID>(what, out _),
            DressCategory => Enum.TryParse<CatalogsCategoryID>(what, out _),
            ClientMU => Enum.TryParse<MakeupCategory>(what, out _),
            _ => what == "",
        };

    /// <summary>One piece, brand or lipstick at each occasion, and nothing doubled. Null where there is always another one.</summary>
    static int? MostOf(AchievementConfigBean row, KivoAssetConfigHolder clothes) =>
        row.Type switch
        {
            NormalMission or DressColor or DressFeature or DressDesignerItem => Orders.Count,
            ClientMU => Orders.Count(static order => !order.hasHairWish),
            NormalMissionDoubleDate => Orders.Count(static order => order.hasInvitation),
            NormalMissionEvent => Orders.Count(static order =>
                order.VenueType != VenueType.None && !order.hasInvitation
            ),
            CashFromMission => Orders.Sum(order => LeastProfit(order, clothes)),
            DressCategory => Orders.Count(order =>
                CanHold(order, Enum.Parse<CatalogsCategoryID>(row.AchievementParam))
            ),
            PurchaseBrand => GLDSync.Brand.data.Count(static brand =>
                brand.UnlockPriceCash > 0 && IsMet(brand.lockLevel)
            ),
            PlayPickStyle => GLDSync.PickStyle.data.Count(static run => IsMet(run.needLevel)),
            PlayCoverDesign => GLDSync.CoverDesign.data.Count(static cover =>
                IsMet(cover.needLevel)
            ),
            _ => null,
        };

    /// <summary>
    /// Both ends count. What opens before the start level is left out, as it may be gone by the
    /// time achievements begin.
    /// </summary>
    static bool IsMet(int level) =>
        level >= GameGLDConfig.ACHIEVEMENT_START_LEVEL && level <= GLDSync.Level.MaxLevel;

    /// <summary>
    /// A careful estimate: for each required wish, the smallest margin among the pieces that meet
    /// it. If one wish can be met at a margin of 30 or 50 and another at 20, the order counts for
    /// 50. A wish that nothing meets adds 0.
    /// </summary>
    static int LeastProfit(MissionConfigBean order, KivoAssetConfigHolder clothes) =>
        order
            .DemandBeans.Where(static wish => wish.isRequired)
            .Sum(wish =>
                clothes
                    .ItemHolderDic.Values.Where(wish.IsFullyMetBy)
                    .Select(static piece => piece.cashSell - piece.cashCost)
                    .DefaultIfEmpty() // a wish that nothing meets is named elsewhere
                    .Min()
            );

    /// <summary>
    /// A category fits if no required wish conflicts with it. A wish for that very category passes
    /// before the conflict test, and an order without required wishes can hold anything.
    /// </summary>
    static bool CanHold(MissionConfigBean order, CatalogsCategoryID category) =>
        order.DemandBeans.TrueForAll(wish =>
            !wish.isRequired
            || wish.CategoryID == category
            || !CatalogsDataExtension.IsCatogoryConflict(category, wish.CategoryID)
        );
}

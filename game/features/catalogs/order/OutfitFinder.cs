/*
 * Searches for the cheapest outfit that fulfils one order step. Find picks the category sets to
 * try, Candidates thins each category to a few pieces, Outfits combines those, and Find keeps the
 * combinations that meet the wishes and compares their prices. BrandsToBuy feeds that comparison
 * and also tells a caller what an outfit still needs.
 */
namespace Hemline;

using Category = CatalogsCategoryID;

/// <summary>
/// Auto-play's taste: the cheapest pieces that meet every wish of a step. It buys a brand only where the player's own have nothing, and
/// never needs gems or bottles.
/// </summary>
public sealed class OutfitFinder(GameGLDControl game, OrderStep step)
{
    static readonly Category[][] suits =
    [
        .. DressUpScreen.Suits,
        [Category.Coat, Category.Shirt, Category.Pants, Category.Shoes],
        [Category.Coat, Category.Shirt, Category.Skirt, Category.Shoes],
    ];

    readonly List<DemandBean> wishes = step.Wishes;

    /// <summary>Null when there are none.</summary>
    public KivoDressItemHolder[]? Find()
    {
        // A negative category belongs to no column, so it must not narrow the suits. Such a wish
        // is still tested against the finished outfits below.
        Category[] asked = [.. wishes.Select(wish => wish.CategoryID).Where(kind => kind >= 0)];
        // Prices compare as a pair, brands first: an outfit of 900 with no brand to buy beats one
        // of 100 that needs a brand for 50. MinBy gives null when no outfit is left.
        return (step.IsDress ? suits.Where(suit => asked.All(suit.Contains)) : [asked])
            .SelectMany(Outfits)
            .Where(outfit => wishes.TrueForAll(wish => outfit.Any(wish.IsFullyMetBy)))
            .MinBy(outfit =>
                (
                    BrandsToBuy(outfit).Sum(brand => brand.UnlockPriceCash),
                    outfit.Sum(item => item.cashCost)
                )
            );
    }

    public IEnumerable<BrandBean> BrandsToBuy(KivoDressItemHolder[] outfit) =>
        outfit.Where(NeedsBrand).Select(Brand).Distinct();

    bool NeedsBrand(KivoDressItemHolder item) =>
        !GameDebugAutoMission.IsUseUnlockDress && game.AccessTo(item) == ItemAccess.BrandToBuy;

    BrandBean Brand(KivoDressItemHolder item) => game.BrandUnit.GetItemData(item.BrandID)!;

    /// <summary>
    /// Starts from one empty outfit and extends it by the pieces of each category in turn, so 3, 2
    /// and 4 candidates make 24 outfits. A category without candidates leaves none at all.
    /// </summary>
    IEnumerable<KivoDressItemHolder[]> Outfits(Category[] suit) =>
        suit.Select(Candidates)
            .Aggregate(
                (IEnumerable<KivoDressItemHolder[]>)
                    [
                        [],
                    ],
                (outfits, pieces) =>
                    outfits.SelectMany(worn =>
                        pieces.Select(KivoDressItemHolder[] (piece) => [.. worn, piece])
                    )
            );

    /// <summary>Of pieces that need the same brand and meet the same wishes, the cheapest stands for all.</summary>
    List<KivoDressItemHolder> Candidates(Category category) =>
        [
            .. new CatalogOrder(game)
                .List(category, ItemUseRange.NormalMission, wishes)
                .Where(item =>
                    IsInReach(item)
                    && wishes.TrueForAll(wish => wish.CategoryID != category || wish.IsMetBy(item))
                )
                .OrderBy(item => (item.cashCost, item.ShortID))
                .DistinctBy(item =>
                    (
                        NeedsBrand(item) ? item.BrandID : -1,
                        string.Concat(wishes.Select(wish => wish.IsMetBy(item)))
                    )
                ),
        ];

    /// <summary>
    /// Within BrandToBuy, NeedsBrand is false only while the debug switch is on, and then the
    /// brand's currency no longer matters.
    /// </summary>
    bool IsInReach(KivoDressItemHolder item) =>
        game.AccessTo(item) switch
        {
            ItemAccess.Available => true,
            ItemAccess.BrandToBuy => !NeedsBrand(item) || Brand(item).IsForCash(),
            _ => false,
        };
}

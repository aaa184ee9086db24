/*
 * Plays a dressing step without a player. By default DressByItself runs as the step's routine once
 * the rail has arrived, for the clothes and then for any accessories. Each round TryOn puts a
 * random outfit into the shared choice, which CanGoOn then judges. The routine ends by pressing
 * the step's button or by leaving for BackScene.
 */
using System.Collections;

namespace Hemline;

using Category = CatalogsCategoryID;

public abstract partial class DressUpScreen
{
    const int MostTries = 60;

    /// <summary>What a game that plays itself takes for a whole outfit.</summary>
    public static readonly Category[][] Suits =
    [
        [Category.Dress, Category.Shoes],
        [Category.Shirt, Category.Pants, Category.Shoes],
        [Category.Shirt, Category.Skirt, Category.Shoes],
        [Category.Coat, Category.Pants, Category.Shoes],
        [Category.Coat, Category.Skirt, Category.Shoes],
    ];

    static readonly Category[][] extras =
    [
        [
            .. Enum.GetValues<Category>()
                .Where(static kind => kind >= 0 && CatalogsDataExtension.IsAccessory(kind)),
        ],
    ];

    /// <summary>
    /// A game that plays itself tries outfits until the step may be left. It wears what the player owns; only if that never suffices does it
    /// buy a brand. Without an outfit it leaves.
    /// </summary>
    IEnumerator DressByItself()
    {
        yield return GameDebugAutoMission.Awaited();
        yield return Wait.Seconds(1);
        // Accessories that already satisfy the gate stay as they are; the clothes get at least one
        // try even when the gate is open.
        bool isChosen = !Bench.IsShowDress && CanGoOn;
        for (int tries = 0; !isChosen && tries < MostTries; tries++)
        {
            // Only try 30 of 0 to 59 may buy, so pieces already in reach get 30 tries first.
            TryOn(Chance.Of(Bench.IsShowDress ? Suits : extras), mayBuy: tries == MostTries / 2);
            isChosen = CanGoOn;
            yield return null;
        }
        yield return Wait.Until(() => Bench.Next.Button.IsTouchEnabled);
        if (isChosen)
            Bench.Next.Button.OnButtonClick();
        else
            JumpToAnotherScene(BackScene);
    }

    void TryOn(Category[] outfit, bool mayBuy)
    {
        var choice = CatalogsData.Choice;
        KivoDressItemHolder? last = null;
        foreach (var category in outfit.Where(choice.Offers))
        {
            // A wish with a negative category counts for every column.
            var wishes = choice.Wishes.Where(wish =>
                wish.CategoryID < 0 || wish.CategoryID == category
            );
            var pieces = choice.List(category).FindAll(item => IsInReach(item, mayBuy));
            var wished = pieces.FindAll(item => wishes.Any(wish => wish.IsMetBy(item)));
            // An empty column is skipped, and the rest of the outfit still goes on.
            if (pieces.Count == 0)
                continue;
            last = Chance.Of(wished.Count > 0 ? wished : pieces);
            if (
                !GameDebugAutoMission.IsUseUnlockDress
                && choice.AccessTo(last) == ItemAccess.BrandToBuy
            )
                GLDControl.PurchaseBrand(GLDControl.BrandUnit.GetItemData(last.BrandID)!);
            choice.Choose(last);
        }
        // One signal stands for the whole outfit, so the screen's handler counts a single pick and
        // updates the button once.
        if (last is not null)
            CatalogsData.SelectCatalogsDressItemSignal.Dispatch(last, true);
    }

    bool IsInReach(KivoDressItemHolder item, bool mayBuy) =>
        CatalogsData.Choice.AccessTo(item) switch
        {
            ItemAccess.Available => true,
            ItemAccess.BrandToBuy => GameDebugAutoMission.IsUseUnlockDress
                || mayBuy && GLDControl.CanBuyBrandOf(item),
            _ => false,
        };
}

namespace Hemline;

/// <summary>What a model may wear: all clothes of the job's brands, owned or not, and the accessories that the player can have.</summary>
public sealed class RunwayChoice : WornChoice
{
    readonly RunwayJob job;
    readonly Fillers basics;

    /// <param name="basics">What she wears while she is not styled.</param>
    public RunwayChoice(GameGLDControl game, KivoRoleEntity model, RunwayJob job, Fillers basics)
        : base(game, model, basics)
    {
        this.job = job;
        this.basics = basics;
        UseRange = ItemUseRange.TLE;
        MarksNewPieces = false;
    }

    /// <summary>She needs another bottom than the basic one, and another top unless a coat covers it. The basic shoes may stay.</summary>
    public List<CatalogsCategoryID> Lacking =>
        Missing(
            !Role.Dress.ItemIsDressed(basics.Top) || Chosen(CatalogsCategoryID.Coat) is not null,
            !Role.Dress.ItemIsDressed(basics.Bottom),
            hasShoes: true
        );

    /// <summary>The basics are nobody's choice.</summary>
    public override KivoDressItemHolder? Chosen(CatalogsCategoryID category) =>
        base.Chosen(category) is { } item
        && item.id != basics.Top
        && item.id != basics.Bottom
        && item.id != basics.Shoes
            ? item
            : null;

    public override bool Offers(CatalogsCategoryID category) =>
        CatalogsDataExtension.IsAccessory(category) || BrandsWith(category).Any();

    public override List<KivoDressItemHolder> List(CatalogsCategoryID category) =>
        CatalogsDataExtension.IsAccessory(category)
            ? new CatalogOrder(Game) { ShowsColoringPieces = job is FashionTourJob }.List(
                category,
                UseRange,
                Wishes
            )
            :
            [
                .. BrandsWith(category)
                    .SelectMany(brand => ClothesOf(brand, category))
                    .OrderBy(item => item.order),
            ];

    public override ItemAccess AccessTo(KivoDressItemHolder item) =>
        CatalogsDataExtension.IsAccessory(item.CategoryID)
            ? base.AccessTo(item)
            : ItemAccess.Available;

    public override bool OffersColours(KivoDressItemHolder item) =>
        CatalogsDataExtension.IsAccessory(item.CategoryID);

    IEnumerable<BrandBean> BrandsWith(CatalogsCategoryID category) =>
        job
            .BrandIDs.Select(Game.BrandUnit.GetItemData)
            .OfType<BrandBean>()
            .Where(brand => brand.CategoryIds.Contains(category));

    IEnumerable<KivoDressItemHolder> ClothesOf(BrandBean brand, CatalogsCategoryID category)
    {
        var shelf = Game.ConfigHolder.GetRoleDressHolder("kivo")?.GetSceneHolder(brand.ResName);
        var entries = shelf?.GetItemHolders(CatalogsDataExtension.GetCatogoryName(category)) ?? [];
        return entries.Select(entry => entry.LinkedDressItemHolder).OfType<KivoDressItemHolder>();
    }
}

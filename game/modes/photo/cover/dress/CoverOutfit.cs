namespace Hemline;

using Category = CatalogsCategoryID;

/// <summary>What the model of a cover wears. It is complete when the brand's pieces have taken the place of her own top, bottom and shoes.</summary>
public sealed class CoverOutfit(GameGLDControl game, KivoRoleEntity model, Fillers own)
    : WornChoice(game, model, own)
{
    readonly Fillers own = own;

    bool HasTop => !Wears(own.Top) || Chosen(Category.Coat) is not null;
    bool HasBottom => !Wears(own.Bottom);
    bool HasShoes => !Wears(own.Shoes);

    /// <summary>The brand's pieces that she wears.</summary>
    List<KivoDressItemHolder> Lent =>
        Pieces.FindAll(item => item.id != own.Top && item.id != own.Bottom && item.id != own.Shoes);

    bool Wears(string id) => Role.Dress.ItemIsDressed(id);

    public List<Category> CheckIsSuit() => Missing(HasTop, HasBottom, HasShoes);

    /// <summary>All pieces of a cover's brand, in the brand's order.</summary>
    public static List<KivoDressItemHolder> Offered(GameGLDControl game, CoverBean cover) =>
        [
            .. game.ConfigHolder.GetItemHolders(
                game.BrandUnit.GetItemData(cover.ConfigBean?.BrandId ?? 0)?.itemIds ?? []
            ),
        ];

    /// <summary>A complete outfit of the brand, by chance; a dress if it has one.</summary>
    public static List<string> Any(GameGLDControl game, CoverBean cover)
    {
        var offered = Offered(game, cover).RandomSort();
        string? One(Category category) => offered.Find(item => item.CategoryID == category)?.id;
        string?[] pieces = One(Category.Dress) is { } dress
            ? [One(Category.Shoes), dress]
            :
            [
                One(Category.Shoes),
                One(Category.Shirt) ?? One(Category.Coat),
                One(Category.Pants) ?? One(Category.Skirt),
            ];
        return [.. pieces.OfType<string>()];
    }

    /// <summary>Every try to go on is counted, also with an outfit that is not complete.</summary>
    public void DDNAOrder() =>
        DDNA.Send(
            DDNAType.completeOrder,
            new()
            {
                ["orderCost"] = 0,
                ["orderType"] = "clothing",
                ["accessoriesBought"] = Flag(
                    Lent.Exists(static item => CatalogsDataExtension.IsAccessory(item.CategoryID))
                ),
                ["sufficientCash"] = 1,
                ["clientRequestClothes"] = Flag(CheckIsSuit() is []),
                ["clientRequestAccessories"] = -1,
                ["topClothingBought"] = Flag(HasTop),
                ["bottomClothingBought"] = Flag(HasBottom),
                ["shoesBought"] = Flag(HasShoes),
            }
        );

    public void DDNATranscation() =>
        DDNA.Transaction(
            new(
                false,
                null,
                null,
                Lent.ConvertAll(static item => CatalogsReport.Item(item, required: false)),
                "Cover_SelectDress"
            )
        );

    static int Flag(bool isSo) => isSo ? 1 : 0;
}

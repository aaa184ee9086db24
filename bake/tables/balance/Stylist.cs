using Hemline;

namespace Bake;

/// <summary>Finds the cheapest outfit that meets a client's wishes, labels that would have to be bought included.</summary>
/// <param name="price">What a piece counts for: what it costs, or what it sells for.</param>
sealed class Stylist(
    IEnumerable<KivoDressItemHolder> clothes,
    Func<int, int> brandPrice,
    Func<KivoDressItemHolder, int> price
)
{
    public sealed record Outfit(
        KivoDressItemHolder[] Pieces,
        int Price,
        int[] Brands,
        int BrandPrice
    );

    readonly ILookup<CatalogsCategoryID, KivoDressItemHolder> pieces = clothes.ToLookup(item =>
        item.CategoryID
    );

    /// <summary>Null when there is none.</summary>
    public Outfit? Dress(List<DemandBean> wishes)
    {
        var asked = wishes.FindAll(wish => wish.isRequired && wish.CategoryID >= 0);
        var any = wishes.FindAll(wish =>
            wish.isRequired && wish.CategoryID == CatalogsCategoryID.Any
        );
        var accessories = asked
            .Select(wish => wish.CategoryID)
            .Where(CatalogsDataExtension.IsAccessory)
            .ToArray();
        var needed = asked.Select(wish => wish.CategoryID).Except(accessories).ToArray();
        Outfit? best = null;
        foreach (var form in GameGLDBrandUnit.Suits)
            if (needed.All(form.Contains))
                Try([.. form, .. accessories], []);
        return best;

        void Try(CatalogsCategoryID[] left, KivoDressItemHolder[] chosen)
        {
            if (left.Length > 0)
            {
                foreach (var piece in Candidates(left[0]))
                    Try(left[1..], [.. chosen, piece]);
                return;
            }
            // Wishes without a category must be met by clothes: they are judged before accessories are chosen.
            var worn = chosen.Where(piece => !CatalogsDataExtension.IsAccessory(piece.CategoryID));
            if (!any.TrueForAll(wish => worn.Any(wish.IsMetBy)))
                return;
            int[] labels = chosen
                .Select(piece => piece.BrandID)
                .Distinct()
                .Where(brand => brandPrice(brand) > 0)
                .ToArray();
            var outfit = new Outfit(chosen, chosen.Sum(price), labels, labels.Sum(brandPrice));
            if (best is null || outfit.Price + outfit.BrandPrice < best.Price + best.BrandPrice)
                best = outfit;
        }

        // Pieces that serve the same wishes and need the same label to be bought differ only in their price.
        IEnumerable<KivoDressItemHolder> Candidates(CatalogsCategoryID category) =>
            pieces[category]
                .Where(piece =>
                    asked.TrueForAll(wish => wish.CategoryID != category || wish.IsMetBy(piece))
                )
                .GroupBy(piece =>
                    (
                        brandPrice(piece.BrandID) > 0 ? piece.BrandID : -1,
                        string.Concat(any.Select(wish => wish.IsMetBy(piece) ? 1 : 0))
                    )
                )
                .Select(group => group.MinBy(price)!);
    }
}

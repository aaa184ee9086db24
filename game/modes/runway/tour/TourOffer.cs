namespace Hemline;

/// <summary>What a tour asks for the brands that a job lacks: one goes at 80 %, two at half their price.</summary>
public sealed class TourOffer
{
    const int CashForAGem = 50;

    /// <param name="missing">Of three, the cheapest is left out; it stays locked, and the job starts without it.</param>
    public TourOffer(List<BrandBean> missing)
    {
        Brands = [.. missing];
        if (Brands.Count > 2)
            Brands.Remove(Brands.MinBy(InGems)!);
        IsForCash = Brands.TrueForAll(brand => brand.IsForCash());
        FullPrice = Brands.Sum(brand => IsForCash ? brand.UnlockPrice : InGems(brand));
        double reduced = FullPrice * (Brands.Count == 1 ? 8 : 5) / 10.0;
        Price = (int)(reduced > 10 ? reduced - reduced % 10 : reduced);
    }

    public List<BrandBean> Brands { get; }

    /// <summary>Otherwise gems pay for it.</summary>
    public bool IsForCash { get; }
    public int FullPrice { get; }
    public int Price { get; }

    static int InGems(BrandBean brand) =>
        brand.IsForCash() ? brand.UnlockPrice / CashForAGem : brand.UnlockPriceGem;
}

namespace Hemline;

/// <summary>A collection on a dark ground: its mark, its name, and its posed figure. One without a figure shows its card.</summary>
public sealed class BrandPoster : Component
{
    [Bind]
    Image logo = null!,
        card = null!;

    [Bind]
    Label brandName = null!;

    [Bind]
    CollectionFigure figure = null!;

    public void Show(BrandBean brand)
    {
        brandName.Value = brand.ShowName;
        KivoSprite.SetSprite(logo, "logo_" + brand.ResName);
        KivoSprite.SetSprite(card, "card_back_" + brand.ResName);
        Node.LayOut();
        figure.Show(brand.brandId, everything: true);
        card.Node.Active = figure.PieceCount == 0;
    }
}

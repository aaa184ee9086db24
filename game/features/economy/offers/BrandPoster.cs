namespace Hemline;

/// <summary>A collection on a dark ground: its mark, its name and its posed figure.</summary>
public sealed class BrandPoster : Component
{
    [Bind]
    Image logo = null!;

    [Bind]
    Label brandName = null!;

    [Bind]
    CollectionFigure figure = null!;

    public void Show(BrandBean brand)
    {
        brandName.Value = brand.ShowName;
        KivoSprite.SetSprite(logo, "logo_" + brand.ResName);
        Node.LayOut();
        figure.Show(brand.brandId, everything: true);
    }
}

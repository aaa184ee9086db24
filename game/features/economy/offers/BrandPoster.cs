using Engine.Stored;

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
    Node poseParent = null!;

    public void Show(BrandBean brand)
    {
        brandName.Value = brand.ShowName;
        KivoSprite.SetSprite(logo, "logo_" + brand.ResName);
        KivoSprite.SetSprite(card, "card_back_" + brand.ResName);
        string view = $"pose/pose_{brand.brandId}";
        var figure = Views.Main.Plan(view) is null ? null : KivoLoad.Instantiate(view, poseParent);
        card.Node.Active = figure is null;
        if (figure is null)
            return;
        Node.LayOut();
        if (figure.Size.Y > 0)
            figure.Scale = new(poseParent.Size.Y / figure.Size.Y);
    }
}

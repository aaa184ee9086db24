namespace Hemline;

/// <summary>The sign of a brand that an offer holds. A tap shows all its pieces.</summary>
public sealed class BrandSign : Component
{
    [Bind]
    Image shelf = null!;

    [Bind]
    Label brandName = null!,
        pieces = null!;

    BrandBean? brand;

    /// <summary>Without a brand the sign hides.</summary>
    public void Show(BrandBean? shown)
    {
        brand = shown;
        Node.Active = brand is not null;
        if (brand is null)
            return;
        KivoSprite.SetSprite(shelf, "shelt/shelt_" + brand.ResName);
        brandName.Value = brand.ShowName;
        pieces.Value = Language.Get(
            "catalogs_brand_pieces",
            GameGLDControl.Instance!.CountPieces(brand).Opened
        );
    }

    void OnLook()
    {
        if (brand is not null)
            CatelogInfoPanel.Create(brand, locked: false).ShowPureMode();
    }
}

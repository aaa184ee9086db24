namespace Hemline;

/// <summary>The collection that the colouring event pays: its models in all of it, and a card for each piece, face up once it is owned.</summary>
public sealed class ColoringCollectionView : OfferPopup
{
    [Bind]
    CollectionFigure dressUiParent = null!;

    [Bind]
    CardTable m_ContentRoot = null!;

    [Bind]
    Image brandImage = null!,
        niche = null!;

    [Bind]
    Label brandName = null!;

    public static void Create(int brandId) =>
        MBPopup.Create<ColoringCollectionView>("Prefab_ColoringCollectionPopup")?.Fill(brandId);

    void Fill(int brand)
    {
        DDNA.Impression("coloring_view_collection_popup", DDNASceneName.home_scene);
        string name = CatalogsDataExtension.GetBrandResName(brand);
        KivoSprite.SetSprite(brandImage, "logo_" + name);
        KivoSprite.SetSprite(niche, "niche_" + name);
        brandName.Value = CatalogsDataExtension.GetBrandShowName(brand);
        dressUiParent.Show(brand, everything: true);
        m_ContentRoot.Lay(brand);
        m_ContentRoot.Cards.ForEach(static card => card.CoverUnowned());
        StartRoutine(m_ContentRoot.PopIn(static () => Wait.Seconds(.02)));
    }
}

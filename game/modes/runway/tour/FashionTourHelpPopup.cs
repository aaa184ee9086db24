namespace Hemline;

/// <summary>Explains the running tour: once a day on the home screen, and from the board's help button.</summary>
public sealed class FashionTourHelpPopup : FashionTourPopupBase
{
    [Bind]
    Label m_TitleText = null!;

    [Bind]
    Image m_BrandIcon = null!;

    protected override string ClosedAt => "fashionTourHelpPopup";

    public static FashionTourHelpPopup? Create() =>
        ShowPopup<FashionTourHelpPopup>(nameof(FashionTourHelpPopup));

    protected override void InitData(FashionTourBean tour, FashionTourConfigBean row)
    {
        m_TitleText.Value = TitleOf(row);
        KivoSprite.SetSprite(
            m_BrandIcon,
            "catalogs/catalogs_" + CatalogsDataExtension.GetBrandResName(row.RewardBrandID)
        );
    }

    protected override void OnTourOver() => CloseBtnClick();
}

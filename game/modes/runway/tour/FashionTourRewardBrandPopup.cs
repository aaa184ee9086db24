namespace Hemline;

/// <summary>Gives the tour's prize brand as soon as it stands open, and closes by itself.</summary>
public sealed class FashionTourRewardBrandPopup : GameGenericPopupBase
{
    const float CloseDelay = 2;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    BrandShowcase showcase = null!;

    BrandBean? m_BrandBean;

    /// <summary>Runs inside the save that gives the brand.</summary>
    public Action? Booked;

    public static FashionTourRewardBrandPopup? Create(BrandBean brand)
    {
        var popup = ShowPopup<FashionTourRewardBrandPopup>("FashionTourRewardBrandPanel");
        popup?.m_BrandBean = brand;
        popup?.showcase.Show(brand);
        return popup;
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        if (m_BrandBean is { } brand)
            PurchaseBrand(brand);
    }

    void PurchaseBrand(BrandBean brand)
    {
        GLDControl.Together(() =>
        {
            GLDControl.BrandUnit.UnNewBrand(brand.brandId);
            GLDControl.AddBoughtBrand(brand);
            Booked?.Invoke();
        });
        DDNA.Transaction(
            new(
                false,
                null,
                null,
                [new DDNAItem(1, $"{brand.brandId}", "fashionTour_catalog")],
                "FashionTour_catalogUnlock"
            ),
            new()
            {
                ["locationSource"] = nameof(FashionTourPopup),
                ["buttonSource"] = GLDControl.FashionTourUnit.CurBean?.GetDDNAButtonSource(),
            }
        );
        BrandShowcase.Celebrate(m_ScaleParent!);
        Tween.Call(this, CloseDelay, CloseBtnClick);
    }
}

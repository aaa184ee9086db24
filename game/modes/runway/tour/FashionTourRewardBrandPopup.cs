namespace Hemline;

/// <summary>Gives the tour's prize brand as soon as it stands open, if nobody has given it yet, and closes by itself.</summary>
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
        if (m_BrandBean is not { } brand)
            return;
        Give(GLDControl, brand, Booked);
        BrandShowcase.Celebrate(m_ScaleParent!);
        Tween.Call(this, CloseDelay, CloseBtnClick);
    }

    /// <summary>A brand that the player owns is not given again, but its points count as paid.</summary>
    public static void Give(GameGLDControl game, BrandBean brand, Action? booked = null)
    {
        bool isNew = false;
        game.Together(() =>
        {
            game.BrandUnit.UnNewBrand(brand.brandId);
            isNew = game.AddBoughtBrand(brand);
            booked?.Invoke();
        });
        if (!isNew)
            return;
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
                ["buttonSource"] = game.FashionTourUnit.CurBean?.GetDDNAButtonSource(),
            }
        );
    }
}

namespace Hemline;

/// <summary>Gives the tour's prize brand as soon as it stands open, and closes by itself.</summary>
public sealed class FashionTourRewardBrandPopup : GameGenericPopupBase
{
    const float CloseDelay = 2;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    BrandShowcase showcase = null!;

    BrandBean? brandBean;
    bool isGiven;

    /// <summary>Runs inside the save that gives the brand.</summary>
    public Action? Booked;

    /// <param name="isGiven">The brand was given before, and is only shown.</param>
    public static FashionTourRewardBrandPopup? Create(BrandBean brand, bool isGiven = false)
    {
        var popup = ShowPopup<FashionTourRewardBrandPopup>("FashionTourRewardBrandPanel");
        popup?.brandBean = brand;
        popup?.isGiven = isGiven;
        popup?.showcase.Show(brand);
        return popup;
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        if (brandBean is not { } brand)
            return;
        if (!isGiven)
            Give(GLDControl, brand, Booked);
        isGiven = true;
        BrandShowcase.Celebrate(m_ScaleParent!);
        Tween.Call(this, CloseDelay, CloseBtnClick);
    }

    /// <summary>A brand that the player has bought meanwhile changes nothing, but its points count as paid.</summary>
    public static void Give(GameGLDControl game, BrandBean brand, Action? booked = null)
    {
        game.Together(() =>
        {
            game.BrandUnit.UnNewBrand(brand.brandId);
            game.AddBoughtBrand(brand);
            booked?.Invoke();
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
                ["buttonSource"] = game.FashionTourUnit.CurBean?.GetDDNAButtonSource(),
            }
        );
    }
}

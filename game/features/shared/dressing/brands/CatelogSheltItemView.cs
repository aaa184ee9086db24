/*
 * Draws one brand on a shelf and opens its panel on a tap. SetBrandData has to come first, because
 * the refresh and the tap both read the brand that it stores. When the panel of an unlocked brand
 * closes, UpdateUnlockUi runs again and celebrates if the brand was bought meanwhile.
 */
namespace Hemline;

/// <summary>One brand on a shelf.</summary>
public sealed class CatelogSheltItemView : KivoUINormalButton
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    BrandFace face = null!;

    [Bind]
    HangTag price = null!;

    [Bind]
    Node m_NewIcon = null!;

    BrandBean brandBean = null!;
    /// <summary>
    /// Read once in SetBrandData and not renewed by UpdateUnlockUi, so a brand that unlocks later
    /// stays locked here until its data is set again.
    /// </summary>
    bool isLocked;

    /// <summary>Set while the brand offers a promotion: it is given the brand's panel when that has opened.</summary>
    public Action<CatelogInfoPanel>? OnSelfieBrandClick;

    public BrandBean Brand => brandBean;

    public void SetBrandData(BrandBean brand)
    {
        brandBean = brand;
        isLocked = !GLDControl.BrandUnit.IsUnlockBrand(brand.brandId);
        clickAudio = new(isLocked ? KivoAudioID.Lock_Item_Click_106 : KivoAudioID.Button_Click_01);
        face.Show(brand, isLocked);
        PriceTags.Show(
            price,
            brand.IsForCash() ? "cash brand" : "gem",
            Figures.Plain(brand.UnlockPrice)
        );
        UpdateUnlockUi(false);
    }

    public void UpdateUnlockUi(bool afterUpdate)
    {
        // The tag's visibility is the only memory of the last state, so it is read before the next
        // line overwrites it. Shown before and hidden after the panel closes means sold.
        bool wasOnSale = price.Node.Active;
        price.Node.Active = GLDControl.IsOnSale(brandBean);
        m_NewIcon.Active = GLDControl.BrandUnit.IsNewBrand(brandBean.brandId);
        if (afterUpdate && wasOnSale && !price.Node.Active)
            CatalogsEffects.Unlocked(Node)?.Scale = new(2);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (isLocked && brandBean.itemIds.Count == 0)
        {
            WarningDialog.Create();
            return;
        }
        var panel = CatelogInfoPanel.Create(brandBean, isLocked);
        if (isLocked)
            return;
        GLDControl.BrandUnit.UnNewBrand(brandBean.brandId);
        panel.onClose = () => UpdateUnlockUi(true);
        OnSelfieBrandClick?.Invoke(panel);
    }
}

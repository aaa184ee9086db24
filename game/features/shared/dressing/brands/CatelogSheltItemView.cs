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

    BrandBean m_BrandBean = null!;
    bool m_IsLock;

    /// <summary>Set while the brand offers a promotion: it is given the brand's panel when that has opened.</summary>
    public Action<CatelogInfoPanel>? OnSelfieBrandClick;

    public BrandBean Brand => m_BrandBean;

    public void SetBrandData(BrandBean brand)
    {
        m_BrandBean = brand;
        m_IsLock = !GLDControl.BrandUnit.IsUnlockBrand(brand.brandId);
        clickAudio = new(m_IsLock ? KivoAudioID.Lock_Item_Click_106 : KivoAudioID.Button_Click_01);
        face.Show(brand, m_IsLock);
        PriceTags.Show(
            price,
            brand.IsForCash() ? "cash brand" : "gem",
            brand.UnlockPrice.ToString()
        );
        UpdateUnlockUi(false);
    }

    public void UpdateUnlockUi(bool afterUpdate)
    {
        bool wasOnSale = price.Node.Active;
        price.Node.Active = GLDControl.IsOnSale(m_BrandBean);
        m_NewIcon.Active = GLDControl.BrandUnit.IsNewBrand(m_BrandBean.brandId);
        if (afterUpdate && wasOnSale && !price.Node.Active)
            CatalogsEffects.Unlocked(Node)?.Scale = new(2);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (m_IsLock && m_BrandBean.itemIds.Count == 0)
        {
            WarningDialog.Create();
            return;
        }
        var panel = CatelogInfoPanel.Create(m_BrandBean, m_IsLock);
        if (m_IsLock)
            return;
        GLDControl.BrandUnit.UnNewBrand(m_BrandBean.brandId);
        panel.onClose = () => UpdateUnlockUi(true);
        OnSelfieBrandClick?.Invoke(panel);
    }
}

/*
 * Shows how many vouchers of one brand the player holds and sends a press to the right place.
 * SetData fixes the brand and its pictures; the count is then read afresh from the collection unit
 * whenever the voucher signal comes, so no copy is kept here. OpenStore is static, so a caller
 * without such a button can open the same store and have the signal sent when it closes.
 */
namespace Hemline;

/// <summary>The vouchers held of one brand. With some it leads to the card game, without any to where they can be had.</summary>
public sealed class CollectionVoucherButton : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    MBVoucherFreshSignal MbVoucherFreshSignal = null!;

    [Bind]
    Image m_BrandImage = null!,
        m_BrandGreyImage = null!;

    [Bind]
    Node m_Plus = null!,
        m_CountGo = null!;

    [Bind]
    Label m_TextCount = null!;

    string? ddnaSceneName;

    public bool isInGame;

    public Action<int>? PlayMiniGame;

    public int BrandID { get; private set; }

    int Held => GLDControl.CollectionUnit.GetVoucherCount(BrandID);

    public static CollectionVoucherButton Create(int brand, Node parent)
    {
        var button = KivoLoad.Instantiate<CollectionVoucherButton>(
            "Prefab_VoucherButton",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        button.Node.Name = $"vouchers{brand}";
        button.SetData(brand);
        return button;
    }

    /// <summary>Opens the brand's store, unless that is closed for the season. The texts tell analytics from where.</summary>
    public static void OpenStore(int brand, string place, string button, Action? closed = null)
    {
        StoreReport.Source(place, button);
        // When no store is created, neither the signal nor the closed callback runs.
        StoreBrandVoucher
            .Create(brand)
            ?.onClose = () =>
            {
                KivoRoot.GetInstance<MBVoucherFreshSignal>()!.Dispatch();
                closed?.Invoke();
            };
    }

    protected override void AddListeners() => Listen(MbVoucherFreshSignal, UpdateState);

    public void SetData(int brand)
    {
        BrandID = brand;
        string name = CatalogsDataExtension.GetBrandResName(brand);
        KivoSprite.SetSprite(m_BrandImage, "card_button_" + name);
        KivoSprite.SetSprite(m_BrandGreyImage, "card_button_disable_" + name);
        UpdateState();
    }

    public void UpdateState() => Show(Held);

    /// <summary>
    /// The count is the number to show afterwards, not how many to take away: passing 2 ends with 2
    /// on the label.
    /// </summary>
    public void ReduceVoucher(int count)
    {
        Tween.Cancel(m_CountGo, finish: true);
        Tween.Scale(m_CountGo, 1.2f, .1f).PingPong(2).Done(() => Show(count));
    }

    void Show(int count)
    {
        m_TextCount.Value = $"{count}";
        m_CountGo.Active = count > 0;
        // At 0 the plus and the grey picture stand in for the number; from 1 up it is the other
        // way round.
        m_Plus.Active = m_BrandGreyImage.Node.Active = count < 1;
    }

    void OnClick()
    {
        if (!isInGame && PlayMiniGame is not null && Held > 0)
            PlayMiniGame(BrandID);
        else if (CatalogsDataExtension.IsColoringCollection(BrandID))
            ColoringHelpPopup.Create(true);
        else
        {
            // Worked out at the first press that gets here and then kept, so isInGame must be set
            // before that.
            ddnaSceneName ??= isInGame ? CollectionData.PlaceOf(BrandID) : CollectionData.Place;
            DDNAView.isInitiator = false;
            OpenStore(BrandID, ddnaSceneName, $"voucherButton_{BrandID}");
        }
    }
}

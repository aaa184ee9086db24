namespace Hemline;

/// <summary>A pack of gems and energy with the catalog of one brand, for whoever chose to wait for energy.</summary>
public sealed class EnergizerPackPopup : OfferPopup
{
    const int SpriteIndex = 2;

    static EnergizerPackPopup? instance;

    public KivoStoreID StoreId = KivoStoreID.EnergizerPack;

    [Inject]
    GameStoreData gameStoreData = null!;

    [Bind]
    Label gemText = null!,
        energyText = null!,
        discountText = null!;

    [Bind]
    BrandSign brandSign = null!;

    StoreItemData pack = new();
    BrandBean? brand;

    /// <summary>The player has neither the brand nor a special pack.</summary>
    public static bool IsDue(GameGLDControl game) =>
        game.BrandUnit.IsEnergizerPackAvailable(GameGLDConfig.EnergizerPackBrandId)
        && !game.RoleProfileUnit.GameFundCharged;

    public static EnergizerPackPopup Create() =>
        instance =
            instance.Live() ?? MBPopup.Create<EnergizerPackPopup>(nameof(EnergizerPackPopup))!;

    protected override void Start()
    {
        base.Start();
        pack = gameStoreData.GetStoreItemData(StoreId) ?? pack;
        brand = GLDControl.BrandUnit.GetItemData(GameGLDConfig.EnergizerPackBrandId);
        gemText.Value = Figures.Plain(pack.Gem);
        energyText.Value = Figures.Plain(pack.Energy);
        discountText.Value = pack.Discount + "%";
        brandSign.Show(brand);
    }

    void OnTake()
    {
        if (m_IsBuyed)
            return;
        m_IsBuyed = GlobalData.IsSelfieRewardInProcess = true;
        Prizes prizes = [Prize.Gems(pack.Gem), Prize.Energy(pack.Energy)];
        new StoreSale(prizes) { Pack = StoreId }.Conclude(GiveBrand);
        List<DDNAItem>? items = brand is null ? null : [new(1, $"{brand.brandId}", "catalog")];
        DDNA.Transaction(new(false, null, null, prizes.Received, items, "EnergizerPack_Buy"));
        var buttons = Node.Find("buttons")!.GetOrAdd<Fade>();
        buttons.Interactable = false;
        buttons.Alpha = 0; // the popup shows again between the gems and the energy
        StoreRewardPopupControl.ShowInTurn(
            pack,
            [MainStoreType.GemStore, MainStoreType.EnergyStore],
            SpriteIndex,
            () => this.Live()?.CelebrateAndClose()
        );
    }

    void GiveBrand()
    {
        var bought = GLDControl.BrandUnit.BrandData.PurBrands;
        if (brand is not null && !bought.Contains(brand.brandId))
            bought.Add(brand.brandId);
    }

    protected override void OnDestroyed()
    {
        if (m_IsBuyed)
            GlobalData.IsSelfieRewardInProcess = false;
        StoreReport.Gone();
        base.OnDestroyed();
    }
}

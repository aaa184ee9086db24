namespace Hemline;

/// <summary>A pack of gems and energy with the catalog of one brand, for whoever chose to wait for energy.</summary>
public sealed class EnergizerPackPopup : OfferPopup
{
    const int SpriteIndex = 2;
    const string Waits = "EnergizerPackWaits";

    static EnergizerPackPopup? instance;

    public KivoStoreID StoreId = KivoStoreID.EnergizerPack;

    [Inject]
    GameStoreData gameStoreData = null!;

    [Inject]
    GameRecordStateModel record = null!;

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
        LacksBrand(game) && !game.RoleProfileUnit.GameFundCharged;

    /// <summary>Once on offer it waits until it is taken. Whoever comes by its brand elsewhere meanwhile still gets the rest.</summary>
    public static bool IsWaiting(GameGLDControl game)
    {
        var record = KivoRoot.GetInstance<GameRecordStateModel>()!;
        if (LacksBrand(game) && record.JsData.GetValueOrDefault(Waits) == 0)
            record.SetData(Waits, 1);
        return record.JsData.GetValueOrDefault(Waits) == 1;
    }

    static bool LacksBrand(GameGLDControl game) =>
        game.BrandUnit.IsEnergizerPackAvailable(GameGLDConfig.EnergizerPackBrandId);

    public static EnergizerPackPopup Create() =>
        instance =
            instance.Live() ?? MBPopup.Create<EnergizerPackPopup>(nameof(EnergizerPackPopup))!;

    protected override void Start()
    {
        base.Start();
        pack = gameStoreData.GetStoreItemData(StoreId) ?? pack;
        if (LacksBrand(GLDControl))
            brand = GLDControl.BrandUnit.GetItemData(GameGLDConfig.EnergizerPackBrandId);
        gemText.Value = Figures.Plain(pack.Gem);
        energyText.Value = Figures.Plain(pack.Energy);
        discountText.Value = pack.Discount + "%";
        brandSign.Show(brand);
        Node.Find("text")!.Active = brand is not null; // it speaks of the brand
    }

    void OnTake()
    {
        if (m_IsBuyed)
            return;
        m_IsBuyed = GlobalData.IsSelfieRewardInProcess = true;
        Prizes prizes = [Prize.Gems(pack.Gem), Prize.Energy(pack.Energy)];
        new StoreSale(prizes) { Pack = StoreId }.Conclude(Finish);
        List<DDNAItem>? items = brand is null ? null : [new(1, $"{brand.brandId}", "catalog")];
        DDNA.Transaction(new(false, null, null, prizes.Received, items, "EnergizerPack_Buy"));
        var buttons = Node.Find("buttons")!.GetOrAdd<Fade>();
        buttons.Interactable = false;
        buttons.Alpha = 0; // the popup shows again between the gems and the energy
        StoreRewardPopupControl.ShowInTurn(
            prizes,
            [MainStoreType.GemStore, MainStoreType.EnergyStore],
            SpriteIndex,
            () => this.Live()?.CelebrateAndClose()
        );
    }

    void Finish()
    {
        if (brand is not null)
            GLDControl.BrandUnit.BrandData.PurBrands.Add(brand.brandId);
        record.SetData(Waits, 0);
    }

    protected override void OnDestroyed()
    {
        if (m_IsBuyed)
            GlobalData.IsSelfieRewardInProcess = false;
        StoreReport.Gone();
        base.OnDestroyed();
    }
}

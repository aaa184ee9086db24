namespace Hemline;

/// <summary>The base of everything that is sold on a card made from "store/card". The whole card is its button.</summary>
public abstract class StoreRow : KivoUINormalButton
{
    const float GreyAlpha = .55f;

    /// <summary>Shows the gems to a player who has too few; the main store sets it.</summary>
    public Action<MainStoreType>? JumpToGemLabelAction;

    /// <summary>Runs when the card has sold vouchers; the main store closes then, to make way for their pack.</summary>
    public Action? OnVoucherItemClick;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    GameGenericPopupBase? opened;

    protected StoreRow() => pressScale = 1.03f;

    public bool IsAvailable { get; private set; } = true;

    protected Button BuyButton => Part<Button>("buy");

    protected Image Picture => Part<Image>("picture");

    protected T Part<T>(string name)
        where T : class => Node.Find(name)!.Get<T>()!;

    protected override void Start()
    {
        base.Start();
        if (IsRegistered)
            InitState();
    }

    /// <summary>Fills the card, when it is first shown.</summary>
    protected abstract void InitState();

    /// <summary>Answers a tap. Further taps are ignored while the popup that it returns is open.</summary>
    protected abstract GameGenericPopupBase? OnTap();

    protected sealed override void OnClick()
    {
        if (opened.Live() is not null)
            return;
        base.OnClick();
        opened = OnTap();
    }

    protected void ShowAmount(int amount) => Part<Label>("amount").Value = Figures.Plain(amount);

    protected void ShowPrice(int price) => BuyButton.Value = Figures.Plain(price);

    /// <summary>A card that is not available is grey and takes no taps.</summary>
    public void SetAvailable(bool isAvailable)
    {
        handleClick = IsAvailable = isAvailable;
        BuyButton.Dimmed = !isAvailable;
        var ground = Node.Find("ground")!;
        ground.GetOrAdd<Fade>().Alpha = isAvailable ? 1 : GreyAlpha;
        foreach (var image in ground.Below<Image>(hidden: true))
            image.Filter = isAvailable ? null : Filter.Grey;
    }

    /// <summary>The player has too few gems for this card, which stands on that tab.</summary>
    protected GameGenericPopupBase? SendForGems(MainStoreType tab)
    {
        if (JumpToGemLabelAction is null)
            return MainStoreControl.Create(MainStoreType.GemStore);
        JumpToGemLabelAction(tab);
        return null;
    }
}

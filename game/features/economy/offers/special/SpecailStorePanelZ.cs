/*
 * Lets the player take one pack from a row of cards. Start gives each card its pack and the shared
 * BuyResult as callback; a tapped card passes itself back, so the panel knows which pack and
 * position were chosen. The sale itself runs through the base's Take, which sets m_IsBuyed and
 * closes the panel.
 */
using static Hemline.MainStoreType;

namespace Hemline;

/// <summary>Offers several special packs side by side, of which the player takes one. Only the cheat panel opens it.</summary>
public sealed class SpecailStorePanelZ : SpecialPanelBase
{
    [Bind]
    List<SpecailStoreItemButtonZ> m_ItemButtonZs = [];

    public static SpecailStorePanelZ Create(MainStoreType type)
    {
        StoreReport.Opening(DDNAShopName.main_specialOffer);
        return MBPopup.Create<SpecailStorePanelZ>(
            type == SpecialStoreSmall ? "Special_Store_Small_Z" : "Special_Store_Big_Z"
        )!;
    }

    protected override void Start()
    {
        base.Start();
        foreach (var button in m_ItemButtonZs)
            button.SetData(Pack(button.m_StoreID), BuyResult);
    }

    void BuyResult(SpecailStoreItemButtonZ button)
    {
        // The flag belongs to the panel and not to a card, so after one sale the other cards do
        // nothing either.
        if (m_IsBuyed)
            return;
        // The second card reports as specialOffer2 in a big panel and as starterPack2 in a small
        // one.
        string buttonId = $"{(IsBig ? "specialOffer" : "starterPack")}{button.StoreButtonIndex}";
        StoreReport.Clicked(buttonId);
        if (Take(Pack(button.m_StoreID), [EnergyStore, MoneyStore]) is { } sale)
            ReportReceived(sale, buttonId);
    }
}

/// <summary>One of those packs, on a card.</summary>
public sealed class SpecailStoreItemButtonZ : KivoUINormalButton
{
    public KivoStoreID m_StoreID;

    /// <summary>Its position in the panel, from 1.</summary>
    public int StoreButtonIndex = 1;

    [Bind]
    Label _cashAmount = null!,
        _energyAmount = null!;

    Action<SpecailStoreItemButtonZ>? take;

    public void SetData(StoreItemData pack, Action<SpecailStoreItemButtonZ> taken)
    {
        _cashAmount.Value = Figures.Plain(pack.Cash);
        _energyAmount.Value = Figures.Plain(pack.Energy);
        take = taken;
    }

    protected override void OnClick()
    {
        base.OnClick();
        // Before SetData has run there is no callback, and a tap has no effect here.
        take?.Invoke(this);
    }
}

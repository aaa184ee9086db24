namespace Hemline;

/// <summary>The base of the cards that sell one row of the pack table, of which they give only their tab's currency.</summary>
public abstract class StorePackRow : StoreRow
{
    public KivoStoreID m_StoreID;
    public MainStoreType MainStoreType;

    /// <summary>Its position on the tab, from 1: analytics and the reward's picture go by it.</summary>
    public int StoreButtonIndex = 1;

    [Inject]
    GameStoreData gameStoreData = null!;

    protected StoreItemData m_ItemData = null!;

    protected string ButtonId => $"{MainStoreType.CurrencyName()}{StoreButtonIndex}";

    protected override void InitState()
    {
        if (gameStoreData.GetStoreItemData(m_StoreID) is not { } pack)
        {
            Log.Error($"the pack table has no row {m_StoreID}");
            Node.Active = false;
            return;
        }
        m_ItemData = pack;
        ShowAmount(pack.AmountOn(MainStoreType));
        Node.Find("bonus")!.Active = !string.IsNullOrEmpty(pack.Discount);
        Part<Label>("bonusText").Value = DiscountText($"{pack.Discount}%");
    }

    protected virtual string DiscountText(string percent) => percent;

    /// <summary>Shows what was just booked, in the way of its currency.</summary>
    protected GameGenericPopupBase? Present(Prize goods, Action? finished = null)
    {
        switch (goods)
        {
            case BottlePrize bottles:
                GiftBottleIconEffect.Create(
                    default,
                    Node,
                    bottles.Colours,
                    finished,
                    bottles.Known
                );
                return null;
            case VoucherPrize vouchers:
                OnVoucherItemClick?.Invoke();
                return StoreRewardPopupControl.Create(
                    m_StoreID,
                    vouchers.BrandIds,
                    StoreButtonIndex
                );
            default:
                var popup = StoreRewardPopupControl.Create(
                    goods.Amount,
                    StoreButtonIndex,
                    MainStoreType
                );
                popup.OnRewardFinish = finished;
                return popup;
        }
    }
}

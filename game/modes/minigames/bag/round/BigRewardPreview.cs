namespace Hemline;

/// <summary>The card over the treasure box: what it holds this round, and which of its keys are found.</summary>
public sealed class BigRewardPreview : Component
{
    [Bind]
    List<Node> _keys = [];

    [Bind]
    Node _voucherPack = null!;

    [Bind]
    Image _cardPackIcon = null!;

    [Bind]
    Label _voucherCountText = null!,
        _altEnergyText = null!,
        _altCashText = null!;

    /// <summary>The sprite of a pack of so many vouchers.</summary>
    public static string PackPicture(int vouchers) =>
        vouchers switch
        {
            < 2 => "Card_package_01",
            < 9 => "Card_package_02",
            _ => "Card_package_03",
        };

    /// <param name="promised">What the third key would win now.</param>
    public void Init(BagPrizes promised)
    {
        int vouchers = promised.InBox(CommonRewardType.voucher),
            energy = promised.InBox(CommonRewardType.energy),
            cash = promised.InBox(CommonRewardType.cash);
        _voucherPack.Active = vouchers > 0;
        KivoSprite.SetSprite(_cardPackIcon, PackPicture(vouchers));
        _voucherCountText.Value = Figures.Plain(vouchers);
        _altEnergyText.Value = Figures.Plain(energy);
        _altCashText.Value = Figures.Grouped(cash);
        _altEnergyText.Node.Active = energy > 0;
        _altCashText.Node.Active = cash > 0;
    }

    /// <param name="key">Counted from 1.</param>
    public void SetKeys(int key) => Moves.Pop(_keys[key - 1]);
}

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

    public void Init(GameGLDBagMinigameUnit unit)
    {
        _voucherPack.Active = unit.VoucherCount > 1;
        KivoSprite.SetSprite(_cardPackIcon, PackPicture(unit.VoucherCount));
        _voucherCountText.Value = Figures.Plain(unit.VoucherCount);
        _altEnergyText.Value = Figures.Plain(unit.AltEnergy);
        _altCashText.Value = Figures.Grouped(unit.AltCash);
        _altEnergyText.Node.Active = unit.AltEnergy > 0;
        _altCashText.Node.Active = unit.AltCash > 0;
    }

    /// <param name="key">Counted from 1.</param>
    public void SetKeys(int key) => Moves.Pop(_keys[key - 1]);
}

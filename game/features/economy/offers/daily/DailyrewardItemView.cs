/*
 * Draws one day's tile and passes its tap on to whoever set OnRewardClick; it books nothing
 * itself. SetData comes first, since ShowToday reads the day from RewardData. A tile left alone
 * after that is still to come, ShowToday makes it tappable and lively, and ShowClaimed undoes that
 * and covers it.
 */
using System.Numerics;
using Engine.Stored;

namespace Hemline;

/// <summary>One day of the calendar of gifts: still to come, waiting for a tap, or collected.</summary>
public sealed class DailyrewardItemView : KivoUINormalButton
{
    const float PulseScale = 1.1f,
        PulseSeconds = .6f;

    public Action<DailyrewardItemView>? OnRewardClick;

    [Bind]
    Image icon = null!;

    [Bind]
    Label day = null!,
        amount = null!;

    /// <summary>Lies over a day that is collected.</summary>
    [Bind]
    Node mask = null!;

    Node? highlight;

    /// <summary>
    /// Taps are off from the start, so only a tile that went through ShowToday reacts.
    /// </summary>
    public DailyrewardItemView()
    {
        pressScale = 1;
        handleClick = false;
    }

    public GameGLDDailyRewardBean RewardData { get; private set; } = new();

    public Node Icon => icon.Node;

    public void SetData(GameGLDDailyRewardBean row)
    {
        RewardData = row;
        day.Value = Language.Get("daily_day", row.Day);
        // The order ranks the parts, because the tile pictures just the first: gems go before
        // cash, energy and bottles.
        Prizes parts =
        [
            Prize.Gems(row.Gem),
            Prize.Cash(row.Cash),
            Prize.Energy(row.Energy),
            new BottlePrize(row.Bottle).OrGems,
        ];
        Show(parts.FirstOrDefault());
    }

    /// <summary>Without a prize the day shows a wrapped present.</summary>
    public void Show(Prize? prize)
    {
        amount.Value = prize is null ? "" : "+" + Figures.Grouped(prize.Amount);
        // Only a prize of exactly one piece tries its own picture. When that can't be shown, or
        // for other prizes, the picture goes by kind.
        if (prize is not DressPrize { DressIds: [var piece] } || !icon.ShowDress(piece))
            KivoSprite.SetSprite(icon, HeapOf(prize));
    }

    static string HeapOf(Prize? prize) =>
        prize?.Kind switch
        {
            CommonRewardType.cash => "cash_02",
            CommonRewardType.energy => "energy_02",
            CommonRewardType.gem => "gems_02",
            CommonRewardType.bottle => "color_bottles_pack_02",
            CommonRewardType.voucher => "Card_package_02",
            _ => "gift",
        };

    public void ShowToday()
    {
        handleClick = true;
        Views.Main.Wear(Node.Get<Panel>()!, "card mine");
        highlight = KivoLoad.Instantiate(
            RewardData.Day == DailyRewardData.Days
                ? "ParticleSystem_Daily7"
                : "ParticleSystem_Daily",
            Node
        );
        Tween.Scale(Icon, PulseScale, PulseSeconds).Ease(Ease.SineInOut).PingPong();
    }

    public void ShowClaimed()
    {
        handleClick = false;
        mask.Active = true;
        // Days claimed earlier never had a highlight, so it may be null here.
        highlight.Live()?.Destroy();
        Tween.Cancel(Icon);
        // Cancelling can stop the pulse anywhere between 1 and 1.1, so the size is set back.
        Icon.Scale = Vector3.One;
    }

    protected override void OnClick()
    {
        base.OnClick();
        OnRewardClick?.Invoke(this);
    }
}

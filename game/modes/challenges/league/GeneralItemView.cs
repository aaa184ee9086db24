namespace Hemline;

/// <summary>The row below a place of the league that pays: what it gives, and a check once that is collected.</summary>
public sealed class GeneralItemView : Component
{
    [Bind]
    Label _rewardRank = null!,
        _cashText = null!,
        _energyText = null!,
        _ticketText = null!,
        _gemText = null!;

    [Bind]
    Image _giftIcon = null!;

    [Bind]
    Node collected = null!;

    [Bind]
    public Node BtnGift = null!;

    public GeneralRankRewardData Reward { get; private set; } = null!;

    public void SetRewardStyle(GeneralRankRewardData reward)
    {
        Reward = reward;
        Node.Name = $"reward{reward.RankFlag}";
        _rewardRank.Value = Language.Get("league_place_reward", reward.RankFlag);
        Show(_cashText, reward.Cash);
        Show(_energyText, reward.Energy);
        Show(_ticketText, reward.BagTicket);
        Show(_gemText, reward.Gem);
        _giftIcon.Node.Active = reward.ItemCount > 0;
        if (LeagueReward.PaysVouchers(reward))
            KivoSprite.SetSprite(_giftIcon, Prize.PictureOf(CommonRewardType.voucher));
        ShowCollected();
    }

    public void ShowCollected()
    {
        collected.Active = Reward.HaveCollected;
        BtnGift.Active = !Reward.HaveCollected;
    }

    static void Show(Label label, int amount)
    {
        label.Value = Figures.Plain(amount);
        label.Node.Active = amount > 0;
    }
}

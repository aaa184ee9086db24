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
        ShowGift();
        ShowCollected();
    }

    /// <summary>A voucher or clothes; gems once she needs neither, which another reward can bring about.</summary>
    public void ShowGift()
    {
        var gift = LeagueReward.GiftOf(GameGLDControl.Instance!, Reward);
        bool isGems = gift == CommonRewardType.gem && !Reward.HaveCollected;
        Show(_gemText, Reward.Gem + (isGems ? GameGLDConfig.ITEM_PRE_GEM : 0));
        _giftIcon.Node.Active = Reward.ItemCount > 0 && !isGems;
        KivoSprite.SetSprite(
            _giftIcon,
            Prize.PictureOf(
                gift == CommonRewardType.voucher ? CommonRewardType.voucher : CommonRewardType.item
            )
        );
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

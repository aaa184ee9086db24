namespace Hemline;

/// <summary>The end of a round that pays. Its prizes are booked as it opens, if not before; its button only lets them fly.</summary>
public abstract class BagRewardPopup : GameGenericPopupBase
{
    [Inject]
    protected BagMinigameData BagMinigameData = null!;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Bind]
    Node _collectionBtn = null!,
        _titleImage = null!,
        _hGrid = null!;

    /// <summary>Runs when the last prize has landed.</summary>
    Action onRewardEndAction = static () => { };
    Prizes prizes = [];
    bool isCollected;

    protected abstract BagPrizes CaculateRewards();

    protected static void Open(string view, Action onRewardEnd)
    {
        if (Host.Current.World.First<BagRewardPopup>() is not null)
            return;
        if (MBPopup.Create<BagRewardPopup>(view) is not { } popup)
            return;
        popup.onRewardEndAction = onRewardEnd;
        popup.Book();
    }

    void Book()
    {
        var won = CaculateRewards();
        prizes = won.All;
        if (!prizes.Any())
            Log.Warning("!!!!! Reward data is empty."); // she may stop after a key, which is no prize
        GLDControl.Together(() =>
        {
            GLDControl.BagMinigameUnit.EndRound();
            prizes.Book();
        });
        prizes.Report(BagMinigameData.GameName);
        if (won.IsWorthReporting)
            BagMinigameData.ReportRound(won.Summary);
        Show(won);
    }

    protected virtual void Show(BagPrizes won)
    {
        foreach (var prize in prizes.Where(prize => prize != won.Pack))
        {
            var card = KivoLoad.Instantiate(
                "bags/PrizeCard",
                _hGrid,
                KivoLoad.TransStayOption.Local
            )!;
            card.Name = prize.Kind.ToString();
            ShowIn(card, prize, prize.Picture);
        }
    }

    /// <summary>Fills a card with a picture and an amount. The prize will fly from there and leave it empty.</summary>
    protected void ShowIn(Node card, Prize prize, string picture)
    {
        KivoSprite.SetSprite(card.Find("picture")!.Get<Image>()!, picture);
        card.Find("amount")!.Get<Label>()!.Value = Figures.Gain(prize.Amount);
        prize.From = card;
        prize.SetsOut += () =>
        {
            Tween.Scale(card, 0, .2f).Ease(Ease.BackIn);
            _titleImage.Active &= prize.Kind != CommonRewardType.voucher;
        };
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "CollectReward")
            CollectAllReward();
    }

    protected override bool OnBackButtonPress()
    {
        CollectAllReward();
        return true;
    }

    void CollectAllReward()
    {
        if (isCollected)
            return;
        isCollected = true;
        _collectionBtn.Active = false;
        prizes.Fly(Node.Parent, OnLanded);
    }

    void OnLanded()
    {
        if (IsGone)
            return;
        onRewardEndAction();
        CloseBtnClick();
    }
}

/// <summary>The player stops, and takes what the opened bags held.</summary>
public sealed class BagEarlyRewardPopup : BagRewardPopup
{
    /// <summary>Says that the bags held no prize.</summary>
    [Bind]
    Node _nothing = null!;

    public static void Create(Action onRewardEnd) =>
        Open("Prefab_BagEarlyRewardPopup", onRewardEnd);

    protected override BagPrizes CaculateRewards() =>
        BagPrizes.Early(GLDControl, BagMinigameData.CollectBagRewardDatas);

    protected override void Show(BagPrizes won)
    {
        base.Show(won);
        _nothing.Active = !won.All.Any();
    }
}

/// <summary>The box is open: the player takes every prize of the layout, and the big reward.</summary>
public sealed class BagFullRewardPopup : BagRewardPopup
{
    /// <summary>The card of the box's vouchers, and the picture that stands there without any.</summary>
    [Bind]
    Node _voucherParent = null!,
        _noPack = null!;

    public static void Create(Action onRewardEnd) => Open("Prefab_BagFullRewardPopup", onRewardEnd);

    protected override BagPrizes CaculateRewards() => BagMinigameData.BoxPrizes!;

    protected override void Show(BagPrizes won)
    {
        base.Show(won);
        _voucherParent.Active = won.Pack is { Amount: > 0 };
        _noPack.Active = !_voucherParent.Active;
        if (won.Pack is not { Amount: > 0 } pack)
            return;
        ShowIn(_voucherParent, pack, BigRewardPreview.PackPicture(pack.Amount));
        // The bar counts the single vouchers first, and must not run on into the pack's.
        won.Singles.SetsOut += () =>
            VoucherBarView.FakeVoucherEndCount = VoucherBarView.Total - pack.Amount;
    }
}

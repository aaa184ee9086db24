namespace Hemline;

/// <summary>Nine shopping bags: keys, presents, and bags that end the game. A ticket for each game.</summary>
public sealed partial class GameGLDBagMinigameUnit : GameGLDControlUnitBase
{
    /// <summary>Nobody gets more vouchers at once.</summary>
    const int Most = 9;
    const int TooFew = 3;

    protected override string Key => "GameGLDBagMinigameUnit";

    public GameGLDBagMinigameData BagMinigameData => GLDStateModel.BagMinigameData;

    // What the big reward holds this time.
    public int VoucherCount { get; private set; }
    public int AltEnergy { get; private set; }
    public int AltCash { get; private set; }
    public int AltGem { get; private set; }

    public KivoTimerData Timer => Owner.TimerUnit.GetTimerData(GameGLDTimerID.Bag)!;

    /// <summary>Layouts still to be played, in any order. The end of a round takes out the first.</summary>
    public List<int> BagAllBeansList
    {
        get
        {
            var left = BagMinigameData.BagAllBeansList;
            if (left.Count == 0)
            {
                left.AddRange(Enumerable.Range(0, GameGLDConfig.MAX_BAG_MINIGAME_COUNT));
                Chance.Shuffle(left);
                Owner.SaveState();
            }
            return left;
        }
    }

    /// <summary>What the nine bags of a layout hold.</summary>
    public static List<(BagType Type, int Amount)> FullBagRewardDatas(int layout) =>
        GLDSync.BagMinigame.GetBean(layout)?.BagValues.ConvertAll(static bag => Bag((BagType)bag))
        ?? [];

    public static (BagType Type, int Amount) Bag(BagType type) => (type, GetRewardValue(type));

    public static int GetRewardValue(BagType type) =>
        type switch
        {
            BagType.RandomVoucher or BagType.Bottle => 1,
            BagType.SmallEnergyPack => GameGLDConfig.BAGMINIGAME_SMALL_ENERGY,
            BagType.LargeEnergyPack => GameGLDConfig.BAGMINIGAME_LARGY_ENERGY,
            BagType.SmallMoneyPack => GameGLDConfig.BAGMINIGAME_SMALL_CASH,
            BagType.LargeMoneyPack => GameGLDConfig.BAGMINIGAME_LARGY_CASH,
            BagType.SmallGemPack => GameGLDConfig.BAGMINIGAME_SMALL_GEM,
            BagType.LargeGemPack => GameGLDConfig.BAGMINIGAME_LARGE_GEM,
            BagType.FestivalCurrency => GameGLDConfig.BAGMINIGAME_FESTIVAL_CURRENCY,
            _ => 0,
        };

    /// <summary>Decides what the big reward holds: vouchers as long as they are needed, other things in their place.</summary>
    public void CheckVoucherNum()
    {
        var collections = Owner.CollectionUnit;
        int basic = collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds) - 1;
        int festival = GameGlobalData.IsFestival
            ? collections.GetNeedVoucherCount(CatalogsBrandID.Festival)
            : 0;
        int need = Math.Max(basic, festival);
        (VoucherCount, AltEnergy, AltCash) =
            need >= Most ? (Most, 0, 0)
            : need <= TooFew ? (0, 150, 3000)
            : (4, 50, 2000);
    }

    public int GetBagTicket() => BagMinigameData.LeftEntries;

    public void AddBagTicket(int amount, bool save) => ChangeTickets("Add", amount, save);

    public void CostBagTicket(bool save, int amount = 1) => ChangeTickets("Cost", -amount, save);

    void ChangeTickets(string how, int amount, bool save)
    {
        BagMinigameData.LeftEntries += amount;
        Log.Plain($"BagTicket {how} ---> LeftEntries: {BagMinigameData.LeftEntries}");
        SaveIf(save);
    }

    /// <summary>Without a ticket, a countdown to a free one runs.</summary>
    public void StartRefill()
    {
        BagMinigameData.IsTimerStarted = true;
        Owner.TimerUnit.StartTimer(GameGLDTimerID.Bag, save: true);
    }

    /// <summary>Ends the countdown to the free ticket.</summary>
    public void StopRefill() => Owner.Together(EndRefill);

    void EndRefill()
    {
        BagMinigameData.IsTimerStarted = false;
        Timer.FinishTimer();
    }

    /// <summary>Once the countdown has run out it gives one ticket, and only to a player who has none.</summary>
    public void Refill()
    {
        if (Timer is not { IsTiming: true, IsTargetReached: true })
            return;
        Owner.Together(() =>
        {
            if (GetBagTicket() < 1)
            {
                Owner.Purse.Give(CommonRewardType.ticket, 1);
                DDNA.Transaction(
                    new(
                        false,
                        null,
                        new DDNAVirtual(1, DDNAVirtualName.ticket),
                        "bagMiniGame_TimerAutoRevert"
                    )
                );
            }
            EndRefill();
        });
    }

    /// <summary>The round has paid, was lost or was given up: its ticket and its layout stay spent, and it counts as played.</summary>
    public void EndRound()
    {
        if (BagMinigameData.IsRoundOpen)
            Owner.Together(() =>
            {
                BagMinigameData.IsRoundOpen = false;
                BagAllBeansList.RemoveAt(0);
                Owner.AchievementUnit.ChangeProgress(
                    AchievementType.PlayBagMiniGame,
                    null,
                    save: false
                );
            });
    }

    /// <summary>
    /// Asked at each start. A round that was cut short by the end of the game gives its ticket back, also if it was paid in gems, and comes
    /// again as it was: the first one is sure to win.
    /// </summary>
    public void GiveBackTicket()
    {
        if (BagMinigameData.IsRoundOpen)
            Owner.Together(() =>
            {
                Refill(); // first, since it gives nothing to who has a ticket
                BagMinigameData.IsRoundOpen = false;
                Owner.Purse.Give(CommonRewardType.ticket, 1);
            });
    }

    public bool CanShowBagMinigame() =>
        Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.BAG_MINIGAME_LEVEL;
}

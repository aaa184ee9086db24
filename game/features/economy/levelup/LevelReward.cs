namespace Hemline;

/// <summary>One reward of a level, taken from the queue and booked in one go.</summary>
public sealed class LevelReward
{
    /// <summary>Reached within the first lessons: one picture stands for all it opens, and nothing is paid.</summary>
    const int FirstLevel = 2;

    LevelReward(MBLURewardItemData data) => Data = data;

    public MBLURewardItemData Data { get; }
    public int Amount => Data.rewardParamInt;
    public bool IsFirst => Data.level == FirstLevel;

    /// <summary>What is shown for it.</summary>
    public List<MBLURewardItemData> Items =>
        IsFirst ? GLDSync.Level.GetRewardItemDatas(FirstLevel) : [Data];

    /// <summary>The brands of the vouchers that were drawn.</summary>
    public List<int> Vouchers { get; private set; } = [];
    public List<CatalogsColorID> Bottles { get; private set; } = [];

    static GameGLDControl Game => GameGLDControl.Instance!;

    /// <summary>Null when none waits.</summary>
    public static LevelReward? Take()
    {
        LevelReward? taken = null;
        MBLURewardData.Instance.GetNextReward(data => (taken = new(data)).Book());
        taken?.Items.ForEach(taken.Report);
        return taken;
    }

    void Book()
    {
        switch (IsFirst ? MBLURewardType.None : Data.rewardType)
        {
            case MBLURewardType.Cash:
                KivoRoot.GetInstance<MBGoldAddSingal>()!.Dispatch(Amount);
                break;
            case MBLURewardType.Energy:
                Game.gldStateModel.Energy.AddEnergyStoreOrReward(Amount);
                Game.SaveState();
                break;
            case MBLURewardType.MaxEnergy:
                Game.gldStateModel.Energy.UpdateEnergy(); // the time spent at the old cap gave nothing
                Game.gldStateModel.Energy.AddMaxEnergy(Amount, true);
                break;
            case MBLURewardType.Ticket:
                Game.BagMinigameUnit.AddBagTicket(Amount, true);
                break;
            case MBLURewardType.Voucher:
                Vouchers = Game.CollectionUnit.RewardRandomBasicVoucher(Amount);
                break;
            case MBLURewardType.RewardBottle:
                Bottles = Game.ColorFeatureUnit.TryGetRandomBottles(Amount);
                Game.ColorFeatureUnit.RewardBottles(Bottles, false);
                Game.SaveStates();
                break;
        }
    }

    void Report(MBLURewardItemData item)
    {
        DDNAVirtualName? currency = item.rewardType switch
        {
            _ when IsFirst => null,
            MBLURewardType.Energy => DDNAVirtualName.energy,
            MBLURewardType.Voucher => DDNAVirtualName.voucher,
            MBLURewardType.Ticket => DDNAVirtualName.ticket,
            MBLURewardType.Cash => DDNAVirtualName.cash,
            MBLURewardType.RewardBottle => DDNAVirtualName.colorBottle,
            _ => null,
        };
        var (type, name, amount) = item.rewardType switch
        {
            MBLURewardType.NPC => (
                "ClientUnlocked",
                $"unlocked_client_{Game.CharacterUnit.GetClientBeanByID(item.rewardParamStr)?.ClientName}",
                1
            ),
            MBLURewardType.Brand => (
                "CatalogUnlocked",
                $"unlocked_catalog_{CatalogsDataExtension.GetBrandResName(item.rewardParamInt)}",
                1
            ),
            MBLURewardType.Venue => (
                "VenueUnlocked",
                $"unlocked_venue_{((VenueType)item.rewardParamInt).GetVenueName()}",
                1
            ),
            MBLURewardType.MaxEnergy when !IsFirst => ("maxEnergy", "maxEnergy", Amount),
            _ when currency is not null => ("virtualCurrency", $"{currency}", Amount),
            _ => ("null", "null", 1),
        };
        DDNA.Achievement("levelUp", type, amount, name);
        if (currency is { } received)
            DDNA.Transaction(new(false, null, new DDNAVirtual(Amount, received), "levelUp"));
    }
}

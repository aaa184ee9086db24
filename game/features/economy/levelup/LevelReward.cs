/*
 * Takes the next waiting reward of a level, books it, and later lets it fly. Take is the way in:
 * it wraps the waiting data, books the prize inside the callback of the queue, then reports to
 * analytics. Fly only shows what is booked already. The rewards of FirstLevel have no prize, so
 * they are shown and reported but pay nothing.
 */
namespace Hemline;

/// <summary>One reward of a level, taken from the queue and booked in one go.</summary>
public sealed class LevelReward
{
    /// <summary>Reached within the first lessons: one picture stands for all it opens, and nothing is paid.</summary>
    const int FirstLevel = 2;

    /// <summary>
    /// Null for an unlock such as a client, a brand or a venue, and for everything in the first
    /// level. The code below must allow for that.
    /// </summary>
    readonly Prize? prize;
    readonly Prizes prizes;

    LevelReward(MBLURewardItemData data)
    {
        // Data has to be set first, because IsFirst and Amount read it.
        Data = data;
        prize = IsFirst ? null : PrizeOf(data.rewardType, Amount);
        prizes = new() { prize };
    }

    public MBLURewardItemData Data { get; }
    public int Amount => Data.rewardParamInt;
    public bool IsFirst => Data.level == FirstLevel;

    /// <summary>What is shown for it.</summary>
    public List<MBLURewardItemData> Items =>
        IsFirst ? GLDSync.Level.GetRewardItemDatas(FirstLevel) : [Data];

    /// <summary>It comes as a pack, which the player opens.</summary>
    public bool IsPack => prize is VoucherPrize or BottlePrize;

    /// <summary>Null when none waits.</summary>
    public static LevelReward? Take()
    {
        LevelReward? taken = null;
        // Assigning and booking happen together in the callback, so a reward that leaves the queue
        // is booked at once. If the callback is not called, taken stays null and nothing is
        // reported.
        MBLURewardData.Instance.GetNextReward(data => (taken = new(data)).prizes.Book());
        taken?.Items.ForEach(taken.Report);
        return taken;
    }

    /// <summary>Null for what is only unlocked.</summary>
    static Prize? PrizeOf(MBLURewardType kind, int amount) =>
        kind switch
        {
            MBLURewardType.Cash => Currency(CommonRewardType.cash, amount),
            MBLURewardType.Energy => Currency(CommonRewardType.energy, amount),
            MBLURewardType.Ticket => Currency(CommonRewardType.ticket, amount),
            MBLURewardType.Gem => Currency(CommonRewardType.gem, amount),
            MBLURewardType.MaxEnergy => new EnergyCapPrize(amount),
            MBLURewardType.Voucher => new VoucherPrize(amount)
            {
                Source = VoucherFromType.home_Levelup,
            },
            MBLURewardType.RewardBottle => new BottlePrize(amount),
            _ => null,
        };

    static CurrencyPrize Currency(CommonRewardType kind, int amount) =>
        new(kind, amount) { LetsGoOn = true };

    public void Fly(Node from, Node? parent, Action landed)
    {
        // The starting node is known only when the view is ready, so it is set just before the
        // flight.
        prize?.From = from;
        prizes.Fly(parent, landed);
    }

    void Report(MBLURewardItemData item)
    {
        // Without a prize the currency is None. In the first level even a cash item therefore ends
        // in the last arm and is reported as "null" with 1.
        var currency = prize?.Kind.ToDDNAVirtualType() ?? DDNAVirtualName.None;
        // The arms run from the special to the general. A cash reward of 500 matches none of the
        // unlocks and falls to the currency arm, with the currency's name and 500.
        var (type, name, amount) = item.rewardType switch
        {
            MBLURewardType.NPC => (
                "ClientUnlocked",
                $"unlocked_client_{GameGLDControl.Instance!.CharacterUnit.GetClientBeanByID(item.rewardParamStr)?.ClientName}",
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
            _ when currency != DDNAVirtualName.None => ("virtualCurrency", $"{currency}", Amount),
            _ => ("null", "null", 1),
        };
        DDNA.Achievement("levelUp", type, amount, name);
        // A currency is also reported as a prize. This happens once at most: where there is a
        // prize, Items holds just the one entry.
        if (currency != DDNAVirtualName.None)
            prizes.Report("levelUp");
    }
}

using System.Numerics;

namespace Hemline;

/// <summary>
/// One thing that the player has won: it knows how it is booked, how analytics names it, and which effect shows it. Put prizes into a
/// <see cref="Prizes"/>, which books and shows them.
/// </summary>
public abstract class Prize(CommonRewardType kind, int amount)
{
    public CommonRewardType Kind { get; } = kind;

    /// <summary>How much is promised; after the booking, how much was given.</summary>
    public int Amount { get; protected set; } = amount;

    /// <summary>The node from which it flies. Without one it starts in the middle of the screen.</summary>
    public Node? From { get; set; }

    /// <summary>Runs as its effect begins, for a screen that hides the prize's slot or plays a sound then.</summary>
    public Action? SetsOut { get; set; }

    /// <summary>The name of its sprite.</summary>
    public virtual string Picture => PictureOf(Kind);

    /// <summary>Ask before promising or charging for it: what is of no use to the player is not given.</summary>
    public virtual bool CanBeGiven => true;

    /// <summary>This prize while it can be given, else the other one.</summary>
    public Prize Or(Prize other) => CanBeGiven ? this : other;

    /// <summary>The transaction in which analytics sees it arrive.</summary>
    public virtual DDNATransaction Transaction(string buttonId) =>
        new(false, null, new DDNAVirtual(Amount, Kind.ToDDNAVirtualType()), buttonId);

    protected static GameGLDControl Game => GameGLDControl.Instance!;

    protected Vector3 Start => From.Live()?.WorldPosition ?? default;

    /// <summary>A prize as a row of the tables names it. Clothes and pencils need more than an amount: make those by their classes.</summary>
    public static Prize Of(CommonRewardType kind, int amount, Node? from = null)
    {
        Prize prize = kind switch
        {
            CommonRewardType.voucher => new VoucherPrize(amount),
            CommonRewardType.bottle => new BottlePrize(amount).OrGems,
            CommonRewardType.like => new LikesPrize(amount),
            _ => new CurrencyPrize(kind, amount),
        };
        prize.From = from;
        return prize;
    }

    public static Prize Cash(int amount, Node? from = null) =>
        Of(CommonRewardType.cash, amount, from);

    public static Prize Gems(int amount, Node? from = null) =>
        Of(CommonRewardType.gem, amount, from);

    /// <summary>Energy that is won may pass the cap.</summary>
    public static Prize Energy(int amount, Node? from = null) =>
        Of(CommonRewardType.energy, amount, from);

    public static Prize Tickets(int amount, Node? from = null) =>
        Of(CommonRewardType.ticket, amount, from);

    public static Prize FestivalCurrency(int amount, Node? from = null) =>
        Of(CommonReward.Festival, amount, from);

    public static string PictureOf(CommonRewardType kind) =>
        kind switch
        {
            CommonRewardType.cash => "cash",
            CommonRewardType.gem => "gem",
            CommonRewardType.energy => "energy",
            CommonRewardType.ticket => "ticket",
            CommonRewardType.voucher => "voucher",
            CommonRewardType.bottle => "bottle",
            CommonRewardType.item => "dress",
            CommonRewardType.like => "star",
            CommonRewardType.pencil => "pencil",
            CommonRewardType.reels => "reel",
            _ => "gift",
        };

    /// <summary>Changes the balances. It is called once, for an amount above 0, inside the one save of its <see cref="Prizes"/>.</summary>
    protected internal abstract void Book();

    /// <summary>Gives it once more. It then stands for both halves.</summary>
    internal virtual void Double()
    {
        Book();
        Amount *= 2;
    }

    /// <summary>Plays its effect, which must end by calling <paramref name="landed"/>.</summary>
    protected internal abstract void Fly(Node? parent, Action landed);
}

using System.Collections;

namespace Hemline;

/// <summary>
/// All that one occasion pays. <see cref="Book"/> gives it and notes that it was given, in one save; <see cref="Fly"/> then shows it,
/// one prize after the other in the order of adding. Each of the two happens once, however often it is asked for.
/// </summary>
/// <example>
/// <code>
/// prizes = new() { Prize.Cash(500, cashSlot), new VoucherPrize(1) { From = voucherSlot } };
/// if (!prizes.Book(() => mission.State = Done))
///     return;
/// prizes.Report("pickStyle_reward");
/// prizes.Fly(Node, CloseBtnClick);
/// </code>
/// </example>
public sealed class Prizes : IEnumerable<Prize>
{
    readonly List<Prize> all = [];
    bool hasFlown;

    public bool IsBooked { get; private set; }

    /// <summary>They were given bit by bit, as they were won: the booking only runs its mark.</summary>
    public bool AreGiven { private get; set; }

    /// <summary>Null is passed over, so that a list can hold conditions.</summary>
    public void Add(Prize? prize)
    {
        if (IsBooked)
            throw new InvalidOperationException("a prize was added after the booking");
        if (prize is not null)
            all.Add(prize);
    }

    /// <summary>How much of that kind is promised; after the booking, how much was given.</summary>
    public int AmountOf(CommonRewardType kind) =>
        this.Where(prize => prize.Kind == kind).Sum(prize => prize.Amount);

    /// <summary>The currencies among them, as a transaction lists them.</summary>
    public List<DDNAVirtual> Received =>
        [
            .. this.Select(static prize => new DDNAVirtual(
                    prize.Amount,
                    prize.Kind.ToDDNAVirtualType()
                ))
                .Where(static currency => currency.virtualCurrencyName != DDNAVirtualName.None),
        ];

    /// <summary>False when they were booked before: nothing happens then, and the mark does not run.</summary>
    /// <param name="mark">
    /// Notes that they are paid, or takes their price. It runs after the bookings, and whatever it changes or saves in the two records and
    /// the shared rows is written together with them.
    /// </param>
    public bool Book(Action? mark = null)
    {
        if (IsBooked)
            return false;
        IsBooked = true;
        var game = GameGLDControl.Instance!;
        game.Together(() =>
        {
            if (!AreGiven)
                foreach (var prize in this)
                    Give(prize);
            mark?.Invoke();
            game.ShareProgress();
        });
        return true;
    }

    static void Give(Prize prize)
    {
        int promised = prize.Amount;
        prize.Book();
        if (prize.Amount < promised)
            Log.Error(
                $"{prize.Kind}: {promised} promised, perhaps for a price, but {prize.Amount} given"
            );
    }

    /// <summary>Gives all of it once more, in one save. <see cref="Fly"/> then shows the doubled amounts.</summary>
    public void Double()
    {
        if (!IsBooked || hasFlown)
            throw new InvalidOperationException("prizes are doubled between booking and showing");
        GameGLDControl.Instance!.Together(() =>
        {
            foreach (var prize in this)
                prize.Double();
            GameGLDControl.Instance.ShareProgress();
        });
    }

    /// <summary>Sends one transaction to analytics for each prize that was given, likes aside.</summary>
    public void Report(string buttonId, Dictionary<string, object?>? more = null) =>
        Report(_ => buttonId, more);

    public void Report(Func<Prize, string> buttonId, Dictionary<string, object?>? more = null)
    {
        foreach (var prize in this.Where(static prize => prize.Kind != CommonRewardType.like))
            DDNA.Transaction(prize.Transaction(buttonId(prize)), more);
    }

    /// <summary>Shows what was booked. Without any prize the action runs at once; a change of scene ends the flights without it.</summary>
    /// <param name="parent">Any node of the canvas over which they fly; it may end meanwhile. Null is the scene's canvas.</param>
    /// <param name="order">The kinds in the order of their flights, where that is not the order of adding. Other kinds do not fly.</param>
    public void Fly(Node? parent, Action? finished = null, params CommonRewardType[] order)
    {
        if (!IsBooked)
            throw new InvalidOperationException("prizes are booked before they are shown");
        if (hasFlown)
            return;
        hasFlown = true;
        var waiting = new Queue<Prize>(
            order.Length == 0
                ? this
                : order.SelectMany(kind => this.Where(prize => prize.Kind == kind))
        );
        var canvas = RewardStage.CanvasOf(parent);
        FlyNext();

        void FlyNext()
        {
            if (!waiting.TryDequeue(out var prize))
            {
                finished?.Invoke();
                return;
            }
            prize.SetsOut?.Invoke();
            prize.Fly(canvas, FlyNext);
        }
    }

    /// <summary>The prizes that hold something.</summary>
    public IEnumerator<Prize> GetEnumerator() =>
        all.Where(static prize => prize.Amount > 0).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

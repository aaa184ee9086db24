using System.Collections;

namespace Hemline;

/// <summary>
/// The rows of a board. The player's row climbs through them, and a copy of it clings to the edge behind which it is out of sight. Rows
/// stand where this list puts them, and only those in the window are drawn.
/// </summary>
public sealed class RankList : Component
{
    const float Pitch = 84,
        Margin = 8,
        LongestSwap = .5f,
        SwapGrowth = .1f;

    /// <summary>The sprite before every score.</summary>
    public Picture? ScoreIcon;
    public bool ShowsGifts;

    /// <summary>The player's row has the button that changes her name.</summary>
    public bool Renames = true;

    [Bind]
    Scroll m_Scrollrect = null!;

    [Bind]
    Node m_ItemRoot = null!,
        m_PickupGiftBtn = null!;

    [Bind]
    RankItemView m_TopMe = null!,
        m_BtnMe = null!;

    /// <summary>All rows from the top, places and whatever stands between them.</summary>
    readonly List<Node> rows = [];
    readonly List<RankItemView> places = [];
    KVGuideManager? hand;
    bool isPicked;

    public RankItemView Me { get; private set; } = null!;

    /// <summary>The player's row and its two copies.</summary>
    public RankItemView[] Mine => [Me, m_TopMe, m_BtnMe];

    /// <summary>The list moves by itself, and follows no finger.</summary>
    public bool IsBusy
    {
        get => !m_Scrollrect.Vertical;
        set
        {
            m_Scrollrect.Stop();
            m_Scrollrect.Vertical = !value;
        }
    }

    float Window => m_Scrollrect.Node.Size.Y;
    float Scrolled => m_Scrollrect.At.Y;

    static float TopOf(Node row) => -row.Box!.Offset.Y;

    /// <summary>Replaces all rows.</summary>
    /// <param name="below">Makes the row that stands below a place, in the given parent; null where there is none.</param>
    public void Fill(IEnumerable<RankSeat> seats, Func<int, Node, Node?>? below = null)
    {
        rows.ForEach(static row => row.Destroy());
        rows.Clear();
        places.Clear();
        EndPickup();
        IsBusy = true;
        foreach (var seat in seats)
        {
            var row = KivoLoad.Instantiate<RankItemView>(
                "GeneralRankItem",
                m_ItemRoot,
                KivoLoad.TransStayOption.Local
            )!;
            places.Add(row);
            Append(row.Node);
            if (seat.IsMe)
                (Me = row).Node.Name = "myRow";
            foreach (var view in seat.IsMe ? Mine : [row])
                view.SetData(seat, this);
            if (below?.Invoke(seat.Place, m_ItemRoot) is { } between)
                Append(between);
        }
        Me.Node.Index = int.MaxValue; // she passes over the others
        m_ItemRoot.Box!.Height = rows.Count * Pitch + Margin;
    }

    void Append(Node row)
    {
        row.Box!.Offset.Y = -(Margin + rows.Count * Pitch);
        rows.Add(row);
    }

    /// <summary>How far the list has to move until that row is in its middle; positive when the row lies below.</summary>
    public float WayTo(Node row) => Centring(row) - Scrolled;

    float Centring(Node row) =>
        Math.Clamp(
            TopOf(row) + (Pitch - Window) / 2,
            0,
            Math.Max(m_ItemRoot.Box!.Height - Window, 0)
        );

    public void JumpTo(Node row) => m_Scrollrect.At = new(0, Centring(row));

    public IEnumerator ScrollTo(Node row, float seconds)
    {
        float from = Scrolled,
            to = Centring(row);
        return Over(
            seconds,
            part => m_Scrollrect.At = new(0, float.Lerp(from, to, part * part * (3 - 2 * part)))
        );
    }

    /// <summary>The player's row passes one rival after the other, ever more slowly.</summary>
    /// <param name="pace">Gives a step's share of the longest one, from the places still to pass and the part of the way that is done.</param>
    public IEnumerator Climb(int to, Func<int, float, float> pace)
    {
        int start = places.IndexOf(Me) + 1;
        for (int place = start; place > to; place--)
            yield return SwitchPosition(
                place,
                LongestSwap * pace(place - to, (start - place) / (float)(start - to))
            );
        foreach (var view in Mine)
            view.ChangeRankText(to);
    }

    IEnumerator SwitchPosition(int place, float seconds)
    {
        var other = places[place - 2];
        var (mine, hers) = (Me.Node.Box!, other.Node.Box!);
        var (low, high) = (mine.Offset.Y, hers.Offset.Y);
        yield return Over(
            seconds,
            part =>
            {
                mine.Offset.Y = float.Lerp(low, high, part);
                hers.Offset.Y = float.Lerp(high, low, part);
                Me.Node.Scale = new(1 + SwapGrowth * (1 - MathF.Abs(2 * part - 1)));
                JumpTo(Me.Node);
            }
        );
        places[place - 2] = Me;
        places[place - 1] = other;
        Me.ChangeRankText(place - 1);
        other.ChangeRankText(place);
        KivoAudio.PlaySound(KivoAudioID.Coin_Fly_Finish_120);
    }

    IEnumerator Over(float seconds, Action<float> step)
    {
        for (float time = World.Delta; time < seconds; time += World.Delta)
        {
            step(time / seconds);
            yield return null;
        }
        step(1);
    }

    /// <summary>A hand points at a gift until the player taps the list.</summary>
    public IEnumerator AwaitPickup(Node gift)
    {
        isPicked = false;
        m_PickupGiftBtn.Active = true;
        hand = KVGuideManager.Create(Node).ShowHandClick(gift.WorldPosition);
        yield return Wait.Until(() => isPicked);
        EndPickup();
    }

    void EndPickup()
    {
        m_PickupGiftBtn.Active = false;
        hand.Live()?.Node.Destroy();
    }

    void OnPickup()
    {
        isPicked = true;
        m_PickupGiftBtn.Active = false;
    }

    IEnumerator TapToScrollToMe()
    {
        if (IsBusy)
            yield break;
        IsBusy = true;
        yield return ScrollTo(Me.Node, LongestSwap);
        IsBusy = false;
    }

    protected override void OnLateUpdate()
    {
        if (rows.Count == 0)
            return;
        float top = Scrolled,
            foot = top + Window;
        foreach (var row in rows)
            row.Children[0].Active = TopOf(row) > top - Pitch && TopOf(row) < foot;
        m_TopMe.Node.Active = !IsBusy && TopOf(Me.Node) < top;
        m_BtnMe.Node.Active = !IsBusy && TopOf(Me.Node) + Pitch - 2 * Margin > foot;
    }
}

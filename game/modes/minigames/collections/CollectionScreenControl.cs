/*
 * Lists the collections in a sideways scroll and brings a chosen entry to a chosen place. Start
 * builds the entries and voucher buttons, then picks the first position: the brand that a closing
 * card game showed, the festival, or the nearest playable entry. These moves go through
 * ScrollToPostion, which blocks taps and scrolling on the way and runs the caller's action on
 * arrival. OnPlayGameHandler opens the card game, slides the entry to where the game's panel will
 * rest and destroys this screen.
 */
using System.Numerics;

namespace Hemline;

/// <summary>All collections side by side, and a column of the vouchers held. It gives way to the card game, which builds a new one.</summary>
public sealed class CollectionScreenControl : GameView
{
    const float Still = .01f,
        FlightSeconds = 1,
        VouchersAway = 600;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    CollectionData CollectionData = null!;

    [Bind]
    Node m_ContentRoot = null!,
        m_First = null!,
        m_Center = null!,
        m_Shield = null!,
        m_VoucherRoot = null!;

    [Bind]
    Scroll m_ScrollRect = null!;

    readonly List<CollectionItemView> m_ItemViews = [];
    /// <summary>
    /// Stays -1 unless RevertToPostion is called, which tells Start that no brand is to be
    /// restored.
    /// </summary>
    int revertBrandID = -1;
    Vector3 revertPos;
    bool isLeaving;

    public static CollectionScreenControl Create() =>
        KivoLoad.Instantiate<CollectionScreenControl>(
            "Prefab_CollectionScreen",
            KivoMainController.Canvas_UI
        )!;

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        foreach (int brand in GLDControl.CollectionUnit.CollectionAllBrandIds)
        {
            var entry = CollectionItemView.Create(brand, m_ContentRoot);
            entry.Node.Name = CatalogsDataExtension.GetBrandShowName(brand);
            entry.PlayAction = OnPlayGameHandler;
            m_ItemViews.Add(entry);
            if (CollectionData.IsObtainable(brand))
                CollectionVoucherButton.Create(brand, m_VoucherRoot).PlayMiniGame =
                    OnPlayGameHandler;
        }
        if (revertBrandID != -1)
            RevertToPostion(revertBrandID, revertPos);
        else if (CollectionData.IsFestivalGuide || GLDControl.FestivalUnit.IsEnoughCurrency())
            StartRoutine(KivoWait.WaitForFrame(1, ScrollToFestival));
        else
            StartRoutine(KivoWait.WaitForFrame(1, () => OnOnClickEvent(0, true, false)));
    }

    CollectionItemView? EntryOf(int brand) => m_ItemViews.Find(entry => entry.BrandID == brand);

    public void ScrollToFestival() => Centre(EntryOf(CatalogsBrandID.Festival), false);

    public void OnOnClickEvent(int direction, bool vouchersOnly, bool autoDuration) =>
        Centre(GetNearItem(direction, vouchersOnly), autoDuration);

    void Centre(CollectionItemView? entry, bool autoDuration)
    {
        if (entry is not null)
            ScrollToPostion(
                Rest,
                entry.Node.WorldPosition,
                m_Center.WorldPosition,
                autoDuration,
                0
            );

        // The entries at both ends cannot stay there.
        void Rest()
        {
            m_ScrollRect.Enabled = true;
            m_ScrollRect.Place = Vector2.Clamp(m_ScrollRect.Place, Vector2.Zero, Vector2.One);
        }
    }

    /// <summary>The entry nearest to the place of <see cref="m_Center"/> on that side (0: on either), but never one that is there already.</summary>
    public CollectionItemView? GetNearItem(int direction, bool vouchersOnly)
    {
        Node.LayOut();
        float Away(CollectionItemView entry) =>
            entry.Node.WorldPosition.X - m_Center.WorldPosition.X;
        return m_ItemViews
            .Where(entry => !vouchersOnly || GLDControl.CollectionUnit.CanPlay(entry.BrandID))
            .Where(entry => Math.Abs(Away(entry)) > Still && Away(entry) * direction >= 0)
            .MinBy(entry => Math.Abs(Away(entry)));
    }

    /// <summary>Moves the list by the way between two places of the world, and answers how long that takes.</summary>
    public float ScrollToPostion(Action done, Vector3 from, Vector3 to, bool auto, float seconds)
    {
        m_Shield.Active = true;
        m_ScrollRect.Enabled = false;
        // World distance becomes the content's own units, since the tween moves its local
        // position.
        float way = (to.X - from.X) / Node.CanvasUnit;
        if (Math.Abs(way) < Still)
        {
            Arrive();
            return 0;
        }
        // A thousand units a second, within limits: 200 units take .35 seconds, 800 take .8 and
        // 3000 take 1.5.
        if (auto)
            seconds = Math.Clamp(Math.Abs(way) / 1000, .35f, 1.5f);
        Tween.Cancel(m_ContentRoot);
        Tween
            .MoveLocalX(m_ContentRoot, m_ContentRoot.Position.X + way, seconds)
            .Ease(Ease.CubicOut)
            .Done(Arrive);
        return seconds;

        void Arrive()
        {
            // Taps are allowed again, but the scroll stays off: done must switch it on, at once or
            // later, unless the screen is going away.
            m_Shield.Active = false;
            done();
        }
    }

    /// <summary>Brings a brand's entry to where the closing card game shows it.</summary>
    public void RevertToPostion(int brand, Vector3 position)
    {
        m_VoucherRoot.Scale = Vector3.Zero;
        // Kept for Start: a call that comes before the entries exist finds none and returns below,
        // and Start then repeats it.
        revertBrandID = brand;
        revertPos = position;
        if (EntryOf(brand) is not { } entry)
            return;
        Node.LayOut();
        ScrollToPostion(
            () =>
                Tween.Call(
                    this,
                    .5f,
                    () =>
                    {
                        ShowVouchers();
                        ClearRail(entry);
                    }
                ),
            entry.Node.WorldPosition,
            position,
            false,
            0
        );
    }

    /// <summary>In a narrow window the card game shows its collection further left, where the vouchers hang here.</summary>
    void ClearRail(CollectionItemView entry)
    {
        // The player may have opened a game in the half second before this runs, and a new scroll
        // would take the list away from that flight.
        if (!isLeaving && entry.Node.WorldPosition.X < m_First.WorldPosition.X)
            ScrollToPostion(
                () => m_ScrollRect.Enabled = !isLeaving,
                entry.Node.WorldPosition,
                m_First.WorldPosition,
                true,
                0
            );
    }

    void ShowVouchers()
    {
        m_ScrollRect.Enabled = !isLeaving;
        // The column would set the offsets itself and undo the slide.
        m_VoucherRoot.Get<Column>()!.Enabled = false;
        m_VoucherRoot.Scale = Vector3.One;
        foreach (var button in m_VoucherRoot.Children)
        {
            float rest = button.Box!.Offset.X;
            button.Box.Offset.X -= VouchersAway;
            // Each button starts .1 seconds after the one before: the third, with index 2, sets
            // off at .2 and arrives at .4.
            Tween.AnchoredX(button, rest, .2f).Delay(button.Index * .1f);
        }
    }

    public void OnPlayGameHandler(int brand)
    {
        if (isLeaving || EntryOf(brand) is not { } entry)
            return;
        // Set before anything else, so that a second tap or a late callback finds the screen
        // already leaving.
        isLeaving = m_Shield.Active = true;
        m_ItemViews.ForEach(static view => view.HideHand()); // it would stay bright while the rest fades
        CollectionData.OnGameOpened();
        DDNA.SceneExit(CollectionData.Place);
        // The game calls this only after it has laid itself out, so setting it on the returned
        // object is early enough. The entry hides its models and mark, as the game's panel shows
        // the same ones, and both take one second to the same place.
        CollectionMiniGameControl.Create(brand, entry.Node.WorldPosition).ActionMove = rest =>
        {
            entry.ChangeDressActive(false);
            ScrollToPostion(Node.Destroy, entry.Node.WorldPosition, rest, false, FlightSeconds);
        };
    }
}

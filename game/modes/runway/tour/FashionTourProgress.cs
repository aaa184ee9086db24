/*
 * Shows the tour's points on a bar and pays the prize that new points reach. InitProgress has to
 * come first: it sets the tour, the row and the prizes that the rest reads, and draws the bar at
 * the points already paid. PlayProgressEffect then runs the bar up to the tour's current points,
 * and AddReward pays after a delay. Until then paidPoints keeps the old total, from which both the
 * animation and the prize are worked out.
 */
using System.Collections;

namespace Hemline;

/// <summary>The board's bar of points. It stands where the prizes are paid up to; when it catches up with the points, it pays.</summary>
public sealed class FashionTourProgress : GameView
{
    const float BarWidth = 484,
        FillSeconds = .5f,
        PayDelay = .8f,
        LabelSeconds = .467f;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    [Bind]
    Tape bar = null!;

    [Bind]
    Label pointsText = null!;

    [Bind]
    Node labelHolder = null!,
        phases = null!;

    [Bind]
    Image brandIcon = null!;

    /// <summary>Where points fly to.</summary>
    [Bind]
    public Node Globe = null!;

    readonly List<FashionTourProgressItemControl> progressItems = [];
    FashionTourBean tour = null!;
    FashionTourConfigBean row = null!;
    TourPrizes prizes = null!;
    /// <summary>
    /// The total this view has dealt with. AddReward raises it before the payment is booked,
    /// whereas tour.PaidPoint moves only in MarkPaid.
    /// </summary>
    int paidPoints;

    TourLadder Ladder => prizes.Ladder;

    /// <summary>There are points that it has not shown and paid yet.</summary>
    public bool IsBehind => paidPoints < tour.GlobePoint;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(StorePurchaseSuccessSignal, _ => ShowPrizes());
    }

    /// <summary>Vouchers that she buys above the board can make gems of those that it promises.</summary>
    void ShowPrizes()
    {
        // Before InitProgress the list is empty, so an early signal does not reach the unset
        // prizes.
        foreach (var (phase, item) in progressItems.Index())
            item.InitData(prizes.Of(phase));
    }

    /// <summary>
    /// Call it once for a view, as each call adds another set of items.
    /// </summary>
    public void InitProgress(FashionTourBean running, FashionTourConfigBean design)
    {
        tour = running;
        row = design;
        prizes = new(GLDControl, running, design);
        // A tour without a paid total starts with its present points counted as paid, so they
        // bring no prize later.
        paidPoints = tour.PaidPoint ??= tour.GlobePoint;
        for (int phase = 0; phase < Ladder.Top; phase++)
        {
            var item = KivoLoad.Instantiate<FashionTourProgressItemControl>(
                "Prefab_FashionTourProgressItem",
                phases,
                KivoLoad.TransStayOption.Local
            )!;
            item.Node.Box!.Offset.X = PlaceOf(phase);
            progressItems.Add(item);
        }
        ShowPrizes();
        brandIcon.Called = prizes.Brand?.ShowName ?? "";
        RefreshItemState(paidPoints);
        labelHolder.Box!.Offset.X = PlaceOf(Ladder.Passed(paidPoints));
        ShowPoints(paidPoints);
        bar.Amount = Ladder.RefreshProgress(paidPoints);
        GLDControl.SaveState2();
    }

    /// <summary>
    /// Cuts the bar into Top + 1 equal steps, measured from its centre. With three phases, step 0
    /// stands at (1/4 - 1/2) * 484 = -121, and step 3, the brand's, at the right end, 242.
    /// </summary>
    float PlaceOf(int step) => ((step + 1f) / (Ladder.Top + 1) - .5f) * BarWidth;

    void ShowPoints(int points) =>
        pointsText.Value = $"{points}/{Ladder.GetNextPhasePoint(points)}";

    /// <summary>
    /// Once all phases are passed no item is the next one, and the brand's icon loses its grey
    /// sprite.
    /// </summary>
    void RefreshItemState(int points)
    {
        int passed = Ladder.Passed(points);
        foreach (var (phase, item) in progressItems.Index())
            item.ChangeState(
                phase < passed ? FashionTourProgressItemState.Reward
                : phase == passed ? FashionTourProgressItemState.NextPhaseReward
                : FashionTourProgressItemState.UnReward
            );
        KivoSprite.SetSprite(
            brandIcon,
            $"brand_icon_{(passed == Ladder.Top ? "" : "grey_")}{row.ID:D2}"
        );
    }

    IEnumerator FreshProgressBarPos(int points)
    {
        Tween.Scale(labelHolder, 0, LabelSeconds).Ease(Ease.BackIn);
        yield return Wait.Seconds(LabelSeconds);
        labelHolder.Box!.Offset.X = PlaceOf(Ladder.Passed(points));
        Tween.Scale(labelHolder, 1, LabelSeconds).Ease(Ease.BackOut);
    }

    public void PlayProgressEffect()
    {
        int points = tour.GlobePoint,
            passed = Ladder.Passed(paidPoints);
        KivoAudio.PlaySound(KivoAudioID.Star_Fly_Finish_122);
        Tween.Value(this, paidPoints, points, FillSeconds, Count);
        Tween.Fill(bar, Ladder.RefreshProgress(points), FillSeconds);
        // PayDelay is longer than FillSeconds, so the bar has arrived before the prize is paid.
        Tween.Call(this, PayDelay, AddReward);

        void Count(float shown)
        {
            ShowPoints((int)shown);
            if (Ladder.Passed((int)shown) <= passed)
                return;
            // Takes the final step and not the one shown, so later frames return above and the
            // label moves only once.
            passed = Ladder.Passed(points);
            RefreshItemState(points);
            StartRoutine(FreshProgressBarPos(points));
        }
    }

    /// <summary>A prize and the note that it was paid are saved together.</summary>
    void AddReward()
    {
        int points = tour.GlobePoint;
        if (tour.PaidPoint >= points)
            return; // the tour has ended meanwhile, and was settled
        var step = Ladder.Reached(paidPoints, points);
        paidPoints = points;
        // A null step means that no threshold was crossed. It fails both comparisons with Top, so
        // an empty payment still marks the points as paid.
        if (step == Ladder.Top && prizes.Brand is { } brand)
            FashionTourRewardBrandPopup.Create(brand)?.Booked = MarkPaid;
        else
            prizes.Pay(step < Ladder.Top ? [prizes.Of(step.Value)] : [], Node, MarkPaid);

        void MarkPaid() => tour.PaidPoint = points;
    }
}

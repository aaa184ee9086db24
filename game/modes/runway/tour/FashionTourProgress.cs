using System.Collections;

namespace Hemline;

/// <summary>The board's bar of points. It stands where the prizes are paid up to; when it catches up with the points, it pays.</summary>
public sealed class FashionTourProgress : GameView
{
    const float BarWidth = 484,
        FillSeconds = .5f,
        PayDelay = .8f,
        LabelSeconds = .467f;
    const int GemsForVouchers = 50,
        FewVouchers = 3;

    [Inject]
    GameGLDControl GLDControl = null!;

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

    readonly List<FashionTourProgressItemControl> m_ProgressItems = [];
    FashionTourBean tour = null!;
    FashionTourConfigBean row = null!;
    TourLadder ladder = null!;
    int m_OriginProgressValue;

    /// <summary>There are points that it has not shown and paid yet.</summary>
    public bool IsBehind => m_OriginProgressValue < tour.GlobePoint;

    public void InitProgress(FashionTourBean running, FashionTourConfigBean design)
    {
        (tour, row, ladder) = (running, design, new(design));
        m_OriginProgressValue = tour.PaidPoint ??= tour.GlobePoint;
        for (int phase = 0; phase < ladder.Top; phase++)
        {
            var item = KivoLoad.Instantiate<FashionTourProgressItemControl>(
                "Prefab_FashionTourProgressItem",
                phases,
                KivoLoad.TransStayOption.Local
            )!;
            item.Node.Box!.Offset.X = PlaceOf(phase);
            item.InitData(PrizeOf(phase));
            m_ProgressItems.Add(item);
        }
        RefreshItemState(m_OriginProgressValue);
        labelHolder.Box!.Offset.X = PlaceOf(ladder.Passed(m_OriginProgressValue));
        ShowPoints(m_OriginProgressValue);
        bar.Amount = ladder.RefreshProgress(m_OriginProgressValue);
        GLDControl.SaveState2();
    }

    float PlaceOf(int step) => ((step + 1f) / (ladder.Top + 1) - .5f) * BarWidth;

    /// <summary>Gems stand in for vouchers when the collections need few, or fewer than the phase would give.</summary>
    Prize PrizeOf(int phase)
    {
        var (kind, count) = (row.RewardTypes[phase], row.RewardCount[phase]);
        var collections = GLDControl.CollectionUnit;
        int needed = collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds);
        return kind == CommonRewardType.voucher && (needed <= FewVouchers || needed < count)
            ? Prize.Gems(GemsForVouchers)
            : Prize.Of(kind, count);
    }

    void ShowPoints(int points) =>
        pointsText.Value = $"{points}/{ladder.GetNextPhasePoint(points)}";

    void RefreshItemState(int points)
    {
        int passed = ladder.Passed(points);
        foreach (var (phase, item) in m_ProgressItems.Index())
            item.ChangeState(
                phase < passed ? FashionTourProgressItemState.Reward
                : phase == passed ? FashionTourProgressItemState.NextPhaseReward
                : FashionTourProgressItemState.UnReward
            );
        KivoSprite.SetSprite(
            brandIcon,
            $"brand_icon_{(passed == ladder.Top ? "" : "grey_")}{row.ID:D2}"
        );
    }

    IEnumerator FreshProgressBarPos(int points)
    {
        Tween.Scale(labelHolder, 0, LabelSeconds).Ease(Ease.BackIn);
        yield return Wait.Seconds(LabelSeconds);
        labelHolder.Box!.Offset.X = PlaceOf(ladder.Passed(points));
        Tween.Scale(labelHolder, 1, LabelSeconds).Ease(Ease.BackOut);
    }

    public void PlayProgressEffect()
    {
        int points = tour.GlobePoint,
            passed = ladder.Passed(m_OriginProgressValue);
        KivoAudio.PlaySound(KivoAudioID.Star_Fly_Finish_122);
        Tween.Value(this, m_OriginProgressValue, points, FillSeconds, Count);
        Tween.Fill(bar, ladder.RefreshProgress(points), FillSeconds);
        Tween.Call(this, PayDelay, AddReward);

        void Count(float shown)
        {
            ShowPoints((int)shown);
            if (ladder.Passed((int)shown) <= passed)
                return;
            passed = ladder.Passed(points);
            RefreshItemState(points);
            StartRoutine(FreshProgressBarPos(points));
        }
    }

    /// <summary>A prize and the note that it was paid are saved together.</summary>
    void AddReward()
    {
        int points = tour.GlobePoint;
        int? step = ladder.Reached(m_OriginProgressValue, points);
        m_OriginProgressValue = points;
        if (step == ladder.Top && GLDControl.BrandUnit.GetItemData(row.RewardBrandID) is { } brand)
        {
            FashionTourRewardBrandPopup.Create(brand)?.Booked = MarkPaid;
            return;
        }
        Prizes prizes = [];
        if (step < ladder.Top)
            prizes.Add(PrizeOf(step.Value));
        prizes.Book(MarkPaid);
        prizes.Report(
            "FashionTourPopup_Progress",
            new() { ["buttonSource"] = tour.GetDDNAButtonSource() }
        );
        prizes.Fly(Node);

        void MarkPaid() => tour.PaidPoint = points;
    }
}

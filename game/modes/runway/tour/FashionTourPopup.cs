/*
 * Keeps one card for each difficulty on the board and replaces it when its job ends. InitData
 * deals the cards, and GenerateItem links each card's two events to the board. A start saves the
 * job and enters the tour's scene. An end runs GenerateNewMissionItemWithEffect, which waits for
 * the popup and the bar, books points and successor together, and then plays the change of cards.
 */
using System.Collections;

namespace Hemline;

/// <summary>The tour's board: a card for each difficulty and the bar of points. Finished jobs are settled here, and the next ones dealt.</summary>
public sealed class FashionTourPopup : FashionTourPopupBase
{
    const string ItemName = "FashionTourItem";
    const float FlightSeconds = 1.2f,
        FadeSeconds = .5f;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Bind]
    Image background = null!;

    [Bind]
    Node cards = null!;

    [Bind]
    FashionTourProgress progress = null!;

    FashionTourBean curBean = null!;
    /// <summary>
    /// Settlements wait for this, so that no card changes while the board is still opening.
    /// </summary>
    bool isShowFinish;

    protected override string ClosedAt => "fashionTourPopup";
    protected override bool IsAtRest => Tour is not { IsUnsettled: true };
    GameGLDFashionTourUnit Unit => GLDControl.FashionTourUnit;

    public static FashionTourPopup? Create() =>
        ShowPopup<FashionTourPopup>(nameof(FashionTourPopup));

    protected override void InitData(FashionTourBean tour, FashionTourConfigBean row)
    {
        GlobalData.CurMission = curBean = tour;
        // The row's ID is padded to two digits, so ID 3 loads the title ending in 03 and the
        // background memu_popup_03. If the title's prefab does not load, the board goes without
        // one.
        KivoLoad
            .Instantiate<Label>(
                $"Prefab_FashionTour_Title_{row.ID:D2}",
                m_ScaleParent,
                KivoLoad.TransStayOption.Local
            )
            ?.Value = TitleOf(row);
        KivoSprite.SetSprite(background, $"memu_popup_{row.ID:D2}");
        progress.InitProgress(tour, row);
        // A job that exists for a difficulty is shown again, and a new one is dealt only where
        // there is none. The loop needs the difficulties from Easy to Hard to be consecutive
        // values.
        for (
            var difficulty = FashionTourMissionType.Easy;
            difficulty <= FashionTourMissionType.Hard;
            difficulty++
        )
            GenerateItem(
                Unit.GetFashionTourBeanByType(difficulty)
                    ?? Unit.CreateTimeFashionTourSubBean(difficulty, false)
            );
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        isShowFinish = true;
        // Points can have been booked without being shown. The bar catches up first, and
        // settlements wait until it has.
        if (curBean is not null && progress.IsBehind)
            progress.PlayProgressEffect();
    }

    protected override void OnTourOver()
    {
        GlobalData.CurMission = null;
        Unit.FinishMission();
        if (BeginClose())
            ClosePopup();
    }

    FashionTourMissionItemControl GenerateItem(FashionTourSubBean job)
    {
        var card = KivoLoad.Instantiate<FashionTourMissionItemControl>(ItemName, cards)!;
        // Both events are linked before InitUI, which can report the end of a job at once. Linked
        // later, that report would be lost and the card never replaced.
        card.OnStartBtnClickEvent += OnStartBtnClick;
        card.OnMissionEndEvent += OnMissionEnd;
        card.InitUI(job);
        return card;
    }

    void OnStartBtnClick(FashionTourSubBean job)
    {
        // The card has already turned Accept into Available if the job was new. A job that is
        // being continued is past both states and keeps its own. The save comes before the change
        // of scene, so the started job is on record.
        if (job.State is FashionTourState.Accept or FashionTourState.Available)
            job.State = FashionTourState.InProgress;
        GLDControl.SaveState2();
        onClose = null; // whoever waits for the board is left behind with the home screen
        CloseBtnClick();
        KivoMainController.EnterScene(KivoSceneID.FashionTour);
    }

    void OnMissionEnd(FashionTourMissionItemControl card) =>
        StartRoutine(GenerateNewMissionItemWithEffect(card));

    /// <summary>A job's points are booked in the save that deals its successor, so that no stop in between can book them again.</summary>
    IEnumerator GenerateNewMissionItemWithEffect(FashionTourMissionItemControl card)
    {
        // A settlement that finds the bar behind waits for it, so the points of one job are shown
        // before those of the next are booked.
        while (!isShowFinish || progress.IsBehind)
            yield return null;
        // The tour can end or change during the wait. Its points and successor must not go to
        // another tour.
        if (Tour != curBean)
            yield break;
        var (job, row) = (card.mCurSubBean, card.mCurSubBean.SubConfigBean!);
        bool isFinished = job.State == FashionTourState.StyleEnd || Unit.IsClickDebugButton;
        // A job that ran out of time still passes through here with 0 points: nothing flies, but
        // it gets a successor. A finished one with a reward of 30 books 30.
        int points = isFinished ? row.RewardGlobe : 0;
        FashionTourSubBean next = null!;
        GLDControl.Together(() =>
        {
            Unit.AddProgress(points);
            next = Unit.CreateTimeFashionTourSubBean(row.MissionType, false);
            // The debug button also skips the successor's waiting time. The flag is cleared only
            // after this last use, or it would pay for the next job that ends.
            if (Unit.IsClickDebugButton && next.State == FashionTourState.Unavailable)
                Unit.ChangBeanStateAccept(next);
            Unit.IsClickDebugButton = false;
        });
        if (points > 0)
        {
            DDNA.Transaction(
                new(
                    false,
                    null,
                    new DDNAVirtual(points, DDNAVirtualName.fsXP),
                    "FashionTour_RewardGlobe"
                ),
                new() { ["buttonSource"] = curBean.GetDDNAButtonSource(job) }
            );
            // The points are already booked, so the flight is for show. The board may be gone when
            // the globes land, hence the check on the bar.
            GiftGlobesEffect.Create(
                points,
                card.GetGlobIconPosition(),
                progress.Globe.WorldPosition,
                Node,
                () => progress.Live()?.PlayProgressEffect()
            );
            // The card stays until the globes have flown, as they start from its icon.
            yield return Wait.Seconds(FlightSeconds);
        }
        Tween.Alpha(card.CanvasGrop, 0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        // The place is read before the card is destroyed. If the middle one of three cards ends,
        // the new card is moved to index 1 and the difficulties keep their order.
        int place = card.Node.Index;
        card.Node.Destroy();
        var fresh = GenerateItem(next);
        fresh.Node.Index = place;
        fresh.CanvasGrop.Alpha = 0;
        Tween.Alpha(fresh.CanvasGrop, 1, FadeSeconds);
    }

    void HelpBtnClick() => FashionTourHelpPopup.Create();

    void OnBrandClick()
    {
        // Nothing opens if the tour's reward brand is not found.
        if (GLDControl.BrandUnit.GetItemData(curBean.ConfigBean!.RewardBrandID) is { } brand)
            CatelogInfoPanel.Create(brand, false).ShowPureMode();
    }
}

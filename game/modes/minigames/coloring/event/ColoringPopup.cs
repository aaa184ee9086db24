/*
 * Builds the board with an item for each picture and shows the prizes as they are won. An item
 * reports its end to OnMissionEnd, which has the till settle it at once and queues the prizes;
 * ShowEnd then starts their flights and swaps in the next picture. FlyNext and RewardFinish call
 * each other until the queue is empty, even after the popup has closed. The closed callback comes
 * at the end of that chain, unless a picture was started.
 */
namespace Hemline;

/// <summary>The colouring event's board: a picture of each difficulty, and how far it is to the last prize.</summary>
public sealed class ColoringPopup : ColoringEventPopup
{
    const float FadeSeconds = .5f;

    [Bind]
    Label title = null!,
        progressText = null!;

    [Bind]
    Node list = null!,
        finalVouchers = null!,
        finalGems = null!;

    [Bind]
    Tape progressBar = null!;

    [Bind]
    Image progressIcon = null!;

    readonly List<ColoringItemControl> m_Items = [];

    /// <summary>What is paid, but has not flown yet.</summary>
    readonly Queue<Prizes> unshown = [];
    ColoringTill till = null!;
    Action? closed;
    /// <summary>
    /// isShowFinish holds ShowEnd back until the popup has opened, isFlying keeps a second chain
    /// from starting, and isClosed tells the chain to leave the popup's views alone.
    /// </summary>
    bool isShowFinish,
        isFlying,
        isClosed;

    protected override string Place => "CoverWeek_Popup";
    protected override bool ClosesByItself => !ColoringAuto.Open.Any();

    /// <summary>Analytics hears of each closing of the board, whatever brought it.</summary>
    protected override void Leave() => CloseBtnClick();

    /// <param name="closed">It does not run when the popup gives way to the easel.</param>
    public static void Create(Action? closed = null)
    {
        // Without a popup the callback runs right away, or whoever waits for the closing would be
        // stuck.
        if (ShowPopup<ColoringPopup>("Perfab_ColoringPopup") is { } popup)
            popup.closed = closed;
        else
            closed?.Invoke();
    }

    protected override void Start()
    {
        base.Start();
        // Outside the event nothing is built, and the base popup closes it at a later update.
        if (!Unit.IsWithInColoring())
            return;
        DDNA.Impression(Place, DDNASceneName.home_scene);
        var coloring = Unit.CurBean!;
        GlobalData.CurMission = coloring;
        till = new(GLDControl, coloring);
        title.Value = Language.Get(coloring.ConfigBean?.MissionName);
        ShowProgress();
        ShowOffer();
        progressBar.Amount = till.Progress;
        // Pictures without a row are left out, since sorting and the items read it.
        var pictures = coloring.CurColoringPictureBeans.Where(picture =>
            picture.ConfigBean is not null
        );
        foreach (var picture in pictures.OrderBy(picture => picture.ConfigBean!.MissionType))
            CreateItem(picture);
        // Times are checked once the items all stand. The copy guards the loop against a change of
        // the list while it runs.
        m_Items.ToList().ForEach(static item => item.CheckTime());
    }

    ColoringItemControl CreateItem(ColoringPictureBean picture)
    {
        var item = KivoLoad.Instantiate<ColoringItemControl>("Perfab_ColoringItem", list)!;
        item.OnStartBtnClickEvent = OnStartBtnClick;
        item.OnMissionEndEvent = OnMissionEnd;
        item.InitUI(picture, till);
        m_Items.Add(item);
        return item;
    }

    void ShowProgress()
    {
        int goal = till.IsFirstStage ? ColoringTill.NewBrandCount : ColoringTill.AllMissionCount;
        progressText.Value = $"{till.Finished}/{goal}";
        KivoSprite.SetSprite(progressIcon, till.CardSprite);
    }

    protected override void ShowOffer()
    {
        m_Items.ForEach(static item => item.RefreshRewardData());
        finalVouchers.Active = ColoringTill.FinalReward() is VoucherPrize;
        finalGems.Active = !finalVouchers.Active;
    }

    void OnHelp() => ColoringHelpPopup.Create(false)?.HidePlayButton();

    void OnBrand() => ColoringCollectionView.Create(till.Brand);

    void OnStartBtnClick(ColoringPictureBean picture)
    {
        if (!m_CanvasGroup.Interactable || !Unit.IsWithInColoring())
            return;
        if (picture.State == ColoringPictureState.Start && !till.Start(picture))
            return;
        // Cleared before leaving, or the home screen would go on with its visit while the easel
        // opens.
        closed = null;
        Leave();
        KivoMainController.EnterScene(KivoSceneID.Coloring);
    }

    void OnMissionEnd(ColoringItemControl item)
    {
        if (!Unit.IsWithInColoring())
            return;
        var picture = item.CurPictureBean;
        // Settled first and shown later. The next picture is asked for after that, and may be the
        // same one, which ShowEnd then just redraws.
        till.End(picture, item.Node).ForEach(unshown.Enqueue);
        var next = Unit.GetPictureBeanByType(picture.ConfigBean!.MissionType)!;
        StartRoutine(KivoWait.WaitForFunc(() => !isShowFinish, () => ShowEnd(item, next)));
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        isShowFinish = true;
    }

    void ShowEnd(ColoringItemControl item, ColoringPictureBean next)
    {
        if (!isFlying)
            FlyNext(RewardStage.CanvasOf(Node.Parent));
        if (next == item.CurPictureBean)
        {
            item.UpdateContent();
            return;
        }
        Tween
            .Alpha(item.Node.Get<Fade>()!, 0, FadeSeconds)
            .Done(() =>
            {
                // The new item takes the old one's place in the row and starts out invisible, so
                // the others don't move.
                var successor = CreateItem(next).Node;
                successor.Index = item.Node.Index;
                successor.Get<Fade>()!.Alpha = 0;
                Tween.Alpha(successor.Get<Fade>()!, 1, FadeSeconds);
                m_Items.Remove(item);
                item.Node.Active = false;
                item.Node.Destroy();
                m_Items.ForEach(static each => each.RefreshStartBtn());
            });
    }

    /// <summary>The flights go on when the popup has closed; what follows the popup then waits for them.</summary>
    void FlyNext(Node? canvas)
    {
        // An empty queue gives null and sets isFlying to false, which ends the chain. Two prizes
        // run as fly, finish, fly, finish, and then this.
        isFlying = unshown.TryDequeue(out var prizes);
        if (prizes is not null)
            prizes.Fly(canvas, () => RewardFinish(canvas));
        else if (isClosed)
            closed?.Invoke();
    }

    void RewardFinish(Node? canvas)
    {
        if (!isClosed)
        {
            ShowOffer();
            ShowProgress();
            Tween.Fill(progressBar, till.Progress, FadeSeconds);
        }
        FlyNext(canvas);
    }

    protected override void ClosePopup()
    {
        // Taken before the base closes the popup, so the flights don't depend on its node
        // afterwards.
        var canvas = RewardStage.CanvasOf(Node.Parent);
        base.ClosePopup();
        isClosed = true;
        // With nothing in the air, this starts what is left in the queue or runs the callback at
        // once; otherwise the running chain gets there.
        if (!isFlying)
            FlyNext(canvas);
    }
}

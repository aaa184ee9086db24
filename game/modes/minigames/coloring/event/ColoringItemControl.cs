/*
 * Runs one picture's place on the board and decides when it opens, ends or may be started. InitUI
 * must come first, as it supplies the picture and the till. From then on a ticker calls CheckTime,
 * which opens a waiting picture or reports an ended one through OnMissionEndEvent. A press goes
 * through TryStart, past the deadline question and, if pencils lack, the buying popup, to
 * StartPicture, which tells the board by OnStartBtnClickEvent. Paying prizes and changing scenes
 * is left to the board.
 */
using static Hemline.ColoringPictureState;

namespace Hemline;

/// <summary>One picture on the event's board: its drawing, its countdown, its price and its prize.</summary>
public sealed class ColoringItemControl : GameView
{
    readonly Ticker ticker = new(1);

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Image drawing = null!,
        rewardIcon = null!;

    [Bind]
    Label difficulty = null!,
        timeTitle = null!,
        timeText = null!,
        rewardText = null!;

    [Bind]
    List<Label> prices = [];

    [Bind]
    Button startButton = null!;

    [Bind]
    Node clock = null!,
        waiting = null!,
        inProgress = null!,
        done = null!,
        debugButton = null!;

    ColoringTill till = null!;
    /// <summary>
    /// Once true, the picture isn't ended or started again from here; it is true from the outset
    /// for one that had already ended.
    /// </summary>
    bool isOver;
    ColoringBuyPencilPopup? question;

    public Action<ColoringPictureBean>? OnStartBtnClickEvent;
    public Action<ColoringItemControl>? OnMissionEndEvent;

    public ColoringPictureBean CurPictureBean { get; private set; } = null!;

    ColoringPictureConfigBean Row => CurPictureBean.ConfigBean!;

    ColoringPictureState State => CurPictureBean.State;

    FirstColoringStep LessonStep => GLDControl.FirstFlowUnit.CurColoringStep;

    bool IsLessonPicture => CurPictureBean.ConfigID == ColoringLesson.PictureId;

    /// <summary>
    /// For a waiting picture this counts down to its opening, for others to their end. The event's
    /// own end isn't considered here.
    /// </summary>
    TimeSpan TimeLeft => GLDControl.ColoringUnit.GetPeriodEnd(Row.MissionType) - GameGlobalData.Now;

    public void InitUI(ColoringPictureBean picture, ColoringTill eventTill)
    {
        CurPictureBean = picture;
        till = eventTill;
        Node.Name = $"picture{Row.MissionType}";
        difficulty.Text = "coloring_" + Row.MissionType.ToString().ToLowerInvariant();
        isOver = State == End;
        debugButton.Active = GameGlobalData.IsDebugUiVisible;
        // The step is read again just below, so a lesson that begins here gets its hand at once.
        if (IsLessonPicture && LessonStep == FirstColoringStep.None)
            ColoringLesson.Reach(FirstColoringStep.Start);
        if (IsLessonPicture && LessonStep == FirstColoringStep.Start)
            PointingHand.At(
                Node,
                () => question.Live() is null ? startButton.Node : null, // it has a hand of its own
                new(100, 0)
            );
        UpdateContent();
        RefreshRewardData();
    }

    public void UpdateContent()
    {
        // Up to the start the outline is shown: a file "cat" gives "cat_line", and "cat" itself
        // once work has begun.
        KivoSprite.SetSprite(
            drawing,
            Row.PictureFile + (State is None or ColoringPictureState.Start ? "_line" : "")
        );
        waiting.Active = State == None;
        inProgress.Active = State == InProgress;
        done.Active = State == End;
        clock.Active = rewardIcon.Node.Parent!.Active = State != End;
        timeTitle.Text =
            State == None ? "game_txt_fashion_tour_available" : "game_txt_fashion_tour_deadline";
        timeText.Value = TimeLeft.toCdLabel();
        startButton.Node.Active = State is not (None or End);
        startButton.Text =
            State == ColoringPictureState.Start
                ? "game_txt_fashion_tour_start"
                : "game_txt_fashion_tour_continue";
        RefreshStartBtn();
        FreshPencilUI();
    }

    /// <summary>While the lesson waits for its picture, no other can be started.</summary>
    public void RefreshStartBtn() =>
        startButton.Interactable = IsLessonPicture || LessonStep != FirstColoringStep.Start;

    public void RefreshRewardData()
    {
        var reward = till.NextReward();
        KivoSprite.SetSprite(rewardIcon, reward is VoucherPrize ? till.CardSprite : reward.Picture);
        rewardText.Value = Figures.Gain(reward.Amount);
    }

    void FreshPencilUI()
    {
        foreach (var (pencil, label) in ColoringTill.Pencils.Zip(prices))
        {
            int price = ColoringTill.PriceOf(Row, pencil),
                held = GLDControl.RoleProfileUnit.GetPencilAmount(pencil);
            // Prices matter until the picture is started; a kind it doesn't need is left out.
            label.Node.Active = price > 0 && State == ColoringPictureState.Start;
            // 2 held of 5 reads 2/5 with a red 2; from 5 up the number is green.
            label.Value = $"<color={(held < price ? "#CF2350" : "#27704A")}>{held}</color>/{price}";
        }
    }

    protected override void OnUpdate()
    {
        if (till is not null && ticker.IsDue(World))
            CheckTime();
    }

    /// <summary>A waiting picture opens when its time has come; any other ends then, or when it is finished.</summary>
    public void CheckTime()
    {
        if (isOver || !GLDControl.ColoringUnit.IsWithInColoring())
            return;
        timeText.Value = TimeLeft.toCdLabel();
        FreshPencilUI();
        // A finished picture goes on to its end though time is left; others wait until none is.
        if (State != Finish && TimeLeft > TimeSpan.Zero)
            return;
        if (State != None)
        {
            EndMission();
            return;
        }
        GLDControl.ColoringUnit.ChangBeanStateStart(CurPictureBean);
        UpdateContent();
    }

    void EndMission()
    {
        // Set before the handler runs, so that the next tick can't report the same end and have it
        // paid twice.
        isOver = true;
        OnMissionEndEvent?.Invoke(this);
    }

    void OnDebug()
    {
        if (isOver)
            return;
        GLDControl.ColoringUnit.IsClickDebugButton = true;
        EndMission();
    }

    void TryStart()
    {
        if (isOver || !startButton.Interactable || State is None or Finish)
            return;
        // A picture in progress isn't asked about the deadline, nor for pencils below.
        if (
            State == ColoringPictureState.Start
            && !ColoringDeadline.Confirms("coloring_late", CurPictureBean)
        )
            return;
        // The popup may outlive this item, which the board replaces when its picture ends; Live
        // drops the answer then.
        if (State == InProgress || ColoringTill.IsAffordable(Row))
            StartPicture();
        else
            (question = ColoringBuyPencilPopup.Create(Row))?.onClose = () =>
                this.Live()?.OnShopped();
    }

    void OnShopped()
    {
        FreshPencilUI();
        // In the lesson the free button lets the picture start without the pencils.
        if (!isOver && (GLDControl.ColoringUnit.IsClickFreeBtn || ColoringTill.IsAffordable(Row)))
            StartPicture();
    }

    void StartPicture()
    {
        // Chosen before the board is told, as the board enters the colouring scene in the same
        // call.
        GLDControl.ColoringUnit.CurBean?.CurPictureBean = CurPictureBean;
        OnStartBtnClickEvent?.Invoke(CurPictureBean);
    }
}

/*
 * Shows one job of the tour and turns its clock and its buttons into one of two outcomes. InitUI
 * fills the card, and OnUpdate then checks the timer at the ticker's pace. End reports a finished
 * or expired job through OnMissionEndEvent, while Begin hands the job over through
 * OnStartBtnClickEvent. Both set isOver, which stops the countdown. The board has to subscribe
 * before it calls InitUI, because a job that is already over is reported from there.
 */
using System.Numerics;

namespace Hemline;

/// <summary>The card of one job on the tour's board. It counts down, and sees to the job's brands before the job may start.</summary>
public sealed class FashionTourMissionItemControl : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Image postcard = null!;

    [Bind]
    List<Image> m_BrandImages = [];

    [Bind]
    List<Node> m_BrandGet = [];

    [Bind]
    Label m_TextPoint = null!,
        caption = null!,
        time = null!;

    [Bind]
    Button btnStart = null!;

    [Bind]
    Node m_GlobleIconTrans = null!,
        m_ItemGrayObj = null!,
        m_InProgressObj = null!,
        m_RequirementObj = null!,
        debugButton = null!;

    readonly Ticker ticker = new(1);
    List<BrandBean> brandBeans = [];
    /// <summary>
    /// Set by End and Begin. From then on the countdown, the debug button and a late purchase have
    /// no effect on the card.
    /// </summary>
    bool isOver;

    /// <summary>The job is to be started.</summary>
    public event Action<FashionTourSubBean>? OnStartBtnClickEvent;

    /// <summary>The job is finished, or its time is up. It is raised once.</summary>
    public event Action<FashionTourMissionItemControl>? OnMissionEndEvent;

    public FashionTourSubBean mCurSubBean { get; private set; } = null!;
    public Fade CanvasGrop => Node.Get<Fade>()!;

    FashionTourState State => mCurSubBean.State;

    public Vector3 GetGlobIconPosition() => m_GlobleIconTrans.WorldPosition;

    public void InitUI(FashionTourSubBean job)
    {
        mCurSubBean = job;
        var row = job.SubConfigBean!;
        Node.Name = $"card{row.MissionType}";
        // Ids without a brand are dropped here, so this list can be shorter than the row's
        // BrandIDs.
        brandBeans = [.. row.BrandIDs.Select(GLDControl.BrandUnit.GetItemData).OfType<BrandBean>()];
        KivoSprite.SetSprite(postcard, GameGLDFashionTourUnit.GetCardName(job.CardIndex));
        m_TextPoint.Value = $"{row.RewardGlobe}";
        debugButton.Active = GameGlobalData.IsDebugUiVisible;
        UpdateContent();
        ShowTime();
        // The pattern also matches a job without a timer, so a missing timer ends the card just as
        // an expired one does.
        if (State == FashionTourState.StyleEnd || job.Timer is not { IsTargetReached: false })
            End();
    }

    void UpdateContent()
    {
        bool waits = State == FashionTourState.Unavailable,
            hasBegun = State >= FashionTourState.InProgress;
        // This leans on the order of the enum: InProgress and all states after it count as begun.
        m_ItemGrayObj.Active = waits;
        postcard.Filter = waits ? Filter.Grey : null;
        caption.Text = waits ? "game_txt_fashion_tour_available" : "game_txt_fashion_tour_deadline";
        btnStart.Node.Active = !waits;
        btnStart.Text = hasBegun ? "game_txt_fashion_tour_continue" : "game_txt_fashion_tour_start";
        m_InProgressObj.Active = hasBegun;
        m_RequirementObj.Active = !hasBegun;
        UpdateBrandState();
    }

    void UpdateBrandState()
    {
        foreach (var (i, image) in m_BrandImages.Index())
        {
            // Slots beyond the job's brands are hidden: with one brand, slot 0 stays and the
            // others go. Each slot in use needs an entry at the same index in m_BrandGet.
            image.Node.Active = i < brandBeans.Count;
            if (!image.Node.Active)
                continue;
            bool isOwned = m_BrandGet[i].Active = GLDControl.BrandUnit.IsBrandPurchase(
                brandBeans[i]
            );
            KivoSprite.SetSprite(image, "shelt/shelt_" + brandBeans[i].ResName);
            image.Called = brandBeans[i].ShowName;
            image.Filter = isOwned && State != FashionTourState.Unavailable ? null : Filter.Grey;
        }
    }

    /// <summary>
    /// Without a timer the subtraction gives null, and the label shows a span of zero.
    /// </summary>
    void ShowTime() =>
        time.Value = (mCurSubBean.Timer?.TargetTime - GameGlobalData.Now ?? default).toCdLabel();

    protected override void OnUpdate()
    {
        if (isOver || !ticker.IsDue(World) || mCurSubBean?.Timer is not { IsTiming: true } timer)
            return;
        if (timer.IsTargetReached)
            OnPeriodOver();
        ShowTime();
    }

    /// <summary>
    /// The end of a period means two things. For an unavailable job the wait is over, so it opens
    /// and the card lives on. In any other state the time to play has run out, so the job is
    /// marked, saved and reported.
    /// </summary>
    void OnPeriodOver()
    {
        if (State == FashionTourState.Unavailable)
        {
            GLDControl.FashionTourUnit.ChangBeanStateAccept(mCurSubBean);
            UpdateContent();
            return;
        }
        mCurSubBean.State = FashionTourState.TimeEnd;
        GLDControl.SaveState2();
        End();
    }

    void End()
    {
        isOver = true;
        btnStart.Interactable = false;
        OnMissionEndEvent?.Invoke(this);
    }

    void OnDebug()
    {
        if (isOver)
            return;
        // The flag is set before End, because the board reads it to pay the job's points as if it
        // were finished.
        GLDControl.FashionTourUnit.IsClickDebugButton = true;
        End();
    }

    void OnClick()
    {
        GLDControl.FashionTourUnit.CurBean?.CurSubBean = mCurSubBean;
        var missing = brandBeans.FindAll(brand => !GLDControl.BrandUnit.IsBrandPurchase(brand));
        // Only an accepted job can lead to the offer. With two brands, one of them owned, the
        // offer holds the other one; with none missing, or in a later state, the job begins
        // directly. If the popup can't open, nothing starts.
        if (State == FashionTourState.Accept && missing.Count > 0)
            FashionTourOfferPopup
                .Create(mCurSubBean, new(missing))
                ?.OnClosePopupEvent += OnPurchaseBrand;
        else
            Begin();
    }

    void OnPurchaseBrand(bool bought)
    {
        // The card may have been destroyed or its job may have expired while the popup was open,
        // so a purchase alone is not enough to start.
        if (!bought || IsGone || isOver)
            return;
        UpdateBrandState();
        Begin();
    }

    /// <summary>From now on the deadline is the runway's concern.</summary>
    void Begin()
    {
        isOver = true;
        // Available records that the brands are dealt with, so a later click passes the offer by.
        // The board saves the state when it handles the event.
        if (State == FashionTourState.Accept)
            mCurSubBean.State = FashionTourState.Available;
        OnStartBtnClickEvent?.Invoke(mCurSubBean);
    }
}

namespace Hemline;

/// <summary>What the tour's board and its help share: the tour's name and the time that is left of it.</summary>
public abstract class FashionTourPopupBase : GameGenericPopupBase
{
    const float AutoSeconds = 1.5f;

    readonly Ticker ticker = new(.8);
    double openedAt;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Bind]
    Label m_TxtTime = null!;

    /// <summary>What analytics calls it when it closes.</summary>
    protected abstract string ClosedAt { get; }

    protected FashionTourBean? Tour => GLDControl.FashionTourUnit.CurBean;

    protected bool IsTourOver =>
        Tour is not { ConfigBean: not null, Timer: not { IsTiming: true, IsTargetReached: true } };

    /// <summary>A game that plays itself may close it now.</summary>
    protected virtual bool IsAtRest => true;

    protected static string TitleOf(FashionTourConfigBean row) =>
        Language.Titled(Language.Get("game_txt_fashion_tour"), Language.Get(row.MissionName));

    /// <summary>Called for a tour that still runs.</summary>
    protected abstract void InitData(FashionTourBean tour, FashionTourConfigBean row);

    /// <summary>The tour's time is up. This may come in place of <see cref="InitData"/>.</summary>
    protected abstract void OnTourOver();

    protected override void Start()
    {
        base.Start();
        DDNA.Impression(GetType().Name, DDNASceneName.home_scene);
        if (!IsTourOver)
            InitData(Tour!, Tour!.ConfigBean!);
        openedAt = World.Time;
    }

    protected override void OnUpdate()
    {
        if (!IsRegistered || !ticker.IsDue(World))
            return;
        if (IsTourOver)
        {
            OnTourOver();
            return;
        }
        var left = Tour!.Timer is { IsTiming: true } timer
            ? timer.TargetTime - GameGlobalData.Now
            : TimeSpan.Zero;
        m_TxtTime.Value = HomeRightBaseButtonControl.DaysOrHours(left);
        if (GameDebugAutoMission.IsAuto && IsAtRest && World.Time > openedAt + AutoSeconds)
            CloseBtnClick();
    }

    public override void CloseBtnClick()
    {
        if (m_CanvasGroup.Interactable)
            DDNA.Click("closeButton", ClosedAt, "closeButton");
        base.CloseBtnClick();
    }
}

namespace Hemline;

/// <summary>
/// The base of an event's button at the right edge of the home screen. The button says whether its event is on, and the
/// <see cref="HomeRightButtonManager"/> whether there is room; it shows while both hold. Its view is made from "home/event".
/// </summary>
public abstract class HomeRightBaseButtonControl : GameView
{
    /// <summary>Raised when <see cref="SelfActiveState"/> has changed; the manager listens.</summary>
    public Action<HomeRightBaseButtonControl>? OnChangeActiveStateEvent;

    /// <summary>The visible part of the button.</summary>
    protected Node m_Content = null!;

    /// <summary>The countdown under the button.</summary>
    protected Label m_TimeText = null!;

    bool isCanShowButton;

    [Inject]
    protected GameGLDControl GLDControl { get; private set; } = null!;

    /// <summary>The button's own decision that its event is on.</summary>
    public bool SelfActiveState { get; private set; }

    public HomeRightButtonType RightButtonType { get; private set; }

    public Node Content => m_Content;

    /// <summary>The manager's permission to show.</summary>
    public bool IsCanShowButton
    {
        get => isCanShowButton;
        set
        {
            if (value == isCanShowButton)
                return;
            isCanShowButton = value;
            UpdateCanShowBtnState(value);
        }
    }

    public void SetRightButtonType(HomeRightButtonType type) => RightButtonType = type;

    /// <summary>The time that is left as "2d 5h", and as "23h 59m" within the last day.</summary>
    public static string DaysOrHours(TimeSpan left) =>
        left.TotalDays > 1
            ? Language.Get("time_days_hours", left.Days, left.Hours)
            : Language.Get(
                "time_hours_minutes",
                Math.Max((int)left.TotalHours, 0),
                Math.Max(left.Minutes, 0)
            );

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Content = Node.Find("face")!;
        m_TimeText = Node.Find("time")!.Get<Label>()!;
        if (Node.Find("button")!.Get<Button>() is { Click: null } button)
            button.Click = OnClick;
        ChangeContentActiveState(false);
    }

    protected override void Start()
    {
        base.Start();
        if (IsRegistered)
            InitData();
    }

    /// <summary>Runs once, at the start, and decides the first state.</summary>
    protected virtual void InitData()
    {
        ChangeContentActiveState(false);
        SelfActiveState = isCanShowButton = false;
        UpdateState();
    }

    /// <summary>Runs at the start and once a second. A subclass calls the base, then decides its state and writes its countdown.</summary>
    public virtual void UpdateState()
    {
        if (SelfActiveState && !IsCanShowButton)
            ChangeSelfActiveState(false);
    }

    public void Launch() => UpdateState();

    protected virtual void UpdateCanShowBtnState(bool canShow) =>
        ChangeContentActiveState(canShow && SelfActiveState);

    /// <summary>The manager answers the change at once, so a button for which there is no room never shows.</summary>
    public virtual void ChangeSelfActiveState(bool active)
    {
        if (active == SelfActiveState)
            return;
        SelfActiveState = active;
        OnChangeActiveStateEvent?.Invoke(this);
        ChangeContentActiveState(SelfActiveState && IsCanShowButton);
    }

    /// <summary>Some button's event has begun or ended, perhaps this one's.</summary>
    public virtual void OnManagerChanged(HomeRightBaseButtonControl changed) { }

    /// <summary>The player has tapped the button.</summary>
    protected virtual void OnClick() { }

    /// <summary>A hidden button leaves no gap in the column.</summary>
    protected void ChangeContentActiveState(bool active)
    {
        m_Content.Active = active;
        Node.Box!.Ignored = !active;
    }
}

using System.Collections;
using System.Numerics;
using Engine.Stored;
using static Hemline.HomeRightButtonType;

namespace Hemline;

/// <summary>
/// The column of event buttons: of the events that are on, it shows the first four. A feature joins it by bringing the view
/// "RightButton/KIND" with a <see cref="HomeRightBaseButtonControl"/>; a kind without a view is passed over.
/// </summary>
public sealed class HomeRightButtonManager : GameView
{
    public const int MaxBtnCount = 4;
    const string FolderName = "RightButton/";
    const float PollSeconds = 1,
        WaitSeconds = .3f,
        GrowSeconds = 1,
        StageSeconds = 1.5f,
        FlySeconds = .8f;

    /// <summary>The kinds, the most important first.</summary>
    static readonly HomeRightButtonType[] currentButtons =
    [
        SpecialOfferBtn,
        DailyDealBtn,
        FestivalOfferBtn,
        FestivalCalendarBtn,
        OutfitBtnRoot,
        HomeRightButtonType.WheelFrenzyTipButton,
        btn_Vote,
        HomeRightButtonType.SpinWheel,
        SpinWheel_Z,
    ];

    /// <summary>The place from which a button flies in.</summary>
    public Node m_Center = null!;

    readonly List<HomeRightBaseButtonControl> buttonsControl = [];

    /// <summary>The game time at which the buttons are asked next.</summary>
    double timeCounter;

    Node m_ButtonParent => Node;

    public HomeRightBaseButtonControl? Find(HomeRightButtonType kind) =>
        buttonsControl.Find(button => button.RightButtonType == kind);

    protected override void Start()
    {
        base.Start();
        InitButtonData();
    }

    void InitButtonData()
    {
        foreach (var kind in currentButtons)
            if (
                Find(kind) is null // a feature may have taken the place already
                && Views.Main.Plan(FolderName + kind) is not null
                && KivoLoad.Instantiate<HomeRightBaseButtonControl>(
                    FolderName + kind,
                    m_ButtonParent,
                    KivoLoad.TransStayOption.Local
                )
                    is { } button
            )
                Add(kind, button);
        RefreshButtonState();
    }

    /// <summary>Puts a button into the column at the place of its kind, instead of the one that stood there.</summary>
    public void Add(HomeRightButtonType kind, HomeRightBaseButtonControl button)
    {
        if (Find(kind) is { } old)
        {
            buttonsControl.Remove(old);
            old.Node.Destroy();
        }
        button.SetRightButtonType(kind);
        button.OnChangeActiveStateEvent = OnButtonStateChange;
        buttonsControl.Add(button);
        buttonsControl.Sort(static (a, b) => Rank(a) - Rank(b));
        for (int i = 0; i < buttonsControl.Count; i++)
            buttonsControl[i].Node.Index = i;

        static int Rank(HomeRightBaseButtonControl button) =>
            Array.IndexOf(currentButtons, button.RightButtonType);
    }

    protected override void OnUpdate()
    {
        if (timeCounter >= World.Time)
            return;
        timeCounter = World.Time + PollSeconds;
        foreach (var button in buttonsControl)
            button.UpdateState();
    }

    public void RefreshButtonState()
    {
        int shown = 0;
        foreach (var button in buttonsControl)
            if (shown >= MaxBtnCount)
                button.IsCanShowButton = false;
            else if (button.SelfActiveState)
            {
                button.IsCanShowButton = true;
                shown++;
            }
    }

    void OnButtonStateChange(HomeRightBaseButtonControl changed)
    {
        RefreshButtonState();
        foreach (var button in buttonsControl)
            button.OnManagerChanged(changed);
    }

    /// <summary>That button grows in the middle of the screen and flies to its place. Without such a button on show, the action runs at once.</summary>
    public IEnumerator FlyRightButton(HomeRightButtonType kind, Action? then = null)
    {
        if (Find(kind) is { Content: { Active: true } face })
        {
            using var hold = TouchLock.Hold(this);
            face.Scale = Vector3.Zero;
            yield return Wait.Seconds(WaitSeconds);
            var rest = face.Box!.Offset;
            face.WorldPosition = m_Center.WorldPosition;
            Tween.Scale(face, 1, GrowSeconds).Ease(Ease.CubicOut);
            yield return Wait.Seconds(StageSeconds);
            Tween.Anchored(face, rest, FlySeconds).Ease(Ease.CubicOut);
            yield return Wait.Seconds(FlySeconds);
        }
        then?.Invoke();
    }
}

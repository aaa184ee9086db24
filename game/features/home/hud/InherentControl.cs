/*
 * Slides four edge groups of the home screen in and out, and keeps the live layer in a static
 * field. Load answers that layer or creates it; OnCreated notes where each group rests and moves
 * it away, and Start runs the other set-up steps before Show slides the groups back. UnLoad starts
 * OnHide, which slides them out, removes the layer and then dispatches the change of state.
 * Touches are held under this view during both slides, and Remove releases them.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// The heads-up layer over the shop: who waits, what the player has, and the phone. It is there only in
/// <see cref="HomeState.Normal"/>; <see cref="UnLoad"/> is how a feature leaves the home screen.
/// </summary>
public sealed partial class InherentControl : GameView
{
    const string View = "Prefab_Inherent_Outfit";
    public const float SlideSeconds = .25f;

    static InherentControl? control;

    [Inject]
    InherentData InherentData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    HomeHooks hooks = null!;

    [Bind]
    Node m_LeftInfo = null!,
        m_RightBtmInfo = null!,
        m_RightInfo = null!,
        m_BottomLeftInfo = null!;

    (Node Group, Vector2 Place, Vector2 Away)[] edges = [];

    /// <summary>Runs once the layer has slid in.</summary>
    public Action? OnShowEvent;

    public static InherentControl? Control => control.Live();

    public bool IsLeaving { get; private set; }

    HomeLevelBar? LevelBar => World.First<HomeLevelBar>();

    public static InherentControl Load()
    {
        // Remove clears the static field, so the lookup below finds nothing and a fresh layer is
        // made.
        if (Control is { IsLeaving: true } leaving) // home is wanted again before it has gone
            leaving.Remove();
        return control =
            Control
            ?? KivoLoad.InstantiateOrCreate<InherentControl>(
                View,
                KivoMainController.Canvas_UI,
                KivoLoad.TransStayOption.Local
            );
    }

    /// <summary>Slides out, then the home screen enters that state; none leaves the state as it is. Answers how long that takes.</summary>
    public static float UnLoad(HomeState pState)
    {
        // A layer that is already leaving keeps its first target state: a second call starts
        // nothing, yet .25 seconds are answered all the same, as they are when there is no layer.
        if (Control is { IsLeaving: false } hud)
            hud.StartRoutine(hud.OnHide(pState));
        return SlideSeconds;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (GameGlobalData.isPad && IsRegistered && StetControl.ShowsEvent(GLDControl))
            m_Strip.Lower();
        edges =
        [
            Edge(m_LeftInfo, new(-400, 0)),
            Edge(m_RightBtmInfo, new(320, 0)),
            Edge(m_RightInfo, new(360, 0)),
            Edge(m_BottomLeftInfo, new(0, -120)),
        ];
        // The resting places are all measured by now; moving a group before Edge has read its
        // offset would store the wrong place to return to.
        foreach (var (group, _, away) in edges)
            group.Box!.Offset = away;

        // Away is the resting offset plus the way: a group that rests at x 20 with a way of -400
        // waits at x -380.
        static (Node, Vector2, Vector2) Edge(Node group, Vector2 way) =>
            (group, group.Box!.Offset, group.Box.Offset + way);
    }

    protected override void Start()
    {
        base.Start();
        WelcomeGuests();
        ShowButtons();
        InitMissions();
        ShowCaller();
        // UnLoad may have come before Start; Show would then pull the groups in against OnHide.
        if (!IsLeaving)
            Show();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(InherentData.DebugUpdateMission, RenewMissions);
        Listen(uiButtonClickSignal, OnUIButtonClick);
        Listen(MbVoucherFreshSignal, CheckCollectionHandler);
        Listen(MbVoucherUpdateSignal, CheckCollectionHandler); // a pack was won over the home screen
        Listen(MbFestivalCurrencyFreshSignal, OnFestivalFresh);
        Listen(PurchaseFinishedSignal, CheckCollectionHandler);
        Listen(StorePurchaseSuccessSignal, _ => CheckEnergizer());
    }

    void Show()
    {
        var hold = TouchLock.Hold(this);
        LevelBar?.Slide(true);
        foreach (var (group, rest, _) in edges)
            Tween.Anchored(group, rest, SlideSeconds).Ease(Ease.CubicOut);
        Tween.Call(
            m_RightInfo,
            SlideSeconds,
            () =>
            {
                hold.Dispose();
                OnShowEvent?.Invoke();
            }
        );
    }

    IEnumerator OnHide(HomeState pState)
    {
        IsLeaving = true;
        LevelBar?.Slide(false);
        // The hold is not kept in a variable, since Remove releases by owner.
        TouchLock.Hold(this);
        foreach (var (group, _, away) in edges)
        {
            Tween.Cancel(group);
            Tween.Anchored(group, away, SlideSeconds).Ease(Ease.CubicIn);
        }
        yield return Wait.Seconds(SlideSeconds);
        // Removed first, so that a listener which calls Load gets a new layer and not this one.
        Remove();
        if (pState != HomeState.None)
            HomeStateChangeSignal.Dispatch(HomeState.Normal, pState);
    }

    void Remove()
    {
        TouchLock.Release(this);
        Node.Active = false;
        Node.Destroy();
        control = null;
    }
}

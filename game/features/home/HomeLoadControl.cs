/*
 * Brings the home screen up and swaps its layers as the home state changes. Start hands over to
 * OnStart, directly or once the consent question is answered; OnStart offers the entry to each
 * pending resume in turn, and only when none takes it does FinishEntry switch to Normal. Later
 * changes arrive through HomeStateChangeSignal at OnHomeStateChangeHandler, which keeps curState
 * and GlobalData.CurHomeSate equal. FollowWindow runs beside all this and reuses ClearScreen and
 * ShowLayer to rebuild the buttons for another window shape.
 */
namespace Hemline;

/// <summary>Drives the home screen: takes up what was left unfinished, and shows what belongs to each state.</summary>
public sealed partial class HomeLoadControl : GameView
{
    const float ReturnSeconds = .75f;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    HomeHooks hooks = null!;

    HomeState curState = HomeState.None;
    InherentControl? inherent;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(HomeStateChangeSignal, OnHomeStateChangeHandler);
        Listen(CDPControl.Instance?.DataUpdatedSignal, OnDataChangeHandler);
    }

    protected override void Start()
    {
        base.Start();
        GlobalData.CurHomeSate = curState;
        hooks.Resumes[HomeResume.Delivery] = static home => home.PlayCurMission();
        PlugOwnChecks();
        World.First<ConsentData>()?.Node.Destroy();
        StartRoutine(FollowWindow());
        bool asks = GameGlobalData.IsCanShowConsentPopup;
        // The flag is cleared before the question opens, so a later Start does not ask again.
        GameGlobalData.IsCanShowConsentPopup = false;
        if (asks && hooks.Consent is { } consent)
            consent(OnStart);
        else
            OnStart();
    }

    /// <summary>
    /// Enum.GetValues goes by ascending value, so the numbers in HomeResume decide who is asked
    /// first. A resume that returns true has taken over the entry, and FinishEntry is then left to
    /// a later call such as GoOn.
    /// </summary>
    void OnStart()
    {
        foreach (var place in Enum.GetValues<HomeResume>())
            if (hooks.Resumes.TryGetValue(place, out var resume) && resume(this))
                return;
        FinishEntry();
    }

    /// <summary>A client who was in the shop when the game ended is there again.</summary>
    public bool PlayCurMission()
    {
        if (GLDControl.MissionUnit.GetDeliveryingMissionBean() is not { } mission)
            return false;
        ClearScreen();
        GlobalData.CurMission = mission;
        MissionDelivery.StartDelivery(mission);
        return true;
    }

    /// <summary>An event's board that came first has closed.</summary>
    public void GoOn()
    {
        if (!PlayCurMission())
            FinishEntry();
    }

    /// <summary>Nothing is pending any more: the home screen as the player knows it.</summary>
    void FinishEntry()
    {
        StetControl.Load();
        OnHomeStateChangeHandler(HomeState.None, HomeState.Normal);
        HomeCameraController.Instance?.MoveBack(ReturnSeconds, Ease.SineInOut);
    }

    void OnHomeStateChangeHandler(HomeState from, HomeState to)
    {
        // Only curState is compared; from is the sender's word and merely picks the branch. A
        // repeated signal for the same state thus builds nothing twice.
        if (to == curState)
            return;
        curState = GlobalData.CurHomeSate = to;
        Log.Plain($"home state {from} -> {to}");
        GLDControl.RoleProfileUnit.CleanPhoneTextures();
        switch (to)
        {
            case HomeState.Normal:
                EnterNormal(from);
                break;
            // Coming from SelectedRole clears the screen, while any other way into Decorate falls
            // to the next case and opens the makeup popup.
            case HomeState.Decorate when from == HomeState.SelectedRole:
                hooks.CharacterChosen?.Invoke(this);
                ClearScreen();
                break;
            case HomeState.Decorate:
                MakeupPopupView.Create();
                break;
            case HomeState.Booking:
                if (from == HomeState.Normal && KivoMainController.isPopupShowing)
                    KivoMainController.PopManager.CloseAllModals();
                Booking2Panel.Create(GlobalData.CurMission);
                break;
            case HomeState.Selfie when from == HomeState.Booking:
                hooks.SelfieHint?.Invoke();
                break;
            case HomeState.Designer:
                ClearScreen();
                break;
        }
    }

    /// <summary>
    /// The comparison rests on the order of the HomeState values, so a new state must be placed
    /// with care. Coming from Booking, for example, both loads StetControl and frees unused
    /// resources.
    /// </summary>
    void EnterNormal(HomeState from)
    {
        initOnEnterDelegate();
        ShowLayer();
        if (from >= HomeState.Booking && from != HomeState.Designer)
            StetControl.Load();
        if (from is HomeState.Booking or HomeState.Delivery or HomeState.Designer)
            Resources.UnloadUnused();
    }

    void ShowLayer()
    {
        inherent = InherentControl.Load();
        inherent.OnShowEvent = OnEnterInterent;
    }

    /// <summary>
    /// The layers may need some frames to go, which is why ChangeForm waits for both before it
    /// loads them again.
    /// </summary>
    static void ClearScreen()
    {
        InherentControl.UnLoad(HomeState.None);
        StetControl.UnLoad();
    }
}

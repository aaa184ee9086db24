/*
 * Runs the first tutorial from its saved step. Launch picks up the tutorial's order and switches
 * on that step, opening a popup, changing scene or starting a routine. Start, the FirstFlowChange
 * signal and the static OnLaunch all lead into Launch, so progress means saving a new step and
 * launching again. Once the sale is done, FinishFlow settles the order, and the phone button then
 * leads through UnLoad and OnHide back to the normal home screen.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// The director of the tutorial leads a newcomer through her first client. Its progress is one saved step, and <see cref="Launch"/>
/// goes on from there, after a restart too. A shield covers the shop all the while: only what is lifted above it can be touched.
/// </summary>
public sealed partial class GuideControl : GameView
{
    /// <summary>
    /// The settings flag that TellMissionStarted keeps: 0 means the start has not been reported
    /// yet, 1 means it has. Renaming it would make players report a second time.
    /// </summary>
    const string StartedKey = "FistFlowStep.Dialoged_Finish";
    /// <summary>
    /// It has to stay a constant, because Skip matches against it in a pattern.
    /// </summary>
    const string Id = GameGLDConfig.MISSION_ID_GUIDE;

    /// <summary>The order's timer never ends by itself; the tutorial's own order book sets the real time.</summary>
    static readonly TimeSpan Forever = TimeSpan.FromHours(87_600);
    /// <summary>
    /// The tutorial now on the screen. OnHide destroys its node without clearing this field, so
    /// users go through Live() rather than testing for null.
    /// </summary>
    static GuideControl? control;

    [Inject]
    InherentData InherentData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    KivoUIButtonClickSignal uiButtonClickSignal = null!;

    GameGLDFirstFlowUnit Flow => GLDControl.FirstFlowUnit;
    GuideHud Hud => Node.Get<GuideHud>()!;

    /// <summary>
    /// Calling this twice gives the same tutorial while it lives; a new one is made only after the
    /// old one is gone.
    /// </summary>
    public static GuideControl Load() =>
        control =
            control.Live()
            ?? KivoLoad.InstantiateOrCreate<GuideControl>(
                "Prefab_Guide_Gem",
                KivoMainController.Canvas_UI,
                KivoLoad.TransStayOption.Local
            );

    public static void OnLaunch() => control.Live()?.Launch();

    public static void HideAvatar() => control.Live()?.Hud.ChangeProp(UIProp.Avatar, false);

    /// <summary>Slides out, then the home screen enters that state. Answers how long that takes.</summary>
    public static float UnLoad(HomeState state)
    {
        // Without a living tutorial nothing slides out and no home state is sent, yet the caller
        // still gets the same duration.
        if (control.Live() is { } guide)
            guide.StartRoutine(guide.OnHide(state));
        return GuideHud.Seconds;
    }

    /// <summary>Skips the tutorial and all lessons; a career that is past the tutorial stays as it is. False while no career is prepared.</summary>
    public static bool SkipAll()
    {
        if (KivoRoot.GetInstance<KivoRoleControl>()?.CurRole is null)
            return false;
        // If the lessons are over already, nothing is changed or saved, and the answer is still
        // true.
        if (GameGLDControl.Instance!.FirstFlowUnit is { isOver: false } lessons)
            Skip(lessons.SkipAll);
        return true;
    }

    /// <summary>A developer ends the tutorial in one save. Where it had the screen already, the shop opens anew.</summary>
    public static void Skip(Action skip)
    {
        var game = GameGLDControl.Instance!;
        game.Together(() =>
        {
            skip();
            game.SaveStates();
        });
        // The tutorial has the screen when its own order is the current one. The reference is
        // cleared before the scene changes, so the new scene does not start with the skipped
        // order.
        if (GameGlobalData.Instance!.CurMissionBean is not { MissionID: Id })
            return;
        GameGlobalData.Instance.CurMission = null;
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }

    protected override void AddListeners()
    {
        Listen(uiButtonClickSignal, OnUIButtonClick);
        Listen(InherentData?.FirstFlowChange, Launch);
    }

    protected override void Start()
    {
        base.Start();
        // Without the injected data the tutorial stays still: the camera keeps its gestures and no
        // step is launched.
        if (InherentData is null)
            return;
        HomeCameraController.Instance?.SetGestureEnable = false;
        Launch();
    }

    /// <summary>
    /// May run again at any step, so what it does here has to bear repeating. The check for isOver
    /// must stay first: CheckMission would otherwise make a new tutorial order for a player who has
    /// finished.
    /// </summary>
    public void Launch()
    {
        if (Flow.isOver)
            return;
        GlobalData.CurMission = mission = CheckMission();
        if (IsShopBare)
            GlobalData.MannequinRole.Live()?.Node.Active = false;
        switch (Flow.CurFistFlowStep)
        {
            case FistFlowStep.None or FistFlowStep.Start:
                Tell(1, "SelectCharacter_started");
                Hud.ChangeProp(UIProp.Avatar, true);
                GameSelectRolePopupView.Create(false);
                break;
            // This guarded case has to stand before the plain Selected one. While customization is
            // unfinished the closet opens; once it is over, the same saved step falls to the next
            // case and shows the delivery.
            case FistFlowStep.Selected
                when GameGlobalData.IsRightAwayDress && !Flow.IsCharacterCustomizationOver:
                ClosetFeature.Customize();
                break;
            case FistFlowStep.Selected:
                StartRoutine(OnShowDelivery());
                break;
            case FistFlowStep.Dialoged:
                Tell(3, "order_started");
                TellMissionStarted();
                KivoMainController.EnterScene(KivoSceneID.Catalogs);
                break;
            case FistFlowStep.Catalogs:
                Tell(4, "ordercool_started");
                StartRoutine(ShowOrder());
                break;
            case FistFlowStep.CoolDown:
                Tell(5, "ordercool_completed");
                Hud.ChangeProp(UIProp.Mission, false);
                StartRoutine(OnStartFitting());
                break;
            case FistFlowStep.Fitting:
                Tell(6, "order_completed");
                StartRoutine(OnStartSale());
                break;
            // The books are closed before the hand points at the phone, because that button
            // answers only when Flow.isOver is true.
            case FistFlowStep.Saled:
                Tell(7, "GuidePointPhone_started");
                GLDControl.Together(FinishFlow);
                StartRoutine(PointAtPhone());
                break;
        }
    }

    static void Tell(int id, string step) => DDNA.TutorialStep("FTUE", id, step);

    /// <summary>
    /// The Dialoged step can be launched again after a restart. The flag is saved at once, so the
    /// event is sent a single time per set of settings.
    /// </summary>
    static void TellMissionStarted()
    {
        if (Settings.GetInt(StartedKey, 0) != 0)
            return;
        DDNA.Send(DDNAType.missionStarted);
        Settings.Set(StartedKey, 1);
        Settings.Save();
    }

    /// <summary>The tutorial's order; it is made when the player has none yet.</summary>
    public MissionBean CheckMission()
    {
        var (missions, timers) = (GLDControl.MissionUnit, GLDControl.TimerUnit);
        if (missions.GetMissionBean(Id) is { } known)
            return known;
        // The order gets its state and its running timer before AddNewMission hands it over, so
        // the mission unit receives it complete. The timer is started with save: false and an
        // interval of 87,600 hours, which is 3,650 days.
        var order = missions.CreateMissionBean(0, 1)!;
        order.State = MissionState.Accepted;
        order.TimerID = timers.GetIdleMissionTimerID();
        order.Timer!.ChangeInterval(Forever, false);
        timers.StartTimer(order.TimerID, save: false);
        missions.AddNewMission(order);
        return order;
    }

    /// <summary>
    /// Run inside GLDControl.Together, so that removing the order, counting the achievement and
    /// reaching Finish belong to one change. CurMission is cleared because Launch had pointed it at
    /// the order removed here.
    /// </summary>
    void FinishFlow()
    {
        GLDControl.MissionUnit.RemoveMission(Id, true);
        GLDControl.AchievementUnit.ChangeProgress(AchievementType.NormalMission, null, save: true);
        Flow.ChangeState(FistFlowStep.Finish);
        GlobalData.CurMission = null;
    }

    /// <summary>
    /// Chooses by button key; a key without a case does nothing, and so does the phone before the
    /// tutorial is over.
    /// </summary>
    void OnUIButtonClick(KivoUINormalButton button)
    {
        switch (button.ButtonKey)
        {
            case "btnInherentSelectRole_Guide":
                GameSelectRolePopupView.Create(true);
                DDNA.Click("SelectRoleButton", DDNASceneName.home_scene);
                break;
            case "btnInherentMission":
                KivoMainController.EnterScene(KivoSceneID.Catalogs);
                break;
            case "btnInherentCatalogs":
                KivoMainController.EnterScene(KivoSceneID.Shelt);
                DDNA.Click("CatalogsButton", DDNASceneName.home_scene);
                break;
            case "btnInherentPhone" when Flow.isOver:
                // CurMission is set first because the next home state hangs on it: no waiting
                // order leads to Normal, a waiting one to Booking.
                GlobalData.CurMission = GLDControl.MissionUnit.CheckHasMission();
                GlobalData.IsStillInGuide = false;
                UnLoad(GlobalData.CurMission is null ? HomeState.Normal : HomeState.Booking);
                DDNA.Click("PhoneButton", DDNASceneName.home_scene);
                break;
        }
    }

    /// <summary>
    /// Holds the touch lock for the quarter of a second that the parts need to slide out. No yield
    /// follows Node.Destroy, so the camera gestures that Start switched off return, and the signal
    /// goes out, in that same step. HomeState.None leaves without a signal.
    /// </summary>
    IEnumerator OnHide(HomeState state)
    {
        using (TouchLock.Hold(this))
        {
            Hud.ChangeAll(false);
            yield return Wait.Seconds(GuideHud.Seconds);
        }
        Node.Destroy();
        HomeCameraController.Instance?.SetGestureEnable = true;
        if (state != HomeState.None)
            HomeStateChangeSignal.Dispatch(HomeState.FirstFlow, state);
    }
}

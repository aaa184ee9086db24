/*
 * Leads from the start of the game to the home screen in a fixed order, held by the routine
 * Proceed: report damaged files, ask the age if none is stored, announce the session, settle the
 * test group, prepare the career, change the scene. The field isNewcomer runs through all of it
 * and decides whether a test is started, how the career is prepared and which tutorial steps are
 * reported. Crumbs for the crash tools mark the way.
 */
using System.Collections;

namespace Hemline;

/// <summary>The first scene of every run: a new player's age, her test group, the career made ready, and then home.</summary>
public sealed class GameLoadingSceneManage : GameGenericSceneBase
{
    const string AgeGatePopupPath = "GameAgeGatePopup",
        AgeGateAgeKey = "GameAgeGateAgeKey";

    /// <summary>1 from the answer until the career is prepared: who is interrupted in between is still welcomed.</summary>
    const string NewcomerKey = "GameAgeGateNewcomer";
    const float AskAfter = .1f,
        Patience = 7;

    [Inject]
    ZuzuSessionStartSignal zuzuSessionStartSignal = null!;

    [Inject]
    GameRecordStateModel recordStateModel = null!;

    [Inject]
    KivoGlobalRecordModel globalRecordModel = null!;

    [Inject]
    ICrashTools crashTools = null!;

    /// <summary>
    /// True either from the stored key, after an interrupted first run, or from an answer given in
    /// this run. It stays true after the key is reset, since OnChangeScene still asks for it.
    /// </summary>
    bool isNewcomer;

    /// <summary>She is made when the career is ready.</summary>
    protected override void initCharacter() { }

    protected override void Start()
    {
        Crumb("start...");
        KivoAudio.Instance?.RecallLayers();
        base.Start();
        isNewcomer = recordStateModel.JsData.GetValueOrDefault(NewcomerKey) == 1;
        StartRoutine(Proceed());
    }

    IEnumerator Proceed()
    {
        Crumb("SelectAge check");
        // The damage is forgotten only after the player has closed the notice. If the popup could
        // not be opened, the start goes on and the damage stays on record.
        if (DamageNotice.Show(GLDControl.gameDB?.Damage, Settings.Damage) is { } notice)
        {
            yield return Wait.Until(() => notice.IsGone);
            GLDControl.gameDB?.ForgetDamage();
            Settings.ForgetDamage();
        }
        // If the popup cannot be opened, no age is stored, and the question comes again at the
        // next start.
        if (!recordStateModel.HasKey(AgeGateAgeKey))
            yield return AskAge();
        Crumb("ABTest check ...");
        // The flag is static, so coming back to this scene in the same run does not announce a
        // second session.
        if (!KivoGlobalData.m_GamePlayIsStarted)
        {
            KivoGlobalData.m_GamePlayIsStarted = true;
            zuzuSessionStartSignal.Dispatch();
        }
        // The group has to be settled before PrepareData, which ends by announcing that it is
        // ready.
        if (ABTestManager.IsOpen)
            yield return CheckAbtest(ABTestManager.CurUnit);
        PrepareData();
        // Runs on the main controller and not on this scene, because the routine ends by leaving
        // the scene.
        m_MainController.StartRoutine(OnChangeScene());
    }

    IEnumerator AskAge()
    {
        Tell(100, "SelectAge_start");
        Crumb("SelectAge start ...");
        yield return Wait.Seconds(AskAfter);
        if (KivoMainController.ShowPopup<GameAgeGateManagerView>(AgeGatePopupPath) is not { } gate)
            yield break;
        gate.AgeGateAction = SetAgeGateAge;
        yield return Wait.Until(() => gate.IsGone);
    }

    void SetAgeGateAge(int age)
    {
        isNewcomer = true;
        // The newcomer mark is written before the age. Were the run to end between the two in the
        // other order, the age would no longer be asked and the player would never be welcomed.
        recordStateModel.SetData(NewcomerKey, 1);
        recordStateModel.SetData(AgeGateAgeKey, age);
        Tell(101, "SelectAge_completed");
        Crumb($"SelectAge complete, age:{age}");
    }

    /// <summary>
    /// There are three ways through: a unit that has already made its request keeps its result, a
    /// newcomer or a pending unit asks the service, and any other player is excluded as "install".
    /// The event for removed users follows in each case.
    /// </summary>
    IEnumerator CheckAbtest(ABTestUnit unit)
    {
        KivoNative.Log($"== [check 1] Abtest start session time : {World.RealTime}");
        if (unit.hasReqed)
        {
            KivoNative.Log($"== [check 1] Abtest Data : {unit.ToDebugString()} ");
            Crumb($"ABTest hasReqed : {unit.ToDebugString()}");
        }
        else if (isNewcomer || unit.State == ABTestState.Pending)
            yield return StartAbtest(unit);
        else
        {
            unit.Exclude("install");
            Crumb(
                $"old user - recordVersion : {GLDControl.gldStateModel.RecordedVersion} ABTest:{unit.Name}"
            );
        }
        AbTestService.OnSendRemoveUsersEvent(unit);
    }

    IEnumerator StartAbtest(ABTestUnit unit)
    {
        Crumb($"{unit.Name} : start ");
        Tell(102, "ABTest_start");
        Crumb($"{unit.Name} : Initialize ");
        KivoNative.Log("[check 1][Loading Scene]startAbtest");
        bool isAnswered = false;
        AbTestService service = new(unit);
        // Attached before Initialize, so that an answer which comes at once is not missed.
        service.OnRecievedConfiguration += group =>
        {
            KivoNative.Log(
                $"[check 1][Loading Scene] OnRecieveABTestConfiguration result: {group}"
            );
            isAnswered = true;
        };
        service.Initialize(this);
        // The start waits at most 7 seconds for the service. The unit's data is dealt with below
        // either way, so a missing answer delays the start but cannot stop it.
        double limit = World.Time + Patience;
        yield return Wait.Until(() => isAnswered || World.Time >= limit);
        if (!isAnswered)
            KivoNative.Log("[check 1][Loading Scene] ABtest delay auto call");
        unit.DealGlobalData();
        KivoNative.Log($"== [check 1]Abtest Data : {unit.ToDebugString()} ");
        Crumb($"ABTest result : {unit.ToDebugString()}  ");
        Tell(103, "ABTest_completed");
    }

    void PrepareData()
    {
        if (isNewcomer)
            Tell(104, "PrepareData");
        Crumb("Prepare Data : start ...   ");
        var record = GLDControl.gldStateModel;
        Crumb(
            $"Prepare Data - isNew:{record.IsNewInstalled} isUpdate:{record.ShouldUpdated} curVersion:{record.Version} recordVersion:{record.RecordedVersion} check store config "
        );
        GLDControl.Together(() =>
        {
            new GameDataPreparation(GLDControl, step => Crumb($"Prepare Data - {step}")).Run(
                isNewcomer
            );
            // Reset only after the preparation has run. If that throws, the key stays at 1 and the
            // next start treats her as a newcomer again.
            if (isNewcomer)
                recordStateModel.SetData(NewcomerKey, 0);
        });
        new GameAppsflyerMgr(GLDControl, globalRecordModel).Init();
        GLDControl.OotdUnit.IsOotdMissionExpired(GLDControl.OotdUnit.CurBean); // now that the milestones count it
        ABTestManager.OnABTestGroupReady();
    }

    IEnumerator OnChangeScene()
    {
        // Calls the base method that this class overrides with an empty one. This is the place
        // where the character is really made, now that the career is prepared, and the scene has
        // to be marked as using her first.
        m_IsUseRole = true;
        base.initCharacter();
        if (isNewcomer)
            Tell(105, "startToHome", isInit: false);
        Crumb("ready to home scene");
        yield return Wait.Frames(2);
        DDNAView.SceneEnterSource = "launch_game";
        DDNAView.LastExitRealTime = (float)World.RealTime;
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }

    void Crumb(string text) => crashTools.AddBreadCrumb($"[LoadingScene] {text}");

    /// <param name="isInit">There is no career yet that the event could describe.</param>
    static void Tell(int id, string step, bool isInit = true) =>
        DDNA.TutorialStep("FTUE", id, step, isInit ? new() { ["isInit"] = true } : null);
}

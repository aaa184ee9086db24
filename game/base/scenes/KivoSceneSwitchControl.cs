using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>One change of scene, from the cover closing over the old one to the cover opening over the new one.</summary>
public class KivoSceneSwitchControl : GameView
{
    const string DEFAULT_TRANSITION_ASSET_PATH = "UI Scene Transition";
    const float ReportAfter = 20,
        GiveUpAfter = 60,
        AdPatience = 5;

    static KivoSceneID enterSceneID;

    KivoSceneTransitionBase? transition;
    bool sceneInitFinished = true,
        isAdShown,
        isAdDone = true;

    [Inject]
    KivoGlobalData GlobalData = null!;

    [Inject]
    KivoStartModule StartModule = null!;

    [Inject]
    KivoSceneInitFinishSignal initSignal = null!;

    [Inject]
    KivoSceneLoadingStartSignal loadStartSignal = null!;

    [Inject]
    KivoSceneLoadingFinishSignal loadFinishedSignal = null!;

    public static KivoSceneSwitchControl Create(KivoSceneID id, string? transitionAssetPath = null)
    {
        enterSceneID = id;
        return KivoLoad.InstantiateOrCreate<KivoSceneSwitchControl>(
            string.IsNullOrEmpty(transitionAssetPath)
                ? DEFAULT_TRANSITION_ASSET_PATH
                : transitionAssetPath,
            Host.Current.World.Kept
        );
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(initSignal, SceneInitFinish);
    }

    void SceneInitFinish(bool finished) => sceneInitFinished = finished;

    protected override void Start()
    {
        base.Start();
        transition = Node.FirstBelow<KivoSceneTransitionBase>();
        PlayLoadScene();
    }

    protected virtual void PlayLoadScene() => StartRoutine(Switch());

    IEnumerator Switch()
    {
        using var hold = TouchLock.Hold(this);
        KivoMainController.Canvas_UI = null;
        KivoGlobalData.EnterSceneID = enterSceneID;
        loadStartSignal.Dispatch(enterSceneID);
        if (transition is not null)
            yield return transition.TransitionInAsync();
        yield return Wait.FrameEnd;
        yield return StartModule.ClearCurrSceneAsync();
        yield return Wait.FrameEnd;
        StartModule.UnloadCurrScene();
        World.TimeScale = 1;
        yield return Wait.Seconds(.5);
        Resources.Clear();
        yield return null; // that was a long frame already
        GlobalData.CurSceneID = enterSceneID;
        sceneInitFinished = !StartModule.GetSceneWaitInit(enterSceneID);
        StartModule.LoadScene(enterSceneID);
        yield return Wait.FrameEnd;
        yield return UntilReady();
        Resources.Clear(ifMuch: true); // unpacking a scene's pictures can leave as much behind as they take
        ShowAdBetween();
        while (!isAdDone) // what an ad hides is not drawn, so the new scene would begin black
            yield return Wait.FrameEnd;
        yield return Uncover();
        KivoMainController.Instance.TouchEnable = true; // the scene that has gone may have left it off
        hold.Dispose();
        Log.Plain($"{enterSceneID} is open");
        loadFinishedSignal.Dispatch();
        KivoMainController.sceneSwitchControl = null;
        KivoMainController.CleanResources();
        Node.Destroy();
    }

    /// <summary>A scene that never reports is shown as it is, rather than a cover for ever.</summary>
    IEnumerator UntilReady()
    {
        double since = World.Time; // not real time: a minimised game loads nothing
        bool isReported = false;
        while (!sceneInitFinished)
        {
            double waited = World.Time - since;
            if (waited > ReportAfter && !isReported)
            {
                isReported = true;
                Log.Error($"scene {enterSceneID} does not report that it is ready");
            }
            if (waited > GiveUpAfter)
                yield break;
            yield return Wait.FrameEnd;
        }
    }

    void ShowAdBetween()
    {
        if (
            !GlobalData.CanShowInterstitialBetweenScene(GlobalData.FrontSceneID, enterSceneID)
            || KivoMainController.AdsControl is not { } ads
        )
            return;
        isAdDone = false;
        StartRoutine(ads.ShowInterstitial(() => isAdShown = true, () => isAdDone = true));
        StartRoutine(KivoWait.WaitForTime(AdPatience, () => isAdDone |= !isAdShown));
    }

    IEnumerator Uncover()
    {
        if (transition is null)
            yield break;
        if (isAdShown) // the player has waited long enough
            yield return KivoWait.UntilSeenWhole(World);
        else
            yield return transition.TransitionOutAsync();
        if (Node.Children.Count > 0)
            Node.Children[0].Scale = Vector3.Zero;
    }
}

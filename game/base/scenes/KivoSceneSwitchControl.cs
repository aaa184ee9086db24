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

    static KivoSceneID m_EnterSceneID;

    KivoSceneTransitionBase? m_Transition;
    bool m_SceneInitFinished = true,
        isAdShown,
        isAdDone = true;

    [Inject]
    KivoGlobalData GlobalData = null!;

    [Inject]
    KivoStartModule StartModule = null!;

    [Inject]
    KivoSceneInitFinishSignal SceneInitFinishSignal = null!;

    [Inject]
    KivoSceneLoadingStartSignal SceneLoadingStartSignal = null!;

    [Inject]
    KivoSceneLoadingFinishSignal SceneLoadingFinishSignal = null!;

    public static KivoSceneSwitchControl Create(KivoSceneID id, string? transitionAssetPath = null)
    {
        m_EnterSceneID = id;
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
        Listen(SceneInitFinishSignal, SceneInitFinish);
    }

    void SceneInitFinish(bool finished) => m_SceneInitFinished = finished;

    protected override void Start()
    {
        base.Start();
        m_Transition = Node.FirstBelow<KivoSceneTransitionBase>();
        PlayLoadScene();
    }

    protected virtual void PlayLoadScene() => StartRoutine(Switch());

    IEnumerator Switch()
    {
        using var hold = TouchLock.Hold(this);
        KivoMainController.Canvas_UI = null;
        KivoGlobalData.EnterSceneID = m_EnterSceneID;
        SceneLoadingStartSignal.Dispatch(m_EnterSceneID);
        if (m_Transition is not null)
            yield return m_Transition.TransitionInAsync();
        yield return Wait.FrameEnd;
        yield return StartModule.ClearCurrSceneAsync();
        yield return Wait.FrameEnd;
        StartModule.UnloadCurrScene();
        World.TimeScale = 1;
        yield return Wait.Seconds(.5);
        Resources.Clear();
        yield return null; // that was a long frame already
        GlobalData.CurSceneID = m_EnterSceneID;
        m_SceneInitFinished = !StartModule.GetSceneWaitInit(m_EnterSceneID);
        StartModule.LoadScene(m_EnterSceneID);
        yield return Wait.FrameEnd;
        yield return UntilReady();
        Resources.Clear(ifMuch: true); // unpacking a scene's pictures can leave as much behind as they take
        ShowAdBetween();
        while (!isAdDone) // what an ad hides is not drawn, so the new scene would begin black
            yield return Wait.FrameEnd;
        yield return Uncover();
        KivoMainController.Instance.TouchEnable = true; // the scene that has gone may have left it off
        hold.Dispose();
        Log.Plain($"{m_EnterSceneID} is open");
        SceneLoadingFinishSignal.Dispatch();
        KivoMainController.sceneSwitchControl = null;
        KivoMainController.CleanResources();
        Node.Destroy();
    }

    /// <summary>A scene that never reports is shown as it is, rather than a cover for ever.</summary>
    IEnumerator UntilReady()
    {
        double since = World.Time; // not real time: a minimised game loads nothing
        bool isReported = false;
        while (!m_SceneInitFinished)
        {
            double waited = World.Time - since;
            if (waited > ReportAfter && !isReported)
            {
                isReported = true;
                Log.Error($"scene {m_EnterSceneID} does not report that it is ready");
            }
            if (waited > GiveUpAfter)
                yield break;
            yield return Wait.FrameEnd;
        }
    }

    void ShowAdBetween()
    {
        if (
            !GlobalData.CanShowInterstitialBetweenScene(GlobalData.FrontSceneID, m_EnterSceneID)
            || KivoMainController.AdsControl is not { } ads
        )
            return;
        isAdDone = false;
        StartRoutine(ads.ShowInterstitial(() => isAdShown = true, () => isAdDone = true));
        StartRoutine(KivoWait.WaitForTime(AdPatience, () => isAdDone |= !isAdShown));
    }

    IEnumerator Uncover()
    {
        if (m_Transition is null)
            yield break;
        if (isAdShown) // the player has waited long enough
            yield return KivoWait.UntilSeenWhole(World);
        else
            yield return m_Transition.TransitionOutAsync();
        if (Node.Children.Count > 0)
            Node.Children[0].Scale = Vector3.Zero;
    }
}

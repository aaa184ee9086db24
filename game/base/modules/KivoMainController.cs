using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// The one object that lives for the whole run and that all screens go through: it holds the modules, changes scenes, opens popups,
/// and can lock the screen.
/// </summary>
public sealed class KivoMainController : KivoModuleContainer
{
    const float Minute = 60;

    public static KivoMainController Instance { get; private set; } = null!;

    /// <summary>The change of scene under way, or null.</summary>
    public static KivoSceneSwitchControl? sceneSwitchControl;

    [Inject]
    KivoGlobalRecordModel globalRecordModel = null!;

    [Inject]
    IModalityManager modalityManager = null!;

    [Bind]
    KivoAdsControl adsControl = null!;

    [Bind]
    KivoPluginManager pluginManager = null!;

    [Bind]
    KivoFingerGestureController fingerControl = null!;

    [Bind]
    Camera uiCamera = null!;

    /// <summary>This clear sheet lies over everything but covers and ads. While it is active, no finger reaches the game.</summary>
    [Bind]
    Node m_ScreenMask = null!;

    static Node? canvasUI;
    float curTimeScale = 1;
    bool isGamePaused,
        isTouchOff;
    readonly List<TouchLock> holds = [];

    public KivoStartModule StartModule { get; private set; } = null!;
    public static KivoAdsControl? AdsControl => Instance.Live()?.adsControl;
    public static KivoPluginManager PluginManager => Instance.pluginManager;
    public static KivoFingerGestureController FingerControl => Instance.fingerControl;
    public static IModalityManager PopManager => Instance.modalityManager;

    protected override void Start()
    {
        Instance = this;
        sceneSwitchControl = null;
        canvasUI = null;
        base.Start();
        InitGlobalModules();
        if (KivoDebugSettingsData.Instance.IsFPSHudEnabled)
            KivoLoad.Instantiate(nameof(KivoHudFPS), World.Kept);
        StartRoutine(CountMinutes());
        globalRecordModel.SessionNumber++;
    }

    void InitGlobalModules()
    {
        AddModule<KivoUIBasicModule>();
        if (Subsystems.Types<KivoStartModule>().FirstOrDefault() is not { } start)
        {
            Log.Error("no class derives from KivoStartModule: there are no scenes");
            return;
        }
        StartModule = AddModule<KivoStartModule>(start)!;
        KivoAudio.IsOn = true;
        StartModule.StartGame();
    }

    IEnumerator CountMinutes()
    {
        while (true)
        {
            yield return Wait.Seconds(Minute);
            globalRecordModel.GameDuration++;
        }
    }

    /// <summary>Changes the scene behind a cover. A request during another change is dropped.</summary>
    public static void EnterScene(KivoSceneID id)
    {
        Log.Plain($"EnterScene is {id}");
        if (sceneSwitchControl.Live() is null && Instance.StartModule.CanEnter(id))
            sceneSwitchControl = KivoSceneSwitchControl.Create(
                id,
                Instance.StartModule.GetTransitionAssetPath(id)
            );
    }

    /// <summary>Unloads the assets that nobody uses any more and collects the garbage, one frame from now.</summary>
    public static void CleanResources() =>
        Instance.StartRoutine(KivoWait.WaitForFrame(1, static () => Resources.UnloadUnused()));

    public static void ShowPopup(
        string name,
        IModalMaskType maskType = IModalMaskType.NonMasked,
        KivoAudioID audioID = KivoAudioID.None
    ) => Open(name, maskType, audioID);

    /// <summary>Opens a popup and gives its component. The answer is null when there is no such popup.</summary>
    public static T? ShowPopup<T>(
        string name,
        IModalMaskType maskType = IModalMaskType.NonMasked,
        KivoAudioID audioID = KivoAudioID.None
    )
        where T : class => Open(name, maskType, audioID)?.Node.FirstBelow<T>(hidden: true);

    static AppModalView? Open(string name, IModalMaskType maskType, KivoAudioID audioID)
    {
        KivoAudio.PlaySound(audioID);
        return Instance
            .modalityManager.Add(new AppModalHandle(name, maskType), isOverriding: true)
            .AppModalView;
    }

    public static bool isPopupShowing => Instance.modalityManager.IsModalPresent;

    public static void ShowNoInternetPopup() => ShowPopup(KivoStoreKey.NoInternetPopupPath);

    /// <summary>This camera shows the room. It is the one tagged "MainCamera", or else the first that draws to the screen.</summary>
    public static Camera? MainCamera
    {
        get
        {
            var world = Host.Current.World;
            return world.FindTag("MainCamera")?.Get<Camera>()
                ?? world.Root.Below<Camera>().Find(static c => c.Enabled && c.Target is null);
        }
    }

    /// <summary>This camera draws nothing. It sees the canvases as the screen shows them, and serves to find points and colliders on them.</summary>
    public static Camera UICamera => Instance.uiCamera;

    /// <summary>The scene's canvas for what is made in code: the node tagged "Canvas_UI", else the first canvas.</summary>
    public static Node? Canvas_UI
    {
        get =>
            canvasUI.Live()
            ?? (
                canvasUI =
                    Host.Current.World.FindTag("Canvas_UI")
                    ?? Host.Current.Scenes.Current?.Root.FirstBelow<Canvas>()?.Node
            );
        set => canvasUI = value;
    }

    /// <summary>
    /// False while anybody holds the screen: no tap, drag or gesture counts. Setting it is one more hold, which has no owner. It is for
    /// a lock that one class sets and another frees; all others take a <see cref="TouchLock"/>.
    /// </summary>
    public bool TouchEnable
    {
        get => !m_ScreenMask.Active;
        set
        {
            isTouchOff = !value;
            ShowMask();
        }
    }

    /// <summary>Who keeps the screen locked.</summary>
    public IEnumerable<string> TouchHolders =>
        holds.Select(static hold => hold.Owner).Concat(isTouchOff ? [nameof(TouchEnable)] : []);

    internal void AddHold(TouchLock hold)
    {
        if (!holds.Contains(hold))
            holds.Add(hold);
        ShowMask();
    }

    internal void RemoveHold(TouchLock hold)
    {
        holds.Remove(hold);
        ShowMask();
    }

    void ShowMask() => m_ScreenMask.Active = isTouchOff || holds.Count > 0;

    public void SetFingerEnable(bool enable) => fingerControl.Enabled = enable;

    public bool IsUITouched => IsPointerOverUIObject(Input.Position);

    public bool IsPointerOverUIObject(Vector2 screenPosition) =>
        UiEvents.AnythingAt(screenPosition);

    public void PauseGame()
    {
        if (isGamePaused)
            return;
        isGamePaused = true;
        curTimeScale = World.TimeScale;
        World.TimeScale = 0;
    }

    public void ResumeGame()
    {
        isGamePaused = false;
        World.TimeScale = curTimeScale;
    }
}

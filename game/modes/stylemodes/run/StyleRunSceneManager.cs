namespace Hemline;

/// <summary>The scene of a run against the clock. It makes the game, its countdown and its bar anew for each attempt.</summary>
public abstract class StyleRunSceneManager : GameGenericSceneBase
{
    const float SetUpSeconds = .2f;

    [Inject]
    KivoSceneInitFinishSignal initSignal = null!;

    [Inject]
    StyleRunData run = null!;

    /// <summary>The parent of the game's views.</summary>
    [Bind]
    Node uiRoot = null!;

    [Bind]
    Node debugRoot = null!;

    [Bind]
    Label debugText = null!;

    /// <summary>Every scene opens with a clean-up that takes whatever nobody holds, also what was just loaded for later.</summary>
    readonly HashSet<object?> kept = [];

    Node? game;
    SlidingWidget? bar;
    bool hasRun;

    protected StyleTimerControl? Timer { get; private set; }

    /// <summary>Builds the scene behind its cover, and calls <see cref="OpenCover"/> in the end.</summary>
    protected abstract void Prepare();

    /// <summary>The cover has opened.</summary>
    protected abstract void Begin();

    protected abstract void OnTimesUp();

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(run.TimesUpSignal, OnTimesUp);
    }

    protected override void initUI()
    {
        base.initUI();
        BackSceneID = KivoSceneID.CoverPage;
        UpdateUi();
        hasRun = run.IsPlayable;
        if (hasRun)
        {
            Prepare();
            return;
        }
        Log.Warning($"{run.Mode} has no run to play");
        OpenCover();
    }

    /// <summary>Reads these pieces and holds them until the scene ends, so that no pick waits for a file.</summary>
    protected void KeepPieces(IEnumerable<string> itemIds)
    {
        foreach (var item in GLDControl.ConfigHolder.GetItemHolders(itemIds))
        {
            item.LoadAsset();
            foreach (var model in item.modelHolders)
            {
                kept.Add(model.AssetEntity);
                foreach (var mesh in model.AssetEntity?.Meshes ?? [])
                    Keep(Material.Parse(mesh.Material));
                foreach (var cloth in model.materialHolders)
                    Keep(cloth.AssetEntity);
            }
            item.UnloadAsset();
            kept.Add(item.Icon);
        }

        void Keep(Material? cloth) // and with it its textures
        {
            kept.Add(cloth);
            cloth?.Rest();
        }
    }

    protected void OpenCover() =>
        Tween.Call(Node, SetUpSeconds, () => initSignal.Dispatch(true)).Unscaled();

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (hasRun)
            Begin();
        else
            StartRoutine(KivoWait.WaitForFrame(1, EnterNextScene));
    }

    protected override void OnBackButtonClick()
    {
        if (run.ConfirmsLeaving())
            base.OnBackButtonClick();
    }

    void UpdateUi()
    {
        debugRoot.Active = GameGlobalData.IsDebugUiVisible;
        debugText.Value = $"IsViaRv:{run.IsEntryViaRv}";
    }

    protected T Load<T>(string view)
        where T : class => KivoLoad.Instantiate<T>(view, uiRoot, KivoLoad.TransStayOption.Local)!;

    /// <summary>Starts an attempt.</summary>
    protected T LoadPlay<T>()
        where T : StyleRunControl
    {
        UpdateUi();
        var control = Load<T>($"Prefab_{run.Mode}View");
        game = control.Node;
        control.TimerControl = Timer = Load<StyleTimerControl>($"{run.Mode}Timer");
        bar = Load<SlidingWidget>($"{run.Mode}ProcessBar");
        return control;
    }

    protected void UnloadPlay()
    {
        game?.Destroy();
        Timer?.Unload();
        bar?.Unload();
        game = null;
        Timer = null;
        bar = null;
    }

    protected abstract void ShowFullReward();

    /// <summary>Wins the attempt at once, for developers.</summary>
    public void DebugShowFullReward()
    {
        if (!KivoDebugSettingsData.Instance.IsGlobalEnabled || !run.IsPlayable || run.IsOver)
            return;
        run.IsGameWon = true;
        run.RewardStars = 3;
        Timer?.OnGameWon();
        ShowFullReward();
    }

    protected override void OnButtonClickWithButtonName(
        KivoUINormalButton button,
        string pButtonName
    )
    {
        if (pButtonName == "btnBackScene")
            OnBackButtonPress();
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        DDNA.SceneEntered(run.Place);
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        DDNA.SceneExit(run.Place);
    }
}

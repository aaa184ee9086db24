/*
 * Gives a scene its life cycle as a row of overridable hooks. OnRegister ties the view to its
 * scene module, Start runs the init hooks, and OnLoadingFinished leads to PlayStart.
 * KivoStartModule calls Clear before it unloads the scene, and the clean hooks then run in the
 * reverse order of the init hooks. The back key and the common back button can both lead to
 * OnBackButtonClick, which enters BackSceneID.
 */
namespace Hemline;

/// <summary>The one view in each scene that builds it, answers the back key, and hears every button of the scene and its popups.</summary>
public abstract class KivoGenericSceneBase : BackButtonView
{
    /// <summary>
    /// Half a centimetre in inches, about 0.197.
    /// </summary>
    const float DragInches = .5f / 2.54f;

    [Inject]
    protected KivoGlobalData GlobalData = null!;

    [Inject]
    protected KivoSceneLoadingStartSignal loadStartSignal = null!;

    [Inject]
    protected KivoSceneLoadingFinishSignal loadFinishedSignal = null!;

    [Inject]
    protected KivoUIButtonClickSignal uiButtonClickSignal = null!;

    [Inject]
    protected KivoSceneModuleBase sceneModule = null!;

    protected KivoMainController m_MainController = null!;
    protected KivoSceneID m_SceneID;

    /// <summary>The back key and the back button lead to this scene.</summary>
    public KivoSceneID BackSceneID;

    protected override void OnRegister()
    {
        base.OnRegister();
        // ClearCurrSceneAsync reaches the scene through this reference; without it, Clear would
        // not be called.
        sceneModule.SceneManager = this;
        m_SceneID = sceneModule.Data.sceneId;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(uiButtonClickSignal, OnButtonClick);
        Listen(loadFinishedSignal, OnLoadingFinished);
        Listen(loadStartSignal, OnLoadingStart);
    }

    protected override void Start()
    {
        base.Start();
        // Runs first because it fetches m_MainController. An override must call the base, since
        // OnBackButtonPress reads that field without a null check.
        initScene();
        initCharacter();
        initUI();
        // A switch sets CurSceneID before it loads the scene, and dispatches the finish signal
        // itself. None means that no switch led here, so the scene enters its own ID and calls
        // OnLoadingFinished one frame later.
        if (GlobalData.CurSceneID != KivoSceneID.None)
            return;
        GlobalData.CurSceneID = m_SceneID;
        StartRoutine(KivoWait.WaitForFrame(1, OnLoadingFinished));
    }

    /// <summary>Cleans up just before the scene is unloaded.</summary>
    public virtual void Clear()
    {
        PlayEnd();
        cleanUI();
        cleanCharacter();
        cleanScene();
    }

    protected virtual void initScene() => m_MainController = KivoMainController.Instance;

    protected virtual void cleanScene() { }

    protected virtual void initCharacter() { }

    protected virtual void cleanCharacter() { }

    protected virtual void initUI() { }

    protected virtual void cleanUI() { }

    protected virtual void PlayStart() { }

    protected virtual void PlayEnd() { }

    protected virtual void OnLoadingStart(KivoSceneID nextSceneID) { }

    protected virtual void OnLoadingFinished()
    {
        // Keeps the threshold at the same physical length whatever the density: 160 dpi gives
        // about 31.5, which the cast cuts to 31.
        UiEvents.DragThreshold = (int)(Device.Dpi * DragInches);
        PlayStart();
    }

    public override bool HandleBackButtonPress() => OnBackButtonPress();

    protected virtual bool OnBackButtonPress()
    {
        // While touch is off or a popup shows, the press counts as handled but does nothing.
        if (!m_MainController.TouchEnable || KivoMainController.isPopupShowing)
            return true;
        if (BackSceneID != KivoSceneID.None)
            OnBackButtonClick();
        else
            backButtonService?.DefaultBackButtonAction();
        return true;
    }

    protected virtual void OnBackButtonClick() => KivoMainController.EnterScene(BackSceneID);

    void OnButtonClick(KivoUINormalButton button)
    {
        if (button.UseButtonID)
            OnButtonClickWithButtonId(button, button.ButtonID);
        else
            OnButtonClickWithButtonName(button, button.ButtonKey);
    }

    protected virtual void OnButtonClickWithButtonId(
        KivoUINormalButton button,
        KivoUIButtonID buttonID
    )
    {
        // An override that leaves out the base call loses the common back button.
        if (buttonID == KivoUIButtonID.Common_Back)
            OnBackButtonClick();
    }

    protected virtual void OnButtonClickWithButtonName(
        KivoUINormalButton button,
        string pButtonName
    ) { }
}

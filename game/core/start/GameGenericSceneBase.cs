namespace Hemline;

/// <summary>This is the base of every scene's manager. It places the player's character, starts the music, and tells when there is no connection.</summary>
public abstract class GameGenericSceneBase : KivoGenericSceneBase
{
    [Inject]
    protected KivoPopupClosedSignal popupClosedSignal = null!;

    [Inject]
    protected KivoRoleControl roleControl = null!;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    protected KivoStoreUpdateStateSignal storeUpdateStateSignal = null!;

    [Inject]
    protected UpdateRvStatusSignal refreshRvSignal = null!;

    /// <summary>The player's character stands in the middle of this scene. Otherwise she waits far below it.</summary>
    public bool m_IsUseRole;

    protected new GameGlobalData GlobalData => (GameGlobalData)base.GlobalData;

    protected override void AddListeners()
    {
        Listen(popupClosedSignal, OnPopupClose);
        base.AddListeners();
        Host.Current.Paused += OnAppPause;
    }

    protected override void RemoveListeners()
    {
        Host.Current.Paused -= OnAppPause;
        base.RemoveListeners();
    }

    protected override void Start()
    {
        base.Start();
        PlaySceneBgMusic();
    }

    protected virtual void PlaySceneBgMusic()
    {
        if (ShouldReplayBgm)
            KivoAudio.PlayBgMusic(GameAudioData.GetSceneBgMusicID(m_SceneID));
    }

    /// <summary>The music goes on through the catalogues, the brands' shelves, and from the start into the shop.</summary>
    bool ShouldReplayBgm =>
        (GlobalData.FrontSceneID, GlobalData.CurSceneID)
            is not
                (KivoSceneID.Catalogs or KivoSceneID.Shelt, _)
                and not
                (_, KivoSceneID.Catalogs or KivoSceneID.Shelt)
                and not
                (KivoSceneID.Loading, KivoSceneID.CoverPage);

    /// <summary>This method hears the key of each popup that closes.</summary>
    protected virtual void OnPopupClose(string popupKey) { }

    protected virtual void OnSceneUnlock() { }

    protected virtual void EnterNextScene() => KivoMainController.EnterScene(KivoSceneID.CoverPage);

    protected override void initCharacter()
    {
        base.initCharacter();
        KivoRoot.GetInstance<IMainCharacter>()?.Enter(m_IsUseRole);
    }

    protected override void cleanScene()
    {
        base.cleanScene();
        KivoMainController.PopManager.CloseAllModals();
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (GlobalData.CurSceneID is not (KivoSceneID.CoverPage or KivoSceneID.Loading))
            CheckInternet();
    }

    /// <summary>Shows the notice about a missing connection, again and again until the player is online.</summary>
    void CheckInternet()
    {
        if (NetworkCheck.IsOnline || AbtestNoInternetPopup.isOpen)
            return;
        if (MBPopup.Create<AbtestNoInternetPopup>(AbtestNoInternetPopup.View) is { } popup)
            popup.onClose = CheckInternet;
    }

    protected override void OnButtonClickWithButtonId(
        KivoUINormalButton button,
        KivoUIButtonID buttonID
    )
    {
        base.OnButtonClickWithButtonId(button, buttonID);
        if (buttonID == KivoUIButtonID.Common_Complete)
            EnterNextScene();
    }

    void OnAppPause(bool paused)
    {
        if (!paused && Node.Shown)
            StartRoutine(KivoWait.WaitForFrame(2, refreshRvSignal.Dispatch));
    }
}

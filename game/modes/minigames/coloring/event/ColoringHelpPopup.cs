namespace Hemline;

/// <summary>The colouring event in three pictures.</summary>
public sealed class ColoringHelpPopup : ColoringEventPopup
{
    const float ButtonRoom = 130;

    [Bind]
    Node m_OpenColoringBtn = null!;

    bool isOpenPopup,
        isClickPlayBtn;

    /// <summary>Runs at the closing, and is told whether the player wants to play.</summary>
    public Action<bool>? OpenColoringAction;

    protected override string Place => "Help_PopUp_ColorbyNumbers";

    /// <param name="pIsCanOpenPopup">Its button leads to the event's popup, from another scene by way of the home screen.</param>
    public static ColoringHelpPopup? Create(bool pIsCanOpenPopup)
    {
        var help = MBPopup.Create<ColoringHelpPopup>("Perfab_ColoringHelpPopup");
        help?.isOpenPopup = pIsCanOpenPopup;
        return help;
    }

    protected override void Start()
    {
        base.Start();
        GameGlobalData.IsSessionColoringHelpShowed = true; // wherever she reads it, home need not show it again
        bool isAway = GameGlobalData.Instance?.CurSceneID == KivoSceneID.Collection;
        DDNA.Impression(Place, isAway ? DDNASceneName.collection_scene : DDNASceneName.home_scene);
    }

    /// <summary>Leaves the button out for a player who is at the board already. The sheet loses its room too.</summary>
    public void HidePlayButton()
    {
        m_OpenColoringBtn.Active = false;
        m_ScaleParent!.Box!.Height -= ButtonRoom;
    }

    void OnPlay()
    {
        DDNA.Click("go", Place);
        isClickPlayBtn = true;
        Leave();
    }

    protected override void ClosePopup()
    {
        base.ClosePopup();
        OpenColoringAction?.Invoke(isClickPlayBtn);
        if (!isOpenPopup || !isClickPlayBtn)
            return;
        if (GlobalData.CurSceneID == KivoSceneID.CoverPage)
            ColoringPopup.Create();
        else
        {
            Unit.IsOpenColoringPopupInHome = true;
            KivoMainController.EnterScene(KivoSceneID.CoverPage);
        }
    }
}

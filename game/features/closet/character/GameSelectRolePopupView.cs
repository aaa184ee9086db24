using System.Collections;

namespace Hemline;

/// <summary>The player chooses who she is, from three or four characters who stand side by side.</summary>
public sealed class GameSelectRolePopupView : GameGenericPopupBase
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    ChangeMainRoleSignal ChangeMainRoleSignal = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Bind]
    List<GameSelectRoleItemView> m_Items = [];

    [Bind]
    Node m_Shield = null!,
        m_BtnClose = null!,
        m_BtnQuit = null!,
        m_SkipBtn = null!;

    GameRoleID selectRoleId = GameRoleID.None;
    bool isLeft;

    /// <summary>One of these runs when a character is confirmed: the first when she is dressed next, else the second.</summary>
    public Action? GotoDressAction,
        GotoMakeupAction;

    public bool IsSelected => selectRoleId != GameRoleID.None;

    bool IsFtueOver => GLDControl.FirstFlowUnit.isOver;

    /// <summary>Opens the popup, or answers the one that is open.</summary>
    /// <param name="isFtueOver">The player may leave by a tap beside the characters.</param>
    public static GameSelectRolePopupView Create(bool isFtueOver)
    {
        if (Host.Current.World.First<GameSelectRolePopupView>() is { } open)
            return open;
        var popup = MBPopup.Create<GameSelectRolePopupView>(
            GameGlobalData.IsFourCharacters
                ? "Prefab_RoleSelectPanel_4Player"
                : "Prefab_RoleSelectPanel"
        )!;
        popup.m_BtnMaskClose?.handleClick = isFtueOver;
        return popup;
    }

    protected override void Start()
    {
        base.Start();
        m_BtnClose.Active = IsFtueOver;
        m_BtnQuit.Active = !IsFtueOver;
        m_SkipBtn.Active = !IsFtueOver && KivoDebugSettingsData.Instance.IsGlobalEnabled;
        Mark(IsFtueOver ? GLDControl.CharacterUnit.SelectEmployeeBean.RoleId : GameRoleID.None);
    }

    protected override void ShowPopup() => StartRoutine(ShowTogether());

    /// <summary>They come one a frame, and frames can be long: nobody sees an arch before somebody stands in it.</summary>
    IEnumerator ShowTogether()
    {
        while (m_Items.Exists(static item => !item.HasCome))
            yield return null;
        if (!isLeft)
            base.ShowPopup();
    }

    void Mark(GameRoleID chosen)
    {
        foreach (var item in m_Items)
            item.initData(chosen, this);
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        m_Shield.Active = false;
        if (m_CanvasGroup.Interactable)
            SetHomeCameraEnable(false);
    }

    /// <summary>The choice is saved at once, and confirmed after the delay.</summary>
    public void SetSelectRole(GameRoleID role, float delay)
    {
        if (IsSelected)
            return;
        selectRoleId = role;
        m_Shield.Active = true;
        GLDControl.CharacterUnit.ChangeSelectEmployee(role);
        DDNA.Click(
            GLDControl.CharacterUnit.SelectEmployeeBean.roleNickName,
            DDNASceneName.home_scene
        );
        Mark(role);
        Tween.Call(this, delay, CloseBtnClick);
    }

    /// <summary>A newcomer who does not want to choose leaves the game by its cross.</summary>
    public void QuitGame()
    {
        if (SecondPress.Confirms("quit_click_again"))
            Device.Quit();
    }

    public override void CloseBtnClick()
    {
        if (isLeft)
            return;
        if (!IsSelected && !IsFtueOver)
        {
            BackButtonService.Quit();
            return;
        }
        isLeft = true;
        base.CloseBtnClick();
        SetHomeCameraEnable(true);
        if (IsSelected)
            Confirm();
    }

    void Confirm()
    {
        GLDControl.FirstFlowUnit.ChangeState(FistFlowStep.Selected);
        DDNA.TutorialStep("FTUE", 2, "SelectCharacter_completed");
        ChangeMainRoleSignal.Dispatch(selectRoleId);
        (
            GameGlobalData.IsRightAwayDress && !IsFtueOver ? GotoDressAction : GotoMakeupAction
        )?.Invoke();
        HomeStateChangeSignal.Dispatch(HomeState.SelectedRole, HomeState.Decorate);
        GuideControl.HideAvatar();
    }

    void SkipGuide() => GuideControl.Skip(GLDControl.FirstFlowUnit.SkipFtue);

    protected override void OnDestroyed()
    {
        SetHomeCameraEnable(true);
        base.OnDestroyed();
        Resources.UnloadUnused();
    }
}

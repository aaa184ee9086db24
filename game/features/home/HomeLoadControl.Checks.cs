using static Hemline.HomeCheck;

namespace Hemline;

/// <summary>The popups and effects that greet the player, one after the other, each time the heads-up layer has come.</summary>
public sealed partial class HomeLoadControl
{
    /// <summary>A level comes twice: the likes may bring one.</summary>
    static readonly HomeCheck[] order =
    [
        .. Enum.GetValues<HomeCheck>().Where(static check => check <= HomeCheck.PlayLikePhone),
        HomeCheck.PlayLevelup,
        .. Enum.GetValues<HomeCheck>().Where(static check => check > HomeCheck.PlayLikePhone),
    ];

    readonly Queue<HomeCheck> m_CheckDelegates = [];

    /// <summary>The home screen is all there is: a popup would interrupt nothing.</summary>
    public bool IsIdle =>
        m_CurState == HomeState.Normal
        && GLDControl.FirstFlowUnit.isOver
        && m_CheckDelegates.Count == 0
        && !KivoMainController.isPopupShowing;

    void PlugOwnChecks()
    {
        hooks.Checks[CheckFlyMission] = _ => FlyMissions();
        hooks.Checks[HomeCheck.CheckInternet] = _ => CheckInternet();
        hooks.Checks[HomeCheck.CheckCdpChange] = _ => CheckCdpChange();
        hooks.Checks[HomeCheck.PlayLevelup] = _ => PlayLevelup();
        hooks.Checks[HomeCheck.PlayLikePhone] = _ => PlayLikePhone();
        hooks.Checks[CheckShakePhone] = _ => LetPhoneRing();
    }

    /// <summary>A run that was interrupted goes on where it stopped.</summary>
    void initOnEnterDelegate()
    {
        if (m_CheckDelegates.Count > 0)
            return;
        foreach (var check in order)
            m_CheckDelegates.Enqueue(check);
    }

    /// <summary>Tries the remaining checks until one shows something.</summary>
    public void OnEnterInterent()
    {
        // What is left waits while a call, a visit or another scene has the screen.
        if (IsGone || m_CurState != HomeState.Normal || m_Inherent.Live() is { IsLeaving: true })
            return;
        if (!m_CheckDelegates.Contains(CheckFlyMission))
            m_Inherent.Live()?.ShowNewAvatars();
        while (m_CheckDelegates.TryDequeue(out var place))
            if (hooks.Checks.TryGetValue(place, out var check) && check(this))
                return;
    }

    bool FlyMissions()
    {
        m_Inherent.Live()?.CheckFlyMission(OnEnterInterent);
        return true;
    }

    bool CheckInternet()
    {
        if (
            !GameGlobalData.IsForceOnline
            || NetworkCheck.IsOnline
            || MBPopup.Create<AbtestNoInternetPopup>(AbtestNoInternetPopup.View) is not { } popup
        )
            return false;
        popup.onClose = () =>
        {
            if (!CheckInternet())
                OnEnterInterent();
        };
        return true;
    }

    bool PlayLevelup()
    {
        if (!MBLURewardData.Instance.HasReward || MBLevelbarView.Instance is not { } bar)
            return false;
        GLDControl.ShareProgress();
        bar.DelayLevelup(OnEnterInterent);
        return true;
    }

    bool PlayLikePhone()
    {
        if (!GLDControl.gldStateModel.IsNeedLikePhone)
            return false;
        GLDControl.gldStateModel.IsNeedLikePhone = false;
        m_Inherent.Live()?.ShowLikePhone(OnEnterInterent); // books the likes: they and the mark are saved together
        GLDControl.SaveState();
        return true;
    }

    bool LetPhoneRing()
    {
        m_Inherent.Live()?.startCheckShakePhone();
        return false;
    }
}

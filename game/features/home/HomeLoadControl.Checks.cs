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

    [Inject]
    CheckShowDesignerSignal CheckShowDesignerSignal = null!;

    readonly Queue<HomeCheck> checkDelegates = [];

    /// <summary>Something has greeted the player since she came home.</summary>
    bool isGreeted;

    /// <summary>The home screen is all there is: a popup would interrupt nothing.</summary>
    public bool IsIdle =>
        curState == HomeState.Normal
        && GLDControl.FirstFlowUnit.isOver
        && checkDelegates.Count == 0
        && !KivoMainController.isPopupShowing;

    void PlugOwnChecks()
    {
        hooks.Checks[CheckFlyMission] = _ => FlyMissions();
        hooks.Checks[HomeCheck.CheckInternet] = _ => CheckInternet();
        hooks.Checks[HomeCheck.CheckCdpChange] = _ => CheckCdpChange();
        hooks.Checks[HomeCheck.PlayLevelup] = _ => PlayLevelup();
        hooks.Checks[HomeCheck.PlayLikePhone] = _ => PlayLikePhone();
        hooks.Checks[CheckShowDesigner] = _ => AwaitDesigner();
        hooks.Checks[CheckShakePhone] = _ => LetPhoneRing();
    }

    /// <summary>A run that was interrupted goes on where it stopped.</summary>
    void initOnEnterDelegate()
    {
        if (checkDelegates.Count > 0)
            return;
        isGreeted = false;
        foreach (var check in order)
            checkDelegates.Enqueue(check);
    }

    /// <summary>Tries the remaining checks until one shows something.</summary>
    public void OnEnterInterent()
    {
        // What is left waits while a call, a visit or another scene has the screen.
        if (IsGone || curState != HomeState.Normal || inherent.Live() is { IsLeaving: true })
            return;
        if (!checkDelegates.Contains(CheckFlyMission))
            inherent.Live()?.ShowNewAvatars();
        while (checkDelegates.TryDequeue(out var place))
            if (hooks.Checks.TryGetValue(place, out var check) && check(this))
            {
                isGreeted |= place != CheckFlyMission; // which takes its time without news too
                return;
            }
    }

    bool FlyMissions()
    {
        inherent.Live()?.CheckFlyMission(OnEnterInterent);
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
        inherent.Live()?.ShowLikePhone(OnEnterInterent); // books the likes: they and the mark are saved together
        GLDControl.SaveState();
        return true;
    }

    /// <summary>Nobody asked for his long talk: it follows no other greeting, and the first promotion's call goes first.</summary>
    bool AwaitDesigner()
    {
        if (!isGreeted && !OffersFeature.IsQuiet && !GLDControl.FirstFlowUnit.IsSelfieFirstDialog())
            CheckShowDesignerSignal.Dispatch();
        return World.First<DesignerControl>() is not null;
    }

    bool LetPhoneRing()
    {
        inherent.Live()?.startCheckShakePhone();
        return false;
    }
}

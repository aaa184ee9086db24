namespace Hemline;

/// <summary>Cash for a video.</summary>
public sealed class CashRvPopupView : GameGenericPopupBase
{
    const string Kind = "rvCash";

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    MBGoldAddSingal addCash = null!;

    [Bind]
    Label amountText = null!;

    [Bind]
    RvButtonStateControl video = null!;

    int amount;
    bool isPaid;

    public static CashRvPopupView? Create()
    {
        Report(DDNASceneName.home_scene, DDNASceneName.rvCash_scene);
        return ShowPopup<CashRvPopupView>("Prefab_CashRvPanel");
    }

    static void Report(DDNASceneName left, DDNASceneName entered)
    {
        DDNA.SceneExit(left);
        DDNA.SceneEntered(entered);
        DDNAView.SceneEnterSource = entered.ToString();
    }

    protected override void Start()
    {
        base.Start();
        amount = CashRvButtonView.IsAlwaysOn
            ? GameGLDConfig.VER_144_C_CASH_RV_REWARD
            : GLDSync.CashRv.GetRewardByLevel(GLDControl.MissionUnit.GetCurLevel());
        amountText.Value = Figures.Gain(amount);
        video.onReqRvCall = () => DDNA.RvWatched(DDNASceneName.home_scene, Kind);
        video.onTempUnlocked = OnWatched;
        video.InitState(new("cash_popup_rv_reward", isAfterwGrey: false));
        if (video.IsLocked)
            DDNA.RvImpression(DDNASceneName.home_scene, Kind);
    }

    void OnWatch() => video.TryUnlock();

    void OnWatched()
    {
        video.ResetLock();
        if (isPaid && !CashRvButtonView.IsAlwaysOn)
            return;
        RewardStage.Blocked = isPaid = true;
        KivoLoad.Instantiate("Particle_System_PoseUnlock_003", video.Node);
        KivoAudio.PlaySound(KivoAudioID.DU_Finish_Item_Click_115);
        DDNA.Transaction(
            new(false, null, new DDNAVirtual(amount, DDNAVirtualName.cash), "collect"),
            new() { ["impressionTrigger"] = "uncontrolled" }
        );
        addCash.Dispatch(amount);
        GiftCashIconEffect.Create(amount, default, Node.Parent, RewardStage.Release);
        if (!CashRvButtonView.IsAlwaysOn)
            CloseBtnClick();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Report(DDNASceneName.rvCash_scene, DDNASceneName.home_scene);
    }
}

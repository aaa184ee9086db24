/*
 * Offers cash for watching a video. Start settles the amount and hands OnWatched to the video
 * button; OnWatch starts the unlocking, and OnWatched pays through a Prizes. Create and
 * OnDestroyed report the change of scene to and fro.
 */
namespace Hemline;

/// <summary>Cash for a video.</summary>
public sealed class CashRvPopupView : GameGenericPopupBase
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Label amountText = null!;

    [Bind]
    RvButtonStateControl video = null!;

    /// <summary>
    /// Settled once in Start, so the sum paid is the sum on the label, even if the level changes
    /// meanwhile.
    /// </summary>
    int amount;
    bool isPaid;

    public static CashRvPopupView? Create()
    {
        DDNA.SceneChanged(DDNASceneName.home_scene, DDNASceneName.rvCash_scene);
        return ShowPopup<CashRvPopupView>("Prefab_CashRvPanel");
    }

    protected override void Start()
    {
        base.Start();
        amount = CashRvButtonView.IsAlwaysOn
            ? GameGLDConfig.VER_144_C_CASH_RV_REWARD
            : GLDSync.CashRv.GetRewardByLevel(GLDControl.MissionUnit.GetCurLevel());
        amountText.Value = Figures.Gain(amount);
        video.Offer(
            new("cash_popup_rv_reward", isAfterwGrey: false),
            DDNASceneName.home_scene,
            "rvCash",
            OnWatched
        );
    }

    void OnWatch() => video.TryUnlock();

    void OnWatched()
    {
        video.ResetLock();
        // An ordinary player is paid once per popup, which then closes. For the group that always
        // has the offer the popup stays open, and each further video pays again.
        if (isPaid && !CashRvButtonView.IsAlwaysOn)
            return;
        // Set before the prize is booked, so that a second call cannot pay twice.
        isPaid = true;
        VideoOffer.Celebrate(video.Node);
        var prizes = new Prizes { Prize.Cash(amount) };
        prizes.Report("collect", new() { ["impressionTrigger"] = "uncontrolled" });
        prizes.Book();
        prizes.Fly(Node.Parent);
        if (!CashRvButtonView.IsAlwaysOn)
            CloseBtnClick();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        DDNA.SceneChanged(DDNASceneName.rvCash_scene, DDNASceneName.home_scene);
    }

    static void Sample(CashRvPopupView popup) => popup.amountText.Value = Figures.Gain(640);
}

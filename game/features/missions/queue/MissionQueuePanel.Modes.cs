/*
 * Fills the queue's page for covers, style games and the limited show. Each Update method sets the
 * page's state and title, then the emblem, the rewards and the button with its price. OnClickCover
 * turns the cover's progress into the design step to open, and enters the scene only if the energy
 * could be charged. Whether vouchers are still of use decides between them and another reward.
 */
namespace Hemline;

/// <summary>Covers, style games and shows: what they bring, and the button that leaves for their scene.</summary>
public sealed partial class MissionQueuePanel
{
    const string StartWord = "game_txt_common_start";

    [Bind]
    Tape m_CoverProgress = null!;

    [Bind]
    Node m_CoverOK1 = null!;

    [Bind]
    Node m_CoverOK2 = null!;

    [Bind]
    Label m_TimeQuickText = null!;

    bool WantsVouchers => GLDControl.CollectionUnit.IsCanRewardBasicVoucher();

    void ShowMode(State state, string name)
    {
        ChangeState(state, Language.Get(name), m_CurMission.ClientLine());
        Show(m_Emblem, m_CurMission.avatarImage);
    }

    void UpdateCoverMission(CoverBean cover, CoverConfigBean row)
    {
        ShowMode(State.CoverContent, row.MissionName);
        // Vouchers are shown if basic ones can still be rewarded or this brand still needs some;
        // otherwise cash takes their place.
        ShowRewards(
            WantsVouchers || GLDControl.CollectionUnit.GetNeedVoucherCount(row.BrandId) > 0
                ? ("voucher", row.RewardVoucher)
                : ("cash", row.RewardCash)
        );
        m_CoverOK1.Active = cover.State >= CoverState.Dress;
        m_CoverOK2.Active = cover.State >= CoverState.Shot;
        // The tape follows the two ticks: none gives 0, the dress alone .43, dress and shot .85.
        m_CoverProgress.Amount =
            m_CoverOK2.Active ? .85f
            : m_CoverOK1.Active ? .43f
            : 0;
        m_BtnNext.Value = cover.GetStateBtnLabel();
        ShowPrice(cover.NeedCostEnergy());
    }

    void OnClickCover(CoverBean cover)
    {
        // The mode is the step after the one reached: a cover that is dressed goes on to the shot.
        // Any other state leaves the mode as it was.
        GlobalData.CurCoverMode = cover.State switch
        {
            CoverState.Accept => CoverDesignMode.Dress,
            CoverState.Dress => CoverDesignMode.Shot,
            CoverState.Shot => CoverDesignMode.Design,
            _ => GlobalData.CurCoverMode,
        };
        // The button's label, set in UpdateCoverMission, is passed along with the charge, so a
        // change of that text changes this argument too.
        if (Charge(cover.NeedCostEnergy(), "Cover_CostEnergy", m_BtnNext.Value))
            Enter(KivoSceneID.CoverDesign, StyleButton);
    }

    /// <summary>Energy stands in for vouchers that the player has no use for.</summary>
    (string, int) VouchersOrEnergy(StyleRunConfig row) =>
        WantsVouchers ? ("voucher", row.RewardVoucher) : ("energy", row.RewardEnergy);

    void UpdatePickStyleMission(PickStyleConfigBean row)
    {
        ShowMode(State.PickStyleContent, row.MissionName);
        // An amount of 0 marks a reward that is not given. A row without vouchers offers no energy
        // in their place either.
        ShowRewards(
            ("cash", row.RewardCash),
            ("ticket", row.RewardTicket),
            row.RewardVoucher > 0 ? VouchersOrEnergy(row) : ("", 0),
            ("bottle", GameGlobalData.IsBottleFeature ? row.RewardBottle : 0)
        );
        ShowStart(StartWord, row.needEnergy);
    }

    void UpdateQuickStyleMission(QuickStyleConfigBean row)
    {
        ShowMode(State.QuickStyleContent, row.MissionName);
        // 95 seconds read 01:35; a negative limit reads 00:00.
        int seconds = Math.Max(0, row.TimeLimitSec);
        m_TimeQuickText.Value = $"{seconds / 60:D2}:{seconds % 60:D2}";
        ShowRewards(("cash", row.RewardCash), ("ticket", row.RewardTicket), VouchersOrEnergy(row));
        ShowStart(StartWord);
    }

    void UpdateTimeLimitMission()
    {
        ChangeState(
            State.TimeLimitContent,
            Language.Get("queue_show"),
            MissionLooks.For(Language.Get("game_txt_npc_tovasdel"))
        );
        Show(m_Emblem, m_CurMission.avatarImage);
        ShowRewards(); // the event's own card shows them, and its time
        ShowStart(StartWord);
    }
}

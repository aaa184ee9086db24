using System.Collections;

namespace Hemline;

/// <summary>The editor's call of thanks when the player is back in her shop. It pays vouchers, or else cash, and finishes the cover.</summary>
public sealed class CoverRewardControl : ClosingCall
{
    const string Source = "CoverDesignReward";

    readonly Prizes prizes = [];

    CoverBean Cover => field ??= GlobalData.CurCoverBean!;

    protected override (string, string) Lines =>
        (Cover.ConfigBean?.FinalClientDialog ?? "", Cover.ConfigBean?.FinalAnswer ?? "");

    public static void Create() =>
        KivoLoad.Instantiate(
            "Prefab_CoverDesignReward",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );

    protected override void Book()
    {
        if (Cover.ConfigBean is { } row)
        {
            prizes.Add(PrizeOf(row));
            ReportRefused(row);
        }
        if (prizes.Book(Finish))
            prizes.Report(Source);
    }

    /// <summary>Vouchers of the cover's brand, or else of any basic one; cash when the collections have too little room for them.</summary>
    public static Prize PrizeOf(CoverConfigBean row)
    {
        var cash = Prize.Cash(row.RewardCash);
        if (row.RewardVoucher < 1)
            return cash;
        bool ofBrand = GameGLDControl.Instance!.CollectionUnit.GetNeedVoucherCount(row.BrandId) > 0;
        return new VoucherPrize(row.RewardVoucher, ofBrand ? row.BrandId : -1)
        {
            MayExceed = ofBrand,
            Source = VoucherFromType.CoverDesign,
        }.Or(cash);
    }

    /// <summary>Analytics also hears of vouchers for which the collections have some room, but too little.</summary>
    void ReportRefused(CoverConfigBean row)
    {
        if (
            row.RewardVoucher > 0
            && prizes.AmountOf(CommonRewardType.voucher) == 0
            && GLDControl.CollectionUnit.IsCanRewardBasicVoucher()
        )
            DDNA.Transaction(new VoucherPrize(row.RewardVoucher).Transaction(Source));
    }

    void Finish()
    {
        Cover.State = CoverState.Reward;
        GLDControl.CoverUnit.FinishMission(save: true);
        GLDControl.AchievementUnit.ChangeProgress(
            AchievementType.PlayCoverDesign,
            null,
            save: true
        );
    }

    protected override IEnumerator ShowReward()
    {
        bool hasLanded = false;
        prizes.Fly(null, () => hasLanded = true);
        yield return Wait.Until(() => hasLanded);
    }
}

/// <summary>A cover that has gone to press is paid as soon as the player is home.</summary>
sealed class CoverFeature : HomeFeature
{
    public override void Plug(HomeHooks home) => home.Resumes[HomeResume.Cover] = Reward;

    static bool Reward(HomeLoadControl home)
    {
        if (GameGLDControl.Instance!.CoverUnit.CurBean is not { State: >= CoverState.Design } cover)
            return false;
        GameGlobalData.Instance!.CurMission = cover;
        CoverRewardControl.Create();
        return true;
    }
}

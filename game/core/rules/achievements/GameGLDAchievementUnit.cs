/*
 * Keeps a counter bean for each row of the achievement table in the second record and raises it as
 * the player acts. ChangeProgress finds the bean through an index of kind and parameter, adds the
 * amount and reports a newly reached phase; CountCollected takes the same way for what the
 * collections already hold. IsTip and GetRewardType then tell what is new and which prize waits.
 */
namespace Hemline;

/// <summary>Counts what the player does, in three phases: bronze, silver, gold.</summary>
public sealed partial class GameGLDAchievementUnit : GameGLDControlUnitBase
{
    const int Announced = 2;

    /// <summary>
    /// Built once, at the first counted step, and holds the same objects as Achs: replacing beans
    /// in that list would leave it stale.
    /// </summary>
    Dictionary<string, AchievementBean>? byKind;

    protected override string Key => "GameGLDAchievementUnit";

    protected override int GetPart() => 2;

    List<AchievementBean> Achs => GLDStateModel2.Achievements.Achs;

    protected override void ValidateInit()
    {
        // This runs at every start, so only an empty list is filled; otherwise a second set of
        // beans would join the first.
        if (Achs.Count > 0)
            return;
        Achs.AddRange(
            GLDSync.Achievement.data.Select(row => new AchievementBean { ConfigID = row.ConfigID })
        );
        Owner.SaveState2();
    }

    public List<AchievementBean> GetAchievementBeans() => Achs;

    public AchievementConfigBean? GetConfigBean(int id) =>
        GLDSync.Achievement.data.Find(row => row.ConfigID == id);

    public bool IsOpenAchievement() =>
        Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.ACHIEVEMENT_START_LEVEL;

    /// <param name="parameter">The colour, style or category that was used, where the kind counts one.</param>
    public void ChangeProgress(AchievementType type, string? parameter, bool save, int amount = 1)
    {
        if (
            !IsOpenAchievement()
            || !(byKind ??= Index()).TryGetValue($"{type}_{parameter}", out var bean)
        )
            return;
        if (bean.rewardPhase < AchievementPhase.Gold)
        {
            bean.IsNeedTip = true;
            // Comparing around the addition keeps steps within a phase silent. One that leaps over
            // two phases sends a single event, for the later one.
            var before = bean.CanRewardPhase;
            bean.progress += amount;
            if (bean.CanRewardPhase != before)
                SendAchievementEvent(bean, bean.CanRewardPhase);
        }
        Save2If(save);
    }

    /// <summary>What was collected before achievements open counts as well: who was quick would have too little left to win.</summary>
    public void CountCollected()
    {
        var collections = Owner.CollectionUnit;
        var brands = collections.CollectionAllBrandIds;
        Reach(AchievementType.PremiumCollection, brands.Count(collections.IsGetAllDressOfBrand));
        Reach(AchievementType.UnlockDesignerItem, collections.GetPieceCount(brands));
    }

    void Reach(AchievementType type, int amount)
    {
        // It only raises: progress 3 and amount 5 add 2, amount 3 adds nothing, so counting again
        // does no harm. ChangeProgress still refuses below the start level.
        if (
            Achs.Find(bean => bean.ConfigBean?.Type == type)
                is { rewardPhase: < AchievementPhase.Gold } bean
            && amount > bean.progress
        )
            ChangeProgress(type, null, save: true, amount - bean.progress);
    }

    Dictionary<string, AchievementBean> Index()
    {
        var index = new Dictionary<string, AchievementBean>();
        // Of two rows with the same kind and parameter, the first is counted and the second only
        // logged.
        foreach (var bean in Achs)
            if (
                bean.ConfigBean is { } row
                && !index.TryAdd($"{row.Type}_{row.AchievementParam}", bean)
            )
                Log.Error($"{row.Type}_{row.AchievementParam}");
        return index;
    }

    public void SendAchievementEvent(AchievementBean bean, AchievementPhase phase) =>
        DDNA.Send(
            DDNAType.achievement,
            new()
            {
                ["achievementID"] = bean.ConfigID.ToString(),
                ["achievementName"] = bean.ConfigID.ToString(),
                ["achievementRank"] = phase.ToString(),
                ["achievementType"] = "achievementReached",
            }
        );

    /// <summary>The two most pressing ones with news. All news counts as told.</summary>
    public List<AchievementBean> IsTip()
    {
        var news = Achs.FindAll(bean => bean.IsNeedTip);
        foreach (var bean in news)
            bean.IsNeedTip = false;
        // With five pieces of news, two are returned but five lose their mark, and that is what
        // gets saved.
        Save2If(news.Count > 0);
        return [.. news.OrderByDescending(bean => bean.Order).Take(Announced)];
    }

    public bool IsCanReward() => Achs.Exists(bean => bean.IsReward);

    /// <summary>What the first waiting reward is. Vouchers that nobody needs become gems.</summary>
    public CommonRewardType GetRewardType()
    {
        if (Achs.Find(bean => bean.IsReward) is not { } waiting)
            return CommonRewardType.None;
        var collections = Owner.CollectionUnit;
        // If 10 vouchers are due and the basic brands need 7, the answer is gems; if they need 10,
        // it stays vouchers.
        return
            waiting.CurRewardType == CommonRewardType.voucher
            && collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds)
                < waiting.CurPhaseReward
            ? CommonRewardType.gem
            : waiting.CurRewardType;
    }

    public void ChangeDebugProgress(int id, int amount)
    {
        if (amount < 1 || Achs.Find(bean => bean.ConfigID == id) is not { } bean)
            return;
        // Skips the level check, gold limit, tip and event of ChangeProgress.
        bean.progress += amount;
        Owner.SaveState2();
    }
}

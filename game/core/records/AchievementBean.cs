using Newtonsoft.Json;

namespace Hemline;

/// <summary>How many of an achievement's three phases were paid.</summary>
public enum AchievementPhase
{
    None,
    Bronze,
    Silver,
    Gold,
}

public sealed class AchievementBean
{
    public int progress;
    public int ConfigID;

    /// <summary>There is progress that the home screen has not told of.</summary>
    public bool IsNeedTip;
    public AchievementPhase rewardPhase;

    int Phase => Math.Clamp((int)rewardPhase, 0, 2);

    [JsonIgnore]
    public AchievementConfigBean? ConfigBean =>
        GLDSync.Achievement.data.Find(row => row.ConfigID == ConfigID);

    [JsonIgnore]
    public int CurPhaseTriger => ConfigBean?.Triggers[Phase] ?? 0;

    [JsonIgnore]
    public int CurPhaseReward => ConfigBean?.Rewards[Phase] ?? 0;

    [JsonIgnore]
    public CommonRewardType CurRewardType => ConfigBean?.RewardsType[Phase] ?? default;

    /// <summary>A reward waits.</summary>
    [JsonIgnore]
    public bool IsReward => rewardPhase < AchievementPhase.Gold && progress >= CurPhaseTriger;

    /// <summary>The highest phase that the progress reaches, paid or not.</summary>
    [JsonIgnore]
    public AchievementPhase CanRewardPhase =>
        (AchievementPhase)(
            (ConfigBean?.Triggers.FindLastIndex(needed => progress >= needed) ?? -1) + 1
        );

    /// <summary>Larger first: waiting rewards, then open achievements, then finished ones; the fuller, the further up.</summary>
    [JsonIgnore]
    public int Order
    {
        get
        {
            const int phaseStep = 10000;
            int place =
                rewardPhase == AchievementPhase.Gold
                    ? 110100 + 3 * phaseStep
                    : (IsReward ? 310100 : 210100) + (int)rewardPhase * phaseStep;
            float filled = MathF.Round(progress / (float)Math.Max(CurPhaseTriger, 1), 2);
            return place + (int)(Math.Clamp(filled, 0, 0.99f) * phaseStep) - ConfigID;
        }
    }

    public void CopyFrom(AchievementBean other)
    {
        progress = other.progress;
        rewardPhase = other.rewardPhase;
        IsNeedTip = other.IsNeedTip;
    }
}

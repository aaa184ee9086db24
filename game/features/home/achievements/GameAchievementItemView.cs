/*
 * Shows one achievement as a row and pays out its reward. SetData stores the bean and fills in
 * what stays fixed, and UpdateUI derives bar, medal, button and reward from the bean's present
 * state, so it can be called again after any change. Claim works out the prize, books it together
 * with the next phase, reports it and then asks the owner through OnRefreshUIEvent to redraw. The
 * same row serves the panel and the toast, where m_IsTip blocks claiming.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>One achievement: how far it has come, the medal that it works towards, and the button that claims the reward.</summary>
public sealed class GameAchievementItemView : KivoUINormalButton
{
    static readonly string[] numerals = ["I", "II", "III"];

    [Bind]
    Label m_NameText = null!,
        m_DescText = null!,
        m_TextProgress = null!,
        m_TextGem = null!,
        m_MedalText = null!;

    [Bind]
    Tape m_ProgressImg = null!;

    [Bind]
    Panel m_Bg = null!,
        m_Medal = null!;

    [Bind]
    Image m_Icon = null!,
        m_RewardIcon = null!;

    [Bind]
    Node m_Light = null!,
        m_Mask = null!;

    [Bind]
    KivoUINormalButton m_BtnReward = null!;

    /// <summary>The colours for bronze, silver and gold.</summary>
    public List<SKColor> m_Bgs = [],
        m_Medals = [];

    /// <summary>The colours of a full bar and of one that is filling.</summary>
    public List<SKColor> m_Progress = [];

    /// <summary>The row belongs to the toast, where nothing can be claimed.</summary>
    public bool m_IsTip;

    /// <summary>This action runs after a claim.</summary>
    public Action? OnRefreshUIEvent;

    /// <summary>
    /// SetData must come before UpdateUI or a claim, as both read this without a check.
    /// </summary>
    AchievementBean bean = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_BtnReward.OnClickEvent += _ => Claim();
    }

    public void SetData(AchievementBean bean)
    {
        this.bean = bean;
        Node.Name = $"achievement{bean.ConfigID}";
        m_NameText.Text = bean.ConfigBean?.AchievementName;
        m_DescText.Text = bean.ConfigBean?.AchievementDesc;
        KivoSprite.SetSprite(m_Icon, $"icon_achievement_{bean.ConfigID:D2}");
        UpdateUI();
    }

    public void UpdateUI()
    {
        var (progress, goal) = (bean.progress, bean.CurPhaseTriger);
        // Once the phase has reached Gold the row counts as complete, whatever progress and goal
        // say.
        bool isGold = bean.rewardPhase >= AchievementPhase.Gold,
            isFull = isGold || progress >= goal;
        // A goal of zero is divided as 1, which avoids a division by zero.
        m_ProgressImg.Amount = progress / (float)Math.Max(goal, 1);
        m_ProgressImg.Colour = m_Progress[isFull ? 0 : 1];
        m_TextProgress.Value = isFull ? Language.Get("game_txt_complete") : $"{progress}/{goal}";

        // The phase goes up with each claim, so phase 0 shows the medal being worked towards, I,
        // and phase 1 shows II. From phase 2 on it stays at III, since there is no fourth entry;
        // both colour lists need three entries for the same reason.
        int medal = Math.Clamp((int)bean.rewardPhase, 0, numerals.Length - 1);
        m_Bg.Colour = m_Bgs[medal];
        m_Medal.Colour = m_Medals[medal];
        m_MedalText.Value = numerals[medal];
        m_Mask.Active = isGold;
        m_Light.Active = bean.IsReward;
        m_BtnReward.Node.Active = bean.IsReward && !m_IsTip;
        // The description gives way to the claim button. In the toast the button never shows, so
        // the description stays.
        m_DescText.Node.Active = !m_BtnReward.Node.Active;

        var reward = Reward();
        m_RewardIcon.Node.Active = reward is not null;
        // A kind without a prize still shows its bare amount, but no icon.
        m_TextGem.Value = Figures.Plain(reward?.Amount ?? bean.CurPhaseReward);
        if (reward is not null)
            KivoSprite.SetSprite(m_RewardIcon, reward.Picture);
    }

    /// <summary>What the current phase pays. It is null for a kind that achievements do not give.</summary>
    Prize? Reward()
    {
        var (kind, amount) = (bean.CurRewardType, bean.CurPhaseReward);
        return kind switch
        {
            CommonRewardType.voucher => new VoucherPrize(amount).Or(
                Prize.Gems(amount * GameGLDConfig.VOUCHER_PRE_GEM)
            ),
            CommonRewardType.cash
            or CommonRewardType.gem
            or CommonRewardType.energy
            or CommonRewardType.ticket
            or CommonRewardType.bottle => Prize.Of(kind, amount),
            _ => null,
        };
    }

    void Claim()
    {
        if (m_IsTip || !bean.IsReward)
            return;
        var reward = Reward();
        // Prize, kind and amount are fixed before Book is called, as its action raises rewardPhase
        // and a later look could describe another phase. They name what is really given, which for
        // vouchers may be gems.
        var (kind, amount) = (
            reward?.Kind ?? bean.CurRewardType,
            reward?.Amount ?? bean.CurPhaseReward
        );
        var prizes = new Prizes { reward };
        prizes.Book(() =>
        {
            bean.rewardPhase++;
            GameGLDControl.Instance!.SaveState2();
        });
        ReportClaim(kind, amount);
        string buttonId = $"Achievement_{bean.ConfigID:D2}_{bean.rewardPhase}";
        // With no prize to describe the payment, the bean's amount is reported here under the name
        // None.
        if (reward is null)
            DDNA.Transaction(
                new(false, null, new DDNAVirtual(amount, DDNAVirtualName.None), buttonId)
            );
        prizes.Report(buttonId);
        // Outside a GameAchievementPanel there is no such parent, and Fly receives null.
        prizes.Fly(Node.Above<GameAchievementPanel>()?.Node.Parent);
        // The row does not redraw itself; in the panel this action updates all rows, this one
        // included.
        OnRefreshUIEvent?.Invoke();
        InherentControl.Control?.CheckNewAchievement();
    }

    void ReportClaim(CommonRewardType kind, int amount) =>
        DDNA.Send(
            DDNAType.achievement,
            new()
            {
                ["achievementID"] = bean.ConfigID.ToString(),
                ["achievementName"] = bean.ConfigID.ToString(),
                ["achievementRank"] = bean.rewardPhase.ToString(),
                ["achievementType"] = "achievementClaimed",
                ["itemType"] = "virtualCurrency",
                ["itemName"] = kind.ToDDNAVirtualType().ToString(),
                ["itemAmount"] = amount,
            }
        );
}

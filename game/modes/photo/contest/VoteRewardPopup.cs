using System.Collections;

namespace Hemline;

/// <summary>
/// Shows what a contest has won, and leads home: energy, and after a double date cash too. What the votes have not paid yet it pays as it
/// opens, and a video gives the same once more; whoever leaves the game meanwhile has her reward.
/// </summary>
public class VoteRewardPopup : GameGenericPopupBase
{
    const string Take = "GainReward",
        Double = "VoteRewardRv";

    [Inject]
    protected CovershootData covershootData = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    /// <summary>One for each kind of reward that the popup can show.</summary>
    [Bind]
    List<Label> amounts = [];

    [Bind]
    RvButtonStateControl m_RvButtonStateControl = null!;

    readonly Prizes prizes = [];
    bool isTaken;

    /// <summary>What was won, in the order of the amounts on the popup.</summary>
    protected virtual (CommonRewardType Kind, int Amount)[] Totals =>
        GlobalData.isDoubleDateContest
            ? [Energy, (CommonRewardType.cash, covershootData.RewardCash)]
            : [Energy];

    (CommonRewardType, int) Energy => (CommonRewardType.energy, covershootData.RewardEnergy);

    /// <summary>What analytics call its video.</summary>
    protected virtual string VideoKind =>
        GlobalData.isDoubleDateContest
            ? "rvDoubleRewardVotingSceneCashAndEnergy"
            : "rvDoubleRewardVotingSceneEnergy";

    protected virtual void ClearTotals() =>
        covershootData.RewardEnergy = covershootData.RewardCash = 0;

    public static VoteRewardPopup? Create() => Open<VoteRewardPopup>(nameof(VoteRewardPopup));

    /// <summary>An open one is answered as it is.</summary>
    protected static T? Open<T>(string view)
        where T : VoteRewardPopup =>
        Host.Current.World.Root.FirstBelow<T>() ?? MBPopup.Create<T>(view);

    protected override void Start()
    {
        base.Start();
        foreach (var (index, label) in amounts.Index())
        {
            label.Node.Parent!.Active = index < Totals.Length;
            if (index < Totals.Length)
                label.Value = $"+{Totals[index].Amount}";
        }
        if (IsRegistered)
            Book();
        m_RvButtonStateControl.Offer(
            new("vote_rv_reward"),
            ContestVoteControl.Place,
            VideoKind,
            RvResult
        );
        StartRoutine(KivoWait.WaitForYield(GameDebugAutoMission.Awaited(), CloseBtnClick));
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == Take)
            CloseBtnClick();
        else if (buttonName == Double && !isTaken)
            m_RvButtonStateControl.TryUnlock();
    }

    /// <summary>A contest that was entered from the home screen rests from now on.</summary>
    void Book()
    {
        foreach (var (kind, amount) in Totals)
            prizes.Add(Prize.Of(kind, amount));
        prizes.AreGiven = !GlobalData.onlyContest;
        prizes.Book(() =>
        {
            ClearTotals();
            if (GLDControl.MissionUnit.GetCurLevel() == ContestVoteControl.FirstContestLevel)
                GLDControl.gldStateModel.OtherData.IsFirstVote = false;
            if (GlobalData.onlyContest)
                GLDControl.TimerUnit.StartTimer(GameGLDTimerID.VoteEnergy, save: true);
        });
    }

    /// <summary>The second half is booked as the video ends; the counting only shows it.</summary>
    void RvResult()
    {
        if (isTaken)
            return;
        int[] single = [.. prizes.Select(static prize => prize.Amount)];
        prizes.Double();
        VideoOffer.Celebrate(amounts[0].Node);
        m_RvButtonStateControl.Node.Active = false;
        StartRoutine(IncreaseEnergyNum(single));
    }

    IEnumerator IncreaseEnergyNum(int[] single)
    {
        foreach (var label in amounts.Take(single.Length))
            KivoLoad.Instantiate("Particle_IncreaseNum", label.Node);
        yield return Wait.Seconds(1);
        KivoAudio.PlayOnTarget(amounts[0].Node, KivoAudioID.Coin_Counter_114);
        foreach (var (label, amount) in amounts.Zip(single))
            Moves.Count(label, amount, amount * 2, "+", seconds: 1);
        yield return Wait.Seconds(1.5f);
        CloseBtnClick();
    }

    public override void CloseBtnClick()
    {
        isTaken = true;
        base.CloseBtnClick();
    }

    protected override void ClosePopup()
    {
        base.ClosePopup();
        if (!prizes.IsBooked)
            return;
        prizes.Report("like_reward");
        prizes.Fly(null, static () => KivoMainController.EnterScene(KivoSceneID.CoverPage));
    }
}

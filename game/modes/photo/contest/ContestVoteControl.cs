/*
 * Runs one contest as a chain of coroutines and callbacks. Start sets the tally's icons and
 * launches ShowImage, which waits for two photos in the shared list of CovershootData, deals them
 * and opens the vote. A tap or the automatic player leads to Vote, which books the result and then
 * either has HideImage make the next pair and show it, or calls End after a pause. The totals in
 * CovershootData outlive this view, as the reward popup reads and clears them.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// The photo contest: five times the player guesses which of two photos the crowd likes more. Chance decides, except in her first
/// contest. Right guesses add to the scene's totals, which a popup shows at the end.
/// </summary>
public sealed class ContestVoteControl : BackButtonView
{
    public const string Place = "likeScene";
    /// <summary>
    /// The reward popup compares with the same level when it clears IsFirstVote, so both ends of
    /// the first contest hang on this number.
    /// </summary>
    public const int FirstContestLevel = 2;
    /// <summary>
    /// The loss is an index from zero: in a first contest votes 0, 2, 3 and 4 win and vote 1, the
    /// second, loses.
    /// </summary>
    const int MAX_VOTE_COUNT = 5,
        FirstContestLoss = 1;
    const float EndDelay = 2,
        SlideOutSeconds = .5f;

    [Inject]
    KivoUIButtonClickSignal uiButtonClickSignal = null!;

    [Inject]
    CovershootData covershootData = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    VoteCard m_Left = null!,
        m_Right = null!;

    [Bind]
    Node m_VSImage = null!;

    [Bind]
    VoteTally tally = null!;

    /// <summary>The scene sets it.</summary>
    public ContestPhotoFactoryView PhotoFactory { get; set; } = null!;

    /// <summary>
    /// Votes cast so far, 0 to 5. Until Vote raises it, it is also the index of the current vote's
    /// heart.
    /// </summary>
    int voteCount;
    bool isFirstVoting,
        takesVote,
        isOver;

    bool ShouldShowGem => GlobalData.isDoubleDateContest && !GameGlobalData.IsHideFeatures;
    VoteCard[] Cards => [m_Left, m_Right];

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(uiButtonClickSignal, OnUIButtonClick);
        DDNA.SceneEntered(Place);
    }

    protected override void RemoveListeners()
    {
        base.RemoveListeners();
        DDNA.SceneExit(Place);
    }

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        isFirstVoting =
            GLDControl.MissionUnit.GetCurLevel() == FirstContestLevel
            && GLDControl.gldStateModel.OtherData.IsFirstVote;
        m_Left.Node.Active = m_Right.Node.Active = false;
        tally.Begin(
            ShouldShowGem ? ["gem"]
            : GlobalData.isDoubleDateContest ? ["energy", "cash"]
            : ["energy"]
        );
        StartRoutine(ShowImage());
    }

    IEnumerator ShowImage()
    {
        var pair = covershootData.votePhotoTextureList;
        m_VSImage.Active = true;
        m_VSImage.Scale = Vector3.Zero;
        Tween.Scale(m_VSImage, 1, .6f).Ease(Ease.BackOut);
        yield return Wait.Seconds(.3f);
        // The factory empties the list and then adds one photo at a time, so a count of two means
        // that the pair is complete.
        while (pair.Count < Cards.Length)
            yield return null;
        tally.SlideIn();
        m_Left.Deal(pair[0]);
        m_Right.Deal(pair[1]);
        yield return KivoWait.WaitForFrame(5);
        Array.ForEach(Cards, static card => card.SlideIn());
        yield return Wait.Seconds(.2f);
        // Taps count from here, while the cards are still sliding: .2 of their .4 seconds have
        // passed. Floating has to wait for the rest.
        takesVote = true;
        yield return Wait.Seconds(.2f);
        Array.ForEach(Cards, static card => card.Float());
        // Ends on a vote or in automatic play. If takesVote still stands, nobody has tapped, and a
        // random card is chosen.
        yield return Wait.Until(() => !takesVote || GameDebugAutoMission.IsAuto);
        if (takesVote)
            Vote(KVTool.RandomBool() ? m_Left : m_Right);
    }

    void OnUIButtonClick(KivoUINormalButton button)
    {
        switch (button.ButtonKey)
        {
            case "btnVoteLeft" when takesVote:
                Vote(m_Left);
                break;
            case "btnVoteRight" when takesVote:
                Vote(m_Right);
                break;
            case "ExitContest":
                Leave();
                break;
        }
    }

    void Vote(VoteCard tapped)
    {
        // Cleared first, so that a second tap matches no case above and the wait in ShowImage
        // ends.
        takesVote = false;
        bool isLucky = Chance.Range(0, 100) < GameGLDConfig.VOTE_RIGHT_PRECENT,
            isWin = isFirstVoting ? voteCount != FirstContestLoss : isLucky;
        AddToTotals(isWin);
        KivoLoad.Instantiate("effects/likes", tapped.Node);
        // After a win the tapped card is the favourite; after a loss false == false makes it the
        // other one.
        foreach (var card in Cards)
            card.ShowLikes(isFavourite: isWin == (card == tapped));
        tapped.ShowGlow(isWin);
        // Takes the index before the next line raises it. The fifth vote passes 4, then the count
        // becomes 5 and the contest ends.
        StartRoutine(tally.PlayResult(isWin, tapped, voteCount));
        if (++voteCount < MAX_VOTE_COUNT)
            StartRoutine(HideImage());
        else
            Tween.Call(Node, EndDelay, End);
    }

    void AddToTotals(bool isWin)
    {
        Log.Plain($"vote {voteCount + 1} is {(isWin ? "won" : "lost")}");
        int energy = isWin ? GameGLDConfig.VOTE_RIGHT_ENENRY : GameGLDConfig.VOTE_WRONG_ENENRY,
            cash = isWin ? GameGLDConfig.VOTE_RIGHT_CASH_DD : 0,
            gems = isWin ? GameGLDConfig.VOTE_RIGHT_GEM_DD : 0;
        // All three totals grow whatever the contest pays; the popup picks the ones it shows.
        covershootData.RewardEnergy += energy;
        covershootData.RewardCash += cash;
        covershootData.RewardGem += gems;
        if (!GlobalData.onlyContest)
            Pay(energy, cash, gems);
    }

    /// <summary>
    /// After a shoot each vote is paid at once, for that contest never comes again. The home screen's begins anew after a stop, so the popup
    /// pays it.
    /// </summary>
    void Pay(int energy, int cash, int gems)
    {
        // The choice of kinds has to match the icons given to the tally in Start and the popup
        // chosen in End.
        Prizes won =
            ShouldShowGem ? [Prize.Gems(gems)]
            : GlobalData.isDoubleDateContest ? [Prize.Energy(energy), Prize.Cash(cash)]
            : [Prize.Energy(energy)];
        won.Book();
    }

    IEnumerator HideImage()
    {
        // Leaves time for the tally: each reward of a win flies for two legs of .5 seconds, then
        // the heart takes .5. Energy and cash make 2.5, a single reward 1.5.
        yield return Wait.Seconds(GlobalData.isDoubleDateContest ? 2.5f : 1.5f);
        Array.ForEach(Cards, static card => card.SlideOut(SlideOutSeconds));
        m_VSImage.Active = false;
        yield return Wait.Seconds(SlideOutSeconds);
        // Making photos frees the old pair first, so the cards must be off the screen by now.
        yield return PhotoFactory.CreatePhotos();
        yield return ShowImage();
    }

    /// <summary>Before the first vote she leaves for nothing.</summary>
    void Leave()
    {
        // With one to four votes cast, a second press has to confirm. After the fifth, leaving
        // merely skips the rest of the end delay.
        if (voteCount is 0 or MAX_VOTE_COUNT || SecondPress.Confirms("contest_leave"))
            End();
    }

    /// <summary>The last vote is over, or the player leaves. A first contest comes again until one has ended with a reward.</summary>
    void End()
    {
        // The delayed call and the exit button can both get here after the last vote.
        if (isOver)
            return;
        isOver = true;
        Node.Destroy();
        // Without energy no popup opens, so IsFirstVote stays set and the rest timer does not
        // start, for the popup does both as it books.
        if (covershootData.RewardEnergy < 1)
            KivoMainController.EnterScene(KivoSceneID.CoverPage);
        else if (ShouldShowGem)
            VoteRewardGemPopup.Create();
        else
            VoteRewardPopup.Create();
    }

    public override bool HandleBackButtonPress()
    {
        Leave();
        return true;
    }
}

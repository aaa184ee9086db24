using SkiaSharp;

namespace Hemline;

/// <summary>One or two stars: the player collects a part of the prizes, or watches a video for a second attempt in their place.</summary>
public class StyleTimesUpPopup : StyleEndPopup
{
    static readonly SKColor Good = new(0xFF74E9FE);

    [Bind]
    List<Node> _starsGoldenLook = [];

    [Bind]
    RvButtonStateControl m_RvButtonStateControl = null!;

    /// <summary>This action runs when the video has been watched.</summary>
    public Action? OnRestartGameAction;

    string RvType => $"rv{run.Mode}TryAgain";

    protected override void Fill()
    {
        bool isGood = run.RewardStars >= 2;
        Prizes.Add(Prize.Cash(run.Row.RewardCash), _cashParent);
        Prizes.Add(Prize.Tickets(isGood ? run.Row.RewardTicket : 0), _ticketParent);
        _descText.Value = Language.Get(
            isGood ? "game_txt_pick_style_good" : "game_txt_pick_style_decent"
        );
        _descText.Colour = isGood ? Good : SKColors.White;
        foreach (var (i, star) in _starsGoldenLook.Index())
            star.Active = i < run.RewardStars;
        m_RvButtonStateControl.Node.Parent!.Active = !run.IsEntryViaRv; // its place too, or "Collect" would stand beside the middle
        if (!run.IsEntryViaRv)
            InitLockState();
    }

    void InitLockState()
    {
        var video = m_RvButtonStateControl;
        video.InitState(new($"{run.Mode}_rv_reward".ToLowerInvariant()));
        video.onTempUnlocked = RvResult;
        video.onReqRvCall = () => DDNA.RvWatched(run.Place, RvType);
        DDNA.RvImpression(run.Place, RvType);
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName != $"{run.Mode}Rv")
            base.OnButtonClickWithButtonName(buttonName);
        else if (!Prizes.IsBooked && ConfirmsRetry())
            m_RvButtonStateControl.TryUnlock();
    }

    /// <summary>The cash comes again with any second attempt, the ticket only with another two stars.</summary>
    bool ConfirmsRetry() =>
        Prizes.AmountOf(CommonRewardType.ticket) < 1 || SecondPress.Confirms("timed_retry");

    void RvResult()
    {
        if (!Decide())
            return;
        VideoOffer.Celebrate(m_RvButtonStateControl.Node);
        run.IsEntryViaRv = true;
        m_PopupKey = $"{run.Mode}_WatchedRv";
        CloseBtnClick();
        OnRestartGameAction?.Invoke();
    }

    protected override void Collect()
    {
        Prizes.Book();
        Prizes.Fly(Node, OnRewardEnd);
    }
}

public sealed class PickStyleTimesUpPopup : StyleTimesUpPopup
{
    public static PickStyleTimesUpPopup? Create() =>
        MBPopup.Create<PickStyleTimesUpPopup>("PickStyle_TimesUpPopup");
}

/// <summary>In quick style a run may be finished in time, and still fall short of three stars.</summary>
public sealed class QuickStyleTimesUpPopup : StyleTimesUpPopup
{
    [Bind]
    Label title = null!;

    public static QuickStyleTimesUpPopup? Create() =>
        MBPopup.Create<QuickStyleTimesUpPopup>("QuickStyle_TimesUpPopup");

    protected override void Fill()
    {
        base.Fill();
        title.Value = Language.Get(run.IsGameOver ? "timed_times_up" : "timed_all_done");
    }
}

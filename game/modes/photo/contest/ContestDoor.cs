namespace Hemline;

/// <summary>The way from the home screen into a contest, which rests for some hours after it has paid.</summary>
static class ContestDoor
{
    /// <summary>How long the contest still rests; null while it is open.</summary>
    static TimeSpan? Rest =>
        GameGLDControl.Instance?.TimerUnit.GetTimerData(GameGLDTimerID.VoteEnergy)
            is { IsTargetReached: false } timer
            ? timer.TargetTime - GameGlobalData.Now
            : null;

    public static bool IsOpen => Rest is null;

    /// <summary>The label's parent shows while the contest rests.</summary>
    public static void ShowRest(Label countdown)
    {
        var rest = Rest;
        countdown.Node.Parent!.Active = rest is not null;
        if (rest is { } left)
            countdown.Value = left.toCdLabel();
    }

    /// <summary>A tap on the button. While the contest rests the button's picture only shakes, over the time that is left.</summary>
    public static void Knock(Node picture)
    {
        bool rests = Rest is not null;
        DDNA.Click(
            rests ? "like button_timerOn" : "like button_timerOff",
            DDNASceneName.home_scene
        );
        if (rests)
            Moves.Refuse(picture);
        if (rests || KivoMainController.sceneSwitchControl.Live() is not null)
            return;
        var data = GameGlobalData.Instance!;
        data.onlyContest = data.isNextCovershoot = true;
        KivoMainController.EnterScene(KivoSceneID.CoverShoot);
    }
}

/// <summary>The contest's button in the home screen's column of events.</summary>
public sealed class VoteBtnControl : HomeRightBaseButtonControl
{
    [Bind]
    Node picture = null!;

    /// <summary>The contest is always on offer, also after a time without room for it.</summary>
    public override void UpdateState()
    {
        base.UpdateState();
        ChangeSelfActiveState(true);
        ContestDoor.ShowRest(m_TimeText);
    }

    protected override void OnClick() => ContestDoor.Knock(picture);
}

/// <summary>The contest's button for any other place; it keeps its countdown by itself.</summary>
public sealed class BtnVoteTime : KivoUINormalButton
{
    [Bind]
    Node picture = null!;

    [Bind]
    Label m_TxtTime = null!;

    protected override void OnUpdate() => ContestDoor.ShowRest(m_TxtTime);

    protected override void OnClick()
    {
        base.OnClick();
        ContestDoor.Knock(picture);
    }
}

namespace Hemline;

/// <summary>The running event's button at the right edge, in the place of the vote's. It counts down, and then says that the show can begin.</summary>
public sealed class TimeLimitButton : HomeRightBaseButtonControl
{
    [Bind]
    Node m_Finish = null!;

    TimeLimitJob? job;

    protected override void InitData()
    {
        job = TimeLimitJob.Running(GLDControl);
        job?.StartTimerIfDue();
        base.InitData();
    }

    /// <summary>A tour that flies in ends an event that was not begun.</summary>
    public override void UpdateState()
    {
        ChangeSelfActiveState(
            job is not null && GLDControl.TimeLimitUnit.CurTimeLimitBean is not null
        );
        if (job is null || !SelfActiveState)
            return;
        job.CheckDeadline();
        m_Finish.Active = job.IsOver;
        m_TimeText.Node.Parent!.Active = job.IsCountingDown;
        m_TimeText.Value = job.TimeLeft.toCdLabel();
    }

    protected override void OnClick()
    {
        UpdateState();
        if (job is null || !SelfActiveState || InherentControl.Control is { IsLeaving: true })
            return;
        job.MakeCurrent();
        job.IsShowNext = job.IsOver;
        DDNA.Click("btnTimeLimit", DDNASceneName.home_scene);
        KivoMainController.EnterScene(job.Scene);
    }
}

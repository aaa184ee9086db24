/*
 * Fills the card each time it is enabled: the prizes once, and the time left every 0.2 seconds for
 * as long as the routine runs.
 */
using System.Collections;

namespace Hemline;

/// <summary>The running event's card among the waiting missions: its countdown and its prizes.</summary>
public sealed class TimeLimitMissionView : GameView
{
    const float TickSeconds = .2f;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Label m_TxtTime = null!;

    [Bind]
    RunwayPrizeRow m_RewardRoot = null!;

    protected override void OnEnabled()
    {
        // The countdown never ends by itself, so an earlier one is stopped before another starts.
        StopRoutines();
        if (!IsRegistered || TimeLimitJob.Running(GLDControl) is not { } job)
            return;
        // Comes before Preview, because ending the styling can change which prizes are offered.
        job.CheckDeadline();
        m_RewardRoot.Show(job.Preview(), job.Globes);
        StartRoutine(CountDown(job));
    }

    IEnumerator CountDown(RunwayJob job)
    {
        while (true)
        {
            m_TxtTime.Value = job.TimeLeft.toCdLabel();
            yield return Wait.Seconds(TickSeconds);
        }
    }
}

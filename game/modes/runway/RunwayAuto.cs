/*
 * Names the buttons that automatic play may press around the runway. Doors offers the running show
 * while it can go on, and the tour while it has a current bean; Taps works through an open line-up
 * and offers the cards while energy lasts.
 */
namespace Hemline;

/// <summary>Styles every model that there is energy for, and holds the show.</summary>
sealed class RunwayAuto : AutoPlay
{
    static readonly string[] cards = ["cardEasy", "cardMiddle", "cardHard"];

    public override IEnumerable<string> Doors
    {
        get
        {
            if (TimeLimitJob.Running(Game) is { } show && CanGoOn(show))
                yield return "btnTimeLimit/button";
            if (Game.FashionTourUnit.CurBean is not null)
                yield return "btnFashionTour";
        }
    }

    public override IEnumerable<string> Taps
    {
        get
        {
            if (Sees("lineUp/job"))
                foreach (
                    string button in CanGoOn(KivoRoot.GetInstance<TimeLimitModuleData>()!.Job)
                        ? (string[])["btnStyle", "btnShow"]
                        : ["lineUp/back"]
                )
                    yield return button;
            if (HasEnergy(Game.gldStateModel.Energy.maxEnergy / 2))
                foreach (string card in cards)
                    yield return $"{card}/btnStart";
        }
    }

    /// <summary>
    /// A job that is over or already paid for goes on at any level of energy; otherwise there must
    /// be enough for one more model.
    /// </summary>
    static bool CanGoOn(RunwayJob job) =>
        job.IsOver || job.isCostedEnergy || HasEnergy(job.EnergyPerModel);
}

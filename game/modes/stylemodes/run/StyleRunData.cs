namespace Hemline;

/// <summary>The state of one run against the clock. The views of its scene share it, and ask it for all in which the two modes differ.</summary>
public abstract class StyleRunData
{
    const int SecondAttemptBonus = 15;

    /// <summary>Time is up.</summary>
    public bool IsGameOver;

    /// <summary>All outfits are finished.</summary>
    public bool IsGameWon;

    /// <summary>This is the second attempt, which a video has paid for.</summary>
    public bool IsEntryViaRv;

    /// <summary>The finished outfits of this attempt, and so the index of the one at hand.</summary>
    public int CompleteAmount;
    public int RewardStars = 1;

    /// <summary>The tutorial is over, and the countdown may begin.</summary>
    public readonly QuickStyleTimerStartSignal TimerStartSignal = new();
    public readonly Signal TimesUpSignal = new();

    /// <summary>An outfit is finished; it carries the new <see cref="CompleteAmount"/>.</summary>
    public readonly Signal<int> CorrectSignal = new();
    public readonly Signal<FlipCard> SelectDressItemSignal = new();

    protected static GameGLDControl Game => GameGLDControl.Instance!;

    /// <summary>The mode's views and keys begin with its name.</summary>
    public abstract MissionType Mode { get; }
    public abstract DDNASceneName Place { get; }

    /// <summary>The table's row of the run. Ask only while <see cref="IsPlayable"/>, or after it was.</summary>
    public abstract StyleRunConfig Row { get; }

    /// <summary>There is a run, the tables know it, and it has not paid yet.</summary>
    public abstract bool IsPlayable { get; }
    public abstract int TotalAmount { get; }

    /// <summary>The seconds of a first attempt.</summary>
    public abstract int NormalTimeLength { get; }
    public abstract bool IsTutorialOver { get; }

    public int TotalTimeLength => NormalTimeLength + (IsEntryViaRv ? SecondAttemptBonus : 0);
    public bool IsOver => IsGameOver || IsGameWon;

    protected abstract string TutorialName { get; }

    /// <summary>Notes that the run has paid. The caller saves.</summary>
    public abstract void MarkPaid();

    /// <summary>Tells analytics of one kind of prize.</summary>
    public abstract void ReportPrize(int amount, DDNAVirtualName currency);

    protected static void ReportPrize(int amount, DDNAVirtualName currency, string buttonId) =>
        DDNA.Transaction(new(false, null, new DDNAVirtual(amount, currency), buttonId));

    public void ReportTutorialStart() =>
        DDNA.TutorialStep(TutorialName, 1, $"{TutorialName}_tutorial_start");

    public virtual void FinishTutorial() =>
        DDNA.TutorialStep(TutorialName, 2, $"{TutorialName}_tutorial_end");

    /// <summary>Counts one more outfit, and tells everybody.</summary>
    public void CompleteOutfit()
    {
        CorrectSignal.Dispatch(++CompleteAmount);
        IsGameWon = CompleteAmount >= TotalAmount;
    }

    /// <summary>Whoever leaves a run in its middle loses the outfits that she has finished, so she is asked.</summary>
    public bool ConfirmsLeaving() =>
        IsOver || CompleteAmount == 0 || SecondPress.Confirms("timed_leave");

    /// <summary>Forgets the first attempt.</summary>
    public virtual void Reset()
    {
        IsGameOver = IsGameWon = false;
        CompleteAmount = 0;
        RewardStars = 1;
    }
}

public sealed class QuickStyleTimerStartSignal : Signal;

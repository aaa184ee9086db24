namespace Hemline;

public enum MakeupVerdict
{
    /// <summary>Nothing was done to her, and the player has left the table.</summary>
    Unchanged,

    /// <summary>Nothing was done to her, and the player calls that done.</summary>
    Natural,
    Unsatisfied,
    Satisfied,
}

/// <summary>What a client thinks of her make-up. She may frown at one try, but never at two.</summary>
public sealed class MakeupJudge
{
    const int Mercy = 34;

    /// <summary>Her chance to like it, in per cent.</summary>
    int satisfiedRandom = 66;

    /// <summary>How often she was asked.</summary>
    public int Count { get; private set; }

    /// <param name="isLesson">While the game is being explained she likes everything.</param>
    public MakeupVerdict Judge(MissionBean mission, bool isLesson)
    {
        Count++;
        if (!mission.isChangeDecorate && !mission.isWatchRv && !mission.isWatchHairRv)
            return mission.isDecorateDone ? MakeupVerdict.Natural : MakeupVerdict.Unchanged;
        if (isLesson || mission.isWatchRv && mission.isWatchHairRv)
            return MakeupVerdict.Satisfied;
        int roll = Chance.Range(1, 101);
        bool satisfied = roll <= satisfiedRandom;
        if (!satisfied)
            satisfiedRandom += Mercy;
        Log.Plain($"rdx : {roll} satisfied:{satisfied} cur s_random:{satisfiedRandom} ");
        return satisfied ? MakeupVerdict.Satisfied : MakeupVerdict.Unsatisfied;
    }
}

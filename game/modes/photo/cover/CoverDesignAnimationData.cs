namespace Hemline;

/// <summary>How a model waits in the studio. Each has a habit of her own, and rests between two of them as often as her number says.</summary>
public sealed class CoverDesignAnimationData(int npcIndex) : ISceneAnimationData
{
    public const string Controller = "design_shot_animator";

    int index = 1;

    /// <summary>Below 0 she shows her habit only once.</summary>
    public int NpcIndex { get; set; } = npcIndex;

    /// <summary>The first one reads her messages, the second waits, and the others look about as well.</summary>
    public string[] Habits =>
        NpcIndex switch
        {
            0 => ["message"],
            1 => ["wait01"],
            _ => ["head_pose02", "wait01"],
        };

    public KVAnimationData GetNextAnimData()
    {
        if (index-- != 0)
            return new("standby02");
        index = NpcIndex;
        string[] habits = Habits;
        return new(habits[Chance.Range(0, habits.Length)]);
    }
}

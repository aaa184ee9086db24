namespace Hemline;

/// <summary>All from the game's one set of dice, so that a run can be repeated.</summary>
public static class KVRandom
{
    public static int GetRandomSeed() => Chance.Range(int.MinValue, int.MaxValue);

    public static bool Bool => Chance.Value >= .5f;

    /// <summary>Draws a whole number from the lower end up to, but not including, the upper end.</summary>
    public static int Range(int min = 0, int max = int.MaxValue) => Chance.Range(min, max);

    public static float Range(float min, float max) => Chance.Range(min, max);

    /// <summary>An index; 0 when nothing has any weight.</summary>
    public static int RandomByWeight(IReadOnlyList<int> weights)
    {
        int left = Chance.Range(0, weights.Sum());
        for (int i = 0; i < weights.Count; i++)
            if ((left -= weights[i]) < 0)
                return i;
        return 0;
    }
}

namespace Engine;

/// <summary>The game's dice. With the same seed the same run.</summary>
public static class Chance
{
    static Random dice = new();

    public static int Seed
    {
        set => dice = new(value);
    }

    /// <summary>A number from 0 to just below 1.</summary>
    public static float Value => dice.NextSingle();

    /// <summary>Draws a whole number from the lower end up to, but not including, the upper end.</summary>
    public static int Range(int from, int to) => to <= from ? from : dice.Next(from, to);

    public static float Range(float from, float to) => from + (to - from) * dice.NextSingle();

    public static T Of<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];

    public static void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int other = Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}

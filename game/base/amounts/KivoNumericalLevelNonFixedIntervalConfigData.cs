/*
 * Turns a level index into a start and width by adding up the listed widths, and an amount back
 * into an index by using them up one after another.
 */
namespace Hemline;

/// <summary>Each level has its own width; the last one goes on beyond the list, the first one before it.</summary>
public sealed class KivoNumericalLevelNonFixedIntervalConfigData(
    int[]? intervals,
    int startValue,
    bool valueIsRising,
    int startLevel,
    int fullLevel
) : KivoNumericalLevelConfigData(startValue, valueIsRising, startLevel, fullLevel)
{
    readonly int[] widths = intervals ?? [];

    protected override (int Start, int Width) GetLevelDataByIndex(int index)
    {
        if (widths.Length == 0)
            return (0, 0);
        int listed = Math.Clamp(index, 0, widths.Length - 1);
        // For widths 10 and 20, index 3 gives 10 + 2 * 20 = 50, and index -1 gives -10.
        int distance = widths.Take(listed).Sum() + (index - listed) * widths[listed];
        return (StartValue + distance * Step, widths[listed]);
    }

    protected override int GetLevelIndexByValue(int value)
    {
        if (widths.Length == 0)
            return 0;
        int distance = (value - StartValue) * Step;
        // Rounds down, not towards zero: with width 10, distances -1 and -10 give -1, and -11
        // gives -2.
        if (distance < 0)
            return widths[0] == 0 ? 0 : (distance + 1 - widths[0]) / widths[0];
        for (int index = 0; index < widths.Length; index++)
        {
            if (distance < widths[index])
                return index;
            distance -= widths[index];
        }
        return widths[^1] == 0 ? 0 : widths.Length + distance / widths[^1];
    }
}

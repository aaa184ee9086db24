/*
 * Works out a level's start and its index by plain arithmetic, as all levels are equally wide.
 */
namespace Hemline.Spare;

/// <summary>Levels of one width.</summary>
public sealed class KivoNumericalLevelFixedIntervalConfigData(
    int interval,
    int startValue,
    bool valueIsRising,
    int startLevel,
    int fullLevel
) : KivoNumericalLevelConfigData(startValue, valueIsRising, startLevel, fullLevel)
{
    protected override (int Start, int Width) GetLevelDataByIndex(int index) =>
        (StartValue + index * interval * Step, interval);

    /// <summary>
    /// An interval of 0 would divide by zero, so it gives index 0. With start 100, interval 50 and
    /// Step 1, the value 230 gives 130 / 50 = 2.
    /// </summary>
    protected override int GetLevelIndexByValue(int value) =>
        interval == 0 ? 0 : (value - StartValue) * Step / interval;
}

namespace Hemline;

/// <summary>Which amounts make which level. Amounts may rise or fall with the levels, and levels may be counted up or down.</summary>
public abstract class KivoNumericalLevelConfigData(
    int startValue,
    bool valueIsRising,
    int startLevel,
    int fullLevel
)
{
    protected int StartValue => startValue;

    /// <summary>1 when amounts rise, -1 when they fall.</summary>
    protected int Step => valueIsRising ? 1 : -1;

    int LevelStep => startLevel < fullLevel ? 1 : -1;

    /// <summary>The amount at which a level starts, and its width.</summary>
    public (int Start, int Width) GetLevelData(int level) =>
        GetLevelDataByIndex((Clamp(level) - startLevel) * LevelStep);

    public bool LevelIsFull(int value)
    {
        var (start, width) = GetLevelData(fullLevel);
        return (value - start) * Step >= width;
    }

    public bool LevelIsEmpty(int value) => (value - GetLevelData(startLevel).Start) * Step < 0;

    public int GetLevelByValue(int value) =>
        Clamp(startLevel + GetLevelIndexByValue(value) * LevelStep);

    public float GetLevelProgress(int value, out int level)
    {
        level = GetLevelByValue(value);
        var (start, width) = GetLevelData(level);
        return width == 0 ? 0 : Math.Clamp((value - start) * Step / (float)width, 0, 1);
    }

    protected abstract (int Start, int Width) GetLevelDataByIndex(int index);

    protected abstract int GetLevelIndexByValue(int value);

    int Clamp(int level) =>
        Math.Clamp(level, Math.Min(startLevel, fullLevel), Math.Max(startLevel, fullLevel));
}

/*
 * Keeps a level and the progress within it in step with the amount. Init, the change hooks and a
 * newly assigned configuration all lead to UpdateLevel, which asks the configuration for both
 * values. Cloning copies the results instead of working them out again.
 */
using Newtonsoft.Json;

namespace Hemline;

/// <summary>An amount that reaches levels. Which ones, the owner says after loading.</summary>
public class KivoNumericalLevelData : KivoNumericalData
{
    KivoNumericalLevelConfigData? levels;

    public int CurrLevel { get; private set; }

    /// <summary>How far she has come within the level, from 0 to 1.</summary>
    public float CurrLevelProgress { get; private set; }

    public KivoNumericalLevelData() { }

    /// <summary>
    /// The base constructor runs Init while no configuration is set, so that first UpdateLevel does
    /// nothing; the assignment here works out the level.
    /// </summary>
    public KivoNumericalLevelData(int amount, KivoNumericalLevelConfigData? levels = null)
        : base(amount) => LevelConfigData = levels;

    [JsonIgnore]
    public KivoNumericalLevelConfigData? LevelConfigData
    {
        get => levels;
        set
        {
            levels = value;
            UpdateLevel();
        }
    }

    public override void Init(int amount, int min, int max)
    {
        base.Init(amount, min, max);
        UpdateLevel();
    }

    protected override KivoNumericalData Create() => new KivoNumericalLevelData();

    protected override void CloneContent(KivoNumericalData source)
    {
        base.CloneContent(source);
        if (source is not KivoNumericalLevelData other)
            return;
        // The configuration is shared with the source, not copied.
        levels = other.levels;
        CurrLevel = other.CurrLevel;
        CurrLevelProgress = other.CurrLevelProgress;
    }

    protected override void OnIncreased(int amount) => UpdateLevel();

    protected override void OnDecreased(int amount) => UpdateLevel();

    void UpdateLevel()
    {
        // Without a configuration, level and progress keep their last values.
        if (levels is null)
            return;
        CurrLevelProgress = levels.GetLevelProgress(Value, out int level);
        CurrLevel = level;
    }
}

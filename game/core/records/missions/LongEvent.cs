using Newtonsoft.Json;

namespace Hemline;

/// <summary>An event of several days that deals three kinds of jobs: easy, middle and hard.</summary>
public abstract class LongEvent : ModeMission
{
    public bool IsLater;
    public int ConfigBeanId;

    /// <summary>How far each of the three sequences is; -1 before its first job.</summary>
    public List<int> LastFinishOrder = [-1, -1, -1];

    [JsonProperty(nameof(isFlyedAvatar))]
    bool flown;

    /// <summary>Written for readers of the record, never read back.</summary>
    [JsonProperty(nameof(ClientBean))]
    public GameGLDClientBean? Client => ClientBean;

    [JsonIgnore]
    public override bool isLater
    {
        get => IsLater;
        set { }
    }

    [JsonIgnore]
    public override bool isFlyedAvatar
    {
        get => flown;
        set => flown = value;
    }

    /// <summary>A, B or C for an easy, middle or hard job.</summary>
    protected static string Suffix(int difficulty, string separator) =>
        difficulty is >= 0 and <= 2 ? $"{separator}{(char)('A' + difficulty)}" : "";
}

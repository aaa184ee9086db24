using Newtonsoft.Json;

namespace Hemline;

/// <summary>An event of several days that deals three kinds of jobs: easy, middle and hard.</summary>
public abstract class LongEvent : EventMission
{
    public int ConfigBeanId;

    /// <summary>How far each of the three sequences is; -1 before its first job.</summary>
    public List<int> LastFinishOrder = [-1, -1, -1];

    /// <summary>Written for readers of the record, never read back.</summary>
    [JsonProperty(nameof(ClientBean))]
    public GameGLDClientBean? Client => ClientBean;

    /// <summary>A, B or C for an easy, middle or hard job.</summary>
    protected static string Suffix(int difficulty, string separator) =>
        difficulty is >= 0 and <= 2 ? $"{separator}{(char)('A' + difficulty)}" : "";
}

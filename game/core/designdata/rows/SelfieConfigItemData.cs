using System.Globalization;
using Newtonsoft.Json;

namespace Hemline;

public sealed class SelfieConfigItemData
{
    const int FirstWait = 3;

    /// <summary>As the table has it, in minutes.</summary>
    [JsonProperty("waitTime")]
    int wait;
    public int reward;

    /// <summary>Minutes until the result. The first promotion of a career is quick.</summary>
    [JsonIgnore]
    public int waitTime =>
        GameGLDControl.Instance?.gldStateModel.MissionData.isAcceptedSelfieMission == false
            ? FirstWait
            : wait;

    [JsonIgnore]
    public string getTimeDesc
    {
        get
        {
            var time = TimeSpan.FromMinutes(waitTime);
            return time.TotalHours >= 1
                    ? string.Create(CultureInfo.InvariantCulture, $"{time.TotalHours}h")
                : time.Seconds == 0 ? $"{time.Minutes}m"
                : $"{time.Minutes}:{time.Seconds:D2}m";
        }
    }
}

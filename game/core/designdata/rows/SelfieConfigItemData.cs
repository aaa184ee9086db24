using Newtonsoft.Json;

namespace Hemline;

public sealed class SelfieConfigItemData
{
    const int FirstWait = 3;

    /// <summary>The wait as the table has it, in minutes.</summary>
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
    public string getTimeDesc =>
        waitTime >= 60
            ? Language.Get("time_hours", waitTime / 60f)
            : Language.Get("time_minutes", waitTime);
}

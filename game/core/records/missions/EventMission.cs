using Newtonsoft.Json;

namespace Hemline;

/// <summary>An event with days of its own. The player may put it off, and its picture flies to the home screen once.</summary>
public abstract class EventMission : ModeMission
{
    public bool IsLater;

    [JsonProperty(nameof(isFlyedAvatar))]
    bool flown;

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
}

namespace Hemline;

public sealed class RateUsStateData : IStateData
{
    public int satisfactionPoints;
    public bool neverShow;
    public DateTime lastDisplayed;
    public string lastUpdateVersion = "";

    public string GetStateName() => "rateUsState";

    public string ToLogString() => $"RateUsState: {Json.Write(this)}";

    public object Clone() => MemberwiseClone();
}

public sealed class RateUsStateModel : StateModel<RateUsStateData>
{
    public DateTime LastDisplayed
    {
        get => _data.lastDisplayed;
        set
        {
            _data.lastDisplayed = value;
            Save();
        }
    }
}

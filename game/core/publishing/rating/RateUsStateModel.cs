/*
 * Holds the state of the rating question and the model through which it is changed. Each property
 * setter goes through Store, which writes the field and then calls Save.
 */
namespace Hemline;

public sealed class RateUsStateData : IStateData
{
    public int satisfactionPoints;
    public bool neverShow;
    public DateTime lastDisplayed;
    public string lastUpdateVersion = "";

    public string GetStateName() => "rateUsState";

    public string ToLogString() => $"RateUsState: {Json.Write(this)}";

    /// <summary>
    /// A shallow copy is enough while the fields are plain values and an immutable string; a list
    /// added here would be shared with the copy.
    /// </summary>
    public object Clone() => MemberwiseClone();
}

public sealed class RateUsStateModel : StateModel<RateUsStateData>
{
    public int SatisfactionPoints
    {
        get => _data.satisfactionPoints;
        set => Store(ref _data.satisfactionPoints, value);
    }

    public bool NeverShow
    {
        get => _data.neverShow;
        set => Store(ref _data.neverShow, value);
    }

    public DateTime LastDisplayed
    {
        get => _data.lastDisplayed;
        set => Store(ref _data.lastDisplayed, value);
    }

    public string LastUpdateVersion
    {
        get => _data.lastUpdateVersion;
        set => Store(ref _data.lastUpdateVersion, value);
    }

    public void ResetSatisfactionPoints() => SatisfactionPoints = 0;

    /// <summary>
    /// Takes the field by reference, so it must point into _data itself for Save to find the new
    /// value.
    /// </summary>
    void Store<T>(ref T stored, T value)
    {
        stored = value;
        Save();
    }
}

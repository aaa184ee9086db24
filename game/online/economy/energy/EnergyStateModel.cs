using System.Globalization;

namespace Hemline;

/// <summary>When the framework's energy was last charged, in local time.</summary>
public sealed class EnergyStateData : IStateData
{
    public string lastChargeTime = Text(DateTime.MinValue);

    public static string Text(DateTime time) =>
        time.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    public string GetStateName() => "energyState";

    public string ToLogString() => $"lastChargeTime:{lastChargeTime}";

    public object Clone() => MemberwiseClone();
}

/// <summary>Owns the time of the last charge. The energy itself is a currency.</summary>
public sealed class EnergyStateModel : StateModel<EnergyStateData>
{
    public string LastChargeTime
    {
        get => _data.lastChargeTime;
        set
        {
            _data.lastChargeTime = value;
            Save();
        }
    }
}

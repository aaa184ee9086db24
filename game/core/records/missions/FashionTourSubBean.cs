using Newtonsoft.Json;

namespace Hemline;

/// <summary>A job card of a tour.</summary>
public sealed class FashionTourSubBean
{
    bool paid;

    public List<string> ClientIds = [];
    public Dictionary<string, List<string>> ModelsDressIds = [];
    public int ConfigOrder;
    public int CardIndex;
    public FashionTourState State = FashionTourState.None;
    public bool IsBeigined;

    public bool isFinishAllModels => ModelsDressIds.Count >= ClientIds.Count;

    public bool isCostedEnergy
    {
        get => SubConfigBean?.CostEnergyPerModel < 1 || paid;
        set => paid = value;
    }

    [JsonIgnore]
    public FashionTourSubConfigBean? SubConfigBean =>
        GLDSync.FashionTour.data.Find(row => row.MissionID == ConfigOrder);
}

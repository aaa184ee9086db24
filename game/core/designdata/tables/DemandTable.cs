namespace Hemline;

public interface IGLDSyncDemand : IGoogleSheetSync<GameGLDDemandBean>
{
    /// <summary>The forms of a colour, style or amount, or null.</summary>
    List<string>? GetDemand(string id);
}

sealed class DemandTable(string name) : Table<GameGLDDemandBean>(name), IGLDSyncDemand
{
    public List<string>? GetDemand(string id) => data.Find(row => row.ID == id)?.GenderDemand;
}

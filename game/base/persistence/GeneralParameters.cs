/*
 * Looks up tuning values by id in the rows of one configuration table. Each typed getter asks Find
 * for the row's text, passing the type name it expects, and then parses that text. A missing row,
 * a row of another type or text that does not parse all end in the caller's default.
 */
using System.Globalization;

namespace Hemline;

public sealed class GeneralParameterConfigData : IConfigData
{
    public string id = "";
    public string type = "";
    public string value = "";
    public string description = "";

    public string GetTableName() => "general_parameter_config";

    public string GetId() => id;

    public string ToLogString() =>
        $"GeneralParameterConfigData: Id:{id}, Type:{type}, Value:{value}, Description:{description}";

    public object Clone() => MemberwiseClone();
}

/// <summary>Named values that designers keep in the database. Whoever asks brings a default.</summary>
public sealed class GeneralParameterConfigModel : ConfigModel<GeneralParameterConfigData>
{
    public string GetString(string id, string otherwise) =>
        Find(id, "string", nameof(GetString)) ?? otherwise;

    /// <summary>
    /// Find's null fails the parse just as bad text does, but only Find logs: a stored "12.5" gives
    /// the default silently.
    /// </summary>
    public int GetInt(string id, int otherwise) =>
        int.TryParse(
            Find(id, "int", nameof(GetInt)),
            NumberStyles.Integer,
            CultureInfo.InvariantCulture,
            out int value
        )
            ? value
            : otherwise;

    /// <summary>
    /// The invariant culture reads "0.5" alike on every machine; "0,5" gives the default.
    /// </summary>
    public float GetFloat(string id, float otherwise) =>
        float.TryParse(
            Find(id, "float", nameof(GetFloat)),
            NumberStyles.Float,
            CultureInfo.InvariantCulture,
            out float value
        )
            ? value
            : otherwise;

    public bool GetBool(string id, bool otherwise) =>
        bool.TryParse(Find(id, "bool", nameof(GetBool)), out bool value) ? value : otherwise;

    /// <summary>
    /// The stored type must match exactly, case included: GetFloat on an "int" row warns and gets
    /// null.
    /// </summary>
    string? Find(string id, string type, string caller)
    {
        var row = Configs.FirstOrDefault(c => c.id == id);
        if (row?.type == type)
            return row.value;
        CoreLogger.LogWarning(
            GetType().Name,
            row is null
                ? $"{caller}: id=\"{id}\" not found. Returning default value."
                : $"{caller}: called for id=\"{id}\" that stored as type={row.type}. Returning default value."
        );
        return null;
    }
}

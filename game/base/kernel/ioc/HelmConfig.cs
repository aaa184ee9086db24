namespace Hemline;

/// <summary>A row of the configuration table "helm_config". The row "Bindings" names the providers.</summary>
public sealed class HELMConfigData : IConfigData
{
    public string id = "";
    public List<BindingData> bindings = [];

    public string GetTableName() => "helm_config";

    public string GetId() => id;

    public string ToLogString() => $"HelmConfigData: Bindings:{bindings.ArrayString()}";

    public object Clone() =>
        new HELMConfigData
        {
            id = id,
            bindings = bindings.ConvertAll(static b => (BindingData)b.Clone()),
        };
}

public sealed class BindingData : ICloneable
{
    public string Bind = "";
    public string To = "";

    /// <summary>"ToSingleton" makes one object for all who ask, "CrossContext" shows it to every context.</summary>
    public List<string> Options = [];

    public object Clone() =>
        new BindingData
        {
            Bind = Bind,
            To = To,
            Options = [.. Options],
        };

    public override string ToString() =>
        $"{{ Bind:{Bind}, To:{To}, Options:{Options.ArrayString()} }}";
}

public sealed class HELMConfigModel : ConfigModel<HELMConfigData>
{
    public List<BindingData> GetBindings() =>
        Configs.FirstOrDefault(static c => c.id == "Bindings")?.bindings ?? [];
}

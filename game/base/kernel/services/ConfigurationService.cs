namespace Hemline;

/// <summary>Answers from the configuration text "connection".</summary>
public sealed class ConfigurationService
{
    public const string NotAvailable = "N/A";

    readonly DataElement connection = GameApplication.GetConfiguration(nameof(connection));

    public string GetServerUrl() => GetConfigParam("server");

    public string GetConfigParam(string key) =>
        connection.ContainsKey(key) ? (string)connection[key] : NotAvailable;
}

public interface IConfigurationService : IService
{
    DataElement GetConfiguration(string id);
}

/// <summary>Serves while no provider brings configurations of its own.</summary>
sealed class ConfigurationServiceAdaptor : NullService, IConfigurationService
{
    public DataElement GetConfiguration(string id) => GameApplication.GetConfiguration(id);
}

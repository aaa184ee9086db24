namespace Hemline;

/// <summary>The developers' view that brings configuration rows from the shipped database to the server.</summary>
public sealed class UploadConfig : GameView
{
    [Inject]
    ModelSyncService modelSyncService = null!;

    /// <summary>A developer has opened a scene whose name holds "Upload".</summary>
    public static bool IsUploadScene =>
        Device.IsDeveloper && Host.Current.Scenes.Current?.Name.Contains("Upload") == true;

    public void UploadConfigModel<T>(ConfigModel<T> model)
        where T : class, IConfigData, new()
    {
        foreach (var row in model.GetAllConfigs())
            StartRoutine(modelSyncService.UploadConfig(row));
    }
}

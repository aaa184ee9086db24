/*
 * Logs its run, then hands the settings popup to the injected modality manager as an overriding
 * modal.
 */
namespace Hemline;

public sealed class OpenSettingCommand(IModalityManager modalityManager) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug(Tag, nameof(Execute));
        modalityManager.Add(new AppModalHandle("GamePopups/SettingsModal"), isOverriding: true);
    }
}

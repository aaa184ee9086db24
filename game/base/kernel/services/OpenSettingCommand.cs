/*
 * Opens the settings popup, overriding what is shown, when the command is executed. The button's
 * view does not open it itself: a click plays a sound and dispatches RequestOpenSettingsSignal.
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

public sealed class OpenSettingsButtonView : MainView
{
    [Inject]
    RequestOpenSettingsSignal? openSettingsSignal;

    [Inject]
    SoundManager? soundManager;

    public void OnClick()
    {
        soundManager?.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        openSettingsSignal?.Dispatch();
    }
}

/*
 * Binds a settings switch to a stored choice: OnRegister shows IsOn, and a change by the player
 * runs Turn and then a click. The layer switches work through KivoAudio or the sound manager, the
 * vibration switch through the settings model.
 */
namespace Hemline;

/// <summary>A switch in the settings that shows and changes one of the player's choices.</summary>
public abstract class SettingSwitchView : MainView
{
    [Inject]
    protected SoundManager? soundManager { get; private set; }

    [Bind]
    Switch toggle = null!;

    protected abstract bool IsOn { get; }

    /// <summary>Where its click is heard.</summary>
    protected virtual SoundLayer Layer => SoundLayer.Main;

    protected abstract void Turn(bool on);

    protected override void OnRegister()
    {
        base.OnRegister();
        // Set before Changed is assigned, so showing the stored state sets off neither Turn nor
        // this click.
        toggle.On = IsOn;
        toggle.Changed = on =>
        {
            // Turn goes first, so the click follows the new state: switching a layer off silences
            // its own click.
            Turn(on);
            soundManager?.PlaySound(SoundMapping.Map.GeneralButtonClick, Layer);
        };
    }
}

public abstract class LayerSwitchView(SoundLayer layer) : SettingSwitchView
{
    protected override SoundLayer Layer => layer;
    /// <summary>
    /// Without a manager the comparison is null == false, which is false, so the switch shows off.
    /// </summary>
    protected override bool IsOn => soundManager?.IsLayerMuted(layer) == false;

    protected override void Turn(bool on)
    {
        if (KivoAudio.Instance is { } audio)
            audio.ChooseLayer(layer, on);
        else if (on)
            soundManager?.UnMuteSoundLayer(layer);
        else
            soundManager?.MuteSoundLayer(layer);
    }
}

public sealed class SoundToggleButtonView() : LayerSwitchView(SoundLayer.Main);

public sealed class MusicToggleButtonView() : LayerSwitchView(SoundLayer.Music);

public sealed class VibrationToggleButtonView : SettingSwitchView
{
    [Inject]
    SettingsStateModel settingsStateModel = null!;

    protected override bool IsOn => settingsStateModel.VibrationOn;

    protected override void Turn(bool on)
    {
        // The model can only flip, so a request for the state it has already must not reach it.
        if (on != settingsStateModel.VibrationOn)
            settingsStateModel.ToogleVibration();
    }
}

namespace Hemline.Spare;

/// <summary>This command is the plainest answer to <see cref="PauseGameMusicSignal"/>: it mutes or unmutes every layer. The game binds a finer one.</summary>
public sealed class PauseGameMusicCommand(SoundManager soundManager, bool mute) : GameCommand
{
    public override void Execute()
    {
        Log.Plain("PauseGameMusicCommand executed!");
        Log.Plain(
            $"PauseGameMusicCommand - Attempting to {(mute ? "mute" : "unmute")} game sounds"
        );
        if (mute)
            soundManager.MuteAllLayers();
        else
            soundManager.UnMuteAllLayers();
    }
}

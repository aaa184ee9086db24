namespace Hemline;

/// <summary>An ad wants to be heard, or has ended: then only what the player has switched on comes back.</summary>
public sealed class GameAudioMuteCommand(bool mute, SoundManager soundManager) : GameCommand
{
    public override void Execute()
    {
        if (KivoAudio.Instance is not { } audio)
            return;
        bool music = audio.GetLayerEnable(SoundLayer.Music),
            main = audio.GetLayerEnable(SoundLayer.Main);
        Log.Plain(
            $"SoundManager->KivoAudioMuteCommand.Execute:  mute {mute}, music:{music}, main:{main}"
        );
        if (mute)
        {
            KivoAudio.MuteAll(true);
            return;
        }
        if (music)
            soundManager.UnMuteSoundLayer(SoundLayer.Music);
        if (!main)
            return;
        soundManager.UnMuteSoundLayer(SoundLayer.Main);
        KivoAudio.MuteOnAllTargets(false);
    }
}

namespace Hemline;

/// <summary>Something else wants to be heard, or has ended.</summary>
public sealed class KivoAudioMuteCommand(bool mute) : GameCommand
{
    public override void Execute() => KivoAudio.MuteAll(mute);
}

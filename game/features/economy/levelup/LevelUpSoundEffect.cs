namespace Hemline;

/// <summary>The jingle of a new level. The music rests from its first note until the rewards are closed.</summary>
public static class LevelUpSoundEffect
{
    const float ClipLength = 3.8f;

    static Tween? jingle;
    static bool resumes;

    static bool IsPlaying => jingle is { IsOver: false };

    public static void TryToPlayLevelupSound()
    {
        resumes = false;
        if (IsPlaying)
            return;
        KivoAudio.PauseBgMusic(true);
        KivoAudio.PlaySound(KivoAudioID.Level_Up_123);
        jingle = Tween.Call(
            Host.Current.World.Kept,
            ClipLength,
            () => KivoAudio.PauseBgMusic(!resumes)
        );
    }

    /// <summary>The music goes on: at once, or when the jingle is over.</summary>
    public static void ResetPlayState()
    {
        resumes = true;
        if (!IsPlaying)
            KivoAudio.PauseBgMusic(false);
    }
}

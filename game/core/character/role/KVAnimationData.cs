namespace Hemline;

/// <summary>One step of a character's acting: a clip, and the sound that goes with it.</summary>
public sealed class KVAnimationData(
    string name = "",
    string audio = "",
    WrapMode wrapMode = WrapMode.Once,
    float normalizedTime = 0,
    string? assetsPath = null
)
{
    public string AnimName = name;
    public string Audio = audio;
    public WrapMode mWrapMode = wrapMode;

    /// <summary>Where it begins, as a share of the clip.</summary>
    public float normalizedTime = normalizedTime;

    /// <summary>A folder of clips to look in when the controller lacks this one.</summary>
    public string? AssetsPath = assetsPath;

    // Free for whoever plays it.

    public string? Key;
    public bool isProp;

    public KVAnimationData(string name, KivoAudioID audio, WrapMode wrapMode = WrapMode.Once)
        : this(name, KivoAudio.NameOf(audio), wrapMode) { }

    public KVAnimationData Clone() => (KVAnimationData)MemberwiseClone();
}

/// <summary>Says what a character does next whenever she has nothing to do.</summary>
public interface ISceneAnimationData
{
    KVAnimationData? GetNextAnimData();
}

/// <summary>An animation that is always the same step.</summary>
public class KVSceneAnimationData : ISceneAnimationData
{
    public KVAnimationData? Basic_StandBy;

    public void SetStanbyData(KVAnimationData? step) => Basic_StandBy = step;

    public virtual KVAnimationData? GetNextAnimData() => Basic_StandBy;
}

namespace Hemline;

public interface IKivoAudioData
{
    /// <summary>The name of a recording, or nothing.</summary>
    string GetAudioName(KivoAudioID audioId);
}

/// <summary>Which recordings stand for a sound. Of several, each time another.</summary>
public abstract class KivoAudioBaseData : IKivoAudioData
{
    readonly Dictionary<KivoAudioID, string[]> audioDataDic = [];

    protected KivoAudioBaseData() => InitAudioDatas();

    protected abstract void InitAudioDatas();

    protected void AddAudioData(KivoAudioID audioId, params string[] names) =>
        audioDataDic.Add(audioId, names);

    public virtual string GetAudioName(KivoAudioID audioId) =>
        audioDataDic.TryGetValue(audioId, out string[]? names) ? names.GetRandomItem() : "";
}

namespace Hemline;

/// <summary>How one model stands, walks and poses. She shows all six poses before one comes again.</summary>
public sealed class TimeLimitAnimationData : ISceneAnimationData
{
    readonly List<KVAnimationData> m_BasicData = [new("standby02")];
    readonly List<KVAnimationData> m_PoseData =
    [
        new("event01_pose04"),
        new("event03_pose03"),
        new("event03_pose04"),
        new("event05_pose05"),
        new("event07_pose01"),
        new("event07_pose05"),
    ];
    List<int> m_PoseRandomIndexs;
    int m_PoseIndex;

    public TimeLimitAnimationData() =>
        m_PoseRandomIndexs = Enumerable.Range(0, m_PoseData.Count).RandomSort();

    public KVAnimationData Walk { get; } = new("walk2", KivoAudioID.Role_Walk_102, WrapMode.Loop);

    public KVAnimationData GetNextAnimData() => m_BasicData[0];

    public KVAnimationData GetRandomPose()
    {
        if (m_PoseIndex >= m_PoseRandomIndexs.Count)
        {
            m_PoseIndex = 0;
            m_PoseRandomIndexs = m_PoseRandomIndexs.RandomSort();
        }
        return m_PoseData[m_PoseRandomIndexs[m_PoseIndex++]];
    }
}

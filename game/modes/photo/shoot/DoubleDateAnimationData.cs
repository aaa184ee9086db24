namespace Hemline;

/// <summary>The poses of a pair on a double date. The left one leads; the right one waits, and is given her answer to each pose.</summary>
public sealed class DoubleDateAnimationData(bool m_IsLeft) : ISceneAnimationData
{
    static readonly int[] m_PoseRandom = [0, 1, 1, 0, 1, 0, 0, 1];

    readonly KVAnimationData m_BasicData = new("standby");
    readonly KVAnimationData[] m_PoseData = [new("pose04"), new("head_pose02")],
        m_RightPoseData = [new("pose05"), new("head_pose03")];
    int m_Index,
        m_IndexMax = 2,
        m_PoseIndex;

    /// <summary>Her last step was the standby.</summary>
    public bool IsPrevStandby;

    public KVAnimationData GetNextAnimData()
    {
        var step = m_BasicData;
        if (m_Index++ >= m_IndexMax)
        {
            m_Index = 0;
            m_IndexMax = Chance.Range(1, 4);
            m_PoseIndex = (m_PoseIndex + 1) % m_PoseRandom.Length;
            if (m_IsLeft)
            {
                step = m_PoseData[m_PoseRandom[m_PoseIndex]];
                IsPrevStandby = false;
            }
        }
        step.normalizedTime = m_IsLeft && !IsPrevStandby ? Chance.Range(.075f, .1f) : 0;
        IsPrevStandby = step == m_BasicData;
        return step;
    }

    /// <summary>What the right one does while the left one plays this clip.</summary>
    public KVAnimationData GetRefByName(string clip) =>
        m_RightPoseData.ElementAtOrDefault(
            Array.FindIndex(m_PoseData, pose => pose.AnimName == clip)
        ) ?? m_BasicData;
}

namespace Hemline;

/// <summary>The poses of a pair on a double date. The left one leads; the right one waits, and is given her answer to each pose.</summary>
public sealed class DoubleDateAnimationData(bool m_IsLeft) : ISceneAnimationData
{
    static readonly int[] poseRandom = [0, 1, 1, 0, 1, 0, 0, 1];

    readonly KVAnimationData basicData = new("standby");
    readonly KVAnimationData[] poseData = [new("pose04"), new("head_pose02")],
        rightPoseData = [new("pose05"), new("head_pose03")];
    int index,
        indexMax = 2,
        poseIndex;

    /// <summary>Her last step was the standby.</summary>
    public bool IsPrevStandby;

    public KVAnimationData GetNextAnimData()
    {
        var step = basicData;
        if (index++ >= indexMax)
        {
            index = 0;
            indexMax = Chance.Range(1, 4);
            poseIndex = (poseIndex + 1) % poseRandom.Length;
            if (m_IsLeft)
            {
                step = poseData[poseRandom[poseIndex]];
                IsPrevStandby = false;
            }
        }
        step.normalizedTime = m_IsLeft && !IsPrevStandby ? Chance.Range(.075f, .1f) : 0;
        IsPrevStandby = step == basicData;
        return step;
    }

    /// <summary>What the right one does while the left one plays this clip.</summary>
    public KVAnimationData GetRefByName(string clip) =>
        rightPoseData.ElementAtOrDefault(Array.FindIndex(poseData, pose => pose.AnimName == clip))
        ?? basicData;
}

namespace Hemline;

/// <summary>A head before the mirror: it waits twice, then strikes a pose.</summary>
public sealed class MakeupAnimationData(MakeupData data) : ISceneAnimationData
{
    const int Waits = 2;

    readonly KVAnimationData[] poseData = [data.Head_Pose01, data.Head_Pose02, data.Head_Pose03];
    int index = Waits;

    public KVAnimationData GetNextAnimData()
    {
        if (index-- > 0)
            return data.Head_Standby;
        index = Waits;
        return Chance.Of(poseData);
    }
}

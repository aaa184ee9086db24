/*
 * Supplies the clips for one figure: a fixed stance, a looping walk with its sound, and poses
 * dealt from a shuffled list of indices. Each model role gets an instance of its own, so models do
 * not share an order of poses.
 */
namespace Hemline;

/// <summary>How one model stands, walks and poses. She shows all six poses before one comes again.</summary>
public sealed class TimeLimitAnimationData : ISceneAnimationData
{
    readonly List<KVAnimationData> basicData = [new("standby02")];
    readonly List<KVAnimationData> poseData =
    [
        new("event01_pose04"),
        new("event03_pose03"),
        new("event03_pose04"),
        new("event05_pose05"),
        new("event07_pose01"),
        new("event07_pose05"),
    ];
    List<int> poseRandomIndexs;
    int poseIndex;

    public TimeLimitAnimationData() =>
        poseRandomIndexs = Enumerable.Range(0, poseData.Count).RandomSort();

    public KVAnimationData Walk { get; } = new("walk2", KivoAudioID.Role_Walk_102, WrapMode.Loop);

    public KVAnimationData GetNextAnimData() => basicData[0];

    public KVAnimationData GetRandomPose()
    {
        // After six poses the order is shuffled anew. Nothing here keeps the last pose of one
        // round from opening the next.
        if (poseIndex >= poseRandomIndexs.Count)
        {
            poseIndex = 0;
            poseRandomIndexs = poseRandomIndexs.RandomSort();
        }
        return poseData[poseRandomIndexs[poseIndex++]];
    }
}

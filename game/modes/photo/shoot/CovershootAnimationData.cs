namespace Hemline;

/// <summary>A model who waits for her photo: she stands twice, strikes a small pose, and begins again.</summary>
public sealed class CovershootAnimationData : ISceneAnimationData
{
    const int Rests = 2,
        Poses = 5;

    int index = Rests;

    public KVAnimationData GetNextAnimData()
    {
        if (index-- > 0)
            return new("standby");
        index = Rests;
        return new($"pose0{Chance.Range(0, Poses) + 1}");
    }
}

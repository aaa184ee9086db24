namespace Bake;

/// <summary>The bones of people, parents first. Poses, clips, hair and clothes name them so.</summary>
public enum Bone
{
    Hips,
    Spine,
    Chest,
    Neck,
    Head,
    LArm,
    LFore,
    LHand,
    RArm,
    RFore,
    RHand,

    /// <summary>This and the next three turn half as far as their joint, so that it stays round when it bends.</summary>
    LShoulder,
    LElbow,
    RShoulder,
    RElbow,
    LThigh,
    LShin,
    LFoot,
    LToe,
    RThigh,
    RShin,
    RFoot,
    RToe,
    HairL,
    HairL2,
    HairR,
    HairR2,
    HairB,
    HairB2,
    SkirtF,
    SkirtB,
    SkirtL,
    SkirtR,
    EarL,
    EarR,
    Count,
}

/// <summary>How much each bone moves one point. The four strongest are kept.</summary>
public sealed class BoneShares
{
    readonly float[] shares = new float[(int)Bone.Count];

    public BoneShares() { }

    public BoneShares(Bone only) => this[only] = 1;

    public float this[Bone bone]
    {
        get => shares[(int)bone];
        set => shares[(int)bone] = value;
    }

    /// <summary>Bones and shares as a vertex holds them; the shares add up to 255.</summary>
    public (uint Bones, uint Weights) Pack()
    {
        int[] strongest = Enumerable
            .Range(0, shares.Length)
            .OrderByDescending(i => shares[i])
            .Take(4)
            .Where(i => shares[i] > 0.004f)
            .ToArray();
        if (strongest.Length == 0)
            return (0, 255);
        float all = strongest.Sum(i => shares[i]);
        uint bones = 0,
            weights = 0,
            left = 255;
        for (int k = strongest.Length - 1; k >= 0; k--)
        {
            uint weight =
                k == 0 ? left : Math.Min(left, (uint)MathF.Round(shares[strongest[k]] / all * 255));
            left -= weight;
            bones |= (uint)strongest[k] << (8 * k);
            weights |= weight << (8 * k);
        }
        return (bones, weights);
    }
}

namespace Hemline;

/// <summary>How somebody's body differs from the one that all clothes are made for: 0.05 is a twentieth more.</summary>
public sealed record FigureBuild(
    float Height = 0,
    float Hips = 0,
    float Waist = 0,
    float Chest = 0,
    float Limbs = 0
)
{
    /// <summary>Clips with the shape of a face hold the build too, each number under "Build" and its name.</summary>
    public const string Track = "Build";

    static readonly string[] limbs = ["Shoulder", "Arm", "Elbow", "Fore", "Thigh", "Shin"];

    public static FigureBuild Of(ClipData face)
    {
        float Value(string name) =>
            Array.Find(face.Tracks, t => t.Target == Track + name)?.Values[0].X ?? 0;
        return new(
            Value(nameof(Height)),
            Value(nameof(Hips)),
            Value(nameof(Waist)),
            Value(nameof(Chest)),
            Value(nameof(Limbs))
        );
    }

    /// <summary>Head, hands and feet keep their size, and so do hats and shoes.</summary>
    public void Apply(Bones bones)
    {
        void Size(string bone, float wide, float high)
        {
            if (bones.Index(bone) is >= 0 and var index)
                bones.Scales[index] = new(1 + wide, 1 + high, 1 + wide);
        }
        Size("Hips", Hips, 0);
        Size("Spine", Waist, Height / 2);
        Size("Chest", Chest, Height / 2);
        foreach (string side in (string[])["L", "R"])
        foreach (string limb in limbs)
            Size(side + limb, Limbs, limb is "Thigh" or "Shin" ? Height : 0);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// The pose of a jointed figure. Whoever moves it writes <see cref="Turns"/> and <see cref="Shifts"/>;
/// the matrices follow after all updates of the frame, before it is drawn.
/// </summary>
public sealed class Bones : Component
{
    SkeletonData data = new([], [], []);

    /// <summary>Each bone's turn about its joint, within its parent.</summary>
    public Quaternion[] Turns = [];

    /// <summary>How far each joint is moved, within its parent. That of the first bone moves the whole figure.</summary>
    public Vector3[] Shifts = [];

    /// <summary>A bone's own size. It moves the joints below, but does not make their bones larger.</summary>
    public Vector3[] Scales = [];

    /// <summary>Each bone's way from the rest pose to the posed place, in the figure's own space.</summary>
    public Matrix4x4[] Matrices = [];

    /// <summary>It holds its pose, as a mannequin does: all that it wears stands as still as the room.</summary>
    public bool Still { get; set; }

    /// <summary>The bones of earrings that hair lies over. They shrink to nothing: whatever showed of them would have come through it.</summary>
    public int[] UnderHair { get; set; } = [];

    /// <summary>Hair lies on the shoulders: it keeps its place there when the head turns.</summary>
    public bool HairLies { get; set; }

    /// <summary>Hair hangs before the shoulders, in the way of an arm that is raised to the head.</summary>
    public bool HairBefore { get; set; }

    /// <summary>What its shoes raise the figure by, in metres.</summary>
    public float Lift { get; set; }

    Quaternion[] facing = [];
    int[] leg = []; // from the hips down to the foot

    /// <summary>Whose skeleton it is: "woman" or "man". Clips are made for each.</summary>
    public string Body
    {
        get => body;
        set
        {
            body = value;
            if (Resources.Load<MeshFile>("figures/" + value)?.Skeleton is { } found)
                Data = found;
        }
    }

    string body = "woman";

    public SkeletonData Data
    {
        get => data;
        set
        {
            data = value;
            int count = value.Names.Length;
            Turns = new Quaternion[count];
            Shifts = new Vector3[count];
            if (Scales.Length != count) // other hair brings other joints, but nobody grows with it
            {
                Scales = new Vector3[count];
                Array.Fill(Scales, Vector3.One);
            }
            Matrices = new Matrix4x4[count];
            facing = new Quaternion[count];
            leg = new[] { "Hips", "LThigh", "LShin", "LFoot" }.Select(Index).ToArray();
            if (leg.Contains(-1))
                leg = [];
            Rest();
            Refresh();
        }
    }

    /// <summary>The bone's number, or -1.</summary>
    public int Index(string name) => Array.IndexOf(data.Names, name);

    public void Rest()
    {
        Array.Fill(Turns, Quaternion.Identity);
        Array.Clear(Shifts);
    }

    /// <summary>Where a joint stands now, in the figure's own space.</summary>
    public Vector3 Joint(int bone) => Vector3.Transform(data.Joints[bone], Matrices[bone]);

    /// <summary>Which way a bone is turned now, in the figure's own space.</summary>
    public Quaternion Facing(int bone) => facing[bone];

    /// <summary>Brings the matrices in line with the pose, for whoever cannot wait until the frame is drawn.</summary>
    public void Refresh() => Refresh(0);

    internal void Refresh(int first)
    {
        for (int i = first; i < Matrices.Length; i++)
        {
            int parent = data.Parents[i];
            var joint = data.Joints[i] + Shifts[i];
            if (parent >= 0)
                joint = Vector3.Transform(joint, Matrices[parent]);
            else
                joint.Y += Lift + Growth();
            facing[i] = parent < 0 ? Turns[i] : facing[parent] * Turns[i];
            Matrices[i] =
                Matrix4x4.CreateTranslation(-data.Joints[i])
                * Matrix4x4.CreateScale(UnderHair.Contains(i) ? Vector3.Zero : Scales[i])
                * Matrix4x4.CreateFromQuaternion(facing[i])
                * Matrix4x4.CreateTranslation(joint);
        }
    }

    /// <summary>How much higher the hips stand because the legs are scaled.</summary>
    float Growth()
    {
        float growth = 0;
        for (int i = 0; i < leg.Length; i++)
        {
            float end = i < leg.Length - 1 ? data.Joints[leg[i + 1]].Y : 0;
            growth += (Scales[leg[i]].Y - 1) * (data.Joints[leg[i]].Y - end);
        }
        return growth;
    }

    protected internal override void OnEnabled() => World.Motion.Add(this);

    protected internal override void OnDisabled() => World.Motion.Remove(this);
}

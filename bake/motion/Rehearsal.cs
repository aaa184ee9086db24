using System.Numerics;

namespace Bake;

/// <summary>Lets the engine play a clip on a figure, with hair and skirts on their springs, and takes its bones.</summary>
sealed class Rehearsal
{
    const float Frame = 1 / 30f;

    readonly World world = new();
    readonly Bones bones;
    readonly ClipState state;
    readonly FaceShapes face;

    public Rehearsal(ClipData clip, Body body, IEnumerable<MeshData> wears, float lift)
    {
        var node = new Node(world, world.Root);
        face = node.Add<FaceShapes>();
        face.Alive = false;
        bones = node.Add<Bones>();
        bones.Data = body.Skeleton();
        bones.Lift = lift;
        var model = node.Add<Model>();
        foreach (var mesh in wears)
            model.Add(mesh);
        var player = node.Add<ClipPlayer>();
        state = player.Add(clip);
        node.Add<HandRoom>();
        node.Add<Springs>();
        player.Play();
        for (int i = 0; i < 45; i++) // what hangs must come to rest first
        {
            state.Time = 0;
            world.Step(Frame);
        }
        if (clip.Loops)
            To(clip.Length);
        state.Time = 0;
    }

    public Matrix4x4[] Bones => [.. bones.Matrices];

    public FaceState Face(FaceState shape)
    {
        foreach (string name in Knobs.Faces)
            shape = shape.With(name, face[name]);
        return shape;
    }

    /// <summary>Plays on to a later time of the clip.</summary>
    public void To(float time)
    {
        while (state.Time + Frame <= time + 0.001f && !state.IsOver)
        {
            float before = state.Time;
            world.Step(Frame);
            if (state.Time < before)
                break;
        }
    }
}

using System.Numerics;

namespace Bake;

/// <summary>A figure's clip as written, and how it becomes bones.</summary>
sealed class ClipPlan(float length)
{
    const int Rate = 30;

    public bool Loops { get; init; }
    public readonly List<Key> Keys = [];
    public readonly List<(float From, float To)> Speeches = [];
    public readonly List<(string Method, float Time, string Argument)> Events = [];

    /// <summary>Things in her hands that are there for a while.</summary>
    public readonly List<(string Thing, float From, float To)> Props = [];

    /// <summary>Seconds from one breath to the next, made to fit the clip; 0: none.</summary>
    public float Breath = 3.4f;

    /// <summary>How much a standing body drifts; 0: not at all.</summary>
    public float Sway = 1;

    /// <summary>A dummy, or a row of pictures: no breath, no drift, and no part comes late.</summary>
    public bool Still;

    /// <summary>Metres a second that the feet walk on the spot; the clip is two steps long.</summary>
    public float Walk;

    public float Length => length;

    /// <summary>The lines that it was read from.</summary>
    public string Written = "";

    /// <summary>All that it is made from: its lines, and of all poses only those that it passes through.</summary>
    public string[] Inputs => [Written, .. Keys.Select(key => key.Stance.ToString())];

    public ClipData Make(string name, Body body)
    {
        int frames = Math.Max(1, (int)MathF.Round(length * Rate));
        float[] times = new float[frames + 1];
        for (int i = 0; i <= frames; i++)
            times[i] = length * i / frames;
        var actor = new Actor(this, body);
        var turns = new Quaternion[(int)Bone.HairL][];
        for (int b = 0; b < turns.Length; b++)
            turns[b] = new Quaternion[frames + 1];
        var moved = new Dictionary<Bone, Vector4[]>();
        foreach (
            var bone in (Bone[])
                [
                    Bone.Hips,
                    Bone.LArm,
                    Bone.RArm,
                    Bone.LShoulder,
                    Bone.RShoulder,
                    Bone.LElbow,
                    Bone.RElbow,
                ]
        )
            moved[bone] = new Vector4[frames + 1];
        var faces = Knobs.Faces.Select(_ => new Vector4[frames + 1]).ToArray();
        for (int i = 0; i <= frames; i++)
        {
            var puppet = actor.At(times[i]);
            for (int b = 0; b < turns.Length; b++)
                turns[b][i] = puppet.Turns[b];
            foreach (var (bone, places) in moved)
                places[i] = new(puppet.Shifts[(int)bone], 0);
            for (int f = 0; f < faces.Length; f++)
                faces[f][i] = new(actor.Face(f, times[i]), 0, 0, 0);
        }
        List<Track> tracks = [];
        for (int b = 0; b < turns.Length; b++)
            tracks.Add(
                Track(
                    ((Bone)b).ToString(),
                    Aspect.Bone,
                    times,
                    Array.ConvertAll(turns[b], q => new Vector4(q.X, q.Y, q.Z, q.W))
                )
            );
        foreach (var (bone, places) in moved)
            tracks.Add(Track(bone.ToString(), Aspect.Shift, times, places));
        for (int f = 0; f < faces.Length; f++)
            if (Knobs.Faces[f] != nameof(FaceState.GripR) && faces[f].Any(v => v.X != 0))
                tracks.Add(Track(Knobs.Faces[f], Aspect.Shape, times, faces[f]));
        foreach (var prop in Props.GroupBy(p => p.Thing))
            tracks.Add(
                Track(
                    prop.Key,
                    Aspect.Active,
                    times,
                    Array.ConvertAll(
                        times,
                        t =>
                            prop.Any(p => t >= p.From && t <= p.To + 1e-3f)
                                ? Vector4.UnitX
                                : default
                    )
                )
            );
        var grip = Array.ConvertAll(times, t => new Vector4(actor.Grip(t), 0, 0, 0));
        if (grip.Any(v => v.X != 0))
            tracks.Add(Track(nameof(FaceState.GripR), Aspect.Shape, times, grip));
        var events = Events
            .OrderBy(e => e.Time)
            .Select(e => new ClipEvent(e.Time, e.Method, e.Argument));
        return new(name, length, Loops, [.. tracks], [.. events]);
    }

    /// <summary>How firmly a hand is closed round the props.</summary>
    public float Grip(float time)
    {
        const float Closing = 0.15f;
        return Props
            .Select(p =>
                Fields.Step(p.From - Closing, p.From, time)
                * Fields.Step(p.To + Closing, p.To, time)
            )
            .DefaultIfEmpty()
            .Max();
    }

    static readonly float[] once = [0];

    static Track Track(string target, Aspect aspect, float[] times, Vector4[] values) =>
        values.All(v => (v - values[0]).LengthSquared() < 1e-10f)
            ? new(target, aspect, once, [values[0]])
            : new(target, aspect, times, values);
}

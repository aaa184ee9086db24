using System.Numerics;

namespace Bake;

/// <summary>
/// Clips as rows of twelve moments: "motion-sheet FOLDER [man] [front, side, back] [close] [large] CLIP…". A name may end with *.
/// With "poses" the names are those of poses.
/// </summary>
public sealed class MotionSheet : Command
{
    const int Moments = 12;
    static readonly string[] options = ["man", "front", "side", "back", "close", "large", "poses"];

    readonly List<(MeshData Mesh, Look Look)> parts = [];

    public override string Name => "motion-sheet";

    public override int Run(Content content, string[] args)
    {
        var (folder, chosen) = (args[0], options.Where(args.Contains).ToHashSet());
        var names = args[1..].Except(options).ToArray();
        bool Wanted(string name) =>
            names.Length == 0
            || names.Any(n => n.EndsWith('*') ? name.StartsWith(n[..^1]) : name == n);

        var book = MotionBaker.Read(content);
        var who = Cast.Players(content).First();
        var body = chosen.Contains("man") ? Body.Man : Body.Woman;
        if (body == Body.Man)
            who = Cast.Clients(content).First(p => p.Face.Body == body);
        Dress(who);
        var degrees =
            chosen.Contains("side") ? 75
            : chosen.Contains("back") ? 200
            : chosen.Contains("front") ? 0
            : 18;
        var (close, large) = (chosen.Contains("close"), chosen.Contains("large"));
        var lens = close
            ? From(degrees, new(0, 1.42f + body.Rise, 0), 13)
            : From(degrees, new(0, 0.96f, 0), 26);

        if (chosen.Contains("poses"))
        {
            foreach (var group in book.Poses.Where(p => Wanted(p.Key)).Chunk(21))
            {
                var all = new Sheet(7, 250, 390);
                foreach (var (name, stance) in group)
                    all.Add(
                        name,
                        Studio(
                            new(new(1) { Keys = { new(0, stance, false) }, Still = true }, body),
                            0
                        ),
                        lens
                    );
                all.Save(Path.Combine(folder, $"poses_{group[0].Key}.png"));
            }
            return 0;
        }
        foreach (var group in book.Clips.Where(c => Wanted(c.Key)).Chunk(large ? 2 : 6))
        {
            var sheet = large ? new Sheet(6, 300, 420) : new Sheet(Moments, 150, close ? 170 : 250);
            foreach (var (name, clip) in group)
            {
                var actor = new Actor(clip, body);
                for (var i = 0; i < Moments; i++)
                {
                    var time = clip.Length * i / (clip.Loops ? Moments : Moments - 1);
                    sheet.Add($"{name} {time:0.0}", Studio(actor, time), lens);
                }
            }
            sheet.Save(Path.Combine(folder, $"{group[0].Key}.png"));
        }
        return 0;
    }

    void Dress(Person who)
    {
        var looks = new Dressing().Exhibits(who, new()).ToList();
        var meshes = Figure.Make(who.Face.Body, FigureDetail.Near).Meshes;
        for (var i = 0; i < looks.Count; i++)
            parts.Add((i < meshes.Count ? meshes[i] : looks[i].Mesh, looks[i].Look));
        shape = who.Face.Shape;
    }

    FaceState shape = new();

    Studio Studio(Actor actor, float time)
    {
        var studio = new Studio();
        var bones = Whole(actor.At(time));
        var face = shape;
        for (var i = 0; i < Knobs.Faces.Length; i++)
            face = face.With(Knobs.Faces[i], actor.Face(i, time));
        foreach (var (mesh, look) in parts)
            studio.Add(new(Dressing.Shaped(mesh, face), look) { Bones = bones });
        return studio;
    }

    /// <summary>Hair and skirts hang from the bones above them.</summary>
    static Matrix4x4[] Whole(Puppet puppet)
    {
        var bones = (Matrix4x4[])puppet.Placed.Clone();
        for (var b = (int)Bone.HairL; b < bones.Length; b++)
            bones[b] = bones[puppet.Skeleton.Parents[b]];
        return bones;
    }

    static Lens From(float degrees, Vector3 target, float angle)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(target + new Vector3(sin * 4.6f, 0.25f, cos * 4.6f), target, angle);
    }
}

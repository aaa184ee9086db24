/*
 * Draws animation clips or still poses on a dressed figure and saves them as PNG contact sheets.
 * Run settles the words, the person and the camera, then lets Dress fill parts, shape and lift.
 * Every picture after that comes from a Rehearsal set to one time, which Studio turns into a scene
 * with the help of those fields, so Dress has to run first. Parts is only added to, so the code
 * counts on one Run per instance.
 */
using System.Numerics;

namespace Bake;

/// <summary>
/// Clips as rows of twelve moments: "motion-sheet FOLDER [man] [front, side, back] [close] [large] [phone] [who:NAME] [wear:ID,ID] CLIP…". A name may end
/// with *. With "poses" the names are those of poses.
/// </summary>
public sealed class MotionSheet : Command
{
    const int Moments = 12;
    /// <summary>
    /// Run takes these words out of the names, so a clip called exactly like one of them can only
    /// be reached with a pattern such as "clos*".
    /// </summary>
    static readonly string[] options =
    [
        "man",
        "front",
        "side",
        "back",
        "close",
        "large",
        "poses",
        "phone",
    ];

    readonly List<(MeshData Mesh, Look Look)> parts = [];
    FaceState shape = new();
    float lift;

    public override string Name => "motion-sheet";
    public override string Needs => "FOLDER";

    public override int Run(Content content, string[] args)
    {
        var (folder, chosen) = (args[0], options.Where(args.Contains).ToHashSet());
        // Gives what follows "what:", or null when no word begins so; "wear:a,b" yields "a,b".
        string? Told(string what) =>
            args.FirstOrDefault(a => a.StartsWith(what + ":"))?[(what.Length + 1)..];
        string[] names = args[1..].Except(options).Where(a => !a.Contains(':')).ToArray();
        bool Wanted(string name) =>
            names.Length == 0
            || names.Any(n => n.EndsWith('*') ? name.StartsWith(n[..^1]) : name == n);

        var book = MotionBaker.Read(content);
        // Checked before anybody is dressed, so names that match nothing end the run without a
        // file.
        if (
            !(chosen.Contains("poses") ? book.Poses.Keys.AsEnumerable() : book.Clips.Keys).Any(
                Wanted
            )
        )
            return Nothing(names);
        var body = chosen.Contains("man") ? Body.Man : Body.Woman;
        var who = Cast.Others(content)
            .FirstOrDefault(p => Told("who") is { } name ? p.Name == name : p.Face.Body == body);
        if (who is null)
            return Nothing([Told("who")!]);
        // The IDs replace the whole Dress, on a copy of the person.
        Dress(content, Told("wear") is { } wear ? who with { Dress = wear.Split(',') } : who);
        if (chosen.Contains("phone"))
            foreach (var mesh in Phone.Make(body).Meshes)
                parts.Add((mesh, Look.Parse(mesh.Material, _ => null)));
        // The first match wins, so "side back" is seen from the side.
        int degrees =
            chosen.Contains("side") ? 75
            : chosen.Contains("back") ? 200
            : chosen.Contains("front") ? 0
            : 18;
        var (close, large) = (chosen.Contains("close"), chosen.Contains("large"));
        var lens = close
            ? From(degrees, new(0, 1.42f + body.Rise, 0), 13)
            : From(degrees, new(0, 1.02f, 0), 27);

        if (chosen.Contains("poses"))
            foreach (var group in book.Poses.Where(p => Wanted(p.Key)).Chunk(21))
            {
                var sheet = new Sheet(7, 250, 390);
                foreach (var (name, stance) in group)
                {
                    // A pose becomes a clip with a single key at time 0, so it can take the same
                    // way through Rehearsal as a real clip.
                    var held = new ClipPlan(1) { Keys = { new(0, stance, false) }, Still = true };
                    sheet.Add(
                        name,
                        Studio(new(held.Make(name, body), body, parts.Select(p => p.Mesh), lift)),
                        lens
                    );
                }
                sheet.Save(Path.Combine(folder, $"poses_{group[0].Key}.png"));
            }
        else
            foreach (var group in book.Clips.Where(c => Wanted(c.Key)).Chunk(large ? 2 : 6))
            {
                // Two large clips take two rows of six each; otherwise six clips take one row of
                // twelve each.
                var sheet = large
                    ? new Sheet(6, 300, 420)
                    : new Sheet(Moments, 150, close ? 170 : 250);
                foreach (var (name, clip) in group)
                {
                    var rehearsal = new Rehearsal(
                        clip.Make(name, body),
                        body,
                        parts.Select(p => p.Mesh),
                        lift
                    );
                    for (int i = 0; i < Moments; i++)
                    {
                        // A loop ends where it began, so its end is left out: 2.4 long, it is
                        // shown from 0 to 2.2 in steps of 0.2. Other clips divide by 11, and the
                        // twelfth picture is the very end.
                        float time = clip.Length * i / (clip.Loops ? Moments : Moments - 1);
                        rehearsal.To(time);
                        sheet.Add($"{name} {time:0.0}", Studio(rehearsal), lens);
                    }
                }
                sheet.Save(Path.Combine(folder, $"{group[0].Key}.png"));
            }
        return 0;
    }

    void Dress(Content content, Person who)
    {
        shape = who.Face.Shape;
        var looks = new Dressing(content).Exhibits(who, new()).ToList();
        var figure = Figure.Make(who.Face.Body, FigureDetail.Near);
        var wardrobe = new Wardrobe(content);
        var worn = wardrobe
            .Items.Where(i => who.Dress.Contains(i["ID"]))
            .Select(i => (Id: i["ID"], File: wardrobe.Mesh(i)))
            .ToList();
        // Add looks meshes up in this result, so the figure given here must be the one whose
        // meshes are added below.
        var fitted = Hemline.Dressing.Fit(figure, worn.Select(w => w.File));
        lift = Hemline.Dressing.Lift(worn.Select(w => w.File));
        // The first looks belong to the figure's meshes in the same order; the later ones bring
        // their own mesh.
        for (int i = 0; i < looks.Count; i++)
            Add(i < figure.Meshes.Count ? figure.Meshes[i] : looks[i].Mesh, looks[i].Look);
        foreach (var (id, file) in worn)
        {
            foreach (var exhibit in wardrobe.Show(file, id).Exhibits)
                Add(exhibit.Mesh, exhibit.Look);
            // Feet that come with a worn file get the skin of the body, which the loop above has
            // already put into parts.
            foreach (var foot in file.Meshes.Where(m => m.Name == "Foot"))
                Add(foot, parts.Find(p => p.Mesh.Name == "Body").Look);
        }

        void Add(MeshData mesh, Look look)
        {
            // Hidden has one flag for each triangle and Triangles three entries, so entries 6, 7
            // and 8 all ask flag 2.
            if (fitted.TryGetValue(mesh, out var fit))
                mesh = new(
                    mesh.Name,
                    fit.Vertices,
                    [.. mesh.Triangles.Where((_, i) => !fit.Hidden[i / 3])]
                )
                {
                    Material = mesh.Material,
                    Shapes = mesh.Shapes,
                };
            parts.Add((mesh, look));
        }
    }

    Studio Studio(Rehearsal rehearsal)
    {
        var studio = new Studio();
        // The face belongs to the rehearsal's present time, so To must be called before this.
        var face = rehearsal.Face(shape);
        foreach (var (mesh, look) in parts)
            studio.Add(new(Dressing.Shaped(mesh, face), look) { Bones = rehearsal.Bones });
        return studio;
    }

    /// <summary>
    /// The camera stands 4.6 away on a circle round the target and a little above it: 0 degrees is
    /// on the +z side, 90 on the +x side.
    /// </summary>
    static Lens From(float degrees, Vector3 target, float angle)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(target + new Vector3(sin * 4.6f, 0.25f, cos * 4.6f), target, angle);
    }
}

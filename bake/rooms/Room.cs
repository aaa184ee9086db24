/*
 * Turns a room's recipe into meshes, or with Shapes into bare drafts. Do carries out a step: it
 * finds colours through Draft, has the carpenter make the shapes, and leaves words it does not
 * know to Decorate and then to others. When all steps are done, Build hands the carpenter's drafts
 * to Daylight and makes meshes of them. Steps share carpenter.Place, origin, colours and dyes, so
 * their order matters: a colour comes before its use, an "at" before what stands there, and a
 * "reflect" after what it mirrors.
 */
using System.Globalization;
using System.Numerics;

namespace Bake;

/// <summary>Builds a room from its recipe. What the words mean stands in content/rooms/README.md.</summary>
sealed partial class Room
{
    const float Degree = MathF.PI / 180;

    /// <summary>The way to the light that rooms are seen in while no other is set.</summary>
    static readonly Vector3 Sun = -Engine.Light.DefaultWay;

    readonly RoomPlan plan;
    readonly Wardrobe wardrobe;
    readonly Carpenter carpenter;
    /// <summary>
    /// From a colour's name to the text of its material. The first step to give a name keeps it, as
    /// Do uses TryAdd: a part's own "seat" does not replace one that the room already has.
    /// </summary>
    readonly Dictionary<string, string> colours = [];
    readonly MeshFile file = new();
    readonly List<Draft> reflected = [];

    /// <summary>Is told the steps that build nothing, and where they stand. False for a word that it does not know.</summary>
    Func<Step, Matrix4x4, bool>? others;

    Room(RoomPlan plan, Wardrobe wardrobe, Carpenter carpenter)
    {
        this.plan = plan;
        this.wardrobe = wardrobe;
        this.carpenter = carpenter;
    }

    public static MeshFile Make(RoomPlan plan, Wardrobe wardrobe) =>
        new Room(plan, wardrobe, new()).Build();

    /// <summary>The bare shapes, for whoever lights them himself.</summary>
    public static IReadOnlyList<Draft> Shapes(
        RoomPlan plan,
        Wardrobe wardrobe,
        Func<Step, Matrix4x4, bool> others
    )
    {
        // Neither Daylight nor Done is called on this path, so the caller gets the drafts as
        // Follow leaves them.
        var room = new Room(plan, wardrobe, new(grain: float.MaxValue)) { others = others };
        room.Follow(plan.Recipe);
        return room.carpenter.Drafts;
    }

    MeshFile Build()
    {
        Follow(plan.Recipe);
        // Kinds that start with "glow" and the images from Reflect are in neither list that Fill
        // gets. Material writes the kind first and adds _Shadowless, and both are sought in its
        // text here, so the two places must change together.
        var solid = carpenter
            .Drafts.Where(d => !d.Material.StartsWith("glow"))
            .Except(reflected)
            .ToList();
        Daylight.Fill(solid, solid.Where(d => !d.Material.Contains("_Shadowless")), Sun);
        foreach (var draft in carpenter.Drafts)
            if (draft.Vertices.Count > 0)
                file.Meshes.Add(draft.Done());
        return file;
    }

    void Do(Step step)
    {
        switch (step.Word)
        {
            case "colour":
                colours.TryAdd(step.Text(0), Material(step));
                break;
            case "at":
                // Ends in origin and not in the present Place, so a second "at" does not add to
                // the first: "at 1000 0 0" and then "at 0 0 500" stands 500 along z only. Size
                // comes before the move and does not stretch it.
                carpenter.Place =
                    Matrix4x4.CreateScale(step.Number("size", 1))
                    * Matrix4x4.CreateRotationZ(step.Number("roll", 0) * Degree)
                    * Matrix4x4.CreateRotationX(step.Number("tilt", 0) * Degree)
                    * Matrix4x4.CreateRotationY(step.Number("turn", 0) * Degree)
                    * Matrix4x4.CreateTranslation(Point(step, 0))
                    * origin;
                break;
            case "box":
                foreach (float[] row in step.Rows)
                    carpenter.Box(Draft(step), Point(step, row), Point(step, row, 3));
                break;
            case "sheet":
                foreach (float[] row in step.Rows)
                    carpenter.Sheet(
                        Draft(step),
                        Point(step, row),
                        Point(step, row, 3),
                        Point(step, row, 6),
                        step.Has("tiled")
                    );
                break;
            case "lathe":
                carpenter.Lathe(
                    Draft(step),
                    Point(step, 1),
                    [.. step.Rows.Select(r => new Vector2(r[0], r[1]) / 1000)],
                    (int)step.Number("sides", 36)
                );
                break;
            case "ball":
                foreach (float[] row in step.Rows)
                    carpenter.Ball(
                        Draft(step),
                        Point(step, row),
                        row[3] / 1000,
                        (int)step.Number("sides", 22)
                    );
                break;
            case "tube":
                // All rows are points of one tube, while "sticks" makes a tube of each row.
                carpenter.Tube(
                    Draft(step),
                    [.. step.Rows.Select(r => Point(step, r))],
                    step.Length("radius", 12),
                    step.Has("bent")
                );
                break;
            case "sticks":
                foreach (float[] row in step.Rows)
                    carpenter.Tube(
                        Draft(step),
                        [Point(step, row), Point(step, row, 3)],
                        step.Length("radius", 12)
                    );
                break;
            case "soft":
                carpenter.Soft(
                    Draft(step),
                    [.. step.Rows.Select(r => (Point(step, r), Point(step, r, 3), r[6] / 1000))],
                    step.Length("join", 25),
                    step.Length("cell", 30),
                    (int)step.Number("triangles", 1500)
                );
                break;
            case "plant":
                Plant(step);
                break;
            case "wall":
                Wall(step);
                break;
            case "hang":
                Hang(step);
                break;
            case "grain":
                // Holds for later steps even after a part has ended, as Put does not restore it.
                carpenter.Grain = step.Length(0);
                break;
            case "guests":
                Guests.Seat(carpenter, step, plan.Name, colour => Draft(step, colour));
                break;
            case "reflect":
                for (int i = 0; i < step.Count; i++)
                    Reflect(Draft(step, i));
                break;
            case "spot":
                // Place is applied at once, since later steps move it. If a name comes twice, as
                // in a part that is put twice, the last spot stays.
                file.Spots[step.Text(0)] = Vector3.Transform(Point(step, 1), carpenter.Place);
                break;
            default:
                // Make sets no others, and null != true holds, so there a word that Decorate
                // refuses throws.
                if (!Decorate(step) && others?.Invoke(step, carpenter.Place) != true)
                    throw step.Fault($"nobody can build a '{step.Word}'");
                break;
        }
    }

    static Vector3 Point(Step step, int from) =>
        new(step.Length(from), step.Length(from + 1), step.Length(from + 2));

    /// <summary>
    /// Takes three numbers of a row, in thousandths, beginning at from: 3 needs a row of at least
    /// six.
    /// </summary>
    static Vector3 Point(Step step, float[] row, int from = 0) =>
        row.Length > from + 2
            ? new Vector3(row[from], row[from + 1], row[from + 2]) / 1000
            : throw step.Fault("a row has too few numbers");

    /// <summary>"colour brass D0A257 gloss=0.75 picture=oak".</summary>
    static string Material(Step step)
    {
        // The example above gives "room _Color=#D0A257 _Gloss=0.75
        // _MainTex=textures/rooms/oak.png". Properties that the step does not name are left out.
        // The invariant culture keeps 0.75 from becoming 0,75 on some machines.
        string text = FormattableString.Invariant(
            $"{step.Text("kind", "room")} _Color=#{step.Text(1)}"
        );
        foreach (
            var (word, property) in ((string, string)[])
                [
                    ("gloss", "_Gloss"),
                    ("glow", "_Glow"),
                    ("cut", "_Cutoff"),
                    ("scale", "_Scale"),
                    ("mirror", "_Mirror"),
                    ("metal", "_Metal"),
                    ("waves", "_Waves"),
                    ("mottle", "_Mottle"),
                ]
        )
            if (step.Names.Contains(word))
                text +=
                    $" {property}={step.Number(word, 0).ToString(CultureInfo.InvariantCulture)}";
        if (step.Has("shadowless"))
            text += " _Shadowless=1";
        if (step.Text("picture", "") is { Length: > 0 } picture)
            text += $" _MainTex=textures/rooms/{picture}.png";
        return text;
    }

    Draft Draft(Step step, int word = 0) => Draft(step, step.Text(word));

    /// <summary>
    /// Dyes go before colours: within "put chair seat=rose", seat is looked up as rose. One look is
    /// enough, as Put has already passed the value through the outer dyes. The colour's own step
    /// must have run by then, or this throws.
    /// </summary>
    Draft Draft(Step step, string colour) =>
        carpenter.Of(
            colours.TryGetValue(dyes.GetValueOrDefault(colour, colour), out string? material)
                ? material
                : throw step.Fault($"no colour '{colour}'")
        );

    void Plant(Step step)
    {
        // The dice are seeded anew for each step, so the copies that Repeat or Put makes of a
        // plant have the same leaves.
        var dice = new Random((int)step.Number("seed", 8));
        int count = (int)step.Number("leaves", 26);
        float length = step.Length("length", 800),
            upright = step.Number("upright", .55f);
        for (int i = 0; i < count; i++)
        {
            // Each leaf stands 2.4 radians, about 137.5 degrees, on from the last. With upright
            // .55 and a draw of .5, up is .55 + .45 * .5 = .775 and the sideways factor 1.15 -
            // .775 = .375: the steeper a leaf, the less it spreads.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float up = upright + (1 - upright) * dice.NextSingle();
            carpenter.Leaf(
                Draft(step, i % 3 == 0 ? 1 : 0),
                Point(step, 2),
                new(sin * (1.15f - up), up * 1.25f, cos * (1.15f - up)),
                length * (.75f + .45f * dice.NextSingle()),
                step.Length("width", 62)
            );
        }
    }

    /// <summary>Rows of middle, width, height and depth are arched niches in it.</summary>
    void Wall(Step step)
    {
        var arches = step
            .Rows.Select(r => new Arch(r[0] / 1000, r[1] / 1000, r[2] / 1000, r[3] / 1000))
            .ToList();
        // Half the width lies on either side of 0. The colours "back", "side" and "frame" are
        // asked for once there is an arch, so a plain wall need not name them.
        float side = step.Length("width", 8000) / 2;
        Arches.Wall(carpenter, Draft(step), -side, side, step.Length("height", 3200), arches);
        foreach (var arch in arches)
        {
            Arches.Niche(
                carpenter,
                Draft(step, step.Text("back", "")),
                Draft(step, step.Text("side", "")),
                arch
            );
            Arches.Frame(
                carpenter,
                Draft(step, step.Text("frame", "")),
                arch,
                step.Length("band", 55),
                .05f
            );
        }
    }

    /// <summary>Clothes of the shop on a rail, each on a hanger.</summary>
    void Hang(Step step)
    {
        // Word 0 is the colour of the rail, 1 to 3 the place of the first hanger, and the rest are
        // IDs, each hung a gap further along x.
        var rail = Draft(step);
        var at = Point(step, 1);
        float gap = step.Length("gap", 130);
        for (int i = 4; i < step.Count; i++, at.X += gap)
        {
            string id = step.Text(i);
            if (!wardrobe.Items.Exists(item => item["ID"] == id))
                throw step.Fault($"the shop has no '{id}'");
            // Height 1.45 is brought to 0 first, so that clothes are scaled and turned about it,
            // and then hung .07 below the rail. The middle of the hanger, at 1.435, lands .015 *
            // .95 + .07 = .084 below, where the hook that reaches down to .085 meets it.
            var how =
                Matrix4x4.CreateTranslation(0, -1.45f, 0)
                * Matrix4x4.CreateScale(.95f, .95f, .42f)
                * Matrix4x4.CreateRotationY(step.Number("turn", 62) * Degree)
                * Matrix4x4.CreateTranslation(at - new Vector3(0, .07f, 0));
            foreach (var mesh in wardrobe.Baked(id).Meshes)
                carpenter.Put(mesh, how);
            carpenter.Tube(
                rail,
                [at - new Vector3(0, .085f, 0), at + new Vector3(0, .012f, 0)],
                .004f,
                sides: 6
            );
            Vector3[] hanger = [new(-.15f, 1.375f, 0), new(0, 1.435f, 0), new(.15f, 1.375f, 0)];
            carpenter.Tube(
                rail,
                [.. hanger.Select(point => Vector3.Transform(point, how))],
                .007f,
                sides: 6
            );
        }
    }

    /// <summary>Polished boards show what stands on them, upside down. The boards must come later and let it through.</summary>
    void Reflect(Draft draft)
    {
        // Copies what the draft holds now; shapes added to it later get no image. The corners keep
        // their order, so the triangles' numbers hold for the image too. The mirror lies at y = 0.
        var image = new Draft(draft.Name + " below", draft.Material);
        foreach (var corner in draft.Vertices)
            image.Add(
                corner with
                {
                    Place = corner.Place * new Vector3(1, -1, 1),
                    Normal = corner.Normal * new Vector3(1, -1, 1),
                }
            );
        image.Triangles.AddRange(draft.Triangles);
        carpenter.Add(image);
        reflected.Add(image);
    }
}

/*
 * Draws contact sheets of people and saves them as PNGs. Run sets the folder and the Dressing that
 * the drawing methods share, so it must come before them, and then calls the sheets that the
 * arguments name. The usual path leads from a Person through Studio, which fetches the exhibits
 * from Dressing, to a lens made by Close or From. Hands poses its person through a Showroom
 * instead, and the mannequin is built straight from its meshes.
 */
using System.Numerics;

namespace Bake;

/// <summary>Contact sheets of people: "figures-sheet FOLDER [bodies] [moods] [hair] [cast] [close] [heads] [hands]", all of them when none is named; "hair 3 10" draws two styles, larger, and "close NPC7" one person.</summary>
public sealed class FiguresSheet : Command
{
    public override string Name => "figures-sheet";

    Dressing people = null!;
    string folder = "";

    public override int Run(Content content, string[] args)
    {
        // The first argument is taken as the folder even if it reads like a sheet: "hair" alone
        // draws all sheets into a folder of that name.
        folder = args.Length > 0 ? args[0] : Path.Combine(Path.GetTempPath(), "hemline-sheets");
        people = new(content);
        Dictionary<string, Action> sheets = new()
        {
            ["bodies"] = () => Bodies(content),
            ["moods"] = MoodSheets,
            ["hair"] = () =>
                Hair(content, [.. args.Where(a => int.TryParse(a, out _)).Select(int.Parse)]),
            ["cast"] = () => People(content),
            ["close"] = () => Close(content, args),
            ["heads"] = () => Heads(content),
            ["hands"] = () => Hands(content),
        };
        // With two or more arguments a sheet must be named to be drawn, so a folder followed only
        // by "NPC7" draws nothing and still returns 0.
        foreach (var (name, draw) in sheets)
            if (args.Length < 2 || args.Contains(name))
                draw();
        return 0;
    }

    void Bodies(Content content)
    {
        var sheet = new Sheet(4, 420, 760);
        foreach (var who in Plain())
        foreach (int turn in (int[])[0, 45, 90, 180])
            sheet.Add(
                $"{who.Name} {turn}",
                Studio(who, Moods.Calm, hair: false),
                From(turn, new(0, 0.92f, 0), 4.6f, 24)
            );
        // The mannequin is no Person and cannot go through Studio, so its looks are parsed from
        // the materials here, with a lookup that answers null.
        foreach (int turn in (int[])[0, 45, 90, 180])
        {
            var studio = new Studio();
            foreach (var mesh in Figure.Mannequin().Meshes)
                studio.Add(new(mesh, Look.Parse(mesh.Material, _ => null)));
            sheet.Add($"mannequin {turn}", studio, From(turn, new(0, 0.92f, 0), 4.6f, 24));
        }
        // Clients are seen close by at far detail, where its losses show best; the plain two
        // follow at full length.
        foreach (var who in Cast.Clients(content).Take(8))
            sheet.Add(
                $"{who.Name} in a crowd",
                Studio(who, Moods.Calm, detail: FigureDetail.Far),
                Close(who, 20)
            );
        foreach (var who in Plain())
            sheet.Add(
                $"{who.Name} in a crowd",
                Studio(who, Moods.Calm, detail: FigureDetail.Far),
                From(20, new(0, 0.92f, 0), 4.6f, 24)
            );
        sheet.Save(Path.Combine(folder, "bodies.png"));
    }

    void MoodSheets()
    {
        foreach (var who in Plain())
        {
            var sheet = new Sheet(4, 420, 440);
            // The length of the name spreads the angles from -12 to 17 degrees, alike on each run:
            // 4 letters give 28 - 12 = 16, and 5 give 35 % 30 - 12 = -7.
            foreach (var (name, face) in Moods.All)
                sheet.Add(name, Studio(who, face), Close(who, name.Length * 7 % 30 - 12));
            sheet.Add("side", Studio(who, Moods.Calm), Close(who, 90));
            sheet.Save(Path.Combine(folder, $"moods_{who.Name}.png"));
            // From 1.2 away at angle 5, against 2.2 and 10 in Close, these pictures take in
            // roughly a quarter of the height.
            var eyes = new Sheet(3, 520, 300);
            foreach (var (name, face) in Moods.All)
                eyes.Add(
                    name,
                    Studio(who, face),
                    From(8, new(0, 1.628f + who.Face.Body.Rise * 1.02f, 0), 1.2f, 5)
                );
            eyes.Save(Path.Combine(folder, $"eyes_{who.Name}.png"));
        }
    }

    /// <summary>
    /// The numbers come from anywhere among the arguments. When there are none, all of the woman's
    /// styles are drawn, on smaller pictures.
    /// </summary>
    void Hair(Content content, int[] only)
    {
        foreach (
            var styles in HairStyle
                .All(content)
                .Where(s => s.Body == Body.Woman && (only.Length == 0 || only.Contains(s.Number)))
                .Chunk(4)
        )
        {
            var sheet = only.Length == 0 ? new Sheet(5, 300, 360) : new Sheet(5, 440, 520);
            foreach (var style in styles)
            {
                // Only the hairstyle is changed on a copy of the plain woman, so the pictures
                // differ in nothing else.
                var someone = Plain().First();
                var studio = Studio(
                    someone with
                    {
                        Look = someone.Look with { Hair = style.Number },
                    },
                    Moods.Calm
                );
                // Four turns and the view from above make five pictures for a style, all from one
                // studio.
                foreach (int turn in (int[])[5, 45, 92, 165])
                    sheet.Add(
                        $"hair {style.Number}",
                        studio,
                        From(turn, new(0, 1.56f, 0), 1.8f, 19)
                    );
                sheet.Add("from above", studio, new(new(0, 2.6f, 0.9f), new(0, 1.66f, 0), 14));
            }
            // The file is named after the first style of its four, so drawing only some styles can
            // overwrite a sheet of the full run.
            sheet.Save(Path.Combine(folder, $"hair_{styles[0].Number:D2}.png"));
        }
    }

    void People(Content content)
    {
        var sheet = new Sheet(6, 380, 400);
        // An even hair number turns the view to 12 degrees and an odd one to -12, so that not all
        // look the same way.
        foreach (var who in Cast.Others(content).Concat(Cast.Clients(content)))
            sheet.Add(
                who.Name,
                Studio(who, Moods.Calm with { Smile = 0.5f }),
                Close(who, who.Look.Hair % 2 == 0 ? 12 : -12, 12)
            );
        sheet.Save(Path.Combine(folder, "cast.png"));
    }

    /// <summary>A few faces as large as the make-up table shows them, from the front, aside and in profile.</summary>
    void Close(Content content, string[] names)
    {
        var sheet = new Sheet(3, 560, 560);
        var all = Cast.Others(content).Concat(Cast.Clients(content)).ToArray();
        // The names are the whole argument list, folder and sheet names included, so only a match
        // with a person tells that somebody was asked for. Without a match three set people are
        // drawn.
        if (!all.Any(who => names.Contains(who.Name)))
            names = ["kivo", "NPC3", "NPC13"];
        // The view from aside wears the person's own mood, while front and profile are calm.
        foreach (var who in all.Where(who => names.Contains(who.Name)))
        foreach (
            var (turn, mood) in ((int, FaceState)[])
                [(0, Moods.Calm), (40, who.Face.Mood), (88, Moods.Calm)]
        )
            sheet.Add($"{who.Name} {turn}", Studio(who, mood), Close(who, turn, 6.5f));
        sheet.Save(Path.Combine(folder, "close.png"));
    }

    /// <summary>Everybody from three sides.</summary>
    void Heads(Content content)
    {
        foreach (
            var (number, page) in Cast.Others(content)
                .Concat(Cast.Clients(content))
                .Chunk(8)
                .Index()
        )
        {
            // Eight people from three sides make up to 24 pictures on a sheet.
            var sheet = new Sheet(6, 260, 280);
            foreach (var who in page)
            {
                var studio = Studio(who, Moods.Calm);
                foreach (int turn in (int[])[0, 45, 90])
                    sheet.Add(who.Name, studio, Close(who, turn, 10.5f));
            }
            sheet.Save(Path.Combine(folder, $"heads_{number + 1}.png"));
        }
    }

    /// <summary>Hands that hold a phone or a bag, from near.</summary>
    void Hands(Content content)
    {
        var room = new Showroom(content, new(content));
        var who = Cast.Others(content).First();
        var sheet = new Sheet(4, 400, 400);
        foreach (
            var (pose, target, far) in ((string, Vector3, float)[])
                [
                    ("phone-ear", new(-0.1f, 1.58f, 0.05f), 12),
                    ("phone-up", new(-0.03f, 1.34f, 0.25f), 12),
                    ("phone-type", new(-0.03f, 1.34f, 0.25f), 12),
                    ("selfie_pose01", new(-0.05f, 1.4f, 0.2f), 18),
                    ("stand", new(0.22f, 0.78f, 0), 12),
                ]
        )
        {
            // The bag is added to the person's own clothes for all poses, though only "stand"
            // looks at the hand beside the hip.
            var studio = room.Show(who, [.. who.Dress, "bag_001_001"], pose, 0.6f);
            var body = studio.Exhibits[0];
            // Phone poses get a phone with the bones and place of the first exhibit, so that it
            // follows the posed hand. "stand" shows the bag and gets none.
            if (pose != "stand")
                foreach (var mesh in Phone.Make(who.Face.Body).Meshes)
                    studio.Add(
                        new(mesh, Look.Parse(mesh.Material, _ => null))
                        {
                            Bones = body.Bones,
                            Place = body.Place,
                        }
                    );
            foreach (int turn in (int[])[0, -50, 60, 180])
                sheet.Add(pose, studio, From(turn, target, 2.2f, far));
        }
        sheet.Save(Path.Combine(folder, "hands.png"));
    }

    /// <summary>
    /// Two made-up people who do not depend on the content. They are made as they are asked for, so
    /// First builds only the woman.
    /// </summary>
    static IEnumerable<Person> Plain()
    {
        yield return new(
            "woman",
            new()
            {
                Hair = 6,
                HairColour = 20,
                Lips = 1,
                Shadow = 1,
            },
            new(0, "", new(), new())
        );
        yield return new(
            "man",
            new()
            {
                Hair = 101,
                HairColour = 20,
                Lashes = 16,
            },
            new(
                0,
                "",
                new()
                {
                    Man = true,
                    Stubble = 0.6f,
                    BlushStrength = 0.14f,
                    LipStrength = 0.1f,
                },
                new()
            )
        );
    }

    /// <summary>
    /// Each call fills a new studio, so callers can add to it or reuse it for several lenses
    /// without touching another picture.
    /// </summary>
    Studio Studio(Person who, FaceState mood, bool hair = true, FigureDetail? detail = null)
    {
        var studio = new Studio();
        foreach (var exhibit in people.Exhibits(who, mood, hair, detail))
            studio.Add(exhibit);
        return studio;
    }

    /// <summary>
    /// The body's Rise is added to the height of 1.63, which keeps the face in the middle for
    /// taller and shorter bodies.
    /// </summary>
    static Lens Close(Person who, float degrees, float angle = 10) =>
        From(degrees, new(0, 1.63f + who.Face.Body.Rise, 0), 2.2f, angle);

    /// <summary>
    /// The eye circles the target at the distance far: 0 degrees is the +Z side, 90 the +X side,
    /// and negative angles lean towards -X. It stands 0.02 above the target, so the view is almost
    /// level.
    /// </summary>
    static Lens From(float degrees, Vector3 target, float far, float angle)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(target + new Vector3(sin * far, 0.02f, cos * far), target, angle);
    }
}

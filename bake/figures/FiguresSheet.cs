/*
 * Draws the baked figures into contact sheets, to be judged by eye. For each body Run saves one
 * sheet of the whole figure from four sides and one of the face in every mood, and then Hair saves
 * one of all hair styles. Studio fills a new scene with the exhibits from Portrayed.Person, and
 * From places the lens around a target.
 */
using System.Numerics;

namespace Bake;

/// <summary>Contact sheets of people: "figures-sheet [FOLDER]".</summary>
public sealed class FiguresSheet : Command
{
    public override string Name => "figures-sheet";

    public override int Run(Content content, string[] args)
    {
        var folder = args.Length > 0 ? args[0] : "/tmp/hemline-sheets";
        var watch = System.Diagnostics.Stopwatch.StartNew();
        // A second argument, whatever it says, leaves out the bodies and draws the hair alone.
        if (args.Length > 1)
        {
            Hair(folder);
            return 0;
        }
        foreach (var body in (Body[])[Body.Woman, Body.Man])
        {
            var figure = Figure.Make(body, FigureDetail.Near);
            // The watch is never restarted, so the time shown for the man includes all that was
            // done for the woman. Three entries of Triangles make one triangle.
            Console.WriteLine(
                $"{body.Name} {watch.ElapsedMilliseconds} ms: "
                    + string.Join(
                        ", ",
                        figure.Meshes.Select(m =>
                            $"{m.Name} {m.Triangles.Length / 3} ({m.Shapes.Length} shapes)"
                        )
                    )
            );
            var who = new Complexion
            {
                Man = body == Body.Man,
                Stubble = body == Body.Man ? 0.6f : 0,
                BlushStrength = body == Body.Man ? 0.14f : 0.27f,
            };
            var makeup = new Makeup(PaintSets.EyeColour(1), body == Body.Man ? 16 : 1);
            var sheet = new Sheet(4, 420, 760);
            foreach (var turn in (int[])[0, 45, 90, 180])
                sheet.Add(
                    $"{body.Name} {turn}",
                    Studio(figure, who, makeup, new() { Smile = 0.3f, Squint = 0.28f }),
                    From(turn, new(0, 0.92f, 0), 4.6f, 24)
                );
            sheet.Save(Path.Combine(folder, body.Name + ".png"));

            var faces = new Sheet(4, 420, 440);
            // The target rises with the body, so that the eyes of both stand at the same height in
            // their pictures.
            var eyes = new Vector3(0, 1.62f + body.Rise, 0);
            // The turn comes from the length of the mood's name, so it varies between moods but
            // stays the same from run to run. It lies between -12 and 17 degrees: four letters
            // give 28 - 12 = 16, five give 35 % 30 - 12 = -7.
            foreach (var (name, face) in Moods.All)
                faces.Add(
                    name,
                    Studio(figure, who, makeup, face),
                    From(name.Length * 7 % 30 - 12, eyes, 2.2f, 9)
                );
            faces.Add("side", Studio(figure, who, makeup, Moods.Calm), From(90, eyes, 2.2f, 9));
            faces.Save(Path.Combine(folder, body.Name + "_moods.png"));
        }
        Hair(folder);
        return 0;
    }

    static void Hair(string folder)
    {
        var body = Body.Woman;
        var figure = Figure.Make(body, FigureDetail.Near);
        // Both pictures are painted once, before the loops, and shared by all styles and turns.
        var strands = new Texels(HairPaint.Strands());
        var curls = new Texels(HairPaint.Curls());
        var sheet = new Sheet(8, 200, 230);
        // Each style grows into a fresh HairMesh, and its draft is finished only after that; the
        // one mesh then serves all four turns.
        foreach (var (name, grow) in HairStyles.All)
        {
            var hair = new HairMesh(body);
            grow(hair);
            var mesh = hair.Draft.Done();
            Console.WriteLine($"{name} {mesh.Triangles.Length / 3}");
            var colour = new System.Numerics.Vector3(0.50f, 0.31f, 0.20f);
            foreach (var turn in (int[])[5, 45, 92, 165])
            {
                var studio = Studio(figure, new(), new(PaintSets.EyeColour(1)), Moods.Calm);
                // The material that the style left on its mesh decides between the two pictures,
                // and curls shine less.
                var cloud = mesh.Material.Contains("curls");
                studio.Add(
                    new(
                        mesh,
                        new(Finish.Hair, cloud ? curls : strands)
                        {
                            Tint = colour,
                            Shine = cloud ? 0.05f : 0.2f,
                        }
                    )
                );
                sheet.Add(name, studio, From(turn, new(0, 1.56f, 0), 1.8f, 19));
            }
        }
        sheet.Save(Path.Combine(folder, "hair.png"));
    }

    static Studio Studio(MeshFile figure, Complexion who, Makeup makeup, FaceState face)
    {
        var studio = new Studio();
        foreach (
            var exhibit in Portrayed.Person(figure, who, makeup, face, new(0.4f, 0.25f, 0.16f))
        )
            studio.Add(exhibit);
        return studio;
    }

    /// <summary>
    /// At 0 degrees the lens stands on the +Z side, where the toes point, and at 90 on the +X side.
    /// With far = 2.2, a turn of 90 puts it 2.2 to the side of the target and 0.02 above it.
    /// </summary>
    static Lens From(float degrees, Vector3 target, float far, float angle)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(target + new Vector3(sin * far, 0.02f, cos * far), target, angle);
    }
}

/*
 * Draws clips or single poses as sheets of pictures for looking at. Run sorts the arguments into
 * options and names, asks an Actor for the figure at chosen times, and saves the filled sheets in
 * the folder given first. For each picture Studio joins the bones from Whole with the dressed
 * meshes from Dress, and From places the lens. The word "poses" switches from clips to the stances
 * of the book.
 */
using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>Clips as rows of twelve moments: "motion-sheet FOLDER [man] [front, side, back] [close] [large] CLIP…". A name may end with *.</summary>
public sealed class MotionSheet : Command
{
    const int Moments = 12;

    public override string Name => "motion-sheet";

    public override int Run(Content content, string[] args)
    {
        var book = MotionBaker.Read(content);
        var man = args.Contains("man");
        var body = man ? Body.Man : Body.Woman;
        // If several views are named, side wins over back and back over front. With none, the
        // figure is seen slightly from one side, at 18 degrees.
        var turn =
            args.Contains("side") ? 75
            : args.Contains("back") ? 200
            : args.Contains("front") ? 0
            : 18;
        var close = args.Contains("close");
        var figure = Figure.Make(body, FigureDetail.Near);
        var large = args.Contains("large");
        // What is left after the folder and the options are names to match; if none are left,
        // everything is drawn.
        var wanted = args.Skip(1)
            .Except(["man", "side", "back", "front", "close", "large"])
            .ToList();
        if (wanted.Remove("poses"))
        {
            // Each stance becomes a clip of length 1 with a single key and neither sway nor
            // breath, so that time 0 shows it as it was written. The options close and large have
            // no effect here.
            var all = new Sheet(8, 230, 330);
            foreach (
                var (name, stance) in book.Poses.Where(p =>
                    wanted.Count == 0 || wanted.Any(w => Fits(p.Key, w))
                )
            )
                all.Add(
                    name,
                    Studio(
                        figure,
                        new(
                            new(1)
                            {
                                Keys = { new(0, stance, false) },
                                Sway = 0,
                                Breath = 0,
                            },
                            body
                        ),
                        0
                    ),
                    From(turn, new(0, 0.86f, 0), 24.5f)
                );
            all.Save(Path.Combine(args[0], "poses.png"));
            return 0;
        }
        foreach (
            var group in book
                .Clips.Where(c => wanted.Count == 0 || wanted.Any(w => Fits(c.Key, w)))
                .Chunk(6)
        )
        {
            // Large wins over close for the size of the sheet, but close still chooses the lens
            // below.
            var sheet =
                large ? new Sheet(6, 300, 420)
                : close ? new Sheet(Moments, 170, 190)
                : new Sheet(Moments, 150, 250);
            foreach (var (name, clip) in group)
            {
                var actor = new Actor(clip, body);
                for (var i = 0; i < Moments; i++)
                {
                    // A loop ends where it begins, so its last moment stops one step short of the
                    // end; other clips show their end. For a length of 2.4 a loop is drawn at 0,
                    // 0.2 and so on to 2.2, another clip at 0, about 0.22 and so on to 2.4.
                    var time = clip.Length * i / (clip.Loops ? Moments : Moments - 1);
                    sheet.Add(
                        $"{name} {time:0.0}",
                        Studio(figure, actor, time),
                        close
                            ? From(turn, new(0, 1.45f + body.Rise, 0), 13)
                            : From(turn, new(0, 0.86f, 0), 24.5f)
                    );
                }
            }
            // A sheet is named after the first clip of its group, so the choice of names also
            // decides the file names.
            sheet.Save(Path.Combine(args[0], $"{group[0].Key}.png"));
        }
        return 0;
    }

    static Studio Studio(MeshFile figure, Actor actor, float time)
    {
        var studio = new Studio();
        var bones = Whole(actor.At(time));
        foreach (
            var exhibit in Dress(
                figure,
                Enumerable
                    .Range(0, Knobs.Faces.Length)
                    .ToDictionary(f => Knobs.Faces[f], f => actor.Face(f, time))
            )
        )
        {
            exhibit.Bones = bones;
            studio.Add(exhibit);
        }
        return studio;
    }

    /// <summary>
    /// "wave*" fits "wave" and "wave-out", and a bare "*" fits every name.
    /// </summary>
    static bool Fits(string name, string wanted) =>
        wanted.EndsWith('*') ? name.StartsWith(wanted[..^1]) : name == wanted;

    /// <summary>Hair and skirts hang from the bones above them.</summary>
    static Matrix4x4[] Whole(Puppet puppet)
    {
        // A copy, because Placed hands out the puppet's own array.
        var bones = (Matrix4x4[])puppet.Placed.Clone();
        // The matrices lead from rest to posed place, so taking over the parent's keeps a bone
        // rigid with it. Going upwards lets a chain pass the matrix on, as long as parents have
        // lower numbers than their children.
        for (var b = (int)Bone.HairL; b < bones.Length; b++)
            bones[b] = bones[puppet.Skeleton.Parents[b]];
        return bones;
    }

    static IEnumerable<Exhibit> Dress(MeshFile figure, Dictionary<string, float> face)
    {
        foreach (var mesh in figure.Meshes)
            yield return new(
                mesh,
                mesh.Name switch
                {
                    "Head" or "Body" or "Foot" => new Look(Finish.Skin)
                    {
                        Tint = Look.Rgb("#F2C4B0"),
                    },
                    "Suit" => new Look(Finish.Cloth) { Tint = Look.Rgb("#8FB0A8") },
                    _ => new Look(Finish.Eye) { Tint = Look.Rgb("#503830") },
                }
            );
    }

    static Lens From(float degrees, Vector3 target, float angle)
    {
        // Zero degrees looks from the front, along Z, and 90 would look from X. At 75 the lens
        // stands about 4.44 along X and 1.19 along Z from the target, and a little above it.
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(target + new Vector3(sin * 4.6f, 0.25f, cos * 4.6f), target, angle);
    }
}

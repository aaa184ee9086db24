/*
 * Turns a recipe of steps into a finished hair mesh. The constructor only reads the text; Make
 * then runs the steps in their order through Take, which hands each to the class that grows that
 * kind of hair, and all of them add to one HairMesh. Afterwards Make drops unused corners, lays
 * out the second coordinates, sorts the triangles and notes spots that tell where the hair hangs,
 * lies or covers an ear.
 */
namespace Bake;

/// <summary>A hairstyle from a text: what to do with the hair, step by step. Lengths in millimetres, angles in degrees.</summary>
public sealed class HairStyle
{
    /// <summary>
    /// Has no settings, so Take's defaults apply: size 42, volume 11, at 180 and high 60. It must
    /// stay a recipe that works, as it replaces those that do not.
    /// </summary>
    const string PlainSteps = "bun";

    /// <summary>
    /// Text and Body are read from it on demand; a "man" step anywhere in it selects the man's
    /// body.
    /// </summary>
    readonly Recipe recipe;

    public int Number { get; }
    public string Text => recipe.Text;
    public Body Body => recipe.First("man") is null ? Body.Woman : Body.Man;

    public HairStyle(string path, string text)
    {
        recipe = new(path, text);
        Number = FaceRecipe.NumberOf(path);
    }

    /// <summary>Stands in for a style with a fault.</summary>
    public static HairStyle Plain => new("hair_000", PlainSteps);

    /// <summary>All styles of content/. One that cannot be read is reported; other faults show when it is made.</summary>
    public static IEnumerable<HairStyle> All(Content content) =>
        content.Read("figures/hair", (path, text) => new HairStyle(path, text), PlainSteps);

    /// <summary>
    /// Starts from a new HairMesh on each call, so nothing carries over between the full and the
    /// coarse version. An unknown word or ear throws here, not in the constructor.
    /// </summary>
    public MeshFile Make(bool coarse = false)
    {
        // Looked up ahead of the steps, because "fall" needs to know of a fringe even if that
        // comes later in the text.
        var hair = new HairMesh(Body, coarse)
        {
            Fringed = recipe.Steps.Any(s => s.Word == "fringe"),
        };
        // Order counts: a step can build on what earlier ones left in the mesh, as Reach measures
        // only the strands that are there so far.
        foreach (var step in recipe.Steps)
            Take(step, hair);
        // Comes before Spread and the spots below, which go through all corners: a leftover far
        // down would shrink the disc for the rest, or report hair on the shoulder where none is
        // drawn.
        DropUnused(hair.Strands);
        HairMap.Spread(Body.Head, [hair.Strands, hair.Curls]);
        var file = new MeshFile();
        foreach (var draft in (Draft[])[hair.Strands, hair.Curls])
            if (draft.Triangles.Count > 0)
            {
                // One thin corner makes a triangle soft. The sort is stable, so within the soft
                // and the solid ones the order stays as it was grown.
                PutSoftFirst(draft);
                file.Meshes.Add(draft.Done());
            }
        // Hair with a chain gives its two joints; other hair counts as lying once a strand's
        // corner is less than 3 cm above the shoulder, or lower.
        if (hair.Chain is var (upper, lower))
        {
            file.Spots[nameof(Bone.HairB)] = upper;
            file.Spots[nameof(Bone.HairB2)] = lower;
        }
        else if (hair.Strands.Vertices.Any(corner => corner.Place.Y < Body.Shoulder.Y + 0.03f))
            file.Spots["lies"] = Body.Shoulder;
        // Tested with or without a chain. One and the same corner must be both below the shoulder
        // and in front, where Z is positive.
        if (
            hair.Strands.Vertices.Any(corner =>
                corner.Place.Y < Body.Shoulder.Y && corner.Place.Z > 0.03f
            )
        )
            file.Spots["before"] = Body.Shoulder;
        // Both ears give the same place; only the name tells which one is covered.
        foreach (var ear in hair.Over)
            file.Spots["over" + ear] = Body.EarLobe;
        return file;
    }

    /// <summary>Corners that no triangle has need no memory.</summary>
    static void DropUnused(Draft draft)
    {
        // With four corners and one triangle (0, 2, 3), used is [0, 2, 3] and places is [0, 0, 1,
        // 2], so the triangle becomes (0, 1, 2). The 0 for unused corner 1 is never read.
        int[] used = [.. draft.Triangles.Distinct().Order()],
            places = new int[draft.Vertices.Count];
        foreach (var (place, corner) in used.Index())
            places[corner] = place;
        draft.Vertices = [.. used.Select(corner => draft.Vertices[corner])];
        draft.Triangles = [.. draft.Triangles.Select(corner => places[corner])];
    }

    /// <summary>See-through triangles are drawn twice, and the renderer looks for them at the start.</summary>
    static void PutSoftFirst(Draft draft) =>
        draft.Triangles = [
            .. draft
                .Triangles.Chunk(3)
                .OrderByDescending(t => t.Any(c => draft.Vertices[c].IsThin))
                .SelectMany(t => t),
        ];

    /// <summary>
    /// Sides are signs along X: 1 is left and -1 right, as for the braid below.
    /// </summary>
    static int[] Tucked(Step step) =>
        step.Text("tuck", "") switch
        {
            "" => [],
            "left" => [1],
            "right" => [-1],
            "both" => [1, -1],
            var other => throw step.Fault($"there is no '{other}' ear"),
        };

    /// <summary>
    /// Adds one step's hair to the mesh. The knot's direction is worked out for every word, though
    /// only hair that is drawn or gathered towards a point uses it.
    /// </summary>
    static void Take(Step step, HairMesh hair)
    {
        var knot = Scalp.Direction(step.Number("at", 180), step.Number("high", 60));
        switch (step.Word)
        {
            // Grows nothing, as Body has already answered to it; without this case the word would
            // end in the fault below.
            case "man":
                break;
            case "fall":
                new FlowingHair
                {
                    Part = step.Length("part", 0),
                    Front = step.Length("front", 1360),
                    Back = step.Length("back", 1340),
                    Volume = step.Length("volume", 20),
                    Wave = step.Length("wave", 0),
                    Turns = step.Number("turns", 40),
                    Spiral = step.Length("spiral", 0),
                    Flip = step.Length("flip", 0),
                    Face = step.Number("face", 60),
                    Tucked = Tucked(step),
                    Fringed = hair.Fringed,
                }.Grow(hair);
                break;
            // Part comes from "open" here, as a plain number, while "fall" reads its Part from
            // "part" as a length.
            case "fringe":
                new Fringe
                {
                    Part = step.Number("open", 0),
                    Sweep = step.Number("sweep", 0),
                    Wide = step.Number("wide", 58),
                    Low = step.Number("low", 7),
                    Count = step.Many("locks", 13, 2),
                }.Grow(hair);
                break;
            case "short":
                new ShortHair { Sweep = step.Number("sweep", 0), Up = step.Number("up", 0) }.Grow(
                    hair
                );
                break;
            case "cloud":
                CurlyHair.Cloud(
                    hair,
                    step.Length("tight", 0),
                    step.Number("curl", 1),
                    step.Number("fade", 0)
                );
                break;
            case "puff":
                CurlyHair.Puff(hair, knot, step.Length("size", 70));
                break;
            case "back":
                DrawnHair.Back(hair, knot, step.Length("volume", 10));
                break;
            case "ponytail":
                TiedHair.Ponytail(hair, knot, step.Length("length", 400), step.Length("thick", 43));
                break;
            case "bun":
                TiedHair.Bun(hair, knot, step.Length("size", 42), step.Length("volume", 11));
                break;
            case "coil":
                new Coil(hair.Scalp, knot, step.Length("size", 42)).Grow(hair);
                break;
            case "part":
                DrawnHair.InTwo(hair);
                break;
            case "braid":
                // A braid without a side gets 0, neither left nor right.
                int side = step.Text("side", "") switch
                {
                    "left" => 1,
                    "right" => -1,
                    _ => 0,
                };
                TiedHair.Braid(hair, side, step.Length("end", 1300), step.Length("thick", 15));
                break;
            case "wisps":
                TiedHair.Wisps(hair);
                break;
            default:
                throw step.Fault($"nobody can '{step.Word}' hair");
        }
    }
}

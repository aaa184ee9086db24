/*
 * Carries out the steps of a recipe in their order, among them those that repeat, place a part or
 * dress the room. Follow hands a step to Do, by way of Repeat if it is paired or has times. Do
 * passes words that it does not know to Decorate, whose put calls Follow again for the steps of a
 * part. Repeat changes carpenter.Place, and Put also origin and dyes, for what is built below
 * them; both then bring the old values back for the steps that follow.
 */
using System.Numerics;

namespace Bake;

// Steps that are done several times, parts that are put up, and what gardener and draper make.
sealed partial class Room
{
    /// <summary>
    /// Put keeps these names out of its dyes, since they are meant for Repeat.
    /// </summary>
    static readonly string[] repeating = ["times", "dx", "dy", "dz", "round"];

    /// <summary>Every bush grows differently, and the same way in each bake.</summary>
    readonly Random growth = new(1);

    /// <summary>Where the part that is being built stands: its own "at" counts from there.</summary>
    Matrix4x4 origin = Matrix4x4.Identity;

    /// <summary>The colours that this part takes in place of its own.</summary>
    Dictionary<string, string> dyes = [];

    void Follow(Recipe recipe)
    {
        foreach (var step in recipe.Steps)
            if (step.Has("paired") || step.Names.Contains("times"))
                Repeat(step);
            else
                Do(step);
    }

    void Repeat(Step step)
    {
        var place = carpenter.Place;
        var shift = new Vector3(step.Length("dx", 0), step.Length("dy", 0), step.Length("dz", 0));
        // Paired steps run for side -1 and 1, others for 1 only, so paired with times=3 builds
        // six, and times=0 nothing.
        for (int side = step.Has("paired") ? -1 : 1; side <= 1; side += 2)
        for (int i = 0; i < step.Number("times", 1); i++)
        {
            // The leftmost matrix applies first: copy i is turned and shifted i times, then
            // mirrored in x, then placed. Copy 0 is not shifted, and the mirrored row runs the
            // other way along x.
            carpenter.Place =
                Matrix4x4.CreateRotationY(step.Number("round", 0) * Degree * i)
                * Matrix4x4.CreateTranslation(shift * i)
                * Matrix4x4.CreateScale(side, 1, 1)
                * place;
            Do(step);
        }
        carpenter.Place = place;
    }

    /// <summary>Rows of place, turn and size. "put chair seat=rose" gives the part's colour "seat" the room's "rose".</summary>
    void Put(Step step)
    {
        var (place, outer, outerDyes) = (carpenter.Place, origin, dyes);
        // The part inherits the dyes around it. Values are looked up in the outer set and not in
        // the one being filled, so a=b b=a swaps two colours. A value without a dye stands for
        // itself.
        dyes = new(outerDyes);
        foreach (string name in step.Names.Except(repeating))
            dyes[name] = outerDyes.GetValueOrDefault(step.Text(name, ""), step.Text(name, ""));
        foreach (float[] row in step.Rows)
        {
            // Set anew for each row, as an "at" within the part moves Place. Rows count from the
            // place before the first and do not add up. A row of three numbers has turn 0 and size
            // 1.
            carpenter.Place = origin =
                Matrix4x4.CreateScale(row.Length > 4 ? row[4] : 1)
                * Matrix4x4.CreateRotationY(row.ElementAtOrDefault(3) * Degree)
                * Matrix4x4.CreateTranslation(Point(step, row))
                * place;
            Follow(plan.Part(step.Text(0)));
        }
        carpenter.Place = place;
        origin = outer;
        dyes = outerDyes;
    }

    /// <summary>False for a word that is none of these.</summary>
    bool Decorate(Step step)
    {
        // A gardener lasts for one step, but growth lasts as long as the room, so its numbers run
        // on from bush to bush.
        var (gardener, draper) = (new Gardener(carpenter, growth), new Draper(carpenter));
        switch (step.Word)
        {
            case "put":
                Put(step);
                return true;
            case "bush":
                foreach (float[] row in step.Rows)
                    gardener.Bush(
                        Drafts(step),
                        Point(step, row),
                        Point(step, row, 3),
                        (int)step.Number("leaves", 500),
                        step.Length("leaf", 60)
                    );
                return true;
            // With seen=0 the last argument is (0, .2, 1), and seen=90 turns it to (1, .2, 0).
            case "sprays":
                foreach (float[] row in step.Rows)
                    gardener.Sprays(
                        Drafts(step),
                        Point(step, row),
                        Point(step, row, 3),
                        (int)step.Number("count", 40),
                        step.Length("size", 600),
                        Vector3.TransformNormal(
                            new(0, .2f, 1),
                            Matrix4x4.CreateRotationY(step.Number("seen", 0) * Degree)
                        )
                    );
                return true;
            case "blooms":
                foreach (float[] row in step.Rows)
                    gardener.Blooms(
                        Drafts(step),
                        Point(step, row),
                        Point(step, row, 3),
                        (int)step.Number("count", 60),
                        step.Length("radius", 40)
                    );
                return true;
            case "fronds":
                foreach (float[] row in step.Rows)
                    gardener.Palm(Drafts(step), Point(step, row), step.Length("length", 1600));
                return true;
            case "curtain":
                foreach (float[] row in step.Rows)
                    draper.Curtain(
                        Draft(step),
                        Point(step, row),
                        Point(step, row, 3),
                        step.Length("fold", 260)
                    );
                return true;
            case "garland":
                foreach (float[] row in step.Rows)
                    draper.Garland(Drafts(step), Point(step, row), Point(step, row, 3), new(step));
                return true;
            case "ring":
                foreach (float[] row in step.Rows)
                    draper.Ring(Draft(step), Point(step, row), row[3] / 1000, new(step));
                return true;
            // Here and for sweep the rows together are one outline; the words above build once for
            // each row.
            case "slab":
                draper.Slab(Draft(step), Outline(step), step.Length("thick", 40));
                return true;
            case "sweep":
                draper.Sweep(Draft(step), Outline(step), step.Length("width", 1000));
                return true;
            default:
                // Do then asks others, and throws if they do not know the word either.
                return false;
        }
    }

    static Vector2[] Outline(Step step) =>
        [.. step.Rows.Select(r => new Vector2(r[0], r[1]) / 1000)];

    /// <summary>All colours that a step names; its other words are no colours.</summary>
    Draft[] Drafts(Step step) =>
        [
            .. Enumerable
                .Range(0, step.Count)
                .Where(i => step.Text(i) is not ("paired" or "flags"))
                .Select(i => Draft(step, i)),
        ];
}

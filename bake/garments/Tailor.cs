using System.Numerics;

namespace Bake;

/// <summary>A piece's shape, whatever it is made of.</summary>
public sealed record Piece(Draft[] Drafts, GridData[] Grids, Dictionary<string, Vector3> Spots)
{
    /// <summary>Null for what is worn as clothes are.</summary>
    public Anchor? Anchor { get; init; }
}

/// <summary>
/// Makes the shape that a recipe for clothes describes. "part trim" begins a further part that is made by itself, of the second colour.
/// </summary>
public static class Tailor
{
    /// <summary>The distance to a garment is kept at points so far apart.</summary>
    const float gridStep = 0.020f;
    const float gridMargin = 0.060f;

    public static Piece Make(Recipe recipe, Body body)
    {
        Draft main = new("cloth", ""),
            metal = new("metal", "");
        Cloth? first = null;
        (Vector3 Low, Vector3 High) room = default;
        foreach (var (thread, steps) in Parts(recipe))
        {
            var cloth = new Cloth(body) { Last = first?.Last, Anchor = first?.Anchor };
            Feature.Follow(steps, cloth);
            var bounds = Bounds(cloth);
            cloth.Paper = new(
                MathF.Min(bounds.High.X, cloth.Sleeves ? 0.24f : 0.6f),
                bounds.Low.Y,
                bounds.High.Y
            );
            if (first is null)
                room = bounds;
            first ??= cloth;

            var surface = Surface(cloth, bounds);
            if (surface.Triangles > 0)
                (thread == Thread.Metal ? metal : main).Append(Cut(cloth, surface, thread));
            var sewing = new Sewing(cloth, main, metal);
            foreach (var finish in cloth.Finish)
                finish(sewing);
        }
        var drafts = new List<Draft> { main };
        if (metal.Triangles.Count > 0)
            drafts.Add(metal);
        if (first!.Last is { } last)
        {
            drafts.Add(BareFoot.Make(first, last));
            return new([.. drafts], [], new() { ["lift"] = new(-last.Floor, 0, 0) });
        }
        if (recipe.First("body") is null)
            return new([.. drafts], [], []) { Anchor = first.Anchor };
        return new(
            [.. drafts],
            [
                Grid("solid", first.Solid, room.Low, room.High),
                Grid("kept", first.Kept, room.Low, room.High),
            ],
            new()
            {
                ["layer"] = new(first.Layer, 0, 0),
                ["margin"] = new(first.Margin, first.HemMargin, 0),
                ["sleeves"] = new(first.Sleeves ? 1 : 0, 0, 0),
            }
        );
    }

    static IEnumerable<(Thread Thread, List<Step> Steps)> Parts(Recipe recipe)
    {
        var thread = Thread.Cloth;
        var steps = new List<Step>();
        foreach (var step in recipe.Steps)
            if (step.Word == "part")
            {
                yield return (thread, steps);
                thread = Sewing.ThreadOf(step);
                steps = [];
            }
            else
                steps.Add(step);
        yield return (thread, steps);
    }

    static Surface Surface(Cloth cloth, (Vector3 Low, Vector3 High) bounds)
    {
        if (bounds.Low.X > bounds.High.X)
            return new();
        var surface = Nets.Mesh(cloth.Solid, bounds.Low, bounds.High, cloth.Cell)
            .Keep(cloth.Kept)
            .WithoutCrumbs();
        surface = Thinning.To(surface, cloth.Triangles, cloth.Detail, 60);
        surface.Settle(cloth.Solid);
        if (cloth.Sleeves)
            surface = surface.Seam(cloth.ArmHole);
        if (cloth.Cone is { } cone)
            surface = surface.Seam(p => p.Y - cone.Top);
        return surface;
    }

    static Draft Cut(Cloth cloth, Surface surface, Thread thread)
    {
        var draft = Draft.From("cloth", "", surface, cloth.Solid, cloth.Rigging());
        if (cloth.Anchor is { } anchor)
        {
            var (bones, weights) = new BoneShares(anchor.Bone).Pack();
            draft.Vertices =
            [
                .. draft.Vertices.Select(v => v with { Bones = bones, Weights = weights }),
            ];
        }
        draft.Rim(cloth.Thickness);
        new Charts(cloth).Spread(draft);
        if (thread == Thread.Trim)
            for (int i = 0; i < draft.Vertices.Count; i++)
                draft.Vertices[i] = draft.Vertices[i] with
                {
                    Colour = draft.Vertices[i].Colour & 0xFFFF00FF,
                };
        return draft;
    }

    static (Vector3 Low, Vector3 High) Bounds(Cloth cloth)
    {
        const float step = 0.045f;
        Vector3 low = new(9),
            high = new(-9);
        for (float y = cloth.Lowest - step; y <= cloth.Highest + step; y += step)
        for (float x = 0; x < 0.66f; x += step)
        for (float z = -0.66f; z < 0.66f; z += step)
            foreach (var at in (ReadOnlySpan<Vector3>)[new(x, y, z), new(-x, y, z)])
                if (MathF.Abs(cloth.Solid(at)) < step * 1.2f && cloth.Kept(at) > -step * 1.2f)
                    (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        return (low - new Vector3(step), high + new Vector3(step));
    }

    static GridData Grid(string name, Field field, Vector3 low, Vector3 high)
    {
        var size = (high - low + new Vector3(2 * gridMargin)) / gridStep;
        int x = (int)size.X + 1,
            y = (int)size.Y + 1,
            z = (int)size.Z + 1;
        var from = low - new Vector3(gridMargin);
        var values = new float[x * y * z];
        Parallel.For(
            0,
            z,
            k =>
            {
                for (int j = 0; j < y; j++)
                for (int i = 0; i < x; i++)
                    values[(k * y + j) * x + i] = Math.Clamp(
                        field(from + new Vector3(i, j, k) * gridStep),
                        -0.15f,
                        0.15f
                    );
            }
        );
        return new(name, from, gridStep, x, y, z, values);
    }
}

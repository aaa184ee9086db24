using System.Numerics;
using System.Runtime.InteropServices;

namespace Bake;

/// <summary>A piece's shape, whatever it is made of.</summary>
public sealed record Piece(Draft[] Drafts, GridData[] Grids, Dictionary<string, Vector3> Spots)
{
    /// <summary>A picture of the seams and folds on it, if it has any.</summary>
    public byte[]? Drawing { get; init; }

    /// <summary>Its meshes have no materials yet.</summary>
    public MeshFile File() =>
        new()
        {
            Meshes = [.. Drafts.Select(draft => draft.Done())],
            Grids = [.. Grids],
            Spots = Spots,
        };
}

/// <summary>
/// Makes the shape that a recipe for clothes describes. "part trim" begins a further part that is made by itself, of the second colour.
/// </summary>
public static class Tailor
{
    /// <summary>The distance to a garment is kept at points so far apart.</summary>
    const float GridStep = 0.020f;
    const float GridMargin = 0.060f;

    /// <summary>
    /// Below this height every skirt covers a top. A triangle on both sides of it would be seen as a whole, and its lower end would come out
    /// through the waistband.
    /// </summary>
    const float Tucked = 1.080f;

    /// <summary>A crowd's clothes have so many of the triangles.</summary>
    const float FarShare = 0.22f;

    /// <param name="recipe">What to make.</param>
    /// <param name="body">Whom it must fit.</param>
    /// <param name="far">For people in a crowd: fewer triangles, no small things.</param>
    /// <param name="polished">For a picture of a jewel alone: rounder than anybody sees it worn.</param>
    public static Piece Make(Recipe recipe, Body body, bool far = false, bool polished = false)
    {
        Draft main = new("cloth", ""),
            metal = new("metal", "");
        Cloth? first = null;
        byte[]? drawing = null;
        (Vector3 Low, Vector3 High) room = default;
        foreach (var (thread, steps) in Parts(recipe))
        {
            var cloth = new Cloth(body)
            {
                Last = first?.Last,
                Anchor = first?.Anchor,
                CarriesDrawing = first is null,
            };
            Feature.Follow(steps, cloth);
            if (far)
            {
                cloth.Triangles = (int)(cloth.Triangles * FarShare);
                cloth.Thickness = 0;
            }
            var bounds = Bounds(cloth, cloth.Solid);
            cloth.Paper = cloth.Last is null ? PaperFor(cloth, bounds) : Paper.Shoe;
            if (first is null)
                room = bounds;
            first ??= cloth;

            var surface = Surface(cloth, bounds, far);
            if (surface.Triangles > 0)
                (thread == Thread.Metal ? metal : main).Append(Cut(cloth, surface, thread));
            var sewing = new Sewing(cloth, main, metal, far) { Polished = polished };
            foreach (var finish in cloth.Finish)
                finish(sewing);
            if (first == cloth && !far && HasDrawing(recipe))
                drawing = Draw(sewing, surface);
        }
        var drafts = new List<Draft> { main };
        if (metal.Triangles.Count > 0)
            drafts.Add(metal);
        if (first!.Last is { } last)
            drafts.Add(BareFoot.Make(first, last, far));
        // Only what lies over something else must be felt by it: garments, and high boots by trousers.
        var felt = recipe.First("body") ?? (first.Layer > 1 ? recipe.First("shaft") : null);
        return new(
            [.. drafts],
            felt is null ? [] : [Grid("solid", first.Felt, room), Grid("kept", first.Kept, room)],
            Spots(first, felt)
        )
        {
            Drawing = drawing,
        };
    }

    static Dictionary<string, Vector3> Spots(Cloth cloth, Step? felt)
    {
        var spots = new Dictionary<string, Vector3>();
        if (cloth.Last is { } last)
            spots["lift"] = new(-last.Floor, 0, 0);
        if (cloth.Anchor?.Carried is { } hold)
            spots["carried"] = hold;
        if (felt is not null)
        {
            spots["layer"] = new(cloth.Layer, 0, 0);
            spots["margin"] = new(cloth.Margin, cloth.HemMargin, 0);
            spots["sleeves"] = new(cloth.Sleeves ? 1 : 0, 0, 0);
            spots["skirt"] = new(cloth.Skirt, cloth.IsWide ? 1 : 0, 0);
        }
        else if (cloth.LiesOver)
            spots["over"] = Vector3.One;
        return spots;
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

    static Surface Surface(Cloth cloth, (Vector3 Low, Vector3 High) bounds, bool far)
    {
        if (bounds.Low.X > bounds.High.X)
            return new();
        var surface = Nets.Mesh(cloth.Solid, bounds.Low, bounds.High, cloth.Cell).Keep(cloth.Kept);
        if (cloth.Sleeve is { } sleeve)
            surface = surface.Keep(p =>
                MathF.Max(
                    sleeve.From > 0 ? -1 : sleeve.RingsFrom - cloth.Body.ArmPlace(p).Along,
                    -cloth.OfArm(p)
                )
            );
        surface = Thinning.To(surface.WithoutCrumbs(), cloth.Triangles, p => Detail(cloth, p), 60);
        surface.Settle(cloth.Solid);
        if (cloth.Sleeves && !far)
            surface = surface.Seam(cloth.ArmHole);
        if (cloth.Flare is { } flare)
            surface = surface.Seam(p => p.Y - flare.Top);
        foreach (var seam in cloth.Seams)
            surface = surface.Seam(seam);
        if (cloth.Layer == 2 && cloth.Skirt == 0 && !cloth.Trousers && !far)
            surface = surface.Seam(p => p.Y - Tucked);
        foreach (var border in cloth.Second.SelectMany(borders => borders))
            surface = surface.BentSeam(border);
        cloth.Sleeve?.AddRings(surface, cloth.Arms, far);
        return surface;
    }

    /// <summary>Neck and shoulders are seen from near, and the armpit must stretch.</summary>
    static float Detail(Cloth cloth, Vector3 at) =>
        (
            cloth.Detail?.Invoke(at)
            ?? Fields.Mix(1, 3, Fields.Step(1.26f, 1.36f, at.Y - cloth.Body.Rise))
        ) * (cloth.Trousers || cloth.Clings ? Rigging.Hip(at, 40) : 1);

    /// <summary>Sleeves have a strip of their own, and do not widen the rest.</summary>
    static Paper PaperFor(Cloth cloth, (Vector3 Low, Vector3 High) bounds) =>
        new(
            (cloth.Sleeves ? Bounds(cloth, cloth.Trunk) : bounds).High.X - 0.030f,
            bounds.Low.Y + 0.03f,
            bounds.High.Y - 0.03f
        );

    /// <summary>Whether seams or folds are drawn on a recipe's pieces.</summary>
    public static bool HasDrawing(Recipe recipe) =>
        recipe.Steps.Exists(step => step.Word is "draw" or "stitched" or "gathers");

    /// <summary>The folds of the recipe and, on a sleeve, those of every arm.</summary>
    static Relief Drapes(Cloth cloth)
    {
        var relief = new Relief(cloth.Paper, high => Side(cloth, high / 1000) * 1000);
        foreach (var step in cloth.Drawn.Where(step => step.Text(0) == "drape"))
        foreach (bool front in (bool[])[true, false])
        foreach (float side in step.Has("single") ? (float[])[1] : [1, -1])
            if (!step.Has(front ? "back" : "front"))
                // No two sides fall alike.
                relief.Fold(
                    front,
                    [.. step.Rows.Select(r => new Vector2(side * r[0], r[1] + (side < 0 ? 7 : 0)))],
                    step.Number("wide", 30),
                    step.Number("strong", 1) * (side < 0 ? 0.8f : 1)
                );
        if (cloth.Sleeve is { From: 0 } sleeve)
            sleeve.Drape(relief);
        return relief;
    }

    /// <summary>Where front and back of the trunk meet. The folds of legs and skirts go on round them.</summary>
    static float Side(Cloth cloth, float high) =>
        high < cloth.Body.Thigh.Y + 0.05f
            ? 9
            : new[] { -0.03f, 0, 0.03f }.Max(z =>
                cloth.Trunk.Leave(new(0, high, z), Vector3.UnitX, 0).X
            );

    /// <summary>The edges of a surface that run along the seams of the sleeves.</summary>
    static IEnumerable<(Vector3 From, Vector3 To)> ArmHole(Cloth cloth, Surface surface)
    {
        var on = surface.Points.ConvertAll(p => MathF.Abs(cloth.ArmHole(p)) < 0.0008f);
        foreach (var (from, to) in surface.Sides())
            if (from < to && on[from] && on[to])
                yield return (surface.Points[from], surface.Points[to]);
    }

    static byte[] Draw(Sewing sewing, Surface surface)
    {
        var cloth = sewing.Cloth;
        bool OnTrunk(Vector3 at) => !cloth.Sleeves || cloth.ArmHole(at) < 0;
        bool IsFront(Vector3 a, Vector3 b) => cloth.Solid.Normal((a + b) / 2).Z > 0;
        using var drawing = new Drawing(cloth.Paper, Drapes(cloth));
        if (cloth.Stitched > 0)
        {
            var edges = new List<(Vector3, Vector3, Vector3, bool)>();
            foreach (var (from, to, beside) in surface.OpenEdges())
            {
                Vector3 a = surface.Points[from],
                    b = surface.Points[to],
                    along = Vector3.Normalize(b - a),
                    inwards = surface.Points[beside] - (a + b) / 2;
                inwards =
                    Vector3.Normalize(inwards - along * Vector3.Dot(inwards, along))
                    * cloth.Stitched;
                if (OnTrunk(a))
                    edges.Add((a, b, inwards, IsFront(a, b)));
            }
            drawing.Edges(edges);
        }
        if (cloth.Sleeve is { From: 0 })
            drawing.ArmHole(
                [.. ArmHole(cloth, surface).Select(e => (e.From, e.To, IsFront(e.From, e.To)))],
                cloth.Body
            );
        foreach (var step in cloth.Drawn.Where(step => step.Text(0) != "drape"))
            drawing.Add(step);
        foreach (var crease in sewing.Creases)
            drawing.Add(crease);
        foreach (var edge in sewing.Outlines.Where(edge => cloth.Last is null && edge.Any(OnTrunk)))
            drawing.Shade(edge);
        if (cloth.Sleeve is { } sleeve)
            drawing.Add(sleeve);
        return drawing.Png();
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
        if (cloth.Trousers || cloth.Sleeves) // limbs lie close only at rest: their full shade would be a stain once they part
            draft.Vertices =
            [
                .. draft.Vertices.Select(v =>
                    v with
                    {
                        Colour = Draft.Lit(v.Colour, cloth.Trousers ? 205u : 185u),
                    }
                ),
            ];
        if (cloth.Thickness > 0)
            draft.Rim(cloth.Thickness);
        if (thread == Thread.Cloth && cloth.Neck is not null)
            LightNape(draft, cloth);
        new Charts(cloth).Spread(draft);
        if (thread == Thread.Trim)
            for (int i = 0; i < draft.Vertices.Count; i++)
                draft.Vertices[i] = draft.Vertices[i] with
                {
                    Colour = draft.Vertices[i].Colour & 0xFFFF00FF,
                };
        return draft;
    }

    /// <summary>One looks into a collar at the nape, where light falls in: as dark as a sleeve's inside, it would be a stain there.</summary>
    static void LightNape(Draft draft, Cloth cloth)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(draft.Vertices))
        {
            float dark = Fields.Mix(
                1,
                0.25f,
                Fields.Step(cloth.NeckRoot - 0.080f, cloth.NeckRoot - 0.030f, vertex.Place.Y)
            );
            vertex.Colour = (vertex.Colour & 0xFF00FFFF) | (uint)(dark * 255) << 16;
        }
    }

    static (Vector3 Low, Vector3 High) Bounds(Cloth cloth, Field solid)
    {
        const float step = 0.045f;
        Vector3 low = new(9),
            high = new(-9);
        for (float y = cloth.Lowest - step; y <= cloth.Highest + step; y += step)
        for (float x = 0; x < 0.66f; x += step)
        for (float z = -0.66f; z < 0.66f; z += step)
            foreach (var at in (ReadOnlySpan<Vector3>)[new(x, y, z), new(-x, y, z)])
                if (MathF.Abs(solid(at)) < step * 1.2f && cloth.Kept(at) > -step * 1.2f)
                    (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        return (low - new Vector3(step), high + new Vector3(step));
    }

    static GridData Grid(string name, Field field, (Vector3 Low, Vector3 High) room)
    {
        var (low, high) = room;
        var size = (high - low + new Vector3(2 * GridMargin)) / GridStep;
        int x = (int)size.X + 1,
            y = (int)size.Y + 1,
            z = (int)size.Z + 1;
        var from = low - new Vector3(GridMargin);
        float[] values = new float[x * y * z];
        Parallel.For(
            0,
            z,
            k =>
            {
                for (int j = 0; j < y; j++)
                for (int i = 0; i < x; i++)
                    values[(k * y + j) * x + i] = Math.Clamp(
                        field(from + new Vector3(i, j, k) * GridStep),
                        -0.15f,
                        0.15f
                    );
            }
        );
        return new(name, from, GridStep, x, y, z, values);
    }
}

using System.Numerics;

namespace Bake;

/// <summary>A garment's shape, whatever it is made of.</summary>
public sealed record Piece(
    Draft[] Drafts,
    GridData[] Grids,
    Dictionary<string, Vector3> Spots,
    Cloth? Cloth = null
);

/// <summary>Makes the shape that a recipe for clothes describes.</summary>
public static class Tailor
{
    /// <summary>The distance to a garment is kept at points so far apart.</summary>
    const float gridStep = 0.020f;
    const float gridMargin = 0.060f;

    public static Piece Make(Recipe recipe, Body body)
    {
        var cloth = new Cloth(body);
        Feature.Follow(recipe, cloth);
        var (low, high) = Bounds(cloth);
        cloth.Paper = new(MathF.Min(high.X, cloth.Sleeves ? 0.24f : 0.6f), low.Y, high.Y);

        var surface = Nets.Mesh(cloth.Solid, low, high, cloth.Cell)
            .Keep(cloth.Kept)
            .WithoutCrumbs();
        surface = Thinning.To(surface, cloth.Triangles, cloth.Detail, 60);
        surface.Settle(cloth.Solid);
        if (cloth.Sleeves)
            surface = surface.Seam(cloth.ArmHole);
        if (cloth.Cone is { } cone)
            surface = surface.Seam(p => p.Y - cone.Top);
        var main = Draft.From("cloth", "cloth", surface, cloth.Solid, cloth.Rigging());
        main.Rim(cloth.Thickness);
        new Charts(cloth).Spread(main);

        var metal = new Draft("metal", "gloss");
        var sewing = new Sewing(cloth, main, metal);
        foreach (var finish in cloth.Finish)
            finish(sewing);
        return new(
            metal.Triangles.Count > 0 ? [main, metal] : [main],
            [Grid("solid", cloth.Solid, low, high), Grid("kept", cloth.Kept, low, high)],
            new()
            {
                ["layer"] = new(cloth.Layer, 0, 0),
                ["margin"] = new(cloth.Margin, cloth.HemMargin, 0),
                ["sleeves"] = new(cloth.Sleeves ? 1 : 0, 0, 0),
            },
            cloth
        );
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

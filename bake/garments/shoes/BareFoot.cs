namespace Bake;

/// <summary>The skin that a shoe leaves bare, on a foot that stands as the shoe wants it. It takes the place of the figure's own feet.</summary>
static class BareFoot
{
    /// <summary>Where the figure's feet begin, and how far the two overlap there.</summary>
    const float Ankle = 0.1065f;

    public static Draft Make(Cloth shoe, Last last, bool far)
    {
        var body = shoe.Body;
        // What the shoe hides lies a little deeper, or coarse corners of the two would cross.
        const float sunk = 0.0035f,
            // an open sole is thin: a round foot would come through it from above
            bedded = 0.002f;
        Field bare = p => body.Whole(p, last.Heel),
            skin = shoe.Bed is null
                ? p => bare(p) + sunk * Fields.Step(-0.002f, 0.006f, shoe.Kept(p))
                : p => MathF.Max(bare(p), last.Under(p.Z) - bedded - p.Y);
        var feet = Nets.Mesh(
                skin,
                new(-0.19f, last.Floor - 0.01f, -0.12f),
                new(0.19f, 0.125f, 0.24f),
                0.0042f
            )
            .Keep(p => Ankle - p.Y);
        int whole = feet.Triangles;
        // A shoe hides what lies well inside its mouth; its lower edge stands on the sole and shows nothing.
        if (shoe.Bed is null)
            feet = feet.Keep(p =>
                0.010f - shoe.Kept(p with { Y = MathF.Max(p.Y, last.Floor + 0.020f) })
            );
        return Draft
            .From(
                "Foot",
                "",
                Thinning.To(feet, far ? 100 : Math.Min(520, 100 + 500 * feet.Triangles / whole)),
                skin,
                new Rigging(body),
                step: 0.001f
            )
            .Redden(body, last.Heel);
    }
}

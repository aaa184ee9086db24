using static System.MathF;

namespace Bake;

/// <summary>
/// "open" and rows of height and half the gap: a front that does not close. Lapels and zips run along its edge. Below 0 it is closed.
/// </summary>
sealed class OpenFeature : Feature
{
    /// <summary>Half a gap this narrow cannot be cut cleanly out of a mesh: holes would be left where it ends. So it closes fast.</summary>
    const float Narrow = 0.005f;

    public override string Word => "open";

    public override void Add(Cloth cloth, Step step)
    {
        if (step.Rows.Any(row => row[1] / 1000 is > 0 and < Narrow))
            throw step.Fault("half a gap below 5 mm leaves holes; -1 closes the front");
        var edge = step.Curve();
        cloth.Edge = edge;
        float Gap(float high) =>
            edge[high] is var half && half < Narrow ? Narrow + 3 * (half - Narrow) : half;
        cloth.Cut(p => p.Z > 0.01f ? Abs(p.X) - Gap(p.Y) : 0.2f);
    }
}

/// <summary>"slit 88 75 660": a skirt open from this height down, its middle so far to the right, so wide at the hem.</summary>
sealed class SlitFeature : Feature
{
    public override string Word => "slit";

    public override void Add(Cloth cloth, Step step)
    {
        float middle = step.Length(0),
            wide = step.Length(1),
            top = step.Length(2);
        int behind = step.Has("back") ? -1 : 1;
        cloth.Cut(p =>
        {
            if (p.Z * behind <= 0)
                return 1;
            float down = (top - p.Y) / top;
            return Abs(p.X + middle) - (down > 0 ? wide * Pow(down, 0.8f) : down * 0.4f);
        });
    }
}

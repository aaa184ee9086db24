using System.Numerics;

namespace Bake;

/// <summary>
/// "band 5" and rows of points to the left, up and to the front: a strip of this width laid on the cloth along them, as a zip, a side
/// stripe or a strap. Points without depth lie on the front. "pair" mirrors it.
/// </summary>
sealed class BandFeature : Feature
{
    public override string Word => "band";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(0),
            lift = step.Length("lift", 2.5f);
        int parts = step.Many("parts", 14, 1);
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        if (step.Rows.Count < 2 || step.Rows.Any(r => r.Length < 2))
            throw step.Fault("a band needs at least two points");
        cloth.Finish.Add(sewing =>
        {
            foreach (int side in step.Has("pair") ? (ReadOnlySpan<int>)[1, -1] : [1])
                sewing.Band(
                    [
                        .. Line(step.Rows, parts)
                            .Select(p => p with { X = p.X * side })
                            .Select(p => step.Rows[0].Length == 2 ? sewing.Facing(p) : p),
                    ],
                    width,
                    lift,
                    thread
                );
        });
    }

    /// <summary>Points at even distances in rows, on a smooth line through them.</summary>
    internal static IEnumerable<Vector3> Line(List<float[]> rows, int parts)
    {
        var points = rows.Select(r => new Vector3(r[0], r[1], r.Length > 2 ? r[2] : 150) / 1000)
            .ToArray();
        for (int i = 0; i <= parts; i++)
            yield return Fields.Through(points, i * (points.Length - 1f) / parts);
    }
}

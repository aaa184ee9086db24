using System.Numerics;

namespace Bake;

/// <summary>
/// "lace 7 17" and rows of points: so many crossings along them, so wide to each side, with eyelets of metal. "pair" laces two shoes, "lift" holds
/// them above cloth that is cut from few corners.
/// </summary>
sealed class LaceFeature : Feature
{
    public override string Word => "lace";

    public override void Add(Cloth cloth, Step step)
    {
        int count = (int)step.Number(0);
        float half = step.Length(1),
            width = step.Length("thick", 3.5f),
            lift = step.Length("lift", 2.5f);
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        if (step.Rows.Count < 2)
            throw step.Fault("laces need at least two points to run along");
        cloth.Finish.Add(sewing =>
        {
            foreach (int foot in step.Has("pair") ? (ReadOnlySpan<int>)[1, -1] : [1])
            {
                var line = BandFeature
                    .Line(step.Rows, count)
                    .Select(p => p with { X = p.X * foot })
                    .ToArray();
                for (int i = 0; i < count; i++)
                    foreach (int side in (ReadOnlySpan<int>)[1, -1])
                    {
                        Vector3 a = line[i] + new Vector3(side * half, 0, 0),
                            b = line[i + 1] - new Vector3(side * half, 0, 0);
                        sewing.Band(
                            [a, (a + b) / 2, b],
                            width,
                            side > 0 ? lift : lift + 0.001f,
                            thread
                        );
                        sewing.Button(a, width, lift - 0.0013f, Thread.Metal);
                    }
            }
        });
    }
}

using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "strap 8 110 104": a band of this width laid over the bare foot, so far before the ankle on its inner and its outer side. Always on
/// both feet.
/// </summary>
sealed class StrapFeature : Feature
{
    const int Parts = 12;

    /// <summary>How far a strap runs down to the sole on each side, in radians from the top.</summary>
    const float Reach = 1.9f;

    public override string Word => "strap";

    public override void Add(Cloth cloth, Step step)
    {
        var last = cloth.Last ?? throw step.Fault("a strap needs a last");
        float width = step.Length(0),
            inner = step.Length(1),
            outer = step.Length(2, step.Number(1)),
            lift = step.Length("lift", 2);
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            var line = new Vector3[Parts + 1];
            for (int i = 0; i <= Parts; i++)
            {
                float t = i / (float)Parts;
                var (sin, cos) = SinCos((t * 2 - 1) * Reach);
                float forward = Fields.Mix(inner, outer, t);
                var middle = last.Place(0.003f, -0.062f, forward);
                line[i] = sewing.Solid.Leave(
                    middle,
                    Vector3.Normalize(last.Place(0.003f + sin, -0.062f + cos, forward) - middle),
                    lift
                );
            }
            foreach (int side in (ReadOnlySpan<int>)[1, -1])
                sewing.Band([.. line.Select(p => p with { X = p.X * side })], width, lift, thread);
        });
    }
}

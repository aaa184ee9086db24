using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"cuff arm 430 480" or "cuff leg 110 145": a band round each sleeve or leg between two places, lying on the cloth; "right" on
/// that side only.</summary>
sealed class CuffFeature : Feature
{
    const int Parts = Sleeve.Around;

    public override string Word => "cuff";

    public override void Add(Cloth cloth, Step step)
    {
        float from = step.Length(1),
            to = step.Length(2),
            lift = step.Length("lift", 2.5f);
        var thread = Sewing.ThreadOf(step);
        var body = cloth.Body;
        bool arm = step.Text(0) == "arm";
        var away = arm ? new(-body.ArmAxis.Y, body.ArmAxis.X, 0) : Vector3.UnitX;

        Vector3 Middle(float at) =>
            arm ? body.Shoulder + body.ArmAxis * at
            : body.Leg.At(at) is var leg ? new(leg.X, at, leg.Z)
            : default;

        cloth.Finish.Add(sewing =>
        {
            foreach (int side in step.Has("right") ? (ReadOnlySpan<int>)[-1] : [1, -1])
            {
                var points = new Vector3[Parts + 1, 3];
                for (int i = 0; i <= Parts; i++)
                for (int j = 0; j < 3; j++)
                {
                    var (sin, cos) = SinCos(i * Tau / Parts);
                    var way = away * cos + Vector3.UnitZ * sin;
                    var point = (arm && cloth.Sleeves ? cloth.Arms : sewing.Solid).Leave(
                        Middle(Fields.Mix(from, to, j / 2f)),
                        way,
                        lift + (j == 1 ? 0.0012f : 0.0004f)
                    );
                    points[i, j] = point with { X = point.X * side };
                }
                sewing.Sheet(points, thread, lift + 0.001f);
            }
        });
    }
}

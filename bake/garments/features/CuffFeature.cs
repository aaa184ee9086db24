/*
 * Wraps a band round both sleeves or both legs. Add works out a centre line and a few rows, each a
 * place along the limb and a height above the surface. The callback in cloth.Finish sends rays out
 * from that line to find the points, and sews one sheet for each side.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"cuff arm 430 480" or "cuff leg 110 145": a band round each sleeve or leg between two places, lying on the cloth.</summary>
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
        // Turned a quarter from the arm's axis, so that away and UnitZ span the ring round it.
        var away = arm ? new(-body.ArmAxis.Y, body.ArmAxis.X, 0) : Vector3.UnitX;

        // For an arm the place is a distance from the shoulder along its axis, for a leg a height
        // above the ground. The pattern "is var leg" matches whatever it gets and only names the
        // result, so default is not reached.
        Vector3 Middle(float at) =>
            arm ? body.Shoulder + body.ArmAxis * at
            : body.Leg.At(at) is var leg ? new(leg.X, at, leg.Z)
            : default;

        // A thick one is closed above, or its dark inside would show when the arm is bent.
        (float At, float High)[] rows =
        [
            .. lift > 0.002f ? ((float, float)[])[(from, 0)] : [],
            (from, lift + 0.0004f),
            ((from + to) / 2, lift + 0.0012f),
            (to, lift + 0.0004f),
        ];
        cloth.Finish.Add(sewing =>
        {
            foreach (int side in (ReadOnlySpan<int>)[1, -1])
            {
                var points = new Vector3[Parts + 1, rows.Length];
                for (int i = 0; i <= Parts; i++)
                for (int j = 0; j < rows.Length; j++)
                {
                    var (sin, cos) = SinCos(i * Tau / Parts);
                    var way = away * cos + Vector3.UnitZ * sin;
                    var point = (arm && cloth.Sleeves ? cloth.Arms : sewing.Solid).Leave(
                        Middle(rows[j].At),
                        way,
                        rows[j].High
                    );
                    // Both sides are measured on the same limb, and the second is its mirror image
                    // in X.
                    points[i, j] = point with { X = point.X * side };
                }
                sewing.Sheet(points, thread, lift + 0.001f);
            }
        });
    }
}

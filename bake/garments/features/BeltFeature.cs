/*
 * Lays a belt round the trunk as a grid of points, closed or with a gap in front. Add reads the
 * step and checks for an open front at once, but queues the sewing itself in cloth.Finish. Buckle
 * runs in that same callback and puts its metal bands a little higher than the belt.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"belt 1110 25": round the trunk at this height, so wide. "buckle" closes it in front; "open" ends it at the edges of an open front.</summary>
sealed class BeltFeature : Feature
{
    const int Parts = 28;

    public override string Word => "belt";

    public override void Add(Cloth cloth, Step step)
    {
        float height = step.Length(0),
            width = step.Length(1),
            lift = step.Length("lift", 3.5f);
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        var edge = step.Has("open")
            ? cloth.Edge ?? throw step.Fault("an open belt needs 'open' before it")
            : null;
        cloth.Finish.Add(sewing =>
        {
            // Half the angle left free in front: an edge 0.03 from the middle at a radius of 0.15
            // gives Asin(0.2), about 0.2 radians, and the belt runs from there to Tau - 0.2.
            float gap = edge is null
                ? 0
                : Asin(edge[height] / (sewing.Round(0.3f, height) with { Y = 0 }).Length());
            var points = new Vector3[Parts + 1, 3];
            for (int i = 0; i <= Parts; i++)
            for (int j = 0; j < 3; j++)
            {
                // A width of 0.025 puts the three rows at -0.0125, 0 and 0.0125 from the height.
                float angle = gap + i * (Tau - 2 * gap) / Parts,
                    y = height + width * (j / 2f - 0.5f);
                points[i, j] = sewing.Round(angle, y, lift + (j == 1 ? 0.001f : 0));
            }
            sewing.Sheet(points, thread, lift + 0.001f, woven: false);
            if (step.Has("buckle"))
                Buckle(sewing, height, width, lift + 0.003f);
        });
    }

    static void Buckle(Sewing sewing, float height, float width, float lift)
    {
        float half = width * 0.55f;
        Vector3 At(float x, float y) => sewing.Facing(new(x, height + y, 0.15f), lift);
        // The first corner is repeated at the end, so that frame[i + 1] exists for the fourth side
        // too.
        Vector3[] frame =
        [
            At(-half, -half),
            At(half, -half),
            At(half, half),
            At(-half, half),
            At(-half, -half),
        ];
        for (int i = 0; i < 4; i++)
            sewing.Band(
                [frame[i], (frame[i] + frame[i + 1]) / 2, frame[i + 1]],
                0.005f,
                lift,
                Thread.Metal
            );
        sewing.Band([At(0, 0), At(half, 0)], 0.003f, lift + 0.001f, Thread.Metal);
    }
}

/*
 * Sews flat ornaments onto cloth, or makes cushions of them on an anchored thing. The outlines are
 * unit shapes built once; Add picks one, checks the rows and leaves a job in cloth.Finish that
 * scales, turns and places the shape for each row. The job goes by cloth.Anchor as it stands when
 * it runs: without one SewOn lays the outline on the solid, with one Hang makes two faces. Both
 * end in Fan, which joins every edge corner to the middle.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "motif heart" and rows of place, radius and turn: hearts, "star"s, "flower"s, "leaf"s or "shell"s sewn onto the cloth. On a
/// thing that hangs somewhere they are small cushions with two sides. "pair" mirrors them, "eye" gives each a stud of metal.
/// </summary>
sealed class MotifFeature : Feature
{
    /// <summary>Outlines within a circle of 1, against the clock; all of each can be seen from its middle.</summary>
    static readonly Dictionary<string, Vector2[]> outlines = new()
    {
        ["heart"] = Mirrored(
            new(0, -1),
            new(0.62f, -0.32f),
            new(0.98f, 0.26f),
            new(0.86f, 0.68f),
            new(0.52f, 0.84f),
            new(0.2f, 0.74f),
            new(0, 0.46f)
        ),
        ["leaf"] = Mirrored(
            new(0, -1),
            new(0.36f, -0.55f),
            new(0.44f, -0.05f),
            new(0.28f, 0.52f),
            new(0, 1)
        ),
        ["shell"] = Mirrored(
            new(0, -0.8f),
            new(0.34f, -0.8f),
            new(0.3f, -0.56f),
            new(0.98f, 0),
            new(0.84f, 0.5f),
            new(0.48f, 0.82f),
            new(0, 0.94f)
        ),
        ["star"] = Round(10, i => i % 2 == 0 ? 1 : 0.45f),
        ["flower"] = Round(20, i => ((float[])[1, 0.95f, 0.45f, 0.95f])[i % 4]),
    };

    /// <summary>From this radius on, the corners of a heart or a leaf would show.</summary>
    const float Large = 24;

    /// <summary>
    /// Takes the right half from bottom to top, its first and last points on the axis. Those two
    /// are not repeated, so the heart's 7 points become 7 + 5 = 12.
    /// </summary>
    static Vector2[] Mirrored(params Vector2[] right) =>
        [.. right, .. right[1..^1].Reverse().Select(p => p with { X = -p.X })];

    /// <summary>
    /// Starts at the top. The star's 10 corners alternate between 1 and 0.45, which gives five
    /// tips; the flower's 20 run through four radii five times.
    /// </summary>
    static Vector2[] Round(int count, Func<int, float> radius) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => new Vector2(-Sin(i * Tau / count), Cos(i * Tau / count)) * radius(i)),
        ];

    /// <summary>The same outline with three corners for each.</summary>
    static Vector2[] Curved(Vector2[] mirrored)
    {
        const int parts = 3;
        // Index of the top point: 6 for a heart of 12, so points 0 to 6 are its right side. Thirds
        // from 0 to 6 make 19 points, mirrored to 36.
        int last = mirrored.Length / 2;
        var right = Array.ConvertAll(mirrored[..(last + 1)], p => p.AsVector3());
        return Mirrored([
            .. Enumerable
                .Range(0, parts * last + 1)
                .Select(i => Fields.Through(right, i / (float)parts).AsVector2()),
        ]);
    }

    public override string Word => "motif";

    public override void Add(Cloth cloth, Step step)
    {
        var outline =
            outlines.GetValueOrDefault(step.Text(0))
            ?? throw step.Fault($"there is no motif '{step.Text(0)}'");
        if (step.Rows.Count == 0 || step.Rows.Any(row => row.Length < 4))
            throw step.Fault("a motif needs rows of place and radius");
        var curved = step.Text(0) is "heart" or "leaf" ? Curved(outline) : outline;
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        cloth.Finish.Add(sewing =>
        {
            foreach (float[] row in step.Rows.Take(sewing.Far ? 1 : step.Rows.Count))
            foreach (int side in step.Has("pair") ? (int[])[1, -1] : [1])
            {
                var middle = new Vector3(row[0] * side, row[1], row[2]) / 1000;
                // Degrees; a missing fifth number means no turn. The mirrored piece turns the
                // other way, and as the outlines are symmetrical this mirrors the shape too.
                var turn = Matrix3x2.CreateRotation(row.Length > 4 ? -side * row[4] * PI / 180 : 0);
                // The radius is compared as written, in thousandths: a heart of 24 gets the curved
                // outline, one of 23 the plain one.
                var shape = Array.ConvertAll(
                    row[3] < Large || sewing.Far ? outline : curved,
                    p => Vector2.Transform(p, turn) * row[3] / 1000
                );
                if (cloth.Anchor is null)
                    SewOn(sewing, middle, shape, thread);
                else
                    Hang(sewing, middle, shape, thread);
                if (step.Has("eye") && cloth.Anchor is null)
                    sewing.Button(middle, row[3] / 4500, 0.004f + row[3] / 5500, Thread.Metal);
            }
        });
    }

    static void SewOn(Sewing sewing, Vector3 near, Vector2[] shape, Thread thread)
    {
        // Large ones stand higher, above the folds that they span.
        float lift = 0.003f + shape.Max(p => p.Length()) * 0.13f;
        var middle =
            Abs(near.Z) >= 0.15f ? sewing.Facing(near, lift) : sewing.Solid.Onto(near, lift);
        var normal = sewing.Solid.Normal(middle, 0.01f);
        // The slight tilt keeps the cross product from vanishing where the cloth faces straight
        // up; across then still points along X.
        var across = Vector3.Normalize(
            Vector3.Cross(Vector3.UnitY - Vector3.UnitZ * 0.01f, normal)
        );
        var up = Vector3.Cross(normal, across);
        // Each corner is laid on the cloth by itself, so the piece bends with what lies under it.
        var edge = Array.ConvertAll(
            shape,
            p => sewing.Solid.Onto(middle + across * p.X + up * p.Y, lift)
        );
        Fan(sewing, middle, edge, normal, thread, normal * (lift / 2));
        sewing.Outlines.Add([.. edge, edge[0]]);
    }

    static void Hang(Sewing sewing, Vector3 middle, Vector2[] shape, Thread thread)
    {
        // Half the thickness, never above 0.012: a star of radius 20 gets 0.006 on each side.
        var thick = Vector3.UnitZ * Min(0.012f, shape[0].Length() * 0.3f);
        foreach (
            var worn in sewing.Worn([
                middle + thick,
                middle - thick,
                .. shape.Select(p => middle + new Vector3(p, 0)),
            ])
        )
        {
            // Taken from the two placed middles, so it also holds for a turned or mirrored copy.
            var normal = Vector3.Normalize(worn[0] - worn[1]);
            Fan(sewing, worn[0], worn[2..], normal, thread);
            Fan(sewing, worn[1], worn[2..], -normal, thread);
        }
    }

    /// <param name="high">From half its height up to the shape, where it lies flat on something.</param>
    static void Fan(
        Sewing sewing,
        Vector3 middle,
        Vector3[] edge,
        Vector3 normal,
        Thread thread,
        Vector3? high = null
    )
    {
        int first = sewing.Corner(thread, middle, normal, default, 1, middle - (high ?? default));
        // Normals lean outwards from the middle, so the light rounds a flat fan like a cushion.
        foreach (var at in edge)
            sewing.Corner(
                thread,
                at,
                Vector3.Normalize(normal + Vector3.Normalize(at - middle) * 0.55f),
                new(at.X - middle.X, at.Y - middle.Y),
                0.92f,
                high is { } half ? at - half : middle
            );
        // Corner indices run on from the middle's, and the last edge corner pairs with the first:
        // with 12, i = 11 joins 12 to 1.
        for (int i = 0; i < edge.Length; i++)
            Smithing.Outwards(
                sewing.On(thread),
                first,
                first + 1 + i,
                first + 1 + (i + 1) % edge.Length
            );
    }
}

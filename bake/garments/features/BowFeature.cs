/*
 * Ties a bow onto the finished cloth or a shoe: two loops, two optional tails and a button as the
 * knot. Add queues the work in cloth.Finish, where Tie finds the knot's place and three directions
 * from the surface there. Loop and Tail build their grids of points from these, for one side and
 * then the other. On a shoe, Lay bends each loop down before it is shaded and sewn.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"bow 0 1380 45": tied at this place of the front, each loop so long. "tails" hang down so far; "pair" ties two.</summary>
sealed class BowFeature : Feature
{
    /// <summary>Tails lie so high on the cloth, and their sides reach down to it.</summary>
    const float TailLift = 0.007f;

    public override string Word => "bow";

    public override void Add(Cloth cloth, Step step)
    {
        // The default for the tails is taken from Number, not Length, because Length scales its
        // default as well: a size of 45 gives tails of 63, which become 0.063. Tails of 0 leave
        // them out.
        float size = step.Length(2),
            tails = step.Length("tails", step.Number(2) * 1.4f);
        var near = new Vector3(
            step.Length(0),
            step.Length(1),
            step.Length("from", step.Has("back") ? -150 : 150)
        );
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            Tie(sewing, near, size, tails, thread);
            if (step.Has("pair"))
                Tie(sewing, near with { X = -near.X }, size, tails, thread);
        });
    }

    static void Tie(Sewing sewing, Vector3 near, float size, float tails, Thread thread)
    {
        bool onShoe = sewing.Cloth.Last is not null;
        // On cloth the knot stands off by 0.22 of the size, at most 0.008: a size of 0.03 gives
        // 0.0066, one of 0.045 the full 0.008.
        var middle = sewing.Solid.Onto(near, onShoe ? 0 : Min(0.008f, size * 0.22f));
        var outwards = sewing.Solid.Normal(middle, 0.01f);
        // On a surface that faces upwards, UnitY would lie almost along the normal and their cross
        // product would shrink towards nothing, so -UnitZ takes its place. Either way side points
        // to positive X on a surface that looks straight to the front or straight up.
        var side = Vector3.Normalize(
            Vector3.Cross(outwards.Y > 0.6f ? -Vector3.UnitZ : Vector3.UnitY, outwards)
        );
        var up = Vector3.Cross(outwards, side);
        foreach (int s in (ReadOnlySpan<int>)[1, -1])
        {
            var loop = Loop(middle, side * s, outwards, up, size);
            // Lay moves the points in place, so it has to come before Gathered measures them and
            // Sheet sews them.
            if (onShoe)
                Lay(loop, sewing.Solid, middle, outwards);
            sewing.Sheet(
                loop,
                thread,
                0,
                at => at - middle - outwards * (0.004f + size * 0.05f),
                Gathered(loop, middle, size)
            );
            if (tails > 0)
                sewing.Sheet(
                    Tail(sewing.Solid, middle, side * s, up, size, tails),
                    thread,
                    TailLift + 0.0008f
                );
        }
        sewing.Button(middle + outwards * 0.004f, size * 0.18f, size * 0.22f, thread);
    }

    /// <summary>A shoe falls away on both sides of the knot, and the loops with it.</summary>
    static void Lay(Vector3[,] loop, Field solid, Vector3 middle, Vector3 outwards)
    {
        for (int i = 0; i < loop.GetLength(0); i++)
        for (int j = 0; j < loop.GetLength(1); j++)
        {
            // The point's height over the plane through the knot is taken away and 0.7 of it given
            // back above the shoe's surface: 0.010 becomes 0.007.
            float high = Vector3.Dot(loop[i, j] - middle, outwards);
            loop[i, j] = solid.Onto(loop[i, j] - outwards * high, Max(0.0015f, high * 0.7f));
        }
    }

    /// <summary>Its folds are deepest at the knot.</summary>
    static float[,] Gathered(Vector3[,] loop, Vector3 knot, float size)
    {
        float[,] light = new float[loop.GetLength(0), loop.GetLength(1)];
        // Odd columns start darker than even ones, which makes the folds; both fade to 0.97 at 0.9
        // of the size from the knot.
        for (int i = 0; i < light.GetLength(0); i++)
        for (int j = 0; j < light.GetLength(1); j++)
            light[i, j] = Fields.Mix(
                j % 2 == 0 ? 0.62f : 0.30f,
                0.97f,
                Fields.Step(0.15f, 0.9f, Vector3.Distance(loop[i, j], knot) / size)
            );
        return light;
    }

    /// <summary>A band that runs out, turns back and is gathered at the knot.</summary>
    static Vector3[,] Loop(Vector3 middle, Vector3 side, Vector3 outwards, Vector3 up, float size)
    {
        const int along = 11,
            across = 4;
        var points = new Vector3[along, across];
        for (int i = 0; i < along; i++)
        {
            // One turn of the angle leads out and back: far is 0 at both ends and the full size at
            // i = 5, while thick is positive on the way out and negative on the way back, which
            // keeps the two layers apart. At a size of 0.045 the band widens from 0.0072 at the
            // knot to 0.0333 at the turn.
            float angle = i / (along - 1f) * Tau,
                far = size * 0.5f * (1 - Cos(angle)),
                thick = size * 0.17f * Sin(angle) * Sqrt(far / size + 0.02f),
                wide = size * Fields.Mix(0.16f, 0.74f, Pow(far / size, 0.7f));
            for (int j = 0; j < across; j++)
                points[i, j] =
                    middle
                    + side * far
                    + outwards * (0.004f + thick + size * 0.05f)
                    + up * (wide * (j / 3f - 0.5f) + far * 0.12f);
        }
        return points;
    }

    static Vector3[,] Tail(
        Field solid,
        Vector3 middle,
        Vector3 side,
        Vector3 up,
        float size,
        float length
    )
    {
        // laid so closely, or a long one would span the hollow of the back
        int along = Math.Clamp((int)(length / 0.03f), 7, 15);
        var points = new Vector3[along, 2];
        for (int i = 0; i < along; i++)
        {
            float t = i / (along - 1f),
                wide = size * Fields.Mix(0.10f, 0.28f, t) / 2;
            var at = middle + side * (size * 0.35f * t + length * 0.12f * t) - up * (length * t);
            // Only in the last row is t exactly 1; there one corner moves up and the other down,
            // which cuts the end at a slant.
            points[i, 0] = solid.Onto(at - side * wide + up * (t == 1 ? wide * 0.8f : 0), TailLift);
            points[i, 1] = solid.Onto(at + side * wide - up * (t == 1 ? wide * 0.8f : 0), TailLift);
        }
        return points;
    }
}

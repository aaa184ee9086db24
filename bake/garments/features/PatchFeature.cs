/*
 * Lays a small sheet of cloth on the garment and asks for a stitched line along its border. Add
 * reads the measures at once but leaves the sheet to a callback in cloth.Finish, because the sheet
 * rests on the sewing's solid. The stitches go to cloth.Drawn straight away, as a new step that
 * Stitches builds.
 */
using System.Numerics;

namespace Bake;

/// <summary>"patch 60 985 114 945": a pocket or flap between two corners of the front. "back", "pair", "lean" (its outer end higher), "lift". "side": on
/// the outside of the leg, measured from back to front.</summary>
sealed class PatchFeature : Feature
{
    public override string Word => "patch";

    public override void Add(Cloth cloth, Step step)
    {
        float x0 = step.Length(0),
            y0 = step.Length(1),
            x1 = step.Length(2),
            y1 = step.Length(3),
            lift = step.Length("lift", 2.8f),
            lean = step.Length("lean", 0),
            z = step.Length("from", step.Has("back") ? -150 : 150);
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            foreach (int side in step.Has("pair") ? (ReadOnlySpan<int>)[1, -1] : [1])
            {
                var points = new Vector3[5, 4];
                for (int i = 0; i < 5; i++)
                for (int j = 0; j < 4; j++)
                {
                    // Lean grows with u, so the end at x0 keeps its height and the end at x1 gets
                    // all of it.
                    float u = i / 4f,
                        v = j / 3f;
                    float x = Fields.Mix(x0, x1, u),
                        y = Fields.Mix(y0, y1, v) + lean * u;
                    points[i, j] = step.Has("side")
                        ? sewing.Solid.Onto(new(side * 0.2f, y, x), lift)
                        : sewing.Solid.Onto(sewing.Facing(new(side * x, y, z)), lift);
                }
                // Counted before Sheet adds its own vertices, so that Draw begins at this patch
                // and not at earlier pieces of the same thread.
                int since = sewing.On(thread).Vertices.Count;
                sewing.Sheet(points, thread, lift + 0.001f);
                if (!step.Has("side"))
                    sewing.Draw(thread, since, z > 0);
            }
        });
        if (!step.Has("side"))
            cloth.Drawn.Add(Stitches(step, x0, y0, x1, y1, lean));
    }

    /// <summary>A row of stitches a little inside its border.</summary>
    static Step Stitches(Step step, float x0, float y0, float x1, float y1, float lean)
    {
        const float inside = 4;
        // The sign keeps the inset inward whichever end comes first: 60 to 114 gives 64 and 110,
        // 114 to 60 gives 110 and 64.
        float way = MathF.Sign(x1 - x0) * inside;
        float left = x0 * 1000 + way,
            right = x1 * 1000 - way,
            top = y0 * 1000 - inside,
            low = y1 * 1000 + inside,
            up = lean * 1000;
        var drawn = new Step(
            step.Place,
            $"draw line {(step.Has("back") ? "back" : "front")}{(step.Has("pair") ? "" : " single")}{(step.Has("gold") ? " gold" : "")}"
        );
        // Rows are in millimetres, and the first corner comes again to close the outline.
        drawn.Rows.AddRange([
            [left, top],
            [right, top + up],
            [right, low + up],
            [left, low],
            [left, top],
        ]);
        return drawn;
    }
}

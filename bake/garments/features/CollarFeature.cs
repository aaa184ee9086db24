using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "collar 32 22": a stand round a round neck and a leaf that folds over it, in two halves: its width, and how much longer its points are.
/// "gap" is the angle at which each half begins in front, and "band" how high the stand is there.
/// </summary>
sealed class CollarFeature : Feature
{
    const int Along = 13,
        Across = 5;

    /// <summary>How high the stand is behind, and how much more in the middle of the nape, where its seam dips.</summary>
    const float High = 0.032f,
        Nape = 0.006f;

    /// <summary>How high the leaf lies on the cloth: above whatever is sewn flat onto it.</summary>
    const float Lift = 0.0065f;

    public override string Word => "collar";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(0),
            point = step.Length(1, 0),
            gap = step.Number("gap", 0.045f),
            band = step.Length("band", 3);
        var neck = cloth.Neck ?? throw step.Fault("a collar needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            var half = Half(sewing, neck, width, point, gap, band);
            sewing.Sheet(half, thread, 0.0045f);
            sewing.Sheet(Mirrored(half), thread, 0.0045f);
        });
    }

    static Vector3[,] Half(
        Sewing sewing,
        NeckLine neck,
        float width,
        float point,
        float gap,
        float band
    )
    {
        var solid = sewing.Solid;
        var seam = neck.Ring(solid, gap, PI, Along);
        var points = new Vector3[Along, Across];
        for (int i = 0; i < Along; i++)
        {
            float angle = Fields.Mix(gap, PI, i / (Along - 1f)),
                near = Max(0, 1 - (angle - gap) / (PI / 2 - gap)),
                stand =
                    Fields.Mix(band, High, Fields.Step(gap, PI * 0.8f, angle))
                    + Nape * Fields.Step(PI * 0.7f, PI, angle);
            // The closed shape of the cloth goes on up the neck: the stand follows it, at the same distance from the skin.
            var middle = new Vector3(0, seam[i].Y + stand, -0.015f);
            var fold =
                i == 0
                    ? seam[i] // above the cloth's edge it would be a tooth before the throat
                    : solid.Leave(
                        middle,
                        Vector3.Normalize(seam[i] with { Y = middle.Y } - middle),
                        0
                    );
            var away = Away(angle, near) * (width - stand * 0.5f + point * Pow(near, 2.2f));
            var edge = solid.Onto(seam[i] + away, Lift);
            // The stand ends below the cloth's own edge. At its tip an open neck would show that as a thorn.
            points[i, 0] = i == 0 ? fold : sewing.Inside(seam[i] - Vector3.UnitY * 0.012f);
            points[i, 1] = fold;
            for (int j = 2; j < Across; j++)
            {
                float t = Fields.Mix(0.12f, 1, (j - 2f) / (Across - 3));
                var at = Vector3.Lerp(fold, edge, t);
                points[i, j] = solid.Onto(at, Max(solid(at), Min(Lift, 0.003f + t * 0.02f)));
            }
        }
        for (int j = 0; j < Across; j++)
            points[Along - 1, j].X = 0; // both halves meet at the nape
        return points;
    }

    /// <summary>Which way the leaf falls: down the chest to its points, out over the shoulder, down the back.</summary>
    static Vector3 Away(float angle, float near)
    {
        var (sin, cos) = SinCos(angle);
        return Vector3.Normalize(
            angle < PI / 2
                ? new(Fields.Mix(1, 0.50f, near), -Fields.Mix(0.35f, 0.86f, near), 0.3f * near)
                : new(sin, -0.55f + 0.3f * cos, 0.8f * cos)
        );
    }

    static Vector3[,] Mirrored(Vector3[,] half)
    {
        var other = new Vector3[Along, Across];
        for (int i = 0; i < Along; i++)
        for (int j = 0; j < Across; j++)
            other[i, j] = half[i, j] with { X = -half[i, j].X };
        return other;
    }
}

using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "bust 1346 1285": a strapless edge in two soft arcs, its height in front and behind. "straps=62" adds straps so far from the middle,
/// "wide" as given; "halter" leads them to the neck.
/// </summary>
sealed class BustFeature : Feature
{
    public override string Word => "bust";

    public override void Add(Cloth cloth, Step step)
    {
        var body = cloth.Body;
        float front = step.Length(0),
            back = step.Length(1),
            dip = step.Length("dip", 20),
            strap = step.Length("straps", 0);
        cloth.Cut(p =>
        {
            float x = Abs(p.X),
                arcs =
                    front
                    - dip * Exp(-x * x / 0.0004f)
                    + dip / 2 * Exp(-(x - 0.07f) * (x - 0.07f) / 0.0016f);
            return Fields.Mix(back, arcs, Fields.Step(-0.03f, 0.05f, p.Z)) - p.Y;
        });
        cloth.Cut(p =>
            (body.ArmDistance(p) - body.TorsoDistance(p) + 0.012f) * 1.2f + Max(0, 1.25f - p.Y) * 4
        );
        cloth.Reach(1, front + 0.03f);
        if (strap > 0)
            cloth.Finish.Add(sewing => Straps(sewing, step, strap, front, back));
    }

    /// <summary>
    /// Narrower than the cloth's triangles, so bands of their own. Those over the shoulders lie on the skin above the cloth, and move with it.
    /// </summary>
    static void Straps(Sewing sewing, Step step, float apart, float front, float back)
    {
        var (cloth, body) = (sewing.Cloth, sewing.Cloth.Body);
        const float tilt = 0.0037f; // a lifted arm tilts the skin's large triangles before and behind the shoulder by so much
        bool halter = step.Has("halter");
        Field bed = halter
            ? cloth.Solid
            : p =>
                Fields.Mix(
                    body.Trunk(p) - tilt * Fields.Step(0.004f, 0.026f, Abs(p.Z + 0.014f)),
                    cloth.Solid(p),
                    Fields.Step(-0.012f, 0, cloth.Kept(p))
                );
        float shoulder = step.Length("shoulder", halter ? 46 : 74),
            width = step.Length("wide", 9),
            high = body.Shoulder.Y;
        Vector3[] way = halter
            ?
            [
                new(apart, front - 0.004f, 0.15f),
                new((apart + shoulder) / 2, (front + high) / 2 + 0.01f, 0.13f),
                new(shoulder, high + 0.036f, 0.130f),
                new(shoulder * 1.1f, high + 0.080f, -0.020f),
                new(shoulder * 0.5f, high + 0.058f, -0.090f),
                new(0, high + 0.056f, -0.110f),
            ]
            :
            [
                new(apart, front - 0.004f, 0.15f),
                new((apart + shoulder) / 2, (front + high) / 2 + 0.01f, 0.12f),
                new(shoulder, high + 0.040f, 0.020f),
                new(shoulder, high + 0.030f, -0.060f),
                new((apart + shoulder) / 2, (back + high) / 2, -0.13f),
                new(apart * 0.9f, back - 0.004f, -0.15f),
            ];
        for (int i = 0; i < way.Length; i++)
            way[i] = Abs(way[i].Z) > 0.115f ? sewing.Facing(way[i]) : bed.Onto(way[i], 0);
        var rows = way.Select(p => (float[])[p.X * 1000, p.Y * 1000, p.Z * 1000]).ToList();
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
            sewing.Band(
                [.. BandFeature.Line(rows, 40).Select(p => p with { X = p.X * side })],
                width,
                halter ? 0.0012f : 0.0018f,
                Thread.Cloth,
                bed: bed,
                bones: halter ? null : new(body)
            );
    }
}

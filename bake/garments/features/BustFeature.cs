using static System.MathF;

namespace Bake;

/// <summary>
/// "bust 1346 1285": a strapless edge in two soft arcs, its height in front and behind. "straps=62" adds straps so far from the middle,
/// "wide" as given; "halter" leads them to the neck, "one" leaves the left one only.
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
            strap = step.Length("straps", 0),
            half = step.Length("wide", 9) / 2;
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
        if (strap == 0)
            return;
        bool halter = step.Has("halter"),
            one = step.Has("one");
        float shoulder = step.Length("shoulder", halter ? 46 : 76);
        cloth.Spare(p =>
        {
            if (p.Y < 1.20f || (one && p.X < 0) || (halter && p.Z < -0.035f && p.Y < 1.425f))
                return -1;
            var rise = Math.Clamp((p.Y - front) / (1.43f - front), 0, 1);
            var middle =
                p.Z > -0.02f
                    ? Fields.Mix(strap, shoulder, rise)
                    : Fields.Mix(strap * 0.85f, shoulder, rise);
            return half - Abs(Abs(p.X) - middle);
        });
        cloth.Reach(1, 1.47f);
    }
}

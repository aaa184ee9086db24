using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "sole block": what a shoe stands on: "flat", a "block" or a "pin" below the heel, or a "wedge". "up" is how far it climbs the sides,
/// "grow" how far it stands out, "plate" its thickness under the arch, "taper" how much a block narrows.
/// </summary>
sealed class SoleFeature : Feature
{
    public override string Word => "sole";

    public override void Add(Cloth cloth, Step step)
    {
        var last = cloth.Last ?? throw step.Fault("a sole needs a last, and 'part' before it");
        var kind = step.Text(0);
        if (kind is not ("flat" or "block" or "pin" or "wedge"))
            throw step.Fault($"there is no '{kind}' sole");
        float up = step.Length("up", 4),
            grow = step.Length("grow", 2),
            plate = step.Length("plate", 4),
            taper = step.Number("taper", 0),
            ground = last.Floor,
            soft = Math.Clamp(last.Platform * 0.4f, 0.003f, 0.007f),
            heelFront = last.Place(0, -0.08f, 0.016f).Z;
        plate = Max(plate, last.Platform);

        float Solid(Vector3 p)
        {
            p.X = Abs(p.X);
            float under = last.Under(p.Z),
                outline = last.Outline(p) - grow + taper * Max(0, under - p.Y),
                // The sole runs up with the arch; behind it the heel reaches down again.
                heel = kind switch
                {
                    "wedge" => 1,
                    "block" => Fields.Step(heelFront + 0.004f, heelFront - 0.002f, p.Z),
                    _ => 0,
                },
                low = Fields.Mix(Max(ground, under - plate), ground, heel),
                sole = Fields.Meet(Fields.Meet(outline, p.Y - under - up, soft), low - p.Y, soft);
            return kind == "pin"
                ? Min(sole, Max(Max(Pin(p), p.Y - under - up), ground - p.Y))
                : sole;
        }

        float Pin(Vector3 p)
        {
            var top = last.Place(0, -0.070f, -0.028f);
            float slim = step.Length("slim", 5),
                foot = ground + 0.002f;
            var upperPart = Fields.Cone(
                p,
                top,
                new(top.X, top.Y - 0.026f, top.Z - 0.005f),
                0.0225f,
                slim * 1.6f
            );
            var lower = Fields.Cone(
                p,
                new(top.X, top.Y - 0.020f, top.Z - 0.005f),
                new(top.X, foot, top.Z - 0.002f),
                slim * 1.6f,
                slim
            );
            return Fields.Join(upperPart, lower, 0.006f);
        }

        cloth.Start(Solid);
        cloth.Cell = new(step.Length("cell", 4.4f));
        cloth.Reach(ground - 0.005f, last.Under(-0.06f) + up + 0.01f);
    }
}

/// <summary>
/// "strap 8" and rows of points from the ankle of a flat foot, sideways, up and forward: a band laid on the foot itself. Always on both.
/// </summary>
sealed class StrapFeature : Feature
{
    public override string Word => "strap";

    public override void Add(Cloth cloth, Step step)
    {
        var last = cloth.Last ?? throw step.Fault("a strap needs a last");
        float width = step.Length(0),
            lift = step.Length("lift", 2);
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
                sewing.Band(
                    [
                        .. BandFeature
                            .Line(step.Rows, (int)step.Number("parts", 10))
                            .Select(p => last.Place(p.X, p.Y, p.Z))
                            .Select(p => p with { X = p.X * side }),
                    ],
                    width,
                    lift,
                    thread
                );
        });
    }
}

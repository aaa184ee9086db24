using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "sole block": what a shoe stands on: a "block" or a "pin" below the heel, or a "wedge". "up" is how far it climbs the sides,
/// "grow" how far it stands out, "plate" its thickness under the arch, "taper" how much a block narrows. "open" when the bare foot stands
/// on it.
/// </summary>
sealed class SoleFeature : Feature
{
    /// <summary>Less would fall between the points of the grid.</summary>
    const float Thinnest = 0.0065f;

    public override string Word => "sole";

    public override void Add(Cloth cloth, Step step)
    {
        var last = cloth.Last ?? throw step.Fault("a sole needs a last, and 'part' before it");
        string kind = step.Text(0);
        if (kind is not ("block" or "pin" or "wedge"))
            throw step.Fault($"there is no '{kind}' sole");
        bool open = step.Has("open");
        float up = step.Length("up", 4),
            grow = step.Length("grow", 2),
            plate = Max(step.Length("plate", 4), last.Platform),
            taper = step.Number("taper", 0),
            slim = step.Length("slim", 5),
            ground = last.Floor,
            soft = Math.Clamp(last.Platform * 0.4f, 0.003f, 0.007f),
            heelFront = last.Place(0, -0.08f, 0.016f).Z;

        cloth.Start(p =>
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
            // Where a closed shoe's arch is raised, its upper is all there is.
            if (!open && plate < Thinnest)
                sole = Max(sole, (under - ground - plate - 0.004f) * (1 - heel) - 0.01f * heel);
            if (kind == "pin")
                sole = Min(
                    sole,
                    Max(Max(Pin(p, last, slim), ground - p.Y), p.Y - under - (open ? up : 0.006f))
                );
            // A closed shoe leaves its inside to the foot.
            return open ? sole : Max(sole, 0.0004f - last.Foot(p));
        });
        cloth.Cell = new(step.Length("cell", 4.4f));
        cloth.Reach(ground - 0.005f, last.Under(-0.06f) + up + 0.03f);
    }

    /// <summary>A pin heel is as wide as the foot above it, then quickly slim.</summary>
    static float Pin(Vector3 at, Last last, float slim)
    {
        var top = last.Place(0, -0.056f, -0.0255f);
        Vector3 Below(float down, float back) => new(top.X, top.Y - down, top.Z - back);
        float seat = Fields.Cone(at, top, Below(0.042f, 0.006f), 0.0232f, slim * 1.7f);
        float pin = Fields.Cone(
            at,
            Below(0.036f, 0.006f),
            new(top.X, last.Floor + 0.002f, top.Z - 0.002f),
            slim * 1.7f,
            slim
        );
        return Fields.Join(seat, pin, 0.006f);
    }
}

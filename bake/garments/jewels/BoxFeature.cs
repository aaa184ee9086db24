using System.Numerics;

namespace Bake;

/// <summary>
/// "box 0 -185 0 108 78 44": a body of this middle and these half measures, in the thing's own space. "round" its edges, "taper" narrows
/// it upwards, "belly" swells it below; "hollow" leaves it open above. An "oval" one has no edges, and may "tilt".
/// </summary>
sealed class BoxFeature : Feature
{
    public override string Word => "box";

    public override void Add(Cloth cloth, Step step)
    {
        var anchor = cloth.Anchor ?? throw step.Fault("a box needs 'at hand' before it");
        Vector3 middle = new(step.Length(0), step.Length(1), step.Length(2)),
            half = new(step.Length(3), step.Length(4), step.Length(5));
        float round = step.Length("round", 14),
            taper = step.Number("taper", 0),
            belly = step.Length("belly", 0);
        bool oval = step.Has("oval");
        var tilt = Matrix4x4.CreateRotationZ(float.DegreesToRadians(step.Number("tilt", 0)));
        Field box = p =>
        {
            p = anchor.Seen(p) - middle;
            if (oval)
                return Fields.Ellipsoid(Vector3.Transform(p, tilt), default, half);
            float up = Math.Clamp(p.Y / half.Y, -1, 1);
            var size =
                half
                - new Vector3(
                    taper * half.X * (up + 1) / 2,
                    0,
                    taper * half.Z * (up + 1) / 2 - belly * (1 - up) / 2
                );
            var q = Vector3.Abs(p) - size + new Vector3(round);
            return Vector3.Max(q, Vector3.Zero).Length()
                + MathF.Min(0, MathF.Max(q.X, MathF.Max(q.Y, q.Z)))
                - round;
        };
        cloth.Join(box, step.Length("soft", 4));
        if (step.Has("hollow"))
            cloth.Cut(p => middle.Y + half.Y - round - anchor.Seen(p).Y);
        var centre = anchor.Place(middle);
        cloth.Reach(centre.Y - half.Length(), centre.Y + half.Length());
        cloth.Cell = new(step.Length("cell", 6));
    }
}

using System.Numerics;

namespace Bake;

/// <summary>"bulge 0 1405 -95 95 60 45": swells the cloth by an ellipsoid at this place, on both sides: a hood that hangs down, a full pocket.</summary>
sealed class BulgeFeature : Feature
{
    public override string Word => "bulge";

    public override void Add(Cloth cloth, Step step)
    {
        Vector3 middle = new(step.Length(0), step.Length(1), step.Length(2)),
            radii = new(step.Length(3), step.Length(4), step.Length(5));
        cloth.Join(
            p => Fields.Ellipsoid(p with { X = MathF.Abs(p.X) }, middle, radii),
            step.Length("soft", 15)
        );
    }
}

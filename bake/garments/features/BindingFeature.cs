using System.Numerics;

namespace Bake;

/// <summary>"binding 10": a strip of this width folded over the edge of a round neck.</summary>
sealed class BindingFeature : Feature
{
    const int Parts = 36;

    public override string Word => "binding";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(0);
        var neck = cloth.Neck ?? throw step.Fault("a binding needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        cloth.Finish.Add(sewing =>
        {
            var solid = sewing.Solid;
            var ring = neck.Ring(solid, -MathF.PI, MathF.PI, Parts + 1);
            var points = new Vector3[Parts + 1, 4];
            for (int i = 0; i <= Parts; i++)
            {
                var along = ring[(i + 1) % Parts] - ring[(i + Parts - 1) % Parts];
                var away = Vector3.Normalize(Vector3.Cross(along, solid.Normal(ring[i], 0.006f)));
                points[i, 0] = solid.Onto(ring[i] + away * width, -0.006f);
                points[i, 1] = solid.Onto(ring[i] - away * 0.0065f, -0.003f);
                points[i, 2] = solid.Onto(ring[i] - away * 0.0045f, 0.003f);
                points[i, 3] = solid.Onto(ring[i] + away * (width - 0.0045f), 0.0028f);
            }
            sewing.Sheet(points, thread, 0, unseen: Sewing.UnseenNear);
        });
    }
}

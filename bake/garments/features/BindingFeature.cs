using System.Numerics;

namespace Bake;

/// <summary>"binding 10": a strip of this width folded over the edge of a round neck. It bends down to what the cloth lies on.</summary>
sealed class BindingFeature : Feature
{
    const int Parts = 36;

    public override string Word => "binding";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(0);
        var neck = cloth.Neck ?? throw step.Fault("a binding needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        float[] profile = [-0.0095f, -0.0070f, -0.0042f, width - 0.003f],
            lifts = [-0.006f, -0.001f, 0.0028f, 0.0028f],
            lights = [0.55f, 0.92f, 0.97f, 0.97f];
        cloth.Finish.Add(sewing =>
        {
            var solid = sewing.Solid;
            var ring = neck.Ring(solid, -MathF.PI, MathF.PI, Parts + 1);
            var points = new Vector3[Parts + 1, 4];
            float[,] light = new float[Parts + 1, 4];
            for (int i = 0; i <= Parts; i++)
            {
                var along = ring[(i + 1) % Parts] - ring[(i + Parts - 1) % Parts];
                var away = Vector3.Normalize(Vector3.Cross(along, solid.Normal(ring[i], 0.006f)));
                for (int j = 0; j < profile.Length; j++)
                {
                    points[i, j] = solid.Onto(ring[i] + away * profile[j], lifts[j]);
                    light[i, j] = lights[j];
                }
            }
            sewing.Sheet(points, thread, 0, light: light, unseen: Sewing.UnseenNear);
        });
    }
}

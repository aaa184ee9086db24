using System.Numerics;

namespace Bake;

/// <summary>
/// "binding 10": a flat strip of this width along the edge of a round neck, which turns in there and goes down to the skin. The strip is the
/// cloth itself in another colour; one of metal lies on it. Where the front is open, so is the strip.
/// </summary>
sealed class BindingFeature : Feature
{
    const int Parts = 36;

    public override string Word => "binding";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(0);
        var neck = cloth.Neck ?? throw step.Fault("a binding needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        bool IsOpen() => cloth.Edge is not null; // the recipe may open the front further down
        var edge = new Lazy<Vector3[]>(() =>
        {
            float from = IsOpen() ? FrontEdge(cloth, neck) : -MathF.PI;
            return neck.Ring(cloth.Solid, from, IsOpen() ? MathF.Tau - from : MathF.PI, Parts + 1);
        });
        if (thread == Thread.Trim)
            cloth.Second.Add([at => width - Fields.Line(at, edge.Value)]);
        cloth.Finish.Add(sewing =>
        {
            var solid = sewing.Solid;
            var ring = edge.Value;
            // Where the cloth ends, something of it goes on down to the skin: from under its own edge, since the skin would cut it unevenly.
            // A coat's leaves room for the collar of a jumper.
            (float Out, float Lift, float Light)[] profile =
                thread == Thread.Metal
                    ?
                    [
                        (-0.0095f, -0.0060f, 0.55f),
                        (-0.0070f, -0.0010f, 0.92f),
                        (-0.0042f, 0.0028f, 0.97f),
                        (width - 0.003f, 0.0028f, 0.97f),
                    ]
                    :
                    [
                        (-0.0020f, cloth.Layer < 5 ? -0.0125f : -0.0038f, 0.75f),
                        (-0.0060f, -0.0005f, 0.94f),
                        (0.0080f, -0.0030f, 0.97f), // the cloth's edge is straight from corner to corner, and skin would show between them
                    ];
            var points = new Vector3[Parts + 1, profile.Length];
            var seam = new Vector3[Parts + 1];
            float[,] light = new float[Parts + 1, profile.Length];
            for (int i = 0; i <= Parts; i++)
            {
                var along = IsOpen()
                    ? ring[Math.Min(i + 1, Parts)] - ring[Math.Max(i - 1, 0)]
                    : ring[(i + 1) % Parts] - ring[(i + Parts - 1) % Parts];
                var away = Vector3.Normalize(Vector3.Cross(along, solid.Normal(ring[i], 0.006f)));
                seam[i] = solid.Onto(ring[i] + away * width, 0);
                for (int j = 0; j < profile.Length; j++)
                {
                    points[i, j] = solid.Onto(ring[i] + away * profile[j].Out, profile[j].Lift);
                    light[i, j] = profile[j].Light;
                }
            }
            if (thread == Thread.Trim)
                Flatten(
                    sewing.On(thread).Vertices,
                    solid,
                    at => Fields.Line(at, ring) < width + 0.0005f
                );
            sewing.Sheet(points, thread, 0, light: light, unseen: Sewing.UnseenNear);
            if (thread != Thread.Metal)
                sewing.Creases.Add(new(seam, 3, 0.8f, true));
        });
    }

    /// <summary>The angle at which the ring of the neck meets the edge of an open front.</summary>
    static float FrontEdge(Cloth cloth, NeckLine neck)
    {
        float angle = 0;
        while (angle < 1 && neck.On(cloth.Solid, angle) is var at && at.X < cloth.Edge![at.Y])
            angle += 0.02f;
        return angle;
    }

    /// <summary>
    /// The closed shape of the cloth goes on up the neck, whose shade would be a stain on a white strip. And the cloth's edge, folded inwards,
    /// would draw a thin dark line along the middle of it.
    /// </summary>
    static void Flatten(List<Vertex> vertices, Field solid, Predicate<Vector3> isStrip)
    {
        for (int i = 0; i < vertices.Count; i++)
            if (isStrip(vertices[i].Place))
                vertices[i] = vertices[i] with
                {
                    Normal = solid.Normal(vertices[i].Place, 0.006f),
                    Colour = Draft.Lit(vertices[i].Colour, 240),
                };
    }
}

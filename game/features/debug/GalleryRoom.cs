/*
 * Builds the room once, in OnCreated, as five flat quads on one model that casts no shadow: a
 * floor, two walls and a skirting strip along each wall. The static Add makes each quad from a
 * corner and two edges, with a material of its own. The colours are read at that moment, so
 * setting the fields later changes nothing.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Hemline;

/// <summary>A floor and two walls: enough of a room to see light and shadow in.</summary>
public sealed class GalleryRoom : Component
{
    const float Wide = 7,
        Deep = 9,
        High = 3.2f;

    public SKColor Floor,
        Wall,
        Skirting;

    protected override void OnCreated()
    {
        var model = Node.Add<Model>();
        model.CastsShadow = false;
        // The room spans x from -3.5 to 3.5 and z from -2.5 to 6.5. The skirting stands .01 off
        // both walls, since faces in one plane would flicker.
        Vector3 corner = new(-Wide / 2, 0, -2.5f),
            x = new(Wide, 0, 0),
            y = new(0, High, 0),
            z = new(0, 0, Deep),
            edge = new(0, .12f, 0),
            forward = new(.01f, 0, .01f);
        Add(model, Floor, .16f, corner + z, x, -z);
        Add(model, Wall, .03f, corner, x, y);
        Add(model, Wall, .03f, corner + z, -z, y);
        Add(model, Skirting, .1f, corner + forward, x, edge);
        Add(model, Skirting, .1f, corner + z + forward, -z, edge);
    }

    static void Add(
        Model model,
        SKColor colour,
        float gloss,
        Vector3 corner,
        Vector3 along,
        Vector3 up
    )
    {
        // The order of the edges decides the facing: x with -z gives a floor that faces up, and -z
        // with y a side wall that faces +x, into the room.
        var normal = Vector3.Normalize(Vector3.Cross(along, up));
        Vertex Corner(float u, float v) =>
            new()
            {
                Place = corner + along * u + up * v,
                Normal = normal,
                Tangent = Vector3.Normalize(along),
                Uv = new(u, v),
                Colour = 0xFF0000FF, // all light, no baked shadow
            };
        var part = model.Add(
            new MeshData(
                "side",
                [Corner(0, 0), Corner(1, 0), Corner(1, 1), Corner(0, 1)],
                [0, 1, 2, 0, 2, 3]
            )
        );
        part.Material = new Material("room") { Colour = colour };
        part.Material.Set("_Gloss", gloss);
    }
}

using System.Numerics;

namespace Bake;

/// <summary>A mesh in the making.</summary>
public sealed class Draft(string name, string material)
{
    public string Name => name;

    /// <summary>The kind of material and its properties: "cloth _Color=#CF2350".</summary>
    public string Material = material;
    public List<Vertex> Vertices = [];
    public List<int> Triangles = [];
    public List<Shape> Shapes = [];

    /// <summary>A surface of a field: normals, shadow in the folds and bones all come from it.</summary>
    /// <param name="shadow">What throws the shadow, where it is more than the field itself.</param>
    /// <param name="step">How fine the normals are.</param>
    public static Draft From(
        string name,
        string material,
        Surface surface,
        Field field,
        Rigging rigging,
        Field? shadow = null,
        float step = 0.0012f
    )
    {
        var vertices = new Vertex[surface.Points.Count];
        Parallel.For(
            0,
            vertices.Length,
            i =>
            {
                var at = surface.Points[i];
                var normal = field.Normal(at, step);
                var (bones, weights) = rigging.At(at).Pack();
                vertices[i] = new()
                {
                    Place = at,
                    Normal = normal,
                    Tangent = Vector3.UnitY,
                    Colour = Colour((shadow ?? field).Openness(at, normal)),
                    Bones = bones,
                    Weights = weights,
                };
            }
        );
        return new(name, material) { Vertices = [.. vertices], Triangles = [.. surface.Corners] };
    }

    public int Add(in Vertex vertex)
    {
        Vertices.Add(vertex);
        return Vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    public void Append(Draft other)
    {
        int first = Vertices.Count;
        Vertices.AddRange(other.Vertices);
        Triangles.AddRange(other.Triangles.Select(corner => corner + first));
    }

    /// <summary>Joins a grid of corners, added row after row, with triangles that face as its normals do.</summary>
    /// <param name="gap">The column that is not joined with the next one.</param>
    public void Grid(int first, int rows, int columns, int gap = -1)
    {
        for (int row = 0; row < rows - 1; row++)
        for (int column = 0; column < columns - 1; column++)
        {
            if (column == gap)
                continue;
            int a = first + row * columns + column,
                b = a + 1,
                c = a + columns,
                d = c + 1;
            Vector3 from = Vertices[a].Place,
                across = Vector3.Cross(Vertices[c].Place - from, Vertices[b].Place - from);
            if (across.LengthSquared() < 1e-16f)
                across = Vector3.Cross(
                    Vertices[d].Place - Vertices[c].Place,
                    Vertices[b].Place - Vertices[c].Place
                );
            if (Vector3.Dot(across, Vertices[a].Normal + Vertices[d].Normal) < 0)
            {
                Triangle(a, b, c);
                Triangle(c, b, d);
            }
            else
            {
                Triangle(a, c, b);
                Triangle(c, d, b);
            }
        }
    }

    /// <summary>Folds every open edge inwards, so that cloth has a thickness.</summary>
    public void Rim(float thickness)
    {
        var edges = Surface.OpenEdges(Triangles);
        var outwards = new Dictionary<int, Vector3>();
        foreach (var (from, to, beside) in edges)
        {
            Vector3 a = Vertices[from].Place,
                b = Vertices[to].Place,
                along = Vector3.Normalize(b - a),
                away = (a + b) / 2 - Vertices[beside].Place;
            away = Vector3.Normalize(away - along * Vector3.Dot(away, along));
            outwards[from] = outwards.GetValueOrDefault(from) + away;
            outwards[to] = outwards.GetValueOrDefault(to) + away;
        }
        Dictionary<int, int> edge = [],
            fold = [];
        int Corner(int of, bool inner)
        {
            var known = inner ? fold : edge;
            if (known.TryGetValue(of, out int corner))
                return corner;
            var vertex = Vertices[of];
            var away = Vector3.Normalize(outwards[of]);
            if (inner)
                vertex.Place -= vertex.Normal * thickness + away * 0.0006f;
            vertex.Normal = Vector3.Normalize(
                away * 0.85f + vertex.Normal * (inner ? -0.2f : 0.55f)
            );
            if (inner)
                vertex.Colour =
                    (vertex.Colour & 0xFFFFFF00) | (uint)((vertex.Colour & 255) * 0.75f);
            return known[of] = Add(vertex);
        }
        foreach (var (from, to, _) in edges)
        {
            int a = Corner(from, false),
                b = Corner(to, false),
                innerA = Corner(from, true),
                innerB = Corner(to, true);
            Triangle(a, innerA, b);
            Triangle(b, innerA, innerB);
        }
    }

    /// <summary>Light that reaches a corner, two values free for the material, and baked light of the window (1: no shadow).</summary>
    public static uint Colour(float light, float green = 1, float blue = 1, float sun = 1)
    {
        static uint Byte(float value) => (uint)Math.Clamp(value * 255, 0, 255);
        return Byte(light) | Byte(green) << 8 | Byte(blue) << 16 | Byte(sun) << 24;
    }

    /// <summary>The same colour with at least so much of 255 light.</summary>
    public static uint Lit(uint colour, uint least) =>
        colour & 0xFFFFFF00 | Math.Max(colour & 0xFF, least);

    public MeshData Done() =>
        new(name, [.. Vertices], [.. Triangles]) { Material = Material, Shapes = [.. Shapes] };
}

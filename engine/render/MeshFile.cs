using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>A corner of a mesh as the graphics card takes it. Lengths in metres, y up.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector3 Place,
        Normal,
        Tangent;
    public Vector2 Uv,
        Uv2;

    /// <summary>Four shares from 0 to 255, red first: light that reaches this corner, two free for the material, baked shadow.</summary>
    public uint Colour;

    /// <summary>Four bones and their shares of 255, lowest byte first.</summary>
    public uint Bones,
        Weights;

    /// <summary>Hair is see-through here: it has gaps between its curls (green), or not all of its strands (blue).</summary>
    public readonly bool IsThin => (Colour & 0xFF00) > 0 || (Colour & 0xFF0000) < 0xFF0000;
}

/// <summary>A change of a mesh's places and normals, mixed in by strength. Only what moves is listed.</summary>
public sealed class Shape(string name, int[] corners, Vector3[] places, Vector3[] normals)
{
    public readonly string Name = name;
    public readonly int[] Corners = corners;
    public readonly Vector3[] Places = places,
        Normals = normals;
}

public sealed class MeshData(string name, Vertex[] vertices, int[] triangles)
{
    public readonly string Name = name;
    public readonly Vertex[] Vertices = vertices;
    public readonly int[] Triangles = triangles;
    public Shape[] Shapes = [];

    /// <summary>What the mesh is to be drawn with, by name: "skin", "cloth", "hair". The renderer knows the names.</summary>
    public string Material = "";

    int? softCorners;

    /// <summary>So many corners belong to see-through triangles of hair; the bake puts those first.</summary>
    internal int SoftCorners =>
        softCorners ??=
            3 * Triangles.Chunk(3).TakeWhile(t => t.Any(c => Vertices[c].IsThin)).Count();
}

/// <summary>Joints in the rest pose, parents before children. Turning a bone turns it about its joint.</summary>
public sealed class SkeletonData(string[] names, int[] parents, Vector3[] joints)
{
    public readonly string[] Names = names;
    public readonly int[] Parents = parents;
    public readonly Vector3[] Joints = joints;
}

/// <summary>Values on a regular grid in space, such as the distance to a surface; between its points they are mixed.</summary>
public sealed class GridData(
    string name,
    Vector3 from,
    float step,
    int x,
    int y,
    int z,
    Half[] values
)
{
    public GridData(string name, Vector3 from, float step, int x, int y, int z, float[] values)
        : this(name, from, step, x, y, z, Array.ConvertAll(values, static v => (Half)v)) { }

    public readonly string Name = name;
    public readonly Vector3 From = from;
    public readonly float Step = step;
    public readonly int X = x,
        Y = y,
        Z = z;

    /// <summary>The numbers as they are stored: of several hundred thousand only a few are ever looked at.</summary>
    public readonly Half[] Values = values;

    public float this[Vector3 at]
    {
        get
        {
            var p = Vector3.Clamp(
                (at - From) / Step,
                Vector3.Zero,
                new(X - 1.001f, Y - 1.001f, Z - 1.001f)
            );
            int i = (int)p.X,
                j = (int)p.Y,
                k = (int)p.Z,
                o = (k * Y + j) * X + i,
                up = X,
                deep = X * Y;
            float u = p.X - i,
                v = p.Y - j,
                w = p.Z - k;
            float Mix(float a, float b, float t) => a + (b - a) * t;
            float Plane(int o) =>
                Mix(
                    Mix((float)Values[o], (float)Values[o + 1], u),
                    Mix((float)Values[o + up], (float)Values[o + up + 1], u),
                    v
                );
            return Mix(Plane(o), Plane(o + deep), w);
        }
    }
}

/// <summary>One baked thing in space: its meshes, and what else belongs to it.</summary>
public sealed class MeshFile
{
    const uint Mark = 0x314D4C48; // "HLM1"

    public List<MeshData> Meshes = [];
    public List<GridData> Grids = [];
    public SkeletonData? Skeleton;

    /// <summary>Named places, such as where a bag hangs, and single numbers in their first component.</summary>
    public Dictionary<string, Vector3> Spots = [];

    public byte[] Write()
    {
        using var stream = new MemoryStream();
        using var to = new BinaryWriter(stream, Encoding.UTF8);
        to.Write(Mark);
        to.Write(Meshes.Count);
        foreach (var mesh in Meshes)
        {
            to.Write(mesh.Name);
            to.Write(mesh.Material);
            Put<Vertex>(to, mesh.Vertices);
            Put<int>(to, mesh.Triangles);
            to.Write(mesh.Shapes.Length);
            foreach (var shape in mesh.Shapes)
            {
                to.Write(shape.Name);
                Put<int>(to, shape.Corners);
                Put<Vector3>(to, shape.Places);
                Put<Vector3>(to, shape.Normals);
            }
        }
        to.Write(Grids.Count);
        foreach (var grid in Grids)
        {
            to.Write(grid.Name);
            Put<float>(
                to,
                [grid.From.X, grid.From.Y, grid.From.Z, grid.Step, grid.X, grid.Y, grid.Z]
            );
            Put(to, grid.Values);
        }
        to.Write(Skeleton is not null);
        if (Skeleton is not null)
        {
            to.Write(string.Join('\n', Skeleton.Names));
            Put<int>(to, Skeleton.Parents);
            Put<Vector3>(to, Skeleton.Joints);
        }
        to.Write(Spots.Count);
        foreach (var (name, at) in Spots.OrderBy(s => s.Key, StringComparer.Ordinal))
        {
            to.Write(name);
            Put<Vector3>(to, [at]);
        }
        to.Write(Mark);
        return stream.ToArray();
    }

    public static MeshFile Read(byte[] bytes) => Read(new MemoryStream(bytes));

    /// <summary>Closes the stream. Throws InvalidDataException when it holds no whole mesh file.</summary>
    public static MeshFile Read(Stream stream)
    {
        try
        {
            using var from = new BinaryReader(stream, Encoding.UTF8);
            if (from.ReadUInt32() != Mark)
                throw new InvalidDataException("no mesh file");
            var file = new MeshFile();
            for (int n = from.ReadInt32(); n > 0; n--)
            {
                string name = from.ReadString(),
                    material = from.ReadString();
                var mesh = new MeshData(name, Get<Vertex>(from), Get<int>(from))
                {
                    Material = material,
                    Shapes = new Shape[Count(from)],
                };
                for (int i = 0; i < mesh.Shapes.Length; i++)
                    mesh.Shapes[i] = new(
                        from.ReadString(),
                        Get<int>(from),
                        Get<Vector3>(from),
                        Get<Vector3>(from)
                    );
                if (!Within(mesh.Triangles, mesh) || !mesh.Shapes.All(s => Within(s.Corners, mesh)))
                    throw new InvalidDataException(
                        $"the mesh '{name}' names corners that it has not"
                    );
                file.Meshes.Add(mesh);
            }
            for (int n = from.ReadInt32(); n > 0; n--)
            {
                string name = from.ReadString();
                float[] m = Get<float>(from);
                file.Grids.Add(
                    new(
                        name,
                        new(m[0], m[1], m[2]),
                        m[3],
                        (int)m[4],
                        (int)m[5],
                        (int)m[6],
                        Get<Half>(from)
                    )
                );
            }
            if (from.ReadBoolean())
                file.Skeleton = new(
                    from.ReadString().Split('\n'),
                    Get<int>(from),
                    Get<Vector3>(from)
                );
            for (int n = from.ReadInt32(); n > 0; n--)
                file.Spots[from.ReadString()] = Get<Vector3>(from)[0];
            return from.ReadUInt32() == Mark
                ? file
                : throw new InvalidDataException("the mesh file is cut short");
        }
        catch (Exception e)
            when (e
                    is IOException
                        or FormatException
                        or IndexOutOfRangeException
                        or OverflowException
                        or ArgumentException
                        or OutOfMemoryException
            )
        {
            throw new InvalidDataException("the mesh file is damaged", e);
        }
    }

    static bool Within(int[] corners, MeshData mesh) =>
        !corners.AsSpan().ContainsAnyExceptInRange(0, mesh.Vertices.Length - 1);

    /// <summary>A damaged number must not ask for gigabytes.</summary>
    static int Count(BinaryReader from) =>
        from.ReadInt32() is var count && count <= from.BaseStream.Length
            ? count
            : throw new EndOfStreamException();

    static void Put<T>(BinaryWriter to, T[] values)
        where T : unmanaged
    {
        to.Write(values.Length);
        to.Write(MemoryMarshal.AsBytes(values.AsSpan()));
    }

    static T[] Get<T>(BinaryReader from)
        where T : unmanaged
    {
        var values = GC.AllocateUninitializedArray<T>(Count(from));
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }
}

using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One mesh of a model, with its material. What this model changes about it, no other model sees.</summary>
public sealed class ModelPart
{
    readonly bool isSkinned;
    Material shared;
    bool owned;
    Vertex[]? vertices;
    float[] strengths;
    bool[]? hidden;
    bool moved,
        cut;

    /// <summary>The baked mesh, which all share, and this part's own once it has changed.</summary>
    MeshBuffer? baked,
        buffer;

    internal ModelPart(Model owner, MeshData data)
    {
        Owner = owner;
        Data = data;
        isSkinned = data.Vertices.Length > 0 && data.Vertices[0].Weights != 0;
        strengths = new float[data.Shapes.Length];
        shared = Material.Parse(data.Material);
    }

    public Model Owner { get; }

    /// <summary>Nothing moves corners without weights: they stay with the model's own node.</summary>
    internal Bones? Bones => isSkinned ? Owner.Bones : null;
    internal Matrix4x4 ToWorld => (Bones?.Node ?? Owner.Node).ToWorld;
    public MeshData Data { get; }
    public string Name => Data.Name;
    public bool Shown { get; set; } = true;

    /// <summary>This part's own: the first access copies the shared one.</summary>
    public Material Material
    {
        get
        {
            if (!owned)
                shared = shared.Copy();
            owned = true;
            return shared;
        }
        set
        {
            shared = value;
            owned = true;
        }
    }

    public Material SharedMaterial
    {
        get => shared;
        set
        {
            value.Unpack();
            shared = value;
            owned = false;
        }
    }

    /// <summary>The mesh's corners for this model alone. Call <see cref="Apply"/> after changing them.</summary>
    public Vertex[] Vertices => vertices ??= (Vertex[])Data.Vertices.Clone();

    /// <summary>The corners for those who only look.</summary>
    public ReadOnlySpan<Vertex> Seen => vertices ?? Data.Vertices;

    public void Apply()
    {
        moved = true;
        Owner.Changed();
    }

    /// <summary>Writes the shadow of other things on this part into its corners.</summary>
    internal void Shade(byte[] light)
    {
        var corners = Vertices;
        for (int i = 0; i < corners.Length; i++)
            corners[i].Colour = corners[i].Colour & 0xFFFFFF | (uint)light[i] << 24;
        moved = true;
    }

    /// <summary>Which triangles are left out, one answer for each; null shows all.</summary>
    public bool[]? Hidden
    {
        get => hidden;
        set
        {
            hidden = value;
            cut = true;
            Owner.Changed();
        }
    }

    /// <summary>The number of the triangles that are drawn.</summary>
    public int TriangleCount => Data.Triangles.Length / 3 - (hidden.AsSpan().Count(true));

    /// <summary>How strongly one of the mesh's shapes is mixed in.</summary>
    public void SetShape(int index, float strength)
    {
        if (strengths[index] == strength)
            return;
        strengths[index] = strength;
        moved = true;
    }

    internal ModelPart For(Model owner) =>
        new(owner, Data)
        {
            shared = owned ? shared.Copy() : shared,
            owned = owned,
            vertices = (Vertex[]?)vertices?.Clone(),
            strengths = (float[])strengths.Clone(),
            hidden = hidden,
            moved = moved || vertices is not null || strengths.Any(s => s != 0),
            cut = hidden is not null,
            Shown = Shown,
        };

    /// <summary>The mesh on the card, as it looks now.</summary>
    internal MeshBuffer Buffer()
    {
        if (!moved && !cut)
            return buffer ?? (baked ??= MeshBuffer.Of(Data));
        if (buffer is null)
        {
            buffer = new();
            moved = cut = true;
        }
        if (moved)
            buffer.Fill(Mixed());
        if (cut)
            buffer.Fill(Left());
        moved = cut = false;
        return buffer;
    }

    static Vertex[] scratch = [];

    /// <summary>All corners with the shapes mixed in.</summary>
    internal ReadOnlySpan<Vertex> Mixed()
    {
        var from = Seen;
        if (Array.TrueForAll(strengths, s => s == 0))
            return from;
        if (scratch.Length < from.Length)
            scratch = new Vertex[from.Length * 2];
        from.CopyTo(scratch);
        for (int i = 0; i < strengths.Length; i++)
        {
            float share = strengths[i];
            if (share == 0)
                continue;
            var shape = Data.Shapes[i];
            for (int k = 0; k < shape.Corners.Length; k++)
            {
                ref var corner = ref scratch[shape.Corners[k]];
                corner.Place += shape.Places[k] * share;
                corner.Normal += shape.Normals[k] * share;
            }
        }
        return scratch.AsSpan(0, from.Length);
    }

    static readonly List<int> left = [];

    ReadOnlySpan<int> Left()
    {
        if (hidden is null)
            return Data.Triangles;
        left.Clear();
        for (int i = 0; i < Data.Triangles.Length / 3; i++)
            if (i >= hidden.Length || !hidden[i])
                left.AddRange(Data.Triangles.AsSpan(i * 3, 3));
        return CollectionsMarshal.AsSpan(left);
    }

    internal void Free()
    {
        buffer?.Free();
        baked = buffer = null;
    }

    /// <summary>Where one corner is in the world, as the bones hold it now.</summary>
    public Vector3 WorldPlaceOf(int corner) =>
        Vector3.Transform(Posed(Seen[corner], Bones?.Matrices), ToWorld);

    /// <summary>A corner where the bones have brought it, in their space.</summary>
    internal static Vector3 Posed(in Vertex corner, Matrix4x4[]? bones)
    {
        if (bones is null || corner.Weights == 0)
            return corner.Place;
        var place = Vector3.Zero;
        float all = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float share = corner.Weights >> shift & 255;
            int bone = (int)(corner.Bones >> shift & 255);
            if (share == 0 || bone >= bones.Length)
                continue;
            place += Vector3.Transform(corner.Place, bones[bone]) * share;
            all += share;
        }
        return place / all;
    }
}

/*
 * Holds a mesh's corners and triangle indices in graphics memory and draws them. The constructor
 * records the corner layout once in a vertex array; the two Fill methods then upload data, and
 * Draw needs both done first. Of keeps one filled buffer per baked mesh for models to share, while
 * a part that changes its mesh makes and refills its own.
 */
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A mesh on the card.</summary>
sealed unsafe class MeshBuffer
{
    /// <summary>
    /// Compares meshes by reference and doesn't keep them alive: an entry goes once its mesh is
    /// collected.
    /// </summary>
    static readonly ConditionalWeakTable<MeshData, MeshBuffer> shared = [];

    readonly GL gl = Gpu.Gl;
    readonly Handle array,
        corners,
        triangles;
    /// <summary>
    /// Starts at 0, so the first corners uploaded get new storage.
    /// </summary>
    int room; // bytes that the corners' buffer holds

    public MeshBuffer()
    {
        array = Handle.Array(gl);
        corners = Handle.Buffer(gl);
        triangles = Handle.Buffer(gl);
        // The vertex array must be bound first, since it records the index buffer and the
        // attribute layout. Each attribute also remembers the corner buffer bound when it is set.
        gl.BindVertexArray(array.Id);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners.Id);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, triangles.Id);
        // Runs through the fields of Vertex in their declared order: offsets 0, 12, 24, 36, 44,
        // 52, 56 and 60, 64 bytes in all. Changing that struct means changing these calls.
        int at = 0;
        Floats(0, 3);
        Floats(1, 3);
        Floats(2, 3);
        Floats(3, 2);
        Floats(4, 2);
        // The colour reaches the shader as shares, 255 becoming 1; bones and weights arrive as
        // plain numbers from 0 to 255.
        Bytes(5, true);
        Bytes(6, false);
        Bytes(7, false);

        void Floats(uint slot, int count)
        {
            gl.EnableVertexAttribArray(slot);
            gl.VertexAttribPointer(
                slot,
                count,
                VertexAttribPointerType.Float,
                false,
                (uint)sizeof(Vertex),
                (void*)at
            );
            at += count * 4;
        }

        void Bytes(uint slot, bool shares)
        {
            gl.EnableVertexAttribArray(slot);
            gl.VertexAttribPointer(
                slot,
                4,
                VertexAttribPointerType.UnsignedByte,
                shares,
                (uint)sizeof(Vertex),
                (void*)at
            );
            at += 4;
        }
    }

    public int Count { get; private set; }

    /// <summary>The buffer that the many models share which show a mesh as it was baked.</summary>
    public static MeshBuffer Of(MeshData mesh)
    {
        if (shared.TryGetValue(mesh, out var buffer))
            return buffer;
        buffer = new();
        buffer.Fill(mesh.Vertices);
        buffer.Fill(mesh.Triangles);
        // Stored only after both uploads, so a failed one leaves no half-filled buffer to be
        // shared.
        shared.Add(mesh, buffer);
        return buffer;
    }

    public void Fill(ReadOnlySpan<Vertex> vertices)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners.Id);
        int size = vertices.Length * sizeof(Vertex);
        // An unchanged size overwrites the storage in place, as when a part's shapes change but
        // not its number of corners; another size allocates anew.
        if (size == room)
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, vertices);
        else
            using (Driver.Space(size))
                gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.DynamicDraw);
        room = size;
    }

    public void Fill(ReadOnlySpan<int> indices)
    {
        // The index buffer's binding belongs to the vertex array, so without this the upload would
        // go into whichever mesh was bound last.
        gl.BindVertexArray(array.Id);
        using (Driver.Space(indices.Length * sizeof(int)))
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        // Counts indices, not triangles: 12 triangles make 36.
        Count = indices.Length;
    }

    public void Draw() => Draw(Count);

    /// <summary>Draws only the first corners.</summary>
    public void Draw(int count)
    {
        // Counts indices too, so it should be a multiple of three and no more than Count.
        if (count == 0)
            return;
        gl.BindVertexArray(array.Id);
        gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, null);
    }

    /// <summary>
    /// For a part's own buffer; one from Of may still be drawn by other models.
    /// </summary>
    public void Free()
    {
        array.Free();
        corners.Free();
        triangles.Free();
    }
}

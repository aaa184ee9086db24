namespace Hemline;

/// <summary>A mesh as it is worn among others: its corners moved, and the triangles that something covers left out.</summary>
public sealed class Fitted(MeshData mesh)
{
    public MeshData Mesh => mesh;
    public Vertex[] Vertices => field ??= (Vertex[])mesh.Vertices.Clone();
    public bool[] Hidden { get; } = new bool[mesh.Triangles.Length / 3];

    /// <summary>The corners that a triangle is left of.</summary>
    public bool[] Seen()
    {
        bool[] seen = new bool[mesh.Vertices.Length];
        for (int i = 0; i < mesh.Triangles.Length; i++)
            seen[mesh.Triangles[i]] |= !Hidden[i / 3];
        return seen;
    }

    public void Show(ModelPart part)
    {
        Vertices.CopyTo(part.Vertices, 0);
        part.Hidden = Hidden;
        part.Apply();
    }
}

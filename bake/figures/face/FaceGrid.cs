using System.Numerics;

namespace Bake;

/// <summary>Something small on both sides of the face, made of rows and columns: eyeballs, lashes, brows.</summary>
public abstract class FaceGrid : FacePart
{
    protected readonly Head Head;
    protected readonly int Rows,
        Columns;

    /// <summary>
    /// Into the half of space from which one sees the other side of the nose, and past its bridge what stands out of this eye: lashes without
    /// a lid, a pupil without a white. So both fade there. Shaders find it in the tangent.
    /// </summary>
    protected static Vector3 BeyondNose(int side) =>
        Vector3.Normalize(new(-side * 0.60f, -0.05f, -0.80f));

    protected FaceGrid(Body body, string name, int rows, int columns)
        : base(new(name, ""))
    {
        Head = body.Head;
        Rows = rows;
        Columns = columns;
    }

    /// <summary>The column after which the grid is interrupted, if it is.</summary>
    protected virtual int Gap => -1;

    /// <summary>Call when the subclass is ready to answer.</summary>
    protected void Build()
    {
        var rest = new FaceState();
        var (bones, weights) = new BoneShares(Bone.Head).Pack();
        for (int side = 1; side >= -1; side -= 2)
        {
            int first = Draft.Vertices.Count;
            for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
            {
                var vertex = Vertex(side, row, column);
                vertex.Place = Head.FromFace(Place(side, row, column, rest));
                vertex.Bones = bones;
                vertex.Weights = weights;
                Draft.Add(vertex);
            }
            Draft.Grid(first, Rows, Columns, Gap);
        }
    }

    /// <summary>Side 1 is the figure's left, -1 its right. In face space.</summary>
    protected abstract Vector3 Place(int side, int row, int column, FaceState face);

    /// <summary>Everything but place and bones.</summary>
    protected abstract Vertex Vertex(int side, int row, int column);

    protected override Vector3[] Places(FaceState face)
    {
        var places = new Vector3[2 * Rows * Columns];
        for (int i = 0; i < places.Length; i++)
            places[i] = Head.FromFace(
                Place(i < places.Length / 2 ? 1 : -1, i / Columns % Rows, i % Columns, face)
            );
        return places;
    }
}

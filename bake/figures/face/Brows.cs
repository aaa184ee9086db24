using System.Numerics;

namespace Bake;

/// <summary>A patch of the forehead over each eye for the picture of the brow; its left side is the one towards the nose.</summary>
public sealed class Brows : FaceGrid
{
    /// <summary>The patch in face space, millimetres.</summary>
    public const float From = 5,
        Wide = 53,
        Low = 54,
        High = 24;

    readonly float[,] front;

    /// <summary>So far before the skin; a coarse face cuts corners.</summary>
    readonly float lift;

    public Brows(Body body, bool near)
        : base(body, "EyeBrow", near ? 15 : 6, near ? 4 : 2)
    {
        lift = near ? 1.05f : 2.6f;
        front = new float[Rows, Columns];
        for (int i = 0; i < Rows; i++)
        for (int j = 0; j < Columns; j++)
            front[i, j] = Head.Front(Spot(i, j).X, Spot(i, j).Y);
        Build();
    }

    Vector2 Spot(int row, int column) =>
        new(From + Wide * row / (Rows - 1), Low + High * column / (Columns - 1));

    protected override Vector3 Place(int side, int row, int column, FaceState face)
    {
        var spot = Spot(row, column);
        float along = row / (Rows - 1f);
        float high = face.BrowHigh * 3 + face.BrowTilt * 3 * (along - 0.4f);
        float lean = high == 0 ? 0 : Head.Front(spot.X, spot.Y + high) - front[row, column];
        var rest = new Vector3(spot.X * side, spot.Y + high, front[row, column] + lean + lift);
        return FaceMotion.Move(rest, Hold.AboveMouth, face);
    }

    protected override Vertex Vertex(int side, int row, int column)
    {
        float along = row / (Rows - 1f);
        return new()
        {
            Normal = Vector3.Normalize(new(side * 0.45f * along, 0.25f, 1)),
            Uv = new(along, 1 - column / (Columns - 1f)),
            Colour = Draft.Colour(1),
        };
    }
}

using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>A patch of the forehead over each eye for the picture of the brow; its left side is the one towards the nose.</summary>
public sealed class Brows : FaceGrid
{
    /// <summary>The patch in face space, millimetres.</summary>
    public const float From = 5,
        Wide = 53,
        Low = 54,
        High = 24;
    const int Along = 15,
        Up = 4;

    readonly float[,] front = new float[Along, Up];

    public Brows(Body body)
        : base(body, "EyeBrow", Along, Up)
    {
        for (var i = 0; i < Along; i++)
        for (var j = 0; j < Up; j++)
            front[i, j] = SkinFront(Spot(i, j).X, Spot(i, j).Y);
        Build();
    }

    static Vector2 Spot(int row, int column) =>
        new(From + Wide * row / (Along - 1), Low + High * column / (Up - 1));

    protected override Vector3 Place(int side, int row, int column, FaceState face)
    {
        var spot = Spot(row, column);
        var along = row / (Along - 1f);
        var high = face.BrowHigh * 3 + face.BrowTilt * 3 * (along - 0.4f);
        var lean = high == 0 ? 0 : SkinFront(spot.X, spot.Y + high) - front[row, column];
        var rest = new Vector3(spot.X * side, spot.Y + high, front[row, column] + lean + 1.05f);
        return FaceMotion.Move(rest, Hold.AboveMouth, face);
    }

    protected override Vertex Vertex(int side, int row, int column)
    {
        var along = row / (Along - 1f);
        return new()
        {
            Normal = Vector3.Normalize(new(side * 0.45f * along, 0.25f, 1)),
            Uv = new(along, 1 - column / (Up - 1f)),
            Colour = Draft.Colour(1),
        };
    }
}

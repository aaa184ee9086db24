using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// The line on the upper lid and the lashes that fan out from it. The picture's upper half is the line, its lower half the lashes; left
/// is the inner corner.
/// </summary>
public sealed class Lashes : FaceGrid
{
    /// <summary>How far the line may be drawn beyond the outer corner.</summary>
    public const float Wing = 6.5f;

    readonly Vector3[,] line;

    public Lashes(Body body, bool near)
        : base(body, "Eyelash", near ? 21 : 7, 5)
    {
        line = new Vector3[Rows, 3];
        for (int i = 0; i < Rows; i++)
        for (int j = 0; j < 3; j++)
        {
            float beside = X(i),
                beyond = Max(0, beside - FaceLines.OuterCorner),
                x = FaceLines.EyeX + beside,
                y = FaceLines.EyeY + FaceLines.Upper(beside) + 0.55f * beyond + j * 2.6f;
            line[i, j] = new(
                x,
                y,
                Max(Head.Front(x, y), beyond > 0 ? 0 : Eye.Front(x, y, 1.2f)) + 0.55f
            );
        }
        Build();
    }

    float X(int i) =>
        FaceLines.InnerCorner
        + (FaceLines.OuterCorner + Wing - FaceLines.InnerCorner) * i / (Rows - 1);

    protected override Vector3 Place(int side, int row, int column, FaceState face)
    {
        Vector3 OnLid(int j) =>
            FaceMotion.Move(line[row, j] with { X = line[row, j].X * side }, Hold.AboveMouth, face);
        if (column < 2)
            return OnLid(2 - column);
        float way = (column - 2) / 2f;
        float blink = side > 0 ? face.BlinkL : face.BlinkR;
        // open eyes lift their lashes, closed ones lay them on the cheek
        var fan = Vector3.Normalize(
            new(
                side * (0.12f + 0.62f * Max(-0.5f, X(row) / 20)),
                Mix(0.80f, -0.50f, Step(0.25f, 1, blink)),
                0.62f
            )
        );
        return OnLid(0) + new Vector3(0, -0.25f + 1.4f * way * way, 0.5f) + fan * (9.5f * way);
    }

    protected override Vertex Vertex(int side, int row, int column) =>
        new()
        {
            Normal = Vector3.Normalize(new(0, 0.3f, 0.95f)),
            Tangent = BeyondNose(side),
            Uv = new(row / (Rows - 1f), column < 2 ? column * 0.25f : 0.5f + 0.25f * (column - 2)),
            Colour = Draft.Colour(1),
        };
}

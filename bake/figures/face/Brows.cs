using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// A patch of the forehead over each eye for the picture of the brow; its left side is the one towards the nose. Below it lies a strip for
/// the crease of the lid, which stays where it is while the lid closes: painted on the skin, it would be dragged along in waves.
/// </summary>
public sealed class Brows : FaceGrid
{
    /// <summary>The patch in face space, millimetres.</summary>
    public const float From = 5,
        Wide = 53,
        Low = 54,
        High = 24;

    /// <summary>The picture, with the brow above and the crease below, and which of its rows the strip shows.</summary>
    public const int PictureWide = 256,
        BrowHigh = 116,
        PictureHigh = 148,
        CreaseFrom = 120,
        CreaseTo = 144;

    const float CreaseInner = -18,
        CreaseOuter = 21,
        CreaseHalf = 1.5f;

    readonly Vector3[,] rest;

    /// <summary>How many columns the crease takes. A crowd has none.</summary>
    readonly int crease;

    /// <summary>So far before the skin; a coarse face cuts corners, and a man's temple has an edge.</summary>
    readonly float lift;

    public Brows(Body body, bool near)
        : base(body, "EyeBrow", near ? 11 : 6, near ? 6 : 2)
    {
        crease = near ? 2 : 0;
        lift =
            !near ? 2.6f
            : body == Body.Man ? 1.5f
            : 1.05f;
        rest = new Vector3[Rows, Columns];
        for (int i = 0; i < Rows; i++)
        for (int j = 0; j < Columns; j++)
        {
            var spot = j < crease ? Crease(i, j, body == Body.Man ? 3 : 4.4f) : Spot(i, j - crease);
            rest[i, j] = new(spot, Head.Front(spot.X, spot.Y));
        }
        Build();
    }

    protected override int Gap => crease - 1;

    Vector2 Spot(int row, int column) =>
        new(From + Wide * row / (Rows - 1), Low + High * column / (Columns - crease - 1));

    Vector2 Crease(int row, int column, float high)
    {
        float x = CreaseInner + (CreaseOuter - CreaseInner) * row / (Rows - 1);
        return new(
            FaceLines.EyeX + x,
            FaceLines.EyeY
                + FaceLines.Upper(x)
                + high * Sin(PI * Math.Clamp((x + 19.5f) / 43, 0, 1))
                + 0.9f
                + CreaseHalf * (column * 2 - 1)
        );
    }

    protected override Vector3 Place(int side, int row, int column, FaceState face)
    {
        var at = rest[row, column];
        if (column < crease)
            return OnLid(at with { X = at.X * side }, face);
        float along = row / (Rows - 1f);
        float high = face.BrowHigh * 3 + face.BrowTilt * 3 * (along - 0.4f);
        float lean = high == 0 ? 0 : Head.Front(at.X, at.Y + high) - at.Z;
        return FaceMotion.Move(
            new(at.X * side, at.Y + high, at.Z + lean + lift),
            Hold.AboveMouth,
            face
        );
    }

    /// <summary>Where it is while the eye is open, on whatever skin a closing lid brings there.</summary>
    Vector3 OnLid(Vector3 rest, FaceState face)
    {
        const float before = 0.8f;
        var at = FaceMotion.Move(rest, Hold.AboveMouth, face with { BlinkL = 0, BlinkR = 0 });
        if ((rest.X > 0 ? face.BlinkL : face.BlinkR) > 0)
        {
            float low = rest.Y,
                high = rest.Y + 25;
            for (int i = 0; i < 10; i++)
            {
                float middle = (low + high) / 2;
                var skin = FaceMotion.Move(
                    new(rest.X, middle, Head.Front(rest.X, middle)),
                    Hold.AboveMouth,
                    face
                );
                if (skin.Y < at.Y)
                    low = middle;
                else
                    high = middle;
                at.Z = skin.Z;
            }
        }
        return at with { Z = at.Z + before };
    }

    protected override Vertex Vertex(int side, int row, int column)
    {
        float along = row / (Rows - 1f),
            down = column < crease
                ? column == 0
                    ? CreaseTo
                    : CreaseFrom
                : BrowHigh * (1 - (column - crease) / (Columns - crease - 1f));
        return new()
        {
            Normal = Vector3.Normalize(new(side * 0.45f * along, 0.25f, 1)),
            // beyond the rim of the head, a whole brow would be blurred into a few dots
            Tangent = -Vector3.Normalize(
                new(side * (0.15f + 0.75f * along), 0.2f, 1 - 0.35f * along)
            ),
            Uv = new(along, down / PictureHigh),
            Colour = Draft.Colour(1),
        };
    }
}

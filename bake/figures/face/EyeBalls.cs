using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>The part of the eyeballs that may be seen. Looking aside slides it, with its picture of the iris, over the ball.</summary>
public sealed class EyeBalls : FaceGrid
{
    const float IrisSquare = 44;

    /// <summary>So far the ball draws back from its closed lid, whose few corners would not keep it in from every side.</summary>
    const float Closed = 3.8f;

    public EyeBalls(Body body, bool near)
        : base(body, "EyeBall", near ? 13 : 7, near ? 9 : 5) => Build();

    Vector2 Spot(int row, int column) =>
        new(-24 + 49f * row / (Rows - 1), -17 + 36f * column / (Columns - 1));

    protected override Vector3 Place(int side, int row, int column, FaceState face)
    {
        var rest = Spot(row, column);
        // the iris wanders, the sheet's rim stays behind the lids
        float free = (1 - Step(12.5f, 24, Abs(rest.X))) * (1 - Step(12, 19, Abs(rest.Y)));
        var look = new Vector2(face.LookSide * side * 5.8f, face.LookUp * 4.8f) * free;
        var spot = rest * (1 + 0.14f * face.EyeSize) + look;
        float x = FaceLines.EyeX + spot.X,
            y = FaceLines.EyeY + spot.Y;
        // there it bends inwards, or it would come through the skin
        float hidden =
            FaceLines.EyeOpening(new(FaceLines.EyeX + rest.X, FaceLines.EyeY + rest.Y, 60))
            - (rest.X < 10 ? 4.6f : 2.8f);
        float blink = side > 0 ? face.BlinkL : face.BlinkR,
            // the skin lies high over the ball, most of all beside the nose: the eye follows it, or its lids would be broad bands from the side
            rise = 2.4f * Step(2, -11, rest.X) + 3.6f * Step(-11, -19, rest.X);
        float Front(Vector2 moved) =>
            Eye.Front(FaceLines.EyeX + rest.X + moved.X, FaceLines.EyeY + rest.Y + moved.Y, 0);
        return new(
            side * (x + face.EyeApart * 2.8f),
            y + face.EyeTilt * 2.6f * spot.X / 19,
            // as deep as at rest, for the skin round a smaller eye only closes in
            Front(default)
                // a shape runs straight: it must suit the look to the other side too
                + (Front(look) - Front(-look)) / 2
                + rise * (1 - blink)
                - Closed * blink
                - 2.2f * Max(0, hidden)
        );
    }

    protected override Vertex Vertex(int side, int row, int column)
    {
        var spot = Spot(row, column);
        float top = FaceLines.Upper(spot.X) - spot.Y,
            bottom = spot.Y - FaceLines.Lower(spot.X),
            shade =
                Mix(0.52f, 1, Step(-1, 6.5f, top))
                * Mix(0.80f, 1, Step(0, 4, bottom))
                * Mix(0.75f, 1, Step(FaceLines.InnerCorner - 1, FaceLines.InnerCorner + 7, spot.X))
                * Mix(0.75f, 1, Step(FaceLines.OuterCorner + 1, FaceLines.OuterCorner - 7, spot.X));
        // not mirrored: the window shines into both eyes from the same side
        var uv = new Vector2(
            0.5f + spot.X * side / IrisSquare,
            0.5f - (spot.Y - 0.4f) / IrisSquare
        );
        return new()
        {
            Normal = Vector3.Normalize(new(side * (spot.X * 0.030f + 0.20f), spot.Y * 0.035f, 1)),
            Tangent = BeyondNose(side),
            Uv = uv,
            Uv2 = uv,
            Colour = Draft.Colour(shade),
        };
    }
}

/*
 * Helpers for floats, vectors and SkiaSharp rectangles: comparing within a tolerance, wrapping
 * angles, drawing at random, scaling, rounding and turning one direction into another. Nothing
 * here keeps state, though the random draws come from the shared Chance. The overloads of Scale
 * lead into one another until a rectangle of four factors does the work.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline;

public static class KivoMath
{
    public const float Degree = MathF.PI / 180;
    const float Tolerance = .0001f;

    /// <summary>
    /// Zero has a sign of its own, so 0 matches only 0; NaN makes MathF.Sign throw.
    /// </summary>
    public static bool IsSameSign(float f1, float f2) => MathF.Sign(f1) == MathF.Sign(f2);

    public static bool Approximately(float v1, float v2, float errorRange = Tolerance) =>
        MathF.Abs(v1 - v2) <= errorRange;

    /// <summary>
    /// Compares axis by axis, so the difference may be longer than errorRange: (.0001, .0001) still
    /// passes.
    /// </summary>
    public static bool Approximately(Vector2 v1, Vector2 v2, float errorRange = Tolerance) =>
        Vector2.LessThanOrEqualAll(Vector2.Abs(v1 - v2), new(errorRange));

    public static bool Approximately(Vector3 v1, Vector3 v2, float errorRange = Tolerance) =>
        Vector3.LessThanOrEqualAll(Vector3.Abs(v1 - v2), new(errorRange));

    /// <summary>Degrees from -180 to 180; both ends stay as they are.</summary>
    public static float WrapAngle(float angle)
    {
        // The remainder keeps its sign and stays within 360 either way, so one correction is
        // enough: 550 becomes 190, then -170.
        angle %= 360;
        return angle > 180 ? angle - 360
            : angle < -180 ? angle + 360
            : angle;
    }

    /// <summary>Draws a whole number from the lower end up to, but not including, the upper end.</summary>
    public static int RandomInRange(int min, int max) => Chance.Range(min, max);

    /// <summary>
    /// An empty or reversed range gives min instead of reaching Chance.
    /// </summary>
    public static float RandomInRange(float min, float max) =>
        min < max ? Chance.Range(min, max) : min;

    public static Vector2 RandomInRange(Vector2 min, Vector2 max) =>
        new(Chance.Range(min.X, max.X), Chance.Range(min.Y, max.Y));

    public static Vector3 RandomInRange(Vector3 min, Vector3 max) =>
        new(Chance.Range(min.X, max.X), Chance.Range(min.Y, max.Y), Chance.Range(min.Z, max.Z));

    public static Vector3 Divide(Vector3 vec1, Vector3 vec2) => vec1 / vec2;

    public static Vector3 Divide(float f, Vector3 vec2) => new Vector3(f) / vec2;

    public static SKRect Scale(SKRect rect, float scale) => Scale(rect, new Vector2(scale));

    /// <summary>
    /// Create takes left, top, width and height, so X scales the left edge and the width, Y the top
    /// and the height.
    /// </summary>
    public static SKRect Scale(SKRect rect, Vector2 scale) =>
        Scale(rect, SKRect.Create(scale.X, scale.Y, scale.X, scale.Y));

    /// <summary>
    /// The second rectangle is no area: its Left, Top, Width and Height are four separate factors.
    /// </summary>
    public static SKRect Scale(SKRect rect, SKRect scale) =>
        SKRect.Create(
            rect.Left * scale.Left,
            rect.Top * scale.Top,
            rect.Width * scale.Width,
            rect.Height * scale.Height
        );

    public static Vector2 Round(Vector2 vector) => Vector2.Round(vector);

    public static Vector3 Round(Vector3 vector) => Vector3.Round(vector);

    /// <summary>
    /// Rounds the size, not the right and bottom edges: left .4 and width 1.4 give 0 to 1, though
    /// the right edge was at 1.8. Halves go to the even number.
    /// </summary>
    public static SKRect Round(SKRect rect) =>
        SKRect.Create(
            MathF.Round(rect.Left),
            MathF.Round(rect.Top),
            MathF.Round(rect.Width),
            MathF.Round(rect.Height)
        );

    /// <summary>Moves on an arc around the origin, while the length changes evenly.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        var axis = Vector3.Cross(from, to);
        // Atan2 gives 0 to π without normalising either vector. It also gives 0 when one of them
        // is zero, so the branch below keeps the later division away from a zero length.
        float angle = MathF.Atan2(axis.Length(), Vector3.Dot(from, to));
        if (angle < Tolerance)
            return Vector3.Lerp(from, to, share);
        // Opposite vectors have almost no cross product to normalise, so the turn goes around the
        // Y axis.
        axis = axis.LengthSquared() > 1e-12f ? Vector3.Normalize(axis) : Vector3.UnitY;
        // The turn keeps the length of from, and the factor then corrects it: lengths 2 and 4 at
        // share .5 give 3 / 2 = 1.5.
        return Vector3.Transform(from, Quaternion.CreateFromAxisAngle(axis, angle * share))
            * (float.Lerp(from.Length(), to.Length(), share) / from.Length());
    }
}

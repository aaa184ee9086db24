namespace Engine;

/// <summary>
/// Shapes that correct others. "A*B" mends what A and B do together, "A/2" what A does half way. Their strengths follow from those of A
/// and B, so nobody sets them by hand.
/// </summary>
public static class ShapeMix
{
    /// <summary>The strength of a correcting shape, or of a plain one, given those of the plain ones.</summary>
    public static float Strength(string shape, Func<string, float> of)
    {
        if (shape.EndsWith("/2", StringComparison.Ordinal))
            return MathF.Max(0, 1 - MathF.Abs(2 * of(shape[..^2]) - 1));
        int cut = shape.IndexOf('*');
        return cut < 0 ? of(shape) : of(shape[..cut]) * of(shape[(cut + 1)..]);
    }
}

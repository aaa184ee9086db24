using System.Numerics;

namespace Engine;

/// <summary>A component that knows how large its node should be where nobody says it.</summary>
public interface IMeasured
{
    /// <summary>The width is not a number while nobody has settled it.</summary>
    Vector2 Measure(float width);
}

using System.Numerics;

namespace Engine;

/// <summary>Places the children itself, whatever they cling to. Switched off, it leaves them where they are.</summary>
public abstract class Arranger : Component, IMeasured
{
    public Edges Padding;

    public abstract Vector2 Measure(float width);

    internal abstract void Arrange(Node node, Vector2 size);

    private protected static bool Counts(Node child) =>
        child.Active && child.Box is { Ignored: false };
}

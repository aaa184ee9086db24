/*
 * Walks the canvases from last to first and each node tree from the last child back, turning the
 * screen point into each node's own coordinates on the way down. Search descends and Touch tests a
 * single node, leaving its finding in exact or near; Run then chooses between the two. These
 * fields are not cleared, so each value serves one Run.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Finds what a finger touches. Small controls reach out to 56 by 56 units, but never take a touch from another control that is hit exactly.
/// </summary>
struct HitTest(Stage stage, Vector2 screen)
{
    const float Least = 56;
    Node? exact,
        near;

    public Node? Run()
    {
        for (int i = stage.Canvases.Count - 1; i >= 0 && exact is null; i--)
        {
            var node = stage.Canvases[i].Node;
            if (!IsOpen(node.Parent) || stage.Inside(node, screen) is not { } point)
                continue;
            Search(node, point);
        }
        // An exact hit wins only if it belongs to a clickable control that near is not below. A
        // small button thus beats the plain background behind it, but not a neighbouring button.
        if (near is null || exact is null)
            return exact ?? near;
        return Touches.Above<IPointerClick>(exact) is { } control && !near.IsBelow(control)
            ? exact
            : near;
    }

    /// <summary>
    /// Checks only the nodes above a canvas; Search looks at the fade of the canvas node itself.
    /// </summary>
    static bool IsOpen(Node? node)
    {
        for (; node?.Box is not null; node = node.Parent)
            if (node.Get<Fade>() is { Enabled: true, Blocks: false })
                return false;
        return true;
    }

    bool Search(Node node, Vector2 point)
    {
        if (node.Get<Fade>() is { Enabled: true, Blocks: false })
            return false;
        var size = node.Box!.Size;
        bool open = true;
        // A clip window shuts out the children only; the node itself is still tested below.
        foreach (var part in node.Components)
            if (part is IClips clips && part.Enabled)
                open = clips.Window(size.X, size.Y).Contains(point.X, point.Y);
        var pivot = Geometry.Pivot(node.Box);
        for (int i = node.Children.Count - 1; i >= 0 && open; i--)
        {
            var child = node.Children[i];
            // Run visits canvases by itself, so a nested one is not searched here.
            if (!child.Active || child.Box is null || child.Get<Canvas>() is { Enabled: true })
                continue;
            // A child squeezed to nothing has no inverse and cannot be touched.
            if (
                Matrix3x2.Invert(Geometry.Place(child, pivot), out var back)
                && Search(child, Vector2.Transform(point, back))
            )
                return true;
        }
        return Touch(node, point, size);
    }

    bool Touch(Node node, Vector2 point, Vector2 size)
    {
        foreach (var part in node.Components)
            if (part is Graphic { Enabled: true, Touch: true } graphic)
            {
                if (Within(point, size, 0, 0) && graphic.Hits(point))
                {
                    exact = node;
                    return true;
                }
                // The first near one found stays. A control 40 wide and 100 high reaches out 8 to
                // each side and 0 up or down.
                if (
                    near is null
                    && node.Get<IPointerClick>() is not null
                    && Within(
                        point,
                        size,
                        MathF.Max(0, Least - size.X) / 2,
                        MathF.Max(0, Least - size.Y) / 2
                    )
                )
                    near = node;
            }
        return false;
    }

    static bool Within(Vector2 point, Vector2 size, float across, float upright) =>
        point.X >= -across
        && point.Y >= -upright
        && point.X <= size.X + across
        && point.Y <= size.Y + upright;
}

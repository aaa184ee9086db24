using System.Collections;

namespace Engine;

/// <summary>
/// The top of a branch that is painted flat, 768 units high and as wide as the window asks for.
/// Below another canvas it lifts its branch to an <see cref="Order"/> of its own; it may come and go at run time.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>
    /// Higher ones are painted later and touched first. Equal ones follow the tree. It counts from the canvas above,
    /// so what a popup lifts stays within the popup.
    /// </summary>
    public int Order;

    internal int Level => Order + (Node.Parent?.Above<Canvas>()?.Level ?? 0);

    /// <summary>The canvas lies above all that are no overlays, whatever their order: covers, debug output.</summary>
    public bool Overlay;

    /// <summary>A window that asks about a price or a loss. It hears a player only after a first moment without taps: who taps on has not read it.</summary>
    public bool Asks;

    /// <summary>Since when it is seen and nobody has tapped on.</summary>
    internal double CalmSince;

    /// <summary>She has moved to tap something in it, and was not heard yet.</summary>
    internal bool IsAimedAt;

    public Stage Stage => Stage.Of(World);

    protected internal override void OnEnabled()
    {
        Stage.Add(this);
        if (Asks)
            StartRoutine(Come());
    }

    /// <summary>The frame that makes a window may be long, and shows it only at its end.</summary>
    IEnumerator Come()
    {
        (CalmSince, IsAimedAt) = (double.MaxValue, false);
        yield return Wait.FrameEnd;
        yield return null;
        CalmSince = World.RealTime;
    }

    protected internal override void OnDisabled() => Stage.Remove(this);
}

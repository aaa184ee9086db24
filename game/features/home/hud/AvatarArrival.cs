using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>Something new for the strip grows in the middle of the screen, shows itself in a glow, and flies to its place.</summary>
static class AvatarArrival
{
    const float GrowSeconds = 1,
        StageSeconds = 1.5f,
        FlySeconds = .8f;

    /// <param name="goal">It flies to this node, unless that has gone meanwhile.</param>
    /// <param name="landed">Takes the item back from its carrier.</param>
    /// <param name="fromMiddle">In widths of an item, so that several stand side by side.</param>
    public static IEnumerator Fly(
        Node item,
        Node middle,
        Node? goal,
        Action landed,
        float fromMiddle = 0
    )
    {
        var size = item.Size;
        var carrier = KivoLoad.InstantiateOrCreate("home/arrival", middle);
        float large = carrier.Scale.X;
        carrier.Box!.Offset.X = fromMiddle * size.X * (large + .3f);
        carrier.Scale = Vector3.Zero;
        item.MoveTo(carrier);
        item.Scale = Vector3.One;
        var (box, glow) = (item.Box!, carrier.FirstBelow<Fade>()!);
        item.Box = new() { Width = size.X, Height = size.Y };
        Tween.Scale(carrier, large, GrowSeconds).Ease(Ease.CubicOut);
        yield return Wait.Seconds(StageSeconds);

        if (goal.Live() is { } place)
            Tween.Move(carrier, place.WorldPosition, FlySeconds).Ease(Ease.CubicOut);
        Tween.Scale(carrier, 1, FlySeconds).Ease(Ease.CubicOut);
        Tween.Alpha(glow, 0, FlySeconds / 2);
        yield return Wait.Seconds(FlySeconds);

        item.Box = box;
        landed();
        carrier.Destroy();
    }
}

/*
 * Counts frames over a stretch of real time and shows their average rate in the node's label.
 */
namespace Hemline.Spare;

/// <summary>"59.94 FPS", twice a second unless told otherwise.</summary>
public sealed class FpsCounterTxt : Component
{
    public double fpsUpdateInterval = .5;

    int frames;
    double since;

    protected override void OnUpdate()
    {
        frames++;
        if (World.RealTime - since < fpsUpdateInterval)
            return;
        // 30 frames in .5 seconds give "60.00 FPS". Without a label the count still starts anew.
        if (Node.Get<Label>() is { } text)
            text.Value = FormattableString.Invariant($"{frames / (World.RealTime - since):F2} FPS");
        frames = 0;
        since = World.RealTime;
    }
}

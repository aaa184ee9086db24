/*
 * Counts updates and, once at least half a second of real time has passed, writes the mean rate to
 * the label and starts counting anew.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>The frame rate, for developers. It can be dragged out of the way.</summary>
public sealed class KivoHudFPS : Component, IDrag
{
    const float Frequency = .5f;

    [Bind]
    Label text = null!;

    int frames;
    double since;

    protected override void Start()
    {
        var place = KivoDebugSettingsData.Instance.FPSHudStartPos;
        // The setting is a fraction of the stage, so an X of .1 shifts the label by a tenth of the
        // width; Y is negated.
        text.Node.MoveBy(new Vector3(place.X * Stage.Of(World).Width, -place.Y * Stage.Height, 0));
    }

    void IDrag.OnDrag(PointerEvent e) =>
        text.Node.WorldPosition = KVTool.GetScreenToUIWorldPos(e.Position);

    protected override void OnUpdate()
    {
        frames++;
        double passed = World.RealTime - since;
        if (passed < Frequency)
            return;
        // A mean over the span: 30 frames in .5 s give 60.
        double rate = frames / passed;
        text.Value = string.Create(CultureInfo.InvariantCulture, $"{rate:F1} FPS");
        text.Colour =
            rate >= 30 ? SKColors.LightGreen
            : rate > 15 ? SKColors.Yellow
            : SKColors.Salmon;
        (frames, since) = (0, World.RealTime);
    }
}

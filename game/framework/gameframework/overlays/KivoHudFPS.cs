/*
 * Counts updates and writes their average rate to a label at least half a second apart, after
 * placing the label once at the start.
 */
using System.Globalization;
using System.Numerics;

namespace Hemline;

/// <summary>The frame rate, for developers.</summary>
public sealed class KivoHudFPS : Component
{
    const float Frequency = .5f;

    [Bind]
    Label text = null!;

    int frames;
    double since;

    protected override void Start()
    {
        var place = KivoDebugSettingsData.Instance.FPSHudStartPos;
        // The settings give fractions of the stage's size, and the vertical one is negated.
        text.Node.MoveBy(new Vector3(place.X * Stage.Of(World).Width, -place.Y * Stage.Height, 0));
    }

    protected override void OnUpdate()
    {
        frames++;
        double passed = World.RealTime - since;
        if (passed < Frequency)
            return;
        // Divides by the time really passed, not by Frequency: 33 frames in .55 seconds show 60.0.
        double rate = frames / passed;
        text.Value = string.Create(CultureInfo.InvariantCulture, $"{rate:F1} FPS");
        (frames, since) = (0, World.RealTime);
    }
}

/*
 * Rolls a chance in an endless routine, which begins afresh at each enabling.
 */
using System.Collections;

namespace Hemline.Spare;

/// <summary>Plays its clip now and then.</summary>
public sealed class FlashAnimation : Component
{
    protected override void OnEnabled()
    {
        // Ends a loop that still runs, so that two never play side by side.
        StopRoutines();
        StartRoutine(Play());
    }

    IEnumerator Play()
    {
        while (true)
        {
            bool flashes = Chance.Value < .3f;
            if (flashes)
                Node.Get<ClipPlayer>()?.Play();
            yield return Wait.Seconds(flashes ? .417f : .6f);
        }
    }
}

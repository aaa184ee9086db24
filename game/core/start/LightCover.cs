/*
 * Closes over the old scene and opens on the new one, while a subclass decides in Draw what is
 * drawn, from 0 for open to 1 for closed. The curtain component is enabled only between the two
 * movements, while the cover is fully shut.
 */
using System.Collections;

namespace Hemline;

/// <summary>A light cover between scenes. It opens as soon as the next scene has been drawn once.</summary>
public abstract class LightCover : KivoSceneTransitionBase
{
    const float Close = .35f,
        Open = .45f,
        LabelIn = .2f,
        LabelOut = .1f;

    [Bind]
    Fade label = null!;

    Curtain Curtain => Node.Get<Curtain>()!;

    protected override void OnCreated()
    {
        Curtain.Enabled = false;
        label.Alpha = 0;
    }

    public override IEnumerator TransitionInAsync()
    {
        Draw(1, Close, Ease.CubicOut);
        // Starts at .35 - .1 = .25 seconds, so the label is half visible when the cover has
        // closed.
        Tween.Alpha(label, 1, LabelIn).Delay(Close - LabelIn / 2);
        yield return Wait.Seconds(Close);
        Curtain.Enabled = true;
    }

    public override IEnumerator TransitionOutAsync()
    {
        yield return KivoWait.UntilSeenWhole(World);
        KVShot.Rehearse();
        Curtain.Enabled = false;
        Tween.Alpha(label, 0, LabelOut);
        Draw(0, Open, Ease.CubicInOut);
        yield return Wait.Seconds(Open);
    }

    protected abstract void Draw(float to, float seconds, Ease ease);
}

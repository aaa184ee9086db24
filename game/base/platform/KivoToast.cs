using System.Collections;

namespace Hemline;

public sealed class KivoToast : Component
{
    const float Come = .2f,
        Go = .4f;

    static KivoToast? current;

    [Bind]
    Label text = null!;

    [Bind]
    Fade note = null!;

    /// <summary>Says this in place of what another one still says.</summary>
    public void Say(string message, float seconds)
    {
        current.Live()?.Node.Destroy();
        current = this;
        text.Value = message;
        StartRoutine(Show(seconds));
    }

    IEnumerator Show(float seconds)
    {
        note.Alpha = 0;
        Tween.Alpha(note, 1, Come).Unscaled();
        yield return Wait.RealSeconds(Come + seconds);
        Tween.Alpha(note, 0, Go).Unscaled();
        yield return Wait.RealSeconds(Go);
        Node.Destroy();
    }

    static void Sample(KivoToast toast) => toast.Say("The picture is in your gallery", 2);
}

using System.Collections;

namespace Hemline;

public sealed class KivoToast : Component
{
    const float Come = .2f,
        Go = .4f,
        Far = 100;

    static KivoToast? current;

    [Bind]
    Label text = null!;

    [Bind]
    Fade note = null!;

    /// <summary>Once this says no, it goes at once.</summary>
    public Func<bool>? Stays;

    /// <summary>Says this in place of what another one still says.</summary>
    public void Say(string message, float seconds)
    {
        current.Live()?.Node.Destroy();
        current = this;
        text.Value = message;
        var buttons = new OpenButtons(World);
        var (hidden, way) = buttons.WayOff(note.Node);
        if (hidden > 0 || way.Length() > Far)
        {
            Halve();
            (_, way) = buttons.WayOff(note.Node);
        }
        note.Node.Box!.Offset += way;
        StartRoutine(Show(seconds));
    }

    protected override void OnUpdate()
    {
        if (Stays?.Invoke() == false)
            Node.Destroy();
    }

    /// <summary>Two lines find room beside a list, where one would have to go far away.</summary>
    void Halve()
    {
        text.Node.Box!.Width = text.PreferredWidth * .57f;
        text.Wrap = true;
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

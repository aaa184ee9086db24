using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The photos of a show, laid out side by side as prints.</summary>
public sealed class PhotoSpread : Component
{
    const float PrintWidth = 340,
        SideBySide = 1160,
        Tilt = 3,
        GrowSeconds = .35f,
        GrowGap = .2f,
        FlySeconds = .3f,
        FlyGap = .15f;

    /// <summary>The width that all prints share. Where it is too narrow for them, each lies a little over the one before.</summary>
    public float Room;

    public void Show(List<Picture> photos)
    {
        float size = Math.Min(1, SideBySide / photos.Count / PrintWidth),
            width = PrintWidth * size,
            step = Math.Min(width, (Room - width) / (photos.Count - 1));
        foreach (var (i, photo) in photos.Index())
        {
            var print = KivoLoad.Instantiate("runway/Print", Node, KivoLoad.TransStayOption.Local)!;
            print.FirstBelow<RawPicture>()!.Picture = photo;
            print.Box!.Offset.X = (i - (photos.Count - 1) / 2f) * step;
            print.Turn.Z = i % 2 == 0 ? Tilt : -Tilt;
            print.Scale = Vector3.Zero;
            Tween.Scale(print, size, GrowSeconds).Delay(i * GrowGap);
        }
    }

    /// <summary>One after the other they shrink into that place.</summary>
    public IEnumerator FlyTo(Node goal)
    {
        foreach (var (i, print) in Node.Children.Index())
        {
            Tween.Cancel(print, finish: true);
            Tween.Scale(print, 0, FlySeconds).Delay(i * FlyGap);
            Tween.Move(print, goal.WorldPosition, FlySeconds).Delay(i * FlyGap);
        }
        yield return Wait.Seconds((Node.Children.Count - 1) * FlyGap + FlySeconds);
    }
}

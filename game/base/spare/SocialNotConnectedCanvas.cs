using System.Numerics;
using static Hemline.Spare.MultiPlatformItem;

namespace Hemline.Spare;

/// <summary>Says that nobody is signed in. Its panel takes the middle of the screen, however that is held.</summary>
public sealed class SocialNotConnectedCanvas : Component
{
    public Node? mainPanelRectTransform;

    protected override void Start()
    {
        bool isUpright = Stage.Of(World).Width < Stage.Height;
        var orientation = isUpright ? Orientation.Portrait : Orientation.LandscapeLeft;
        Log.Plain($"SocialNotConnectedCanvas::Start: screen orientation is {orientation}");
        var margin = isUpright ? new Vector2(.1f, .3f) : new(.2f);
        mainPanelRectTransform?.Box = new()
        {
            From = margin,
            To = Vector2.One - margin,
            Width = 0,
            Height = 0,
        };
    }

    public void OnClickClose() => Node.Destroy();
}

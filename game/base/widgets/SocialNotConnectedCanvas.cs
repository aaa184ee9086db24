namespace Hemline;

/// <summary>Says that nobody is signed in. Its panel takes the middle of the window, which is always wider than high.</summary>
public sealed class SocialNotConnectedCanvas : Component
{
    public Node? mainPanelRectTransform;

    protected override void Start() =>
        mainPanelRectTransform?.Box = new()
        {
            From = new(.2f),
            To = new(.8f),
            Width = 0,
            Height = 0,
        };

    public void OnClickClose() => Node.Destroy();
}

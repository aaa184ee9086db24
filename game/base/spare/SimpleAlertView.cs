namespace Hemline.Spare;

/// <summary>The game's alert, for callers that go by the words on the buttons.</summary>
public static class SimpleAlertView
{
    /// <param name="otherButton">Empty: only one button.</param>
    /// <param name="buttonAction">Hears the words of the button that closed the alert. The back key counts as the last one.</param>
    public static void Show(
        string title,
        string message,
        string button,
        string otherButton = "",
        Action<string>? buttonAction = null
    ) =>
        PermissionPopupControl.Show(
            title,
            message,
            button,
            otherButton,
            first => buttonAction?.Invoke(first || otherButton == "" ? button : otherButton)
        );
}

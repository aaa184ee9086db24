namespace Hemline;

/// <summary>A question with one or two answers, such as for a permission. Closed in any other way it means no.</summary>
public sealed class PermissionPopupControl : GameGenericPopupBase
{
    const string Stored = "ShowAlertViewUIPrefab";

    [Bind]
    SewnLabel title = null!;

    [Bind]
    Label message = null!;

    [Bind]
    Button buttonOne = null!;

    [Bind]
    Button buttonTwo = null!;

    Action<bool>? answer;
    bool? isFirst;

    /// <param name="other">Empty: only one button.</param>
    public static void Show(
        string title,
        string message,
        string button,
        string other,
        Action<bool>? answer
    )
    {
        if (KivoMainController.ShowPopup<PermissionPopupControl>(Stored) is not { } alert)
        {
            answer?.Invoke(false);
            return;
        }
        alert.Fill(title, message, button, other);
        alert.answer = answer;
    }

    /// <summary>The answer goes out however the alert ends. A change of scene, for one, removes it without closing it.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        answer?.Invoke(isFirst == true);
    }

    void Fill(string title, string message, string button, string other)
    {
        this.title.Value = title;
        this.message.Value = message;
        buttonOne.Value = button;
        buttonTwo.Value = other;
        buttonTwo.Node.Active = other != "";
    }

    void OnAnswer(bool first)
    {
        isFirst ??= first; // a second press while it closes changes nothing
        CloseBtnClick();
    }

    static void Sample(PermissionPopupControl alert) =>
        alert.Fill(
            "Photos",
            "Your pictures are kept in a folder of this computer. Shall the game make one?",
            "Make a folder",
            "Not now"
        );
}

using System.Collections;

namespace Hemline;

/// <summary>The way to the system around the game: permissions, pages of text, reminders.</summary>
public sealed partial class KivoPluginManager : GameView
{
    [Inject]
    RequestGeneralLocalNotificationSignal requestGeneralLocalNotificationSignal = null!;

    // Some devices deliver their cameras' pictures mirrored. Each of these is the sign to scale such a picture by.
    public static int FrontCamScaleXReverse => Sign(onPhone: -1, "KFJW");
    public static int FrontCamScaleYReverse => Sign(onPhone: 1, "KFJW");
    public static int BackCamScaleXReverse => Sign(onPhone: 1, "Nexus 5X");
    public static int BackCamScaleYReverse => Sign(onPhone: -1, "Nexus 5X");

    static int Sign(int onPhone, string oddModel) =>
        (Device.Platform == Platform.Phone ? onPhone : 1)
        * (Device.Model.Contains("Amazon KF") || Device.Model.Contains(oddModel) ? -1 : 1);

    protected override void OnRegister()
    {
        base.OnRegister();
        KivoLanguageSetting.LoadLanguage();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Host.Current.Paused += OnAppPause;
        Host.Current.Focused += OnAppFocus;
        Host.Current.Quitting += OnAppQuit;
    }

    protected override void RemoveListeners()
    {
        Host.Current.Paused -= OnAppPause;
        Host.Current.Focused -= OnAppFocus;
        Host.Current.Quitting -= OnAppQuit;
        base.RemoveListeners();
    }

    void OnAppPause(bool paused)
    {
        if (paused)
            OnAppQuit();
    }

    void OnAppQuit() => requestGeneralLocalNotificationSignal.Dispatch();

    /// <summary>Ends with the answer: true for the first button.</summary>
    public IEnumerator ShowAlert(
        string title,
        string message,
        string buttonOne,
        string buttonTwo,
        Action<bool>? endAction
    )
    {
        bool? answer = null;
        PermissionPopupControl.Show(title, message, buttonOne, buttonTwo, first => answer = first);
        while (answer is null)
            yield return Wait.FrameEnd;
        endAction?.Invoke(answer.Value);
    }

    public void ShowURL(string url) => Device.OpenPage(url);

    /// <summary>The web addresses of the two pages. A page without one is shown inside the game.</summary>
    public static string m_PrivacyPolicyURL = "",
        m_TermsOfUseURL = "";

    public void showPrivacyPolicy() => ShowPage("privacy", m_PrivacyPolicyURL);

    public void showTermsOfUse() => ShowPage("terms", m_TermsOfUseURL);

    /// <summary>A desktop needs no leave for notifications, so this only notes the wish.</summary>
    public void RegisterNotifications() => Log.Plain(nameof(RegisterNotifications));

    void ShowPage(string name, string address)
    {
        if (address == "")
            ShowPage(name);
        else
            ShowURL(address);
    }

    /// <summary>The texts NAME_title and NAME_text.</summary>
    public static void ShowPage(string name) =>
        PermissionPopupControl.Show(
            Language.Get($"{name}_title"),
            Language.Get($"{name}_text"),
            Language.Get("common_ok"),
            "",
            null
        );
}

/*
 * Runs the popup where the player switches ad consent on or off and can ask to be forgotten. Three
 * nodes serve as its pages, and Show leaves just one of them active. The answer lives with the
 * consent service, so a click on the switch writes it there and Refresh then reads it back, which
 * makes the switch show what was really kept.
 */
namespace Hemline;

/// <summary>The player changes her consent, or asks to be forgotten.</summary>
public sealed class PrivacySettings : GameGenericPopupBase
{
    public const string Stored = "ConsentForms_PrivacySettings";

    [Bind]
    Switch consentToggle = null!;

    [Bind]
    Node ourApps = null!;

    [Bind]
    Node privacySettingsPopUp = null!;

    [Bind]
    Node forgetMePopUp = null!;

    [Bind]
    Node m_RequestSentPopUp = null!;

    static ZuzuConsent? Consent => ZUZUMgr.Instance.GetConsentService();

    protected override void Start()
    {
        base.Start();
        ourApps.Active = PublisherPages.HasOurApps;
        Refresh();
    }

    void Refresh()
    {
        consentToggle.Changed = null; // showing the answer is no new answer
        // Without a consent service this compares null with PA, so the switch stands at off, as it
        // does for NPA.
        consentToggle.On = Consent?.GetConsent() == ConsentType.PA;
        consentToggle.Changed = OnToggleClicked;
    }

    void OnToggleClicked(bool on)
    {
        Consent?.SetConsent(on ? ConsentType.PA : ConsentType.NPA);
        Refresh();
    }

    void OnForgetMeClicked() => Show(forgetMePopUp);

    void OnCancelForgetClicked() => Show(privacySettingsPopUp);

    void OnConfirmForgetClicked()
    {
        // A missing service yields null, which is not true either, so it ends in the same error
        // prompt and the forget page stays open.
        if (Consent?.ForgetUser() != true)
        {
            Log.Error("PrivacySettings: nobody took the request to be forgotten");
            KivoNative.ShowPrompt(Language.Get("forget_failed"));
            return;
        }
        Refresh();
        Show(m_RequestSentPopUp);
    }

    void Show(Node page)
    {
        foreach (var one in (Node[])[privacySettingsPopUp, forgetMePopUp, m_RequestSentPopUp])
            one.Active = one == page;
    }

    void OnClickPrivacyPage() => PublisherPages.OpenPartners();

    void OnClickPrivacyPolicy() => PublisherPages.OpenPolicy();

    void OnClickOurApps() => PublisherPages.OpenOurApps();
}

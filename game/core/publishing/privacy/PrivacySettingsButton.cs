/*
 * Shows the privacy button or the two plain nodes, never both, and opens the settings popup on a
 * click. The choice is made at Start and again at the first ready event, because the consent
 * service is null until the services are set up.
 */
namespace Hemline;

/// <summary>Opens the privacy settings for those who were asked for consent. For all others two plain buttons stand in its place.</summary>
public sealed class PrivacySettingsButton : Component
{
    public Node? m_OriginPrivacyPolicy,
        m_OriginTermsofUes;

    ZuzuEventSystem? events;

    protected override void Start()
    {
        (events = ZuzuEventSystem.Instance).onZuzuReady += OnZuzuReady;
        Refresh();
    }

    /// <summary>
    /// Covers a node that dies before the ready event; removing a handler that has already gone
    /// does nothing.
    /// </summary>
    protected override void OnDestroyed() => events?.onZuzuReady -= OnZuzuReady;

    void OnZuzuReady()
    {
        events?.onZuzuReady -= OnZuzuReady;
        KivoNative.Log("PrivacySettingsButton:: OnZuzuReady");
        Refresh();
    }

    void Refresh()
    {
        // A null service is not false, so the button shows until a service answers false.
        Node.Active = ZUZUMgr.Instance.GetConsentService()?.ShouldShowPrivacyPolicyOption != false;
        KivoNative.Log($"PrivacySettingsButton:: {(Node.Active ? "Adding" : "Removing")} button");
        m_OriginPrivacyPolicy?.Active = !Node.Active;
        m_OriginTermsofUes?.Active = !Node.Active;
    }

    public void OnClick()
    {
        KivoNative.Log("PrivacySettingsButton:: OnClick");
        KivoMainController.ShowPopup(PrivacySettings.Stored);
    }
}

public sealed class TermsOfUseButton : KivoUITweenScaleButton
{
    protected override void OnClick()
    {
        Moves.Bump(Node);
        PublisherPages.OpenTerms();
    }
}

namespace Hemline;

/// <summary>Whether ads may be chosen for the player. The publisher's side keeps the answer; the game has no copy.</summary>
public sealed class ZuzuConsent(QXPPrivacySettings privacy) : IZuzuService
{
    /// <summary>Only those who were asked can change their minds.</summary>
    public bool ShouldShowPrivacyPolicyOption => GetConsent() is ConsentType.PA or ConsentType.NPA;

    public ConsentType GetConsent() => privacy.CustomConsentGetConsent();

    public void SetConsent(ConsentType consent) => privacy.CustomConsentSetConsent(consent);

    /// <summary>False when nobody took the request.</summary>
    public bool ForgetUser() => privacy.ForgetUser();

    public void ShowPrivacySettings() => privacy.ShowPrivacySettings(null);
}

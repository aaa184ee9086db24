namespace Hemline;

/// <summary>Pages of text that the publisher owes the player. One without a web address is shown inside the game.</summary>
public sealed class PublisherPages
{
    public string m_PrivacyPageURL = "",
        m_PrivacyPolicyURL = "",
        m_OurAppsURL = "",
        m_TermsOfUseURL = "",
        m_StoreURL = "";

    static PublisherPages Stored =>
        Json.Read<PublisherPages>(ZuzuUtils.ReadStreamingAssetsFile("pages.json") ?? "{}") ?? new();

    /// <summary>Without a page or a shop there is nothing to show.</summary>
    public static bool HasOurApps =>
        Stored.m_OurAppsURL != "" || ZUZUMgr.Instance.Bridge.Has(NativeNames.Promotion);

    /// <summary>Hands the addresses of policy and terms to the framework's buttons.</summary>
    public static void Announce()
    {
        var pages = Stored;
        KivoPluginManager.m_PrivacyPolicyURL = pages.m_PrivacyPolicyURL;
        KivoPluginManager.m_TermsOfUseURL = pages.m_TermsOfUseURL;
    }

    public static void OpenPartners() => Open(Stored.m_PrivacyPageURL, () => ShowText("partners"));

    public static void OpenPolicy() => Open(Stored.m_PrivacyPolicyURL, () => ShowText("privacy"));

    public static void OpenOurApps() => Open(Stored.m_OurAppsURL, () => ShowText("shelf"));

    public static void OpenTerms() => Open(Stored.m_TermsOfUseURL, () => ShowText("terms"));

    public static void OpenStore() =>
        Open(Stored.m_StoreURL, () => KivoNative.ShowPrompt(Language.Get("rate_thanks")));

    static void ShowText(string page) => KivoPluginManager.ShowPage(page);

    static void Open(string address, Action otherwise)
    {
        if (address == "")
            otherwise();
        else
            Device.OpenPage(address);
    }
}

namespace Hemline;

/// <summary>Age and consent, kept in the settings. Consent is asked for once the age is known, and only of those old enough to give it.</summary>
sealed class DesktopPrivacy(DesktopProvider provider)
{
    const string AgeKey = "publisher_age",
        ConsentKey = "publisher_consent";

    /// <summary>The game was told to show its form, and the services wait for the answer.</summary>
    bool isAsking;

    static ConsentType Consent
    {
        get => ZuzuUtils.StringToConsentType(Settings.GetText(ConsentKey));
        set
        {
            Settings.Set(ConsentKey, value.ToString());
            Settings.Save();
            Log.Plain($"publisher: consent is {value}");
        }
    }

    public void Begin()
    {
        if (Consent == ConsentType.UNKNOWN && provider.Has(NativeNames.Privacy))
        {
            if (!Settings.Has(AgeKey))
                return;
            if (Settings.GetInt(AgeKey) >= provider.Config.ageOfConsent)
            {
                isAsking = true;
                TellForm(ConsentFormType.ANY);
                return;
            }
            Consent = ConsentType.UA;
        }
        TellForm(ConsentFormType.NONE);
        Finish();
    }

    void TellForm(ConsentFormType form) =>
        provider.Tell(
            "OnRemoteConsentModeReady",
            QXPJson.Write(("consentFormType", form.ToString()))
        );

    void Finish()
    {
        isAsking = false;
        provider.Tell("OnConsentProcessDone");
    }

    /// <summary>The publisher's own page, on which an earlier answer can be changed.</summary>
    void ShowSettings() =>
        provider.Open(
            "Consent",
            yes =>
            {
                Consent = yes ? ConsentType.PA : ConsentType.NPA;
                provider.Tell("OnPrivacySettingsPopUpClosed");
            }
        );

    public object? Call(string method, object?[] arguments)
    {
        switch (method)
        {
            case "shouldShowAgeGate":
                return !Settings.Has(AgeKey);
            case "getConsentStr":
                return Consent.ToString();
            case "setConsent":
                Consent = ZuzuUtils.StringToConsentType(arguments[0] as string);
                if (isAsking)
                    Finish();
                break;
            case "showPrivacySettings":
                ShowSettings();
                break;
            case "setAge":
                Settings.Set(AgeKey, (int)arguments[0]!);
                Settings.Save();
                Begin();
                break;
            case "forgetUser":
                if (Consent == ConsentType.PA)
                    Consent = ConsentType.NPA;
                return DesktopAnalytics.Forget();
        }
        return null;
    }
}

namespace Hemline;

/// <summary>Age and consent, kept in the settings. Consent is asked for once the age is known, and only of those old enough to give it.</summary>
sealed class DesktopPrivacy(DesktopProvider provider)
{
    const string AgeKey = "publisher_age",
        ConsentKey = "publisher_consent";

    /// <summary>Lets the game's own question leave the screen first.</summary>
    const float Breath = .3f;

    double askAt = double.MaxValue;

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
                askAt = provider.World.RealTime + Breath;
                return;
            }
            Consent = ConsentType.UA;
        }
        provider.Tell(
            "OnRemoteConsentModeReady",
            QXPJson.Write(("consentFormType", nameof(ConsentFormType.NONE)))
        );
        provider.Tell("OnConsentProcessDone");
    }

    public void Update()
    {
        if (provider.World.RealTime >= askAt && Ask(Begin))
            askAt = double.MaxValue;
    }

    bool Ask(Action then) =>
        provider.Open(
            "Consent",
            yes =>
            {
                Consent = yes ? ConsentType.PA : ConsentType.NPA;
                then();
            }
        )
            is not null;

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
                break;
            case "showPrivacySettings":
                Ask(() => provider.Tell("OnPrivacySettingsPopUpClosed"));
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

namespace Hemline;

/// <summary>Ads may be personal, may not, the player is under age, nothing need be asked, or nothing is known. The names cross the bridge.</summary>
public enum ConsentType
{
    PA,
    NPA,
    UA,
    NE,
    UNKNOWN,
}

public sealed class QXPPrivacySettings(INativeBridge bridge)
    : QXPWrapper(bridge, NativeNames.Privacy)
{
    Action? onClosed;

    public event Action? ConsentProcessDone;
    public event Action<ConsentFormType>? OnRemoteConsentModeReadyEvent;

    public bool ShouldShowAgeGate => Call("shouldShowAgeGate") is not false;

    public void SetAge(int years) => Call("setAge", years);

    public void CustomConsentSetConsent(ConsentType consent) =>
        Call("setConsent", consent.ToString());

    public ConsentType CustomConsentGetConsent() =>
        IsThere ? ZuzuUtils.StringToConsentType(Call("getConsentStr") as string) : ConsentType.NE;

    /// <summary>False when nobody took the request.</summary>
    public bool ForgetUser() => Call("forgetUser") is true;

    public void ShowPrivacySettings(Action? closed)
    {
        onClosed = closed;
        Call("showPrivacySettings");
    }

    internal static ConsentFormType FormOf(string? text) =>
        ZuzuUtils.Named<ConsentFormType>(
            QXPJson.Read(text)?.GetValueOrDefault("consentFormType") as string
        ) ?? ConsentFormType.NONE;

    protected internal override bool Receive(string message, string? text)
    {
        switch (message)
        {
            case "OnRemoteConsentModeReady":
                Log.Plain($"QXPPrivacySettings::OnRemoteConsentModeReady jsonMessage: {text}");
                OnRemoteConsentModeReadyEvent?.Invoke(FormOf(text));
                break;
            case "OnPrivacySettingsPopUpClosed":
                Log.Plain($"{message} {(onClosed is null ? "null" : "NOT null")}");
                onClosed?.Invoke();
                break;
            case "OnConsentProcessDone":
                Log.Plain("PrivacySettingsDelegate::OnConsentProcessDone");
                ConsentProcessDone?.Invoke();
                break;
            default:
                return false;
        }
        return true;
    }
}

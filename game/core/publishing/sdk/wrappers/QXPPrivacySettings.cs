/*
 * Passes age and consent choices to the native privacy service and turns its messages into
 * callbacks and events. The game asks or sets something through Call; what happens later comes in
 * through Receive, which picks the listener by the message's name. The remote consent message also
 * carries JSON, from which the form's type is read.
 */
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
    /// <summary>
    /// Replaced by each ShowPrivacySettings, so one caller at a time hears of the closing.
    /// </summary>
    Action? onClosed;

    public event Action? ConsentProcessDone;
    public event Action<ConsentFormType>? OnRemoteConsentModeReadyEvent;

    /// <summary>
    /// Only an explicit false skips the gate: a missing service answers null, which counts as true.
    /// </summary>
    public bool ShouldShowAgeGate => Call("shouldShowAgeGate") is not false;

    public void SetAge(int years) => Call("setAge", years);

    /// <summary>
    /// The enum's name is sent as text, for example "NPA", so renaming a member changes what the
    /// service receives.
    /// </summary>
    public void CustomConsentSetConsent(ConsentType consent) =>
        Call("setConsent", consent.ToString());

    /// <summary>
    /// IsThere is checked first, so a missing service gives NE and Call does not log the miss here.
    /// </summary>
    public ConsentType CustomConsentGetConsent() =>
        IsThere ? ZuzuUtils.StringToConsentType(Call("getConsentStr") as string) : ConsentType.NE;

    /// <summary>False when nobody took the request.</summary>
    public bool ForgetUser() => Call("forgetUser") is true;

    public void ShowPrivacySettings(Action? closed)
    {
        // Stored before the call, so that the callback is in place if the service answers at once.
        onClosed = closed;
        Call("showPrivacySettings");
    }

    /// <summary>
    /// Null data, a missing key, a value that is not text or a name that Named does not find all
    /// end as NONE.
    /// </summary>
    internal static ConsentFormType FormOf(Dictionary<string, object?>? told) =>
        ZuzuUtils.Named<ConsentFormType>(told?.GetValueOrDefault("consentFormType") as string)
        ?? ConsentFormType.NONE;

    protected internal override bool Receive(string message, string? text)
    {
        switch (message)
        {
            case "OnRemoteConsentModeReady":
                OnRemoteConsentModeReady(text);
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

    /// <summary>
    /// Listeners are called even when the text cannot be read; they then get NONE, so whoever waits
    /// for this event is not left waiting.
    /// </summary>
    void OnRemoteConsentModeReady(string? text)
    {
        const string say = "QXPPrivacySettings::OnRemoteConsentModeReady";
        Log.Plain($"{say} jsonMessage: {text}");
        var told = QXPJson.Read(text);
        if (told is null)
            Log.Error($"{say} failed to serialize message.");
        if (OnRemoteConsentModeReadyEvent is null)
            Log.Plain($"{say}Event fired but no one is registered to it.");
        OnRemoteConsentModeReadyEvent?.Invoke(FormOf(told));
    }
}

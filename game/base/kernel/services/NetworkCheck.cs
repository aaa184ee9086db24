/*
 * Keeps a running verdict on whether the internet can be reached. Init chooses the address and
 * starts Poll, which runs without end, compares each result with isConnected and dispatches the
 * signal when they differ. HasInternetConnection reads that stored verdict, the static IsOnline
 * combines the device's word with isCutOff and isFaking, and CheckInternetConnectionAsync sends a
 * request of its own. The popups are shown on demand only; polling opens none.
 */
using System.Collections;

namespace Hemline;

/// <summary>Knows whether the internet can be reached: asks an address every few seconds and announces changes.</summary>
public sealed class NetworkCheck(
    IGeneralDialogService genericDialog,
    IRoutineRunner routineRunner,
    GeneralParameterConfigModel parameters
)
{
    const string Tag = "NetworkCheck";
    const float CheckDelay = 5;

    [Inject]
    NetworkConnectionChangedSignal networkConnectionChangedSignal = null!;

    /// <summary>
    /// isConnected starts as false, so a first poll that succeeds is announced as a change and one
    /// that fails is not. isCutOff tells that the device claimed a connection but the address gave
    /// nothing.
    /// </summary>
    bool isConnected,
        isCutOff,
        isFaking;

    /// <summary>This is for code that nobody injects. Until a poll has failed, the device's own word counts.</summary>
    public static bool IsOnline =>
        Device.IsOnline
        && IocRoot.Current?.MainContext.Binder.Get<NetworkCheck>()
            is not ({ isCutOff: true } or { isFaking: true });

    /// <summary>The address that is asked for. While it is empty, the device's own word counts.</summary>
    public static string NetworkCheckUrl { get; private set; } = "";

    [PostConstruct]
    void Init()
    {
        NetworkCheckUrl = parameters.GetString(nameof(NetworkCheckUrl), "");
        string standard = (string)GameApplication.GetConfiguration("connection")["networkCheckUrl"];
        if (NetworkCheckUrl != "" && Device.IsDeveloper)
            Log.Plain($"Overriding default network check url with url: {NetworkCheckUrl}", Tag);
        // The address from the parameters wins; the configured one is the fallback and gets the
        // package id as its query. When both are empty, no request is made.
        if (NetworkCheckUrl == "" && standard != "")
            NetworkCheckUrl = $"{standard}?bundleId={Device.PackageId}";
        // Comes last because Poll reads the address chosen above.
        routineRunner.StartRoutine(Poll());
    }

    public bool HasInternetConnection() => !isFaking && isConnected;

    IEnumerator Poll()
    {
        while (true)
        {
            bool connected = Device.IsOnline;
            // Without a device connection no request is sent, and isCutOff keeps its last value;
            // IsOnline is false then anyway, since it asks the device first.
            if (connected && NetworkCheckUrl != "")
            {
                var reply = Web.Touch($"{NetworkCheckUrl}?p={Chance.Range(1, 100_000_000)}"); // a second question mark keeps caches from answering
                yield return reply;
                // An answer with an empty body counts as no connection.
                connected = reply.Bytes.Length > 0;
                isCutOff = !connected;
            }
            if (connected != isConnected)
            {
                isConnected = connected;
                networkConnectionChangedSignal.Dispatch(connected);
            }
            // The pause begins after the reply, so a round lasts five seconds plus the time of the
            // request.
            yield return Wait.Seconds(CheckDelay);
        }
    }

    /// <summary>One fresh answer.</summary>
    public void CheckInternetConnectionAsync(Action<bool> callback)
    {
        routineRunner.StartRoutine(Steps());

        IEnumerator Steps()
        {
            if (NetworkCheckUrl == "")
            {
                // Waits one step, so that the callback comes later here too, as it does after a
                // request.
                yield return null;
                callback(Device.IsOnline);
                yield break;
            }
            var reply = Web.Touch(NetworkCheckUrl);
            yield return reply;
            // Judged by the error and not by the body. The answer goes to the callback alone:
            // isConnected stays as it is and no signal is sent.
            callback(string.IsNullOrEmpty(reply.Error));
        }
    }

    public void ShowNoConnectionPopup() => ShowNoConnectionPopup("", "No internet Connection");

    public void ShowNoConnectionPopup(string title, string message) =>
        genericDialog.Show(
            new()
            {
                hasCloseButton = false,
                title = title,
                message = message,
                buttons = [new("OK")],
            },
            isOverriding: true,
            isCloseOnOutSideTap: false,
            stacking: false
        );

    public void ShowNoSocialServicePopup()
    {
        if (Device.Platform == Platform.Phone)
            ShowNoConnectionPopup(
                "Not Connected to Google Play",
                "Login to Google Play through device settings"
            );
        else
            ShowNoConnectionPopup(
                "Not connected to Game Center",
                "Login to Game Center through device settings"
            );
    }

    public bool IsFakingNoConnection() => isFaking;

    /// <summary>Lets a developer play as if there were no connection.</summary>
    public void SetFakeNoConnection(bool fake)
    {
        Log.Plain($"SetFakeNoConnection : {fake}", Tag);
        if (Device.IsDeveloper)
            isFaking = fake;
        else
            Log.Error("Faking no connection is only allowed in development builds", Tag);
    }
}

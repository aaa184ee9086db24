using System.Collections;

namespace Hemline;

/// <summary>Knows what the player allows the game to do on her device, and asks her for more.</summary>
public interface IAndroidPermissionWrapper
{
    bool IsPermissionGranted(string permission);
    bool ShouldShowRequestPermissionRationale(string permission);
    Promise<PermissionRequestResult> RequestPermissions(IReadOnlyList<string> permissions);
}

// Permissions. A desktop grants them unasked; elsewhere the player reads why before the system asks her.
public sealed partial class KivoPluginManager
{
    public const string PERMISSION_READ_EXTERNAL_STORAGE =
            "android.permission.READ_EXTERNAL_STORAGE",
        PERMISSION_WRITE_EXTERNAL_STORAGE = "android.permission.WRITE_EXTERNAL_STORAGE",
        PERMISSION_CAMERA = "android.permission.CAMERA";

    /// <summary>The setting that remembers refusals, by the bits below.</summary>
    public const string PermissionRequestFlag = nameof(PermissionRequestFlag);

    /// <summary>To the player, reading files and writing them is one permission.</summary>
    static readonly Dictionary<string, int> permissionFlags = new()
    {
        [PERMISSION_CAMERA] = 1,
        [PERMISSION_READ_EXTERNAL_STORAGE] = 2,
        [PERMISSION_WRITE_EXTERNAL_STORAGE] = 2,
    };

    /// <summary>Takes the answer to the request that is under way.</summary>
    Action? readAnswer;

    /// <summary>Ends with whether the game has the permission. One that it has no use for is refused.</summary>
    public IEnumerator RequestPermission(
        string permission,
        string rationale,
        Action<bool>? endAction
    )
    {
        Note($"[{permission}] {rationale}");
        bool granted = false;
        if (
            permissionFlags.TryGetValue(permission, out int flag)
            && KivoRoot.GetInstance<IAndroidPermissionWrapper>() is { } system
        )
        {
            granted = system.IsPermissionGranted(permission);
            bool mayAsk = !granted;
            if (mayAsk && system.ShouldShowRequestPermissionRationale(permission))
            {
                Note("ShouldShowRequestPermissionRationale -> true");
                yield return Explain(rationale, Language.Get("common_ok"), "", null);
            }
            else if (mayAsk && (Settings.GetInt(PermissionRequestFlag) & flag) != 0)
            {
                Note("already request");
                yield return LeadToSettings(rationale, agreed => mayAsk = agreed);
            }
            if (mayAsk)
                yield return Ask(system, permission, answer => granted = answer);
            if (mayAsk && !granted)
            {
                Settings.Set(PermissionRequestFlag, Settings.GetInt(PermissionRequestFlag) | flag);
                Settings.Save();
            }
        }
        endAction?.Invoke(granted);
    }

    static void Note(string text) => Log.Plain($"RequestPermission: {text}");

    IEnumerator Explain(string rationale, string button, string other, Action<bool>? endAction)
    {
        Note("show request rationale");
        string title = Language.Get("txt_prompt_title_info");
        return ShowAlert(title, rationale, button, other, endAction);
    }

    /// <summary>A system does not ask again what was refused once; its settings can still be changed.</summary>
    IEnumerator LeadToSettings(string rationale, Action<bool> endAction)
    {
        bool agreed = false;
        yield return Explain(
            rationale,
            Language.Get("txt_permission_open_settings"),
            Language.Get("common_cancel"),
            first => agreed = first
        );
        if (agreed)
        {
            Note("OpenAppSettings start");
            OpenAppSettings();
            yield return Wait.FrameEnd;
            yield return Wait.FrameEnd;
            Note("OpenAppSettings end");
        }
        endAction(agreed);
    }

    /// <summary>A desktop has no page of settings for each program, so this only notes the wish.</summary>
    public void OpenAppSettings() => Log.Plain(nameof(OpenAppSettings));

    IEnumerator Ask(IAndroidPermissionWrapper system, string permission, Action<bool> endAction)
    {
        Note("request start");
        yield return Wait.Seconds(.2f);
        bool? answer = null;
        void Take(bool granted)
        {
            Note($"[{permission}]<->[{permission}]: {granted}");
            answer = granted;
            readAnswer = null;
        }
        readAnswer = () => Take(system.IsPermissionGranted(permission));
        system
            .RequestPermissions([permission])
            .Then(result =>
            {
                if (answer is null)
                    Take(result.IsGranted(permission));
            });
        while (answer is null)
            yield return null;
        Note($"request end -> granted: {answer}");
        endAction(answer.Value);
    }

    /// <summary>The system's own question takes the focus. When that is back, the player has answered.</summary>
    void OnAppFocus(bool focused)
    {
        if (!focused)
            return;
        Log.Plain("the game has the focus again");
        readAnswer?.Invoke();
    }
}

/*
 * Checks and requests permissions through the publisher's permission service. Checks return at
 * once, while a request returns a promise that is resolved later, when the event system reports a
 * matching result.
 */
namespace Hemline;

public sealed class ZuzuAndroidPermissionsWrapper()
    : QXPWrapper(ZUZUMgr.Instance.Bridge, NativeNames.Permissions),
        IAndroidPermissionWrapper
{
    public bool IsPermissionGranted(string permission)
    {
        Note($"IsPermissionGranted :{permission}");
        // A null answer, or one that is no bool, counts as not granted.
        return Call("checkSelfPermission", permission) is true;
    }

    public bool ShouldShowRequestPermissionRationale(string permission)
    {
        Note($"ShouldShowRequestPermissionRationale :{permission}");
        return Call("shouldShowRequestPermissionRationale", permission) is true;
    }

    /// <summary>Takes only an answer that names one of its own permissions, or an empty one: the player broke off.</summary>
    public Promise<PermissionRequestResult> RequestPermissions(IReadOnlyList<string> permissions)
    {
        Note($"RequestPermissions: {string.Join(", ", permissions)}");
        if (!IsThere) // nobody would ever answer
            return Promise<PermissionRequestResult>.Resolved(new());
        Promise<PermissionRequestResult> promise = new();
        var events = ZuzuEventSystem.Instance;
        void OnResult(string[] names, bool[] granted)
        {
            // With A and B requested, an answer naming B and C is taken, while one naming C alone
            // is left for another request.
            if (names.Length > 0 && !names.Any(permissions.Contains))
                return;
            // Taken off before resolving, so a later result cannot resolve this promise a second
            // time.
            events.OnRequestPermissionsResultEvent -= OnResult;
            promise.Resolve(PermissionRequestResult.Create(names, granted));
        }
        // Subscribed before the call, so the answer finds its listener.
        events.OnRequestPermissionsResultEvent += OnResult;
        Call("requestPermissions", string.Join(';', permissions));
        return promise;
    }

    static void Note(string text) => Log.Plain(text, nameof(ZuzuAndroidPermissionsWrapper));
}

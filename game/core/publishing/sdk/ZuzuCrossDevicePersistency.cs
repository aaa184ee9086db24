namespace Hemline;

public enum CDPReason
{
    SERVER_CHANGE,
    ACCOUNT_CHANGE,
}

/// <summary>Whose copy holds after the store has changed; the last leaves it to the publisher.</summary>
public enum CDPResponse
{
    LOCAL,
    REMOTE,
    INTERNAL_ZUZU,
}

/// <summary>Texts by key that follow a player from one device to another.</summary>
public sealed class ZuzuCrossDevicePersistency(INativeBridge bridge)
    : QXPWrapper(bridge, NativeNames.CrossDevice),
        IZuzuService
{
    public string? ObjectForKey(string key) => Call("objectForKey", key) as string;

    public void SetObjectForKey(string value, string key) => Call("setObjectForKey", value, key);

    /// <summary>The answer to <see cref="ZuzuEventSystem.OnCDPStoreChangeEvent"/>.</summary>
    public void OnStoreChangeResponse(CDPResponse response) =>
        Call("onStoreChangeResponse", (int)response);
}

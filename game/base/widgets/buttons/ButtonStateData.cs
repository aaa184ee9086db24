namespace Hemline;

/// <summary>What a video opened for a while, by key. Not saved.</summary>
public sealed class ButtonStateData
{
    readonly HashSet<string> releaseItemList = [];

    public static ButtonStateData Instance { get; } = new();

    public void AddRelease(string key) => releaseItemList.Add(key);

    public bool IsReleased(string key) => releaseItemList.Contains(key);

    public void RemoveRelease(string key) => releaseItemList.Remove(key);

    public void Clear() => releaseItemList.Clear();
}

namespace Hemline;

/// <summary>What a video opened for a while, by key. Not saved.</summary>
public sealed class ButtonStateData
{
    readonly HashSet<string> m_ReleaseItemList = [];

    public static ButtonStateData Instance { get; } = new();

    public void AddRelease(string key) => m_ReleaseItemList.Add(key);

    public bool IsReleased(string key) => m_ReleaseItemList.Contains(key);

    public void RemoveRelease(string key) => m_ReleaseItemList.Remove(key);

    public void Clear() => m_ReleaseItemList.Clear();
}

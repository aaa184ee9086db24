namespace Hemline;

/// <summary>What a button offers a video for.</summary>
public sealed class RvLockableItemData(string key = "", bool isAfterwGrey = false)
{
    public string itemId = key;
    public KivoLockType lockType = KivoLockType.RV;

    /// <summary>After the video the button turns grey instead of plain.</summary>
    public bool IsAfterwGrey = isAfterwGrey;
}

namespace Hemline;

/// <summary>What the label of a lockable button says.</summary>
public enum LabelState
{
    None = 0,
    Level = 1,
    GetFree = 2,
    Price = 4,
}

/// <summary>A padlock and the level that opens it.</summary>
public sealed class MBButtonLockState : Component
{
    [Bind]
    Label m_LockLevel = null!;

    public static string LevelText(string level) =>
        $"{Language.Get("game_txt_common_lvl")} {level}";

    public void SetLockLevel(string level) => m_LockLevel.Value = LevelText(level);
}

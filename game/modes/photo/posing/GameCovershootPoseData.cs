namespace Hemline;

/// <summary>One pose that a pose button offers.</summary>
public sealed class GameCovershootPoseData
{
    public const int PosesOfASet = 6;

    public int m_Index;
    public KivoLockType m_LockType = KivoLockType.Non;

    /// <summary>The pose is for two: the partner plays <see cref="m_AnimName2"/>.</summary>
    public bool isDoubleDate;
    public string m_AnimName = "",
        m_AnimName2 = "";

    public string IconPath => isDoubleDate ? $"double_date_pose0{m_Index}" : m_AnimName;

    /// <summary>The six free poses whose clips are named by a prefix and "01" to "06".</summary>
    public static List<GameCovershootPoseData> Set(string prefix) =>
        [
            .. Enumerable
                .Range(0, PosesOfASet)
                .Select(index => new GameCovershootPoseData
                {
                    m_Index = index,
                    m_AnimName = $"{prefix}{index + 1:D2}",
                }),
        ];
}

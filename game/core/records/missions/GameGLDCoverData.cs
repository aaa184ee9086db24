namespace Hemline;

public sealed class GameGLDCoverData
{
    public List<int> FinishIds = [];

    /// <summary>Cover texts that were not printed yet, for each kind of layout.</summary>
    public List<int> SmallTextListFullHp = [];
    public List<int> SmallTextListHOnly = [];
    public List<int> SmallTextListPOnly = [];
    public int SelectPoseIndex = 1;
    public CoverBean? CurBean;
}

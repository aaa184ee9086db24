namespace Hemline;

/// <summary>Magazine covers. From a certain level on each level has one, and does not end without it.</summary>
public sealed partial class GameGLDCoverUnit : GameGLDControlUnitBase
{
    const int Offered = 3;

    protected override string Key => "GameGLDCoverUnit";

    protected override int GetPart() => 2;

    public GameGLDCoverData CoverData => GLDStateModel2.CoverData;
    public CoverBean? CurBean => CoverData.CurBean;

    // Words that were not printed yet. Whoever prints some takes them out.
    public List<int> SmallTextListFullHp => Refill(CoverData.SmallTextListFullHp, 1, 30);
    public List<int> SmallTextListHOnly => Refill(CoverData.SmallTextListHOnly, 31, 42);
    public List<int> SmallTextListPOnly => Refill(CoverData.SmallTextListPOnly, 43, 50);

    static List<int> Refill(List<int> texts, int first, int last)
    {
        if (texts.Count == 0)
            texts.AddRange(Enumerable.Range(first, last - first + 1));
        return texts;
    }

    public CoverConfigBean? GetConfigBeanByID(int id) =>
        GLDSync.CoverDesign.data.Find(row => row.ConfigID == id);

    /// <param name="level">-1 for the current one.</param>
    public CoverConfigBean? GetConfigBeanByLevel(int level = -1)
    {
        if (level < 0)
            level = Owner.MissionUnit.GetCurLevel();
        return GLDSync.CoverDesign.data.Find(row => row.needLevel == level);
    }

    public CoverTextConfigBean? GetTextConfigBean(int id) => GLDSync.CoverDesignText.GetBean(id);

    public bool hasFinishCoverByLevel(int level = -1) =>
        !Owner.CanPlay(MissionType.Cover)
        || GetConfigBeanByLevel(level) is not { } row
        || CoverData.FinishIds.Contains(row.ConfigID);

    /// <summary>The level's cover, which nobody has stored yet: after its orders, or earlier for a player who has energy for nothing more.</summary>
    public CoverBean? CreateCoverBean() =>
        CurBean is null
        && Owner.MissionUnit.GetCurMissionCount() < GameGLDConfig.MAX_MISSION_COUNT
        && Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.COVER_START_LEVEL
        && !hasFinishCoverByLevel()
        && (
            Owner.MissionUnit.CheckMissionAllFinishByLevel()
            || GLDStateModel.Energy.GetEnergy()
                is >= GameGLDConfig.COVER_ENERGY_RANGE_MIN
                    and <= GameGLDConfig.COVER_ENERGY_RANGE_MAX
        )
            ? OnCreateCoverBean(GetConfigBeanByLevel()!.ConfigID)
            : null;

    public CoverBean OnCreateCoverBean(int id) =>
        new()
        {
            MissionID = $"MC{id:D3}",
            ConfigID = id,
            // They are shown in the agency's order.
            ClientIds = [.. Models.Runway.Intersect(Models.Book(Models.Runway, Offered))],
        };

    public void AcceptCoverBean(CoverBean bean, bool save)
    {
        if (CurBean is not null)
            return;
        bean.State = CoverState.Accept;
        CoverData.CurBean = bean;
        Save2If(save);
    }

    /// <summary>The finished cover and the level that it may bring are saved together.</summary>
    public void FinishMission(bool save)
    {
        if (CurBean is not { } bean)
            return;
        if (save)
            Owner.Together(() => Finish(bean));
        else
            Finish(bean);
    }

    void Finish(CoverBean bean)
    {
        Finish(bean.ConfigID);
        ClearSavedAvatarImage();
        Owner.MissionUnit.CheckLevelup();
        Owner.CountBonusMission();
        if (bean.ConfigID == GameGLDConfig.FESTIVAL_COVER_MISSION)
            Owner.FestivalUnit.FinishFestivalCover(save: false);
        CoverData.CurBean = null;
    }

    void Finish(int id)
    {
        if (!CoverData.FinishIds.Contains(id))
            CoverData.FinishIds.Add(id);
    }

    /// <summary>The covers of lower levels count as done.</summary>
    public void UptoLevel(int level = -1, bool save = true)
    {
        if (level < 0)
            level = Owner.MissionUnit.GetCurLevel();
        foreach (var row in GLDSync.CoverDesign.data.Where(row => row.needLevel < level))
            Finish(row.ConfigID);
        Save2If(save);
    }

    public static void ClearSavedAvatarImage()
    {
        foreach (string name in GameGLDConfig.COVR_DESIGN_SHOT)
            KVShot.DeleteTextureInPersistentDataPath(name);
    }
}

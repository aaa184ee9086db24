namespace Hemline;

/// <summary>The list of all achievements, with the waiting rewards at its top.</summary>
public sealed class GameAchievementPanel : SlidingPanel
{
    readonly List<GameAchievementItemView> achievementItems = [];

    public static void Create() => KivoMainController.ShowPopup("Prefab_AchievementPanel");

    protected override void Fill()
    {
        var beans = GLDControl
            .AchievementUnit.GetAchievementBeans()
            .Where(static bean => bean.ConfigBean is not null)
            .OrderByDescending(static bean => bean.Order);
        foreach (var bean in beans)
        {
            var row = AddRow<GameAchievementItemView>("Prefab_AchievementItem");
            row.SetData(bean);
            row.OnRefreshUIEvent = Refresh;
            achievementItems.Add(row);
        }
        DDNA.SceneChanged(DDNASceneName.home_scene, DDNASceneName.achievementScene);
    }

    /// <summary>One claim can change the other rows: vouchers that are no longer needed become gems.</summary>
    void Refresh() => achievementItems.ForEach(static row => row.UpdateUI());

    protected override void OnDestroyed()
    {
        if (achievementItems.Count > 0)
            DDNA.SceneChanged(DDNASceneName.achievementScene, DDNASceneName.home_scene);
        base.OnDestroyed();
    }
}

namespace Hemline.Spare;

/// <summary>
/// Sends what the configuration models have loaded to the game server, for a developers' scene. The command of the same name sends what the
/// game ships.
/// </summary>
public sealed class UploadConfig : GameView
{
    [Inject]
    public IGameDB gameDB = null!;

    [Inject]
    public ItemConfigModel itemConfigModel = null!;

    [Inject]
    public AchievementsConfigModel achievementsConfigModel = null!;

    [Inject]
    public LeaderboardConfigModel leaderboardConfigModel = null!;

    [Inject]
    public GeneralParameterConfigModel generalParametersConfigModel = null!;

    [Inject]
    public CategoryConfigModel categoryConfigModel = null!;

    [Inject]
    public TextConfigModel textConfigModel = null!;

    [Inject]
    public ModelSyncService modelSyncService = null!;

    [Inject]
    public RankConfigModel rankConfigModel = null!;

    [Inject]
    public Binder injectionBinder = null!;

    public void UploadConfigModel<T>(ConfigModel<T> model)
        where T : class, IConfigData, new()
    {
        foreach (var row in model.GetAllConfigs())
            StartRoutine(modelSyncService.UploadConfig(row));
    }
}

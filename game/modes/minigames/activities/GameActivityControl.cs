namespace Hemline;

/// <summary>The tracker's record of one activity.</summary>
public sealed class ActivityStateData(ActivityItemData item, ActivityPackData pack)
{
    public ActivityName ActivityName => ItemData.ActivityName;
    public ActivityItemData ItemData { get; } = item;
    public ActivityPackData PackData { get; } = pack;

    /// <summary>How far the activity was when the tracker last looked.</summary>
    public ActivityProgress Progress { get; set; } = item.Progress;
}

/// <summary>Knows which activities are on, and announces each once in a run of the game.</summary>
public sealed class GameActivityControl
{
    /// <summary>The activities whose tip is still to be shown; null before the first look.</summary>
    List<ActivityStateData>? needTipPopupList;

    public GameActivityControl()
    {
        ConfigData.InitConfig();
        StateData =
        [
            .. ConfigData.PackData.Values.Select(pack => new ActivityStateData(
                ConfigData.GLDData[pack.ActivityName],
                pack
            )),
        ];
    }

    public static GameActivityControl Instance => KivoRoot.GetInstance<GameActivityControl>()!;

    public ActivityConfigData ConfigData { get; } = new();
    public List<ActivityStateData> StateData { get; }

    public bool IsWheelActivity => GetStateData(ActivityName.WheelFrenzy)!.ItemData.IsEffective;

    public ActivityStateData? GetStateData(ActivityName name) =>
        StateData.Find(state => state.ActivityName == name);

    /// <summary>The frenzy means nothing to a player whose wheels are not set up yet.</summary>
    public static bool IsWheelSaleDisable(ActivityName name) =>
        name == ActivityName.WheelFrenzy
        && GameGLDControl.Instance!.SpinWheelUnit.Data.SpinWheelState == WheelDay.NotSetUp;

    public void UpdateStateData()
    {
        bool isFirstLook = needTipPopupList is null;
        needTipPopupList ??= [];
        foreach (var state in StateData)
        {
            bool wasOn = !isFirstLook && state.Progress == ActivityProgress.Begin;
            state.Progress = state.ItemData.Progress;
            if (state.Progress != ActivityProgress.Begin)
                needTipPopupList.Remove(state);
            else if (!wasOn)
                needTipPopupList.Add(state);
        }
    }

    /// <summary>Opens the next tip that is due. False when there is none; the action does not run then.</summary>
    public bool PlayActivityPopup(Action onClose)
    {
        UpdateStateData();
        if (
            needTipPopupList!.Find(static state => !IsWheelSaleDisable(state.ActivityName))
            is not { } due
        )
            return false;
        needTipPopupList.Remove(due);
        if (
            KivoMainController.ShowPopup<GameActivityTipPopup>(due.PackData.TipPopupPath)
            is not { } popup
        )
            return false;
        popup.onClose = onClose;
        return true;
    }
}

/// <summary>Brings the one tracker of this run.</summary>
public sealed class GameActivityModule : KivoModuleBase
{
    protected override void InitObjects()
    {
        base.InitObjects();
        BindValue(new GameActivityControl());
    }
}

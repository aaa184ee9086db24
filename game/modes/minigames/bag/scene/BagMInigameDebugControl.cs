/*
 * Restarts the round with a layout typed by a developer. The number and the debug flag go into the
 * shared BagMinigameData, then the scene manager is asked to restart, and it calls UpdateUi after
 * the next deal.
 */
namespace Hemline;

/// <summary>The developer's panel of the bags' scene: it deals a chosen layout.</summary>
public sealed class BagMInigameDebugControl : GameView
{
    const int LastLayout = GameGLDConfig.MAX_BAG_MINIGAME_COUNT - 1;

    [Inject]
    BagMinigameData BagMinigameData = null!;

    [Bind]
    Node _debugRoot = null!;

    [Bind]
    TextInput _textSelectMissionId = null!;

    [Bind]
    Label _textInfo = null!,
        _fromType = null!;

    public static bool IsOffered =>
        KivoDebugSettingsData.Instance is { IsGlobalEnabled: true, IsSvEnabled: false };

    protected override void OnCreated()
    {
        base.OnCreated();
        _debugRoot.Active = IsOffered;
    }

    public void UpdateUi() =>
        _fromType.Value = BagMinigameData.IsEntryViaRv ? "from retry" : "from normal";

    void StartDesignateMission()
    {
        // Empty text, "abc" or "-1" ends in the hint and leaves the shared data as it was.
        if (
            !int.TryParse(_textSelectMissionId.Value.Trim(), out int layout)
            || layout is < 0 or > LastLayout
        )
        {
            _textInfo.Value = $"a number from 0 to {LastLayout}, please";
            return;
        }
        // Stored before the request, as the manager's routine clears and deals from this data.
        BagMinigameData.IsDebugMode = true;
        BagMinigameData.DesignateIndex = layout;
        Node.Get<BagMinigameSceneManager>()?.OnRestartMinigame();
        _textInfo.Value = _textSelectMissionId.Value = "";
    }
}

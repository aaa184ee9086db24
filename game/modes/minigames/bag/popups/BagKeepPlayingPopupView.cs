namespace Hemline;

/// <summary>Shows the keys that were found, and asks whether to collect or to play on. The round does not open it.</summary>
public sealed class BagKeepPlayingPopupView : GameGenericPopupBase
{
    [Inject]
    BagMinigameData BagMinigameData = null!;

    [Bind]
    List<Node> _keys = [];

    public static BagKeepPlayingPopupView? Create() =>
        Host.Current.World.First<BagKeepPlayingPopupView>()
        ?? MBPopup.Create<BagKeepPlayingPopupView>("Prefab_BagKeepPlayingPopup");

    protected override void Start()
    {
        base.Start();
        foreach (var key in _keys.Take(BagMinigameData.RewardedKeyNum))
            key.Active = true;
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName != "Collect")
            return;
        m_PopupKey = BagMinigameSceneManager.CollectKey;
        CloseBtnClick();
    }
}

namespace Hemline;

/// <summary>The store of tickets for gems, for a player who wants to play and has none.</summary>
public sealed class BagMinigameStoreControl : GameGenericPopupBase
{
    /// <summary>Opens it unless it is open. The scene and the button are what analytics names as the way here.</summary>
    public static void Create(DDNASceneName scene, string button)
    {
        if (Host.Current.World.First<BagMinigameStoreControl>() is not null)
            return;
        KivoSignals.GameDDNAShopSourceSingle.Dispatch(scene.ToString(), button);
        KivoSignals.GameDDNAShopNameSingle.Dispatch(DDNAShopName.main_ticket);
        ShowPopup("Store_BagTicket_Gem");
    }

    protected override void Start()
    {
        base.Start();
        DDNA.Send(DDNAType.shopEntered);
    }

    protected override void ClosePopup()
    {
        DDNA.Send(DDNAType.shopClicked, new() { ["buttonID"] = "shopClose" });
        base.ClosePopup();
    }

    protected override void OnDestroyed()
    {
        KivoSignals.GameDDNAShopClearSingle.Dispatch();
        base.OnDestroyed();
    }
}

namespace Hemline;

/// <summary>The store of tickets for gems, for a player who wants to play and has none.</summary>
public sealed class BagMinigameStoreControl : GameGenericPopupBase
{
    /// <summary>Opens it unless it is open. The scene and the button are what analytics names as the way here.</summary>
    public static void Create(DDNASceneName scene, string button)
    {
        if (Host.Current.World.First<BagMinigameStoreControl>() is not null)
            return;
        StoreReport.Source(scene, button);
        StoreReport.Opening(DDNAShopName.main_ticket);
        ShowPopup("Store_BagTicket_Gem");
    }

    protected override void Start()
    {
        base.Start();
        StoreReport.Entered();
    }

    protected override void ClosePopup()
    {
        StoreReport.Clicked(StoreReport.CloseButton);
        base.ClosePopup();
    }

    protected override void OnDestroyed()
    {
        StoreReport.Gone();
        base.OnDestroyed();
    }
}

using System.Numerics;

namespace Hemline;

/// <summary>Something was tapped in a plain store: "Close", "Main_Store", or the name of a pack.</summary>
public sealed class StoreClickSignal : Signal<string>;

/// <summary>The plain main store, which only reports what is tapped. The game's own store is <see cref="MainStoreControl"/>.</summary>
public sealed class KivoMainStorePopManager : StorePopManager
{
    /// <summary>The pack for which it was last opened.</summary>
    public static KivoStoreID MiniStoreID = KivoStoreID.None;

    [Inject]
    StoreClickSignal storeClickSignal = null!;

    public override void CloseBtnClick()
    {
        storeClickSignal.Dispatch("Close");
        base.CloseBtnClick();
    }
}

/// <summary>An item of a plain store.</summary>
public sealed class KivoStoreItemButton : KivoUINormalButton
{
    public KivoStoreID StoreID;

    [Inject]
    StoreClickSignal storeClickSignal = null!;

    protected override void OnClick()
    {
        base.OnClick();
        storeClickSignal.Dispatch(StoreID.ToString());
    }
}

/// <summary>How the main controller opens the plain stores.</summary>
public static class PlainStores
{
    public static void ShowMainStorePopup(
        this KivoMainController main,
        Vector3 clickPosition,
        KivoStoreID storeID
    )
    {
        KivoMainStorePopManager.MiniStoreID = storeID;
        KivoMainController
            .ShowPopup<KivoMainStorePopManager>(KivoStoreKey.MainStorePopupPath)
            ?.m_ClickButtonPos = clickPosition;
    }

    public static void ShowMiniStorePopup(
        this KivoMainController main,
        KivoStoreID storeID,
        KivoMiniStoreOpenType storeOpenType = KivoMiniStoreOpenType.ItemClickMiniStore
    )
    {
        MiniStoreManager.MiniStoreID = storeID;
        MiniStoreManager.MiniStoreOpenType = storeOpenType;
        KivoMainController.ShowPopup(KivoStoreKey.MiniStorePopupPath);
    }
}

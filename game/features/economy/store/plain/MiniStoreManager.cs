/*
 * Cuts a store popup down to the items of one pack, chosen through a static field. MiniStoreID has
 * to be set before Start runs, because the items are sorted out there just once. The same id goes
 * on to the main store when the player moves there, and a store update signal closes this popup
 * too.
 */
namespace Hemline;

public enum KivoMiniStoreOpenType
{
    AutoOpenMiniStore,
    ItemClickMiniStore,
}

/// <summary>A plain store that keeps only the items of one pack, and leads on to the plain main store.</summary>
public sealed class MiniStoreManager : KivoGenericPopupBase
{
    public static KivoMiniStoreOpenType MiniStoreOpenType =
        KivoMiniStoreOpenType.ItemClickMiniStore;
    public static KivoStoreID MiniStoreID = KivoStoreID.AllItems;

    [Inject]
    KivoStoreUpdateStateSignal storeUpdateStateSignal = null!;

    [Inject]
    StoreClickSignal storeClickSignal = null!;

    [Bind]
    Node m_ItemsParent = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(storeUpdateStateSignal, ClosePopup);
    }

    protected override void Start()
    {
        // Runs before the base start, so the items of other packs have been told to go by then.
        InitButton();
        base.Start();
    }

    void InitButton()
    {
        foreach (var item in m_ItemsParent.Below<KivoStoreItemButton>())
            if (item.StoreID != MiniStoreID)
                item.Node.Destroy();
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName != "MainStore")
            return;
        storeClickSignal.Dispatch("Main_Store");
        ClosePopup();
        KivoMainController.Instance.ShowMainStorePopup(default, MiniStoreID);
    }

    public override void CloseBtnClick()
    {
        storeClickSignal.Dispatch("Close");
        base.CloseBtnClick();
    }
}

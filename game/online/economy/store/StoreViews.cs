namespace Hemline;

/// <summary>A button that buys one item of the framework's store, while there is a network.</summary>
public class BuyItemButtonView : GameView
{
    [Inject]
    ItemConfigModel itemConfigModel = null!;

    [Inject]
    SoundManager soundManager = null!;

    [Inject]
    NetworkCheck networkCheck = null!;

    [Inject]
    IStoreManager storeManager = null!;

    public string itemID = "";

    protected ItemConfigData? itemConfig { get; private set; }

    protected override void OnRegister()
    {
        base.OnRegister();
        itemConfig = itemConfigModel.GetItem(itemID);
    }

    public virtual void OnClick()
    {
        logger.Log(Tag, $"BuyItemButton itemId:{itemID} click");
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        if (networkCheck.HasInternetConnection())
            storeManager.BuyItem(itemID, CurrencyType.AutoDetect);
        else
            networkCheck.ShowNoConnectionPopup();
    }
}

/// <summary>Opens the framework's store over whichever popup is open.</summary>
public sealed class OpenShopCommand(IModalityManager modalityManager) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug(Tag, nameof(Execute));
        modalityManager.Add(new AppModalHandle("GamePopups/ShopModal"), isOverriding: true);
    }
}

/// <summary>Marks the part of a view that holds the store's buttons.</summary>
public sealed class StorePanelView : MainView;

/// <summary>The popup around a store. The back key closes it.</summary>
public sealed class ShopModalView : BaseModalView;

/*
 * Turns granted elements into changes of the player's state, choosing the model by the element's
 * type. The command walks its list and books each element by itself, so a currency is announced
 * and saved before the next element is looked at. RewardKeeper does the same for a single reward,
 * with currencies and items only.
 */
namespace Hemline;

/// <summary>Books each granted element in the model that keeps its kind.</summary>
public sealed class CollectGameElementsCommand(
    List<GameElementData> gameElements,
    InventoryStateModel inventoryStateModel,
    CurrencyStateModel currencyStateModel,
    ProgressStateModel progressStateModel,
    ItemConfigModel itemConfigModel
) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, nameof(Execute));
        foreach (var element in gameElements)
        {
            logger.Log(Tag, $"<color=green>Collecting game element :</color> {element}");
            Collect(element);
        }
    }

    void Collect(GameElementData element)
    {
        switch (element.type)
        {
            case GameElementType.Currency:
                currencyStateModel.IncreaseCurrency(element);
                break;
            // Must stand before the plain item case, which takes every item. An item configured as
            // currency raises a balance by what the config makes of it; an unknown item gives
            // null, fails the pattern and goes to the inventory.
            case GameElementType.Item
                when itemConfigModel.GetItem(element.key) is { itemType: ItemType.Currency } purse:
                currencyStateModel.IncreaseCurrency(itemConfigModel.ToGameElement(purse));
                break;
            case GameElementType.Item:
                inventoryStateModel.IncreaseQuantity(element);
                break;
            case GameElementType.State:
                progressStateModel.IncreaseProgress(element);
                break;
        }
    }
}

/// <summary>Books what a watched video has earned.</summary>
sealed class RewardKeeper(
    CurrencyStateModel currencyStateModel,
    InventoryStateModel inventoryStateModel
) : IRewardKeeper
{
    /// <summary>
    /// Goes by the type alone, without asking the item config.
    /// </summary>
    public void Grant(GameElementData reward)
    {
        if (reward.type == GameElementType.Currency)
            currencyStateModel.IncreaseCurrency(reward);
        else if (reward.type == GameElementType.Item)
            inventoryStateModel.IncreaseQuantity(reward);
    }
}

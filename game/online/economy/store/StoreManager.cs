/*
 * Sells single items, packs and upgrade chains for virtual currencies. Both public purchases go
 * through Deal, which runs them as one transaction and wraps the result code in a resolved
 * promise. Buy is the shared path: it finds the item and its price, checks restrictions and funds,
 * charges, and grants by signal. Packs and upgrades first choose which item carries the price,
 * call Buy with it, and do their own extra work only on Success.
 */
using static Hemline.BuyItemResultCode;

namespace Hemline;

/// <summary>Sells items, packs and upgrades. A price and what it buys are saved together.</summary>
public sealed class StoreManager(
    ItemConfigModel itemConfigModel,
    ItemGroupConfigModel itemGroupConfigModel,
    InventoryStateModel inventoryStateModel,
    CurrencyStateModel currencyStateModel,
    RestrictionVerifier restrictionVerifier,
    CollectGameElementsSignal collectGameElementsSignal,
    RewardItemBoughtSignal rewardItemBoughtSignal,
    IGameDB gameDB
) : IStoreManager
{
    const string Tag = nameof(StoreManager);

    public Promise<BuyItemResult> BuyItem(string itemId, CurrencyType currencyType) =>
        Deal(() => Buy(itemId, currencyType));

    public Promise<BuyItemResult> BuyItemGroup(string groupId) =>
        Deal(() =>
            itemGroupConfigModel.GetGroup(groupId) switch
            {
                null => Fail($"Attempted to buy a non existing group with id {groupId}"),
                { type: ItemGroupConfigType.Pack } pack => BuyItemPack(pack),
                var chain => BuyUpgrade(chain),
            }
        );

    /// <summary>All prices are in virtual currencies, so the type narrows nothing.</summary>
    public bool AnyItemAvailableToBuy(CurrencyType currencyType) =>
        itemConfigModel
            .GetAllItems()
            .Where(item => !inventoryStateModel.HasItem(item.id))
            .Any(item => CanPay(item.costs) || CanPay(item.alternativeCosts));

    /// <summary>
    /// An empty price counts as not payable, so an item without costs is never reported as
    /// affordable or given away.
    /// </summary>
    bool CanPay(List<GameElementData> costs) =>
        costs.Count > 0 && currencyStateModel.SufficientCurrency(costs);

    Promise<BuyItemResult> Deal(Func<BuyItemResultCode> buy)
    {
        // The lambda overwrites this; Error is what remains if it sets no code.
        var code = Error;
        gameDB.Together(() => code = buy());
        // The purchase has finished by now, so the promise is already resolved and a refusal is
        // told by its code alone.
        return Promise<BuyItemResult>.Resolved(new(code));
    }

    BuyItemResultCode Buy(string itemId, CurrencyType currencyType = CurrencyType.AutoDetect)
    {
        if (itemConfigModel.GetItem(itemId) is not { } item)
            return Fail($"Attempted to buy a non existing item with id {itemId}");
        // The alternative price is used only when the main list is empty. It is no fallback for a
        // player who cannot pay the main one.
        if (itemConfigModel.HasAnyCosts(item))
            return BuyItemByCostArray(
                item,
                item.costs.Count > 0 ? item.costs : item.alternativeCosts
            );
        // Both branches refuse with Error; an explicit currency type merely leaves out the log
        // entry.
        return currencyType == CurrencyType.AutoDetect
            ? Fail("Attempted to purchase an item with no defined costs")
            : Error;
    }

    BuyItemResultCode BuyItemByCostArray(ItemConfigData item, List<GameElementData> costs)
    {
        // Both checks come before any change, so a refusal needs no refund. Restrictions are
        // tested first: a player who fails both gets RestrictionsNotMet.
        if (!restrictionVerifier.VerifyRestrictions(item.restrictions))
        {
            Log.Plain(
                $"StoreManager.BuyItemByCostArray - Restrictions not met for item - {item.id}",
                Tag
            );
            return RestrictionsNotMet;
        }
        if (!CanPay(costs))
        {
            Log.Plain(
                $"StoreManager.BuyItemByCostArray - Insufficient currency for item - {item.id}",
                Tag
            );
            return InsufficientCurrency;
        }
        currencyStateModel.DecreaseCurrency(costs);
        Grant(item);
        // The signal comes on top of the grant, and only for items that stand for a reward.
        if (item.itemType == ItemType.Reward)
            rewardItemBoughtSignal.Dispatch(item);
        return Success;
    }

    BuyItemResultCode BuyItemPack(ItemGroupConfigData pack)
    {
        if (pack.items.Count == 0)
            return Fail("BuyItemPack - Group contains no items");
        // A pack of one is sold at its item's own price, while a larger one needs a separate cost
        // item. For members A and B with cost item P, Buy charges the price of P and grants P, and
        // then A and B are granted without a further charge.
        bool isSingle = pack.items.Count == 1;
        if (
            (isSingle ? pack.items[0] : itemGroupConfigModel.GetPackCost(pack.id)?.id)
            is not { } priced
        )
            return Fail(
                "Cannot find Pack cost - item groups with more than one item require a pack cost item"
            );
        var code = Buy(priced);
        if (code != Success)
            Log.Plain(
                $"BuyItemPack - Will not collect game elements since buy attempt failed. Result code: {code}",
                Tag
            );
        else if (!isSingle)
            foreach (var member in pack.items.Select(itemConfigModel.GetItem))
                if (member is { itemType: not ItemType.PackCost })
                    Grant(member);
        return code;
    }

    BuyItemResultCode BuyUpgrade(ItemGroupConfigData chain)
    {
        // An empty id means that no item of the chain is in use, and the first one is then for
        // sale. An empty chain also yields an empty id, which the check below refuses along with a
        // chain that has no further step.
        string current = itemGroupConfigModel.GetUsedItemId(chain);
        string next =
            current == ""
                ? chain.items.FirstOrDefault("")
                : itemGroupConfigModel.GetNextUpgradeItemId(current, chain.id);
        if (next == "")
            return Fail(
                $"Cannot upgrade item since - no upgrade available for item in group {chain.id}"
            );
        var code = Buy(next);
        if (code != Success)
        {
            Log.Plain(
                $"BuyUpgrade - Will not collect item since buy attempt failed. Result code: {code}",
                Tag
            );
            return code;
        }
        // The switch waits for Success, so a refused upgrade leaves the current item in use. Buy
        // has granted the next item by this point.
        inventoryStateModel.SetItemUnUsed(current);
        inventoryStateModel.SetItemInUse(next);
        return code;
    }

    /// <summary>
    /// Goods leave through the signal; this class does not add them to the inventory itself.
    /// </summary>
    void Grant(ItemConfigData item) =>
        collectGameElementsSignal.Dispatch([itemConfigModel.ToGameElement(item)]);

    /// <summary>
    /// Returns the code as well as logging, so that a caller can refuse in one expression. It is
    /// for bad ids and configuration; unmet restrictions and lack of funds are logged as plain
    /// messages.
    /// </summary>
    static BuyItemResultCode Fail(string reason)
    {
        Log.Error(reason, Tag);
        return Error;
    }
}

/*
 * Opens a mystery box and can grant its prize again. CollectMysteryBoxCommand checks the box, lets
 * RewardService draw and grant a prize, takes one box from the inventory, and then announces the
 * outcome as MysteryBoxData. DoubleUpMysteryBoxCommand works on such data, so it repeats the drawn
 * amounts and makes no new draw.
 */
namespace Hemline;

/// <summary>What was in a box.</summary>
public sealed class MysteryBoxData(RewardData drawn)
{
    /// <summary>
    /// A draw that gave nothing has null here, which becomes an empty list; the null rewardItemId
    /// still tells the two apart.
    /// </summary>
    public readonly List<GameElementData> rewards = drawn.rewards ?? [];
    public readonly string? rewardItemId = drawn.rewardItemId;
}

/// <summary>Opens a box: the prize comes and the box goes in one save. A box that gives nothing is kept.</summary>
public sealed class CollectMysteryBoxCommand(
    ItemConfigData mysteryBoxItem,
    RewardService rewardService,
    RewardConfigModel rewardConfigModel,
    InventoryStateModel inventoryStateModel,
    MysteryBoxOpenedSignal mysteryBoxOpenedSignal,
    IGameDB gameDB
) : GameCommand
{
    /// <summary>
    /// The box names its reward by its type key, not by its own id.
    /// </summary>
    string RewardId => mysteryBoxItem.itemTypeKey;

    public override void Execute()
    {
        logger.Log(Tag, nameof(Execute));
        if (Fault() is { } fault)
        {
            logger.LogError(Tag, fault);
            return;
        }
        // Each item is named once, so the chances follow the weights alone.
        var lots = rewardService.RewardsList(RewardId).Select(static item => item.id);
        // Declared outside the lambda, so that the result outlives the transaction.
        RewardData drawn = new();
        gameDB.Together(() =>
        {
            drawn = rewardService.CollectRandomReward(RewardId, lots, checkIfEligible: true);
            // The id is null when the reward is not yet due, its restrictions fail or no item can
            // be drawn; the box then stays.
            if (drawn.rewardItemId is not null)
                inventoryStateModel.DecreaseQuantity(mysteryBoxItem.id, 1);
        });
        mysteryBoxOpenedSignal.Dispatch(new(drawn));
    }

    string? Fault()
    {
        if (mysteryBoxItem.itemType != ItemType.Reward)
            return $"CollectMysteryBox - input item is not of reward type : {mysteryBoxItem.id}";
        // The first null means that no such reward exists, while the null returned for MysteryBox
        // means that there is no fault.
        return rewardConfigModel.GetById(RewardId)?.rewardType switch
        {
            null => $"Cannot find reward with id : {RewardId}",
            RewardType.MysteryBox => null,
            _ =>
                $"Attempted to collect mystery box using a reward of a different type. Reward Id: {RewardId}",
        };
    }
}

/// <summary>Grants the prize of a box once more.</summary>
public sealed class DoubleUpMysteryBoxCommand(
    MysteryBoxData mbData,
    CollectGameElementsSignal collectGameElementsSignal
) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, "Doubling up mystery box prizes");
        // The amounts already contain the multipliers of the first grant. No claim is recorded and
        // no box is taken here.
        collectGameElementsSignal.Dispatch(mbData.rewards);
    }
}

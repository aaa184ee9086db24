/*
 * Registers the economy's signals, models, services and commands with a MainContext, one binder
 * class for each feature. A signal with a command bound to it is a request: whoever wants the work
 * done dispatches the signal, and the command carries it out. The signals without a command are
 * announcements, left to whoever listens. The binders lean on each other, because constructors in
 * one group ask for types registered in another.
 */
namespace Hemline;

sealed class BindMatch : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<MatchEndSignal>();
        context.Share<MatchRestoreSignal>();
        context.Share<MatchStartSignal>();
        context.Share<MatchScoreUpdatedSignal>();
        // MatchStateModel takes the start, end and score signals in its constructor, so they
        // belong in the same context as the model.
        context.Share<MatchStateModel>().Also<IMatchScore>();
    }
}

sealed class BindRewardService : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<RewardConfigModel>();
        context.Share<RewardItemConfigModel>();
        context.Share<RewardStateModel>();
        context.Share<RewardService>();
    }
}

sealed class BindMysteryBox : MainBindings
{
    public override void Bind(MainContext context)
    {
        // Opening and doubling up are requests with a command each, while MysteryBoxOpenedSignal
        // between them has none and only tells of a result.
        context.Share<OpenMysteryBoxSignal>();
        context.Commands.Bind<OpenMysteryBoxSignal>().To<CollectMysteryBoxCommand>();
        context.Share<MysteryBoxOpenedSignal>();
        context.Share<DoubleUpMysteryBoxSignal>();
        context.Commands.Bind<DoubleUpMysteryBoxSignal>().To<DoubleUpMysteryBoxCommand>();
    }
}

sealed class BindStore : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<RewardItemBoughtSignal>();
        context.Share<StoreManager>().Also<IStoreManager>();
    }
}

sealed class BindPossessions : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<UpdateCurrencySignal>();
        context.Share<InsufficientCurrencySignal>();
        context.Share<CurrencyIncreasingSignal>();
        context.Commands.Bind<CurrencyIncreasingSignal>().To<CurrencyIncreasingCommand>();
        context.Share<CurrencyDecreasingSignal>();
        context.Commands.Bind<CurrencyDecreasingSignal>().To<CurrencyDecreasingCommand>();
        context.Share<CurrencyStateModel>();
        context.Share<UpdateItemsSignal>();
        // The inventory is reachable under two narrower interfaces as well, so a reader of worn
        // items need not depend on the whole model.
        context.Share<InventoryStateModel>().Also<IItemsInUse>().Also<IInventory>();
        context.Share<TopScoreSignal>();
        context.Share<FirstWinInLevelSignal>();
        context.Share<ProgressStateModel>();
        context.Share<CollectGameElementsSignal>();
        context.Commands.Bind<CollectGameElementsSignal>().To<CollectGameElementsCommand>();
        context.Share<IRewardKeeper, RewardKeeper>();
    }
}

sealed class BindRestrictions : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<RestrictionsNotMetSignal>();
        // The verifier needs the currency, inventory and progress models from BindPossessions, so
        // this binder is of no use without that one.
        context.Share<RestrictionVerifier>();
    }
}

sealed class BindEnergySystem : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<EnergyChargeCompleteSignal>();
        context.Share<EnergyConsumedCompleteSignal>();
        context.Share<EnergySystemService>();
        context.Share<EnergyStateModel>();
    }
}

sealed class BindTickerService : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<TimerLoopCompleteSignal>();
        context.Share<TickerService>();
    }
}

/*
 * Shows the balances and timers of the framework's economy as text and offers actions that change
 * them. Each update polls the soft and hard currency and the box count and compares them with the
 * last set shown, so the actions need not refresh anything themselves. The two timer labels are
 * rewritten on each update, since their text moves with time. The end of a countdown arrives by
 * signal and is only logged.
 */
namespace Hemline;

/// <summary>Lets a developer play with the framework's economy, which no screen of the game uses.</summary>
public sealed class EconomyPanel : MainView
{
    const string Box = "mysteryBox",
        Gifts = "gifts",
        Countdown = "sample";

    [Inject]
    CurrencyStateModel currencies = null!;

    [Inject]
    InventoryStateModel inventory = null!;

    [Inject]
    ItemConfigModel itemConfigModel = null!;

    [Inject]
    RewardService rewards = null!;

    [Inject]
    TickerService ticker = null!;

    [Inject]
    OpenMysteryBoxSignal openMysteryBoxSignal = null!;

    [Inject]
    TimerLoopCompleteSignal? timerLoopCompleteSignal;

    [Bind]
    Label soft = null!,
        hard = null!,
        boxes = null!,
        giftTime = null!,
        countdown = null!;
    (int, int, int)? shown;

    protected override void AddListeners() =>
        Listen(timerLoopCompleteSignal, id => logger.Log(Tag, $"the countdown '{id}' is over"));

    protected override void OnUpdate()
    {
        if (!IsRegistered)
            return;
        var owned = (
            currencies.GetCurrencyAmount(nameof(CurrenciesType.soft)),
            currencies.GetCurrencyAmount(nameof(CurrenciesType.hard)),
            inventory.GetQuantity(Box)
        );
        // The tuples are compared by value. The field starts as null, so the first update after
        // registration draws even when all three amounts are 0.
        if (owned != shown)
            Show(owned);
        giftTime.Value = ticker.TimeInDays(TickerService.RewardTimerID);
        countdown.Value = ticker.TimerCounter(Countdown);
    }

    void Show((int Soft, int Hard, int Boxes) owned)
    {
        shown = owned;
        soft.Value = $"{owned.Soft}";
        hard.Value = $"{owned.Hard}";
        boxes.Value = $"{owned.Boxes}";
    }

    void OnEarn(int amount) => currencies.IncreaseCurrency(CurrenciesType.soft, amount);

    void OnOpenBox()
    {
        // Without a box in the inventory nothing is sent, so the signal goes out only for a box
        // that is owned.
        if (inventory.GetQuantity(Box) > 0)
            openMysteryBoxSignal.Dispatch(itemConfigModel.GetConfig(Box));
    }

    void OnGift()
    {
        rewards.CollectReward(Gifts);
        ticker.StartRewardTimer();
    }

    void OnCountdown() => ticker.StartTimer(3, Countdown, looping: false);
}

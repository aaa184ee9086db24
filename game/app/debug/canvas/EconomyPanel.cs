using System.Collections;

namespace Hemline;

/// <summary>Lets a developer play with the framework's economy, which no screen of the game uses.</summary>
public sealed class EconomyPanel : MainView
{
    const string Box = "mysteryBox",
        Gifts = "gifts",
        Countdown = "sample";
    const float Pace = .1f;

    [Inject]
    CurrencyStateModel currencies = null!;

    [Inject]
    InventoryStateModel inventory = null!;

    [Inject]
    ItemConfigModel items = null!;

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

    protected override void AddListeners() =>
        Listen(timerLoopCompleteSignal, id => logger.Log(Tag, $"the countdown '{id}' is over"));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (IsRegistered)
            StartRoutine(Refresh());
    }

    IEnumerator Refresh()
    {
        while (true)
        {
            soft.Value = $"{currencies.GetCurrencyAmount(CurrenciesType.soft)}";
            hard.Value = $"{currencies.GetCurrencyAmount(CurrenciesType.hard)}";
            boxes.Value = $"{inventory.GetQuantity(Box)}";
            giftTime.Value = ticker.TimeInDays(TickerService.RewardTimerID);
            countdown.Value = ticker.TimerCounter(Countdown);
            yield return Wait.Seconds(Pace);
        }
    }

    void OnEarn(int amount) => currencies.IncreaseCurrency(CurrenciesType.soft, amount);

    void OnOpenBox()
    {
        if (inventory.GetQuantity(Box) > 0)
            openMysteryBoxSignal.Dispatch(items.GetConfig(Box));
    }

    void OnGift()
    {
        rewards.CollectReward(Gifts);
        ticker.StartRewardTimer();
    }

    void OnCountdown() => ticker.StartTimer(3, Countdown, looping: false);
}

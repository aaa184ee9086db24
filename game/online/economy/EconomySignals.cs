namespace Hemline;

/// <summary>The player has a new best score, which it carries.</summary>
public sealed class TopScoreSignal : Signal<int>;

/// <summary>The player has won a level above all earlier ones, which it carries.</summary>
public sealed class FirstWinInLevelSignal : Signal<int>;

public sealed class MatchStartSignal : Signal<MatchStateData>;

public sealed class MatchEndSignal : Signal;

public sealed class MatchRestoreSignal : Signal<MatchStateData>;

/// <summary>The score is about to change. It carries the score before the change.</summary>
public sealed class MatchScoreUpdatedSignal : Signal<int>;

public sealed class CurrencyIncreasingSignal : Signal<GameElementData>;

public sealed class CurrencyDecreasingSignal : Signal<GameElementData>;

public sealed class UpdateCurrencySignal : Signal<CurrencyStateData>;

/// <summary>Somebody asked about a currency that the player has never held.</summary>
public sealed class InsufficientCurrencySignal : Signal<CurrencyStateData>;

public sealed class UpdateItemsSignal : Signal;

/// <summary>The signal carries the restrictions that failed.</summary>
public sealed class RestrictionsNotMetSignal : Signal<List<GameElementData>>;

/// <summary>All that it carries is booked before the dispatch returns.</summary>
public sealed class CollectGameElementsSignal : Signal<List<GameElementData>>;

public sealed class OpenMysteryBoxSignal : Signal<ItemConfigData>;

public sealed class MysteryBoxOpenedSignal : Signal<MysteryBoxData>;

public sealed class DoubleUpMysteryBoxSignal : Signal<MysteryBoxData>;

public sealed class RewardItemBoughtSignal : Signal<ItemConfigData>;

public sealed class EnergyChargeCompleteSignal : Signal;

public sealed class EnergyConsumedCompleteSignal : Signal;

/// <summary>A countdown has reached zero. It carries its id.</summary>
public sealed class TimerLoopCompleteSignal : Signal<string>;

/// <summary>The command that a game may bind to that signal. Here every countdown has listeners of its own instead.</summary>
public class OnTimerLoopCompleteCommand : Command
{
    public override void Execute() { }
}

namespace Hemline;

/// <summary>Books cash; spends it below 0.</summary>
public sealed class MBGoldAddSingal : Signal<int>;

/// <summary>The cash bar counts to the new balance, then runs the action.</summary>
public sealed class MBGoldbarPlaySingal : Signal<Action?>;

public sealed class MBGoldbarUpdateSingal : Signal;

/// <summary>Books likes.</summary>
public sealed class MBFansAddSingal : Signal<int>;

public sealed class MBLevelbarPlaySingal : Signal<Action?>;

/// <summary>Books energy; spends it below 0.</summary>
public sealed class MBEnergyAddSingal : Signal<int>;

/// <summary>The energy bar counts to the new balance.</summary>
public sealed class MBEnergyUpdateSingal : Signal;

/// <summary>Energy came back: the bar shows it at once.</summary>
public sealed class MBEnergyFreshSignal : Signal;

// Bars of the other balances. True makes them count, false shows the balance at once.

public sealed class MBGemFreshSignal : Signal<bool>;

public sealed class MBVoucherFreshSignal : Signal;

public sealed class MBVoucherUpdateSignal : Signal;

public sealed class MBBagTicketFreshSignal : Signal;

public sealed class MBBottleFreshSignal : Signal<bool>;

public sealed class MBFestivalCurrencyFreshSignal : Signal<bool>;

public sealed class MBColoringCurrencyFreshSignal : Signal<bool>;

public sealed class MBGlobesFreshSignal : Signal<bool>;

/// <summary>The contents of that pack have just been booked.</summary>
public sealed class StorePurchaseSuccessSignal : Signal<KivoStoreID>;

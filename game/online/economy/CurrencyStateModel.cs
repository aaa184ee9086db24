namespace Hemline;

/// <summary>The names are the keys of the balances.</summary>
public enum CurrenciesType
{
    energy,
    hard,
    soft,
}

/// <summary>The balances of the framework's currencies.</summary>
public sealed class CurrencyStateData : IStateData
{
    public List<GameElementData> currencies = [];

    public string GetStateName() => "currencyState";

    public string ToLogString() => $"CurrencyStateData: Currencies:{currencies.ArrayString()}";

    public object Clone() => Json.Copy(this);
}

/// <summary>Owns the balances, and announces each change.</summary>
public sealed class CurrencyStateModel(
    CurrencyIncreasingSignal currencyIncreasingSignal,
    CurrencyDecreasingSignal currencyDecreasingSignal,
    UpdateCurrencySignal updateCurrencySignal,
    InsufficientCurrencySignal insufficientCurrencySignal
) : StateModel<CurrencyStateData>
{
    public int GetIndex(string key) => _data.currencies.GetIndex(key);

    public int GetIndex(GameElementData currency) => GetIndex(currency.key);

    public GameElementData? GetCurrency(Enum key) =>
        (GameElementData?)Entry(key.ToString())?.Clone();

    public int GetCurrencyAmount(Enum key) => GetCurrencyAmount(key.ToString());

    public int GetCurrencyAmount(string key) => Entry(key)?.value ?? 0;

    public bool IncreaseCurrency(GameElementData amount)
    {
        currencyIncreasingSignal.Dispatch(amount);
        _data.currencies.Increase(amount);
        updateCurrencySignal.Dispatch(_data);
        return Save();
    }

    public bool IncreaseCurrency(Enum key, int value) =>
        IncreaseCurrency(GameElementData.CreateCurrency(key, value));

    public bool IncreaseCurrency(IEnumerable<GameElementData> amounts)
    {
        foreach (var amount in amounts)
            IncreaseCurrency(amount);
        return Save();
    }

    /// <summary>The answer is false when the amount was not taken.</summary>
    public bool DecreaseCurrency(GameElementData amount)
    {
        bool isTaken = SufficientCurrency(amount) && Take(amount);
        return Save() && isTaken;
    }

    public bool DecreaseCurrency(Enum key, int value) =>
        DecreaseCurrency(GameElementData.CreateCurrency(key, value));

    public bool DecreaseCurrency(IEnumerable<GameElementData> amounts)
    {
        bool areTaken = true;
        foreach (var amount in amounts)
            areTaken &= DecreaseCurrency(amount);
        return Save() && areTaken;
    }

    public bool SufficientCurrency(GameElementData amount) => Covers(amount.key, amount.value);

    public bool SufficientCurrency(Enum key, int value) => Covers(key.ToString(), value);

    /// <summary>Amounts of the same currency count together.</summary>
    public bool SufficientCurrency(IEnumerable<GameElementData> amounts) =>
        amounts
            .GroupBy(static amount => amount.key, static amount => (long)amount.value)
            .All(same => Covers(same.Key, same.Sum()));

    public bool VerifyRestriction(GameElementData restriction) =>
        GetCurrencyAmount(restriction.key) >= restriction.value;

    bool Covers(string key, long value)
    {
        if (Entry(key) is { } entry)
            return entry.value >= value;
        insufficientCurrencySignal.Dispatch(_data);
        return false;
    }

    bool Take(GameElementData amount)
    {
        var entry = Entry(amount.key)!;
        currencyDecreasingSignal.Dispatch(amount);
        int rest = entry.value - amount.value;
        entry -= amount; // refuses another type and a negative amount
        updateCurrencySignal.Dispatch(_data);
        return entry.value == rest;
    }

    /// <summary>Finds a currency without making garbage, since some ask in every frame.</summary>
    GameElementData? Entry(string key)
    {
        foreach (var entry in _data.currencies)
            if (entry.key == key)
                return entry;
        return null;
    }
}

/// <summary>A game that reports what its players earn does it here. This one does not.</summary>
public sealed class CurrencyIncreasingCommand : Command
{
    public override void Execute() { }
}

/// <summary>A game that reports what its players spend does it here. This one does not.</summary>
public sealed class CurrencyDecreasingCommand : Command
{
    public override void Execute() { }
}

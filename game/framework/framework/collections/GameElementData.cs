namespace Hemline;

public enum GameElementType
{
    Currency,
    Item,
    State,
}

/// <summary>An amount of a currency, an item or a counter.</summary>
public sealed class GameElementData(GameElementType type, string key, int value) : ICloneable
{
    public GameElementType type = type;
    public string key = key;
    public int value = value;

    public GameElementData()
        : this(GameElementType.Currency, "", 0) { }

    public static GameElementData CreateCurrency(Enum currency, int amount) =>
        new(GameElementType.Currency, currency.ToString(), amount);

    public static GameElementData CreateItem(string key, int amount) =>
        new(GameElementType.Item, key, amount);

    public static GameElementData CreateState(string key, int amount) =>
        new(GameElementType.State, key, amount);

    public object Clone() => MemberwiseClone();

    /// <summary>Whether both speak of the same thing, whatever their amounts.</summary>
    public bool IsSame(GameElementData other) => type == other.type && key == other.key;

    /// <summary>Grows this amount. False, logged, for another type or a negative amount.</summary>
    public bool Add(GameElementData other) => Fits(other) && Change(other.value);

    /// <summary>Takes from this amount. False, logged, when there is not enough.</summary>
    public bool Subtract(GameElementData other)
    {
        if (!Fits(other))
            return false;
        if (value >= other.value)
            return Change(-other.value);
        Log.Error($"Not enough {key} of type {type}");
        return false;
    }

    bool Fits(GameElementData other)
    {
        if (type != other.type)
            Log.Error("Tried to modify GameElementData of different types.");
        else if (other.value < 0)
            Log.Error("Value cannot be negative");
        else
            return true;
        return false;
    }

    bool Change(int amount)
    {
        value += amount;
        return true;
    }

    public override string ToString() =>
        $"[GameElementData: Type={type}, Key={key}, Value = {value}]";
}

public static class GameElementListExtensions
{
    /// <summary>The list keeps a copy: the caller's record stays his own.</summary>
    public static void Increase(this List<GameElementData> list, GameElementData amount)
    {
        if (list.Find(amount.IsSame) is { } element)
            element.value += amount.value;
        else
            list.Add((GameElementData)amount.Clone());
    }

    public static void Set(this List<GameElementData> list, GameElementData amount)
    {
        if (list.Find(amount.IsSame) is { } element)
            element.value = amount.value;
        else
            list.Add((GameElementData)amount.Clone());
    }

    /// <summary>By key, whatever its type; -1 when there is none.</summary>
    public static int GetIndex(this List<GameElementData> list, string key) =>
        list.FindIndex(e => e.key == key);
}

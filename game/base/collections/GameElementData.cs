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
    public static bool operator ==(GameElementData? left, GameElementData? right) =>
        left?.type == right?.type && left?.key == right?.key;

    public static bool operator !=(GameElementData? left, GameElementData? right) =>
        !(left == right);

    /// <summary>Lists and maps find only this very record.</summary>
    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => base.GetHashCode();

    /// <summary>Changes the left one; not, with an error line, for another type or a negative amount.</summary>
    public static GameElementData operator +(GameElementData left, GameElementData right)
    {
        if (left.Fits(right))
            left.value += right.value;
        return left;
    }

    /// <summary>Changes the left one; not, with an error line, when there is not enough.</summary>
    public static GameElementData operator -(GameElementData left, GameElementData right)
    {
        if (!left.Fits(right))
            return left;
        if (left.value >= right.value)
            left.value -= right.value;
        else
            Log.Error($"Not enough {left.key} of type {left.type}");
        return left;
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

    public override string ToString() =>
        $"[GameElementData: Type={type}, Key={key}, Value = {value}]";
}

public static class GameElementListExtensions
{
    /// <summary>The list keeps a copy: the caller's record stays his own.</summary>
    public static void Increase(this List<GameElementData> list, GameElementData amount)
    {
        var element = list.Find(e => e == amount);
        if (element is not null)
            element.value += amount.value;
        else
            list.Add((GameElementData)amount.Clone());
        Log.Plain(
            $"<color=yellow>GameElementListExtensions{(element is null ? " - first" : "")}</color> {amount.value}"
        );
    }

    public static void Set(this List<GameElementData> list, GameElementData amount)
    {
        if (list.Find(e => e == amount) is { } element)
            element.value = amount.value;
        else
            list.Add((GameElementData)amount.Clone());
    }

    /// <summary>The place of the item with that key, whatever its type; -1 when there is none.</summary>
    public static int GetIndex(this List<GameElementData> list, string key) =>
        list.FindIndex(e => e.key == key);

    public static int GetIndex(this List<GameElementData> list, GameElementData element) =>
        list.GetIndex(element.key);
}

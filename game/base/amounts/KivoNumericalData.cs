/*
 * Init clamps an amount into its bounds, and Increase and Decrease then move it no further than
 * those bounds. Both change the value first and call their hook afterwards, so a subclass already
 * sees the new Value. Clone gets an instance from Create and fills it through CloneContent, so a
 * subclass with its own state overrides both.
 */
using Newtonsoft.Json;

namespace Hemline;

/// <summary>An amount between two bounds. The largest number there is stands for a purse without end.</summary>
public class KivoNumericalData
{
    public int Value { get; private set; }
    public int Min { get; private set; }
    public int Max { get; private set; }

    public KivoNumericalData() { }

    public KivoNumericalData(int amount) => Init(amount, 0, int.MaxValue);

    [JsonIgnore]
    public bool IsInfinity
    {
        get => Value == int.MaxValue;
        set
        {
            if (value)
                Value = int.MaxValue;
        }
    }

    public virtual void Init(int amount, int min, int max)
    {
        Min = min;
        Max = max;
        Value = Math.Max(min, Math.Min(amount, max));
    }

    public bool IsSufficient(int amount) => Value >= amount;

    /// <summary>False when nothing was added.</summary>
    public bool Increase(int amount)
    {
        // With Max 100 and Value 95, a request for 10 applies 5 and still returns true. The
        // subtraction is done in long because a negative Value under a Max of int.MaxValue would
        // overflow int.
        int applied = Applied(amount, (long)Max - Value);
        if (applied < 1)
            return false;
        // An endless amount stays as it is, yet the hook still gets the full request.
        if (!IsInfinity)
            Value += applied;
        OnIncreased(applied);
        return true;
    }

    /// <summary>False when nothing was taken.</summary>
    public bool Decrease(int amount)
    {
        int applied = Applied(amount, (long)Value - Min);
        if (applied < 1)
            return false;
        if (!IsInfinity)
            Value -= applied;
        OnDecreased(applied);
        return true;
    }

    /// <summary>A copy of the amount; its bounds are open.</summary>
    public KivoNumericalData Clone()
    {
        var copy = Create();
        copy.CloneContent(this);
        return copy;
    }

    protected virtual KivoNumericalData Create() => new();

    protected virtual void CloneContent(KivoNumericalData source) => Value = source.Value;

    protected virtual void OnIncreased(int amount) { }

    protected virtual void OnDecreased(int amount) { }

    int Applied(int amount, long room) => IsInfinity ? amount : (int)Math.Min(amount, room);
}

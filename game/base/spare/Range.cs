/*
 * A small value type with two bounds and a place, current, that is clamped whenever it is set. The
 * bounds are plain fields that nothing sorts or checks, except for the constructor that takes a
 * vector, which Sort uses too. Being a struct, it is copied on assignment, so methods such as
 * Offset change only the copy they are called on.
 */
using System.Numerics;
using Newtonsoft.Json;

namespace Hemline.Spare;

/// <summary>An interval, and a place inside it. Only the bounds are stored.</summary>
[JsonObject(MemberSerialization.OptIn)]
public struct Range(float min, float max)
{
    [JsonProperty]
    public float min = min,
        max = max;

    public Range(Vector2 bounds)
        : this(MathF.Min(bounds.X, bounds.Y), MathF.Max(bounds.X, bounds.Y)) { }

    public Range(float min, float max, float current)
        : this(min, max) => this.current = current;

    /// <summary>The same with the smaller bound first.</summary>
    public static Range Sort(Range range) => new(new Vector2(range.min, range.max));

    /// <summary>
    /// Builds a new value at each read, so a caller may change what it gets.
    /// </summary>
    public static Range clamp01 => new(0, 1);
    public static Range clamp100 => new(0, 100);

    public float current
    {
        readonly get;
        // Clamped to the bounds of this moment; a later change of min or max does not move it.
        set => field = Clamp(value);
    } = MathF.Min(min, max);

    /// <summary>0 is the lower bound, 1 the upper, and 2 the place.</summary>
    public float this[int index]
    {
        readonly get =>
            index switch
            {
                0 => min,
                1 => max,
                2 => current,
                _ => throw new ArgumentOutOfRangeException(nameof(index)),
            };
        // The discard only turns the switch into a statement. Index 2 goes through the setter
        // above and is clamped.
        set =>
            _ = index switch
            {
                0 => min = value,
                1 => max = value,
                2 => current = value,
                _ => throw new ArgumentOutOfRangeException(nameof(index)),
            };
    }

    /// <summary>The copy has the same bounds, and its place at the lower one.</summary>
    public readonly Range Clone() => new(min, max);

    /// <summary>
    /// Asks for both bounds at 0: from 5 to 5 has zero length but is not empty.
    /// </summary>
    public readonly bool IsEmpty => min == 0 && max == 0;
    public readonly bool IsZeroLength => min == max;
    public readonly float Avarege => (min + max) / 2;
    public readonly float length => max - min;
    public readonly float MinToMaxRatio => Ratio(min, max);
    public readonly float MaxToMinRatio => Ratio(max, min);
    public readonly float CurrentToMaxRatio => Ratio(current, max);
    public readonly float CurrentOffset => current - min;
    /// <summary>
    /// Zero length would divide 0 by 0 and give not-a-number, so it counts as 0.
    /// </summary>
    public readonly float CurrentPercentage => IsZeroLength ? 0 : CurrentOffset / length;

    public readonly float Random => GetRandom();

    public readonly float GetRandom() => Chance.Range(min, max);

    /// <summary>A whole number by chance, never the upper bound.</summary>
    public readonly int IntRandom() => Chance.Range((int)min, (int)max);

    public readonly float Percentage(float value) =>
        IsZeroLength ? 0 : Math.Clamp((value - min) / length, 0, 1);

    /// <summary>
    /// The fraction is not clamped: 1.5 on 10 to 20 gives 25.
    /// </summary>
    public readonly float MappedPoint(float fraction) => min + length * fraction;

    public readonly bool Contains(float point) => min <= point && point <= max;

    /// <summary>
    /// Unlike Math.Clamp, this does not throw when min is above max.
    /// </summary>
    public readonly float Clamp(float value) => value < min ? min : MathF.Min(value, max);

    /// <summary>
    /// The bounds trade places to stay in order: 2 to 5 becomes -5 to -2.
    /// </summary>
    public void Negate() => (min, max) = (-max, -min);

    public void Offset(float amount)
    {
        min += amount;
        max += amount;
    }

    /// <summary>
    /// The amount is the total growth, half at each end: 4 to 6 spread by 2 becomes 3 to 7.
    /// </summary>
    public void Spread(float amount)
    {
        min -= amount / 2;
        max += amount / 2;
    }

    /// <summary>
    /// Scales about 0, not about the middle. A negative factor leaves min above max, which Sort can
    /// put right.
    /// </summary>
    public void Scale(float factor)
    {
        min *= factor;
        max *= factor;
    }

    static float Ratio(float value, float to) => value / (to == 0 ? float.Epsilon : to);

    /// <summary>
    /// The invariant culture keeps the decimal point the same everywhere. This format prints no
    /// digit for 0, and .5 without a leading zero.
    /// </summary>
    public override readonly string ToString() =>
        FormattableString.Invariant($"[Min - {min:##.###} , Max - {max:##.###}]");
}

namespace Hemline;

/// <summary>Two numbers that belong together, such as an amount and its price.</summary>
public record struct IntPair(int x, int y);

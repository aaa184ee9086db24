namespace Hemline;

/// <summary>One of the colour filters for photos.</summary>
public sealed class GameInstaFilterData(int index)
{
    const int Count = 20;

    Filter? material;

    /// <summary>All filters by their index.</summary>
    public static IReadOnlyDictionary<int, GameInstaFilterData> FilterDataDic { get; } =
        Enumerable
            .Range(0, Count)
            .ToDictionary(static index => index, static index => new GameInstaFilterData(index));

    public int FilterIndex { get; } = index;

    /// <summary>The filter is made once. Null when its look-up table is missing: the photo then keeps its colours.</summary>
    public Filter? GenerateFilterMaterial() =>
        material ??= ResourceManager.Load<Filter>($"filter/LUT_{FilterIndex + 1:D2}");
}

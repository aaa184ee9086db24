namespace Hemline;

/// <summary>What the jury of a battle makes of a look: the points of its pieces in each style, and double for the styles that it asks for.</summary>
public sealed class StyleScore(IEnumerable<KivoDressItemHolder> pieces, List<OutfitStyleID> asked)
{
    readonly List<KeyValuePair<OutfitStyleID, int>> points =
    [
        .. pieces.SelectMany(static piece => piece.StyleScores),
    ];

    public int Total =>
        points.Sum(entry => asked.Contains(entry.Key) ? 2 * entry.Value : entry.Value);

    /// <summary>The points of one style, before any doubling.</summary>
    public int Of(OutfitStyleID style) => points.Sum(entry => entry.Key == style ? entry.Value : 0);

    /// <summary>A tie goes to this look.</summary>
    public bool Beats(StyleScore rival) => Total >= rival.Total;
}

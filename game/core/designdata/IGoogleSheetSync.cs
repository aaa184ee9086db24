namespace Hemline;

/// <summary>A table of the game's design.</summary>
public interface IGoogleSheetSync<TRow>
{
    /// <summary>In the table's order; nobody adds, removes or moves any.</summary>
    List<TRow> data { get; }
}

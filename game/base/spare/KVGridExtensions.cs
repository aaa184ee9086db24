/*
 * Carries padding, cell size and spacing over to a grid in one call, so that a whole layout can be
 * kept as one value.
 */
using System.Numerics;

namespace Hemline.Spare;

/// <summary>How a grid lays its cells out.</summary>
public readonly record struct GridInfo(Edges padding, Vector2 cellSize, Vector2 spacing);

public static class KVGridExtensions
{
    public static void SetInfo(this Grid grid, GridInfo info)
    {
        grid.Padding = info.padding;
        grid.Cell = info.cellSize;
        grid.Gap = info.spacing;
    }
}

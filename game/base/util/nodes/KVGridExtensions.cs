using System.Numerics;

namespace Hemline;

/// <summary>How a grid lays its cells out.</summary>
public readonly record struct GridInfo(Edges padding, Vector2 cellSize, Vector2 spacing);

public static class KVGridExtensions
{
    public static void SetInfo(this Grid grid, GridInfo info) =>
        (grid.Padding, grid.Cell, grid.Gap) = (info.padding, info.cellSize, info.spacing);
}

namespace Bake;

/// <summary>How many triangles the parts of a figure get.</summary>
public sealed record FigureDetail(int Head, int Trunk, int Hands, int Feet)
{
    public static readonly FigureDetail Near = new(2100, 2200, 1000, 1000),
        Far = new(720, 560, 140, 120);
}

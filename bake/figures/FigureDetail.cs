namespace Bake;

/// <summary>How many triangles the parts of a figure get.</summary>
public sealed record FigureDetail(int Head, int Trunk, int Hands, int Feet)
{
    public static readonly FigureDetail Near = new(3300, 2600, 1300, 1000),
        Far = new(900, 620, 160, 120);
}

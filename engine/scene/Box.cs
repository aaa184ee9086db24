using System.Numerics;

namespace Engine;

/// <summary>A canvas node's rectangle. Positions grow to the right and <b>up</b>, as in the world around the canvas.</summary>
public sealed class Box
{
    public Vector2 From = new(.5f),
        To = new(.5f); // the part of the parent it clings to: 0 left and bottom, 1 right and top
    public Vector2 Hold = new(.5f); // the point of its own that clings there
    public Vector2 Pivot = new(.5f); // it turns and grows about this one, and Node.Position is its place
    public Vector2 Offset; // of the held point from there: the truth, also after a resize
    public float Width = float.NaN,
        Height = float.NaN; // not a number: as large as the content. On a stretched axis: added to the parent's

    /// <summary>In a row or column: which share of the room that is left over it takes. 0: as large as it is.</summary>
    public Vector2 Share;

    /// <summary>Rows, columns and grids pass it over.</summary>
    public bool Ignored;

    public Vector2 Size; // what layout made of it

    internal Vector2? Placed; // where layout put the node last: if it is elsewhere now, somebody moved it

    /// <summary>A box that is as large as the parent.</summary>
    public static Box Filling()
    {
        var box = new Box();
        box.Cling("all");
        return box;
    }

    public Box Copy() => (Box)MemberwiseClone();

    /// <summary>"top right", "bottom wide", "all": edges to cling to and axes to fill.</summary>
    public void Cling(string words)
    {
        foreach (string word in words.Split(' '))
            switch (word)
            {
                case "left":
                    From.X = To.X = Hold.X = 0;
                    break;
                case "right":
                    From.X = To.X = Hold.X = 1;
                    break;
                case "bottom":
                    From.Y = To.Y = Hold.Y = 0;
                    break;
                case "top":
                    From.Y = To.Y = Hold.Y = 1;
                    break;
                case "wide":
                    From.X = 0;
                    To.X = 1;
                    if (float.IsNaN(Width))
                        Width = 0;
                    break;
                case "tall":
                    From.Y = 0;
                    To.Y = 1;
                    if (float.IsNaN(Height))
                        Height = 0;
                    break;
                case "all":
                    Cling("wide tall");
                    break;
                case "centre":
                    break;
                default:
                    throw new FormatException(
                        $"'{word}' is no place: left, right, top, bottom, centre, wide, tall, all"
                    );
            }
    }
}

/*
 * Turns the chosen place into equal From and To corners and a zero size on the node's box. The
 * setter does all the work, and OnCreated runs it once for the place chosen so far.
 */
using System.Numerics;

namespace Hemline.Spare;

/// <summary>Makes its node a point at one of nine places of its parent.</summary>
public sealed class KivoUIAnchor : Component
{
    public enum AnchorPos
    {
        /// <summary>
        /// The setter computes with these numbers: they count from 1, row by row from the top.
        /// </summary>
        TopLeft = 1,
        Top,
        TopRight,
        MiddleLeft,
        Middle,
        MiddleRight,
        BottomLeft,
        Bottom,
        BottomRight,
    }

    AnchorPos anchorPos = AnchorPos.Middle;

    public AnchorPos UIAnchorPos
    {
        get => anchorPos;
        set
        {
            anchorPos = value;
            // Without a box the choice is only remembered.
            if (Node?.Box is not { } box)
                return;
            // BottomRight is 9: 8 / 3 gives row 2, column 2, and so the point (1, 0). TopLeft
            // gives (0, 1), as height counts upwards.
            var (row, column) = Math.DivRem((int)value - 1, 3);
            box.From = box.To = new Vector2(column, 2 - row) / 2;
            box.Width = box.Height = 0;
            Node.Name = $"Anchor_{value}";
        }
    }

    protected override void OnCreated() => UIAnchorPos = anchorPos;
}

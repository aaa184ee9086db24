/*
 * Paints a print over the plain ground of a tile, before the weave goes on top. The step's first
 * word picks the layout; scatter and grid repeat a motif, while stripes, check and diamonds draw
 * their own shapes and use none. Chance comes from the tile's one random sequence, so the order of
 * the draws is part of the pattern. Rectangles stop at the tile's edge, so those layouts need
 * spacings that fit into its size.
 */
using SkiaSharp;

namespace Bake;

/// <summary>The colours that a piece is made in.</summary>
public readonly record struct Colours(SKColor Ground, SKColor Accent, SKColor Second);

/// <summary>
/// A pattern on cloth, written as one step: its name, how it is laid out ("scatter", "grid", "stripes", "check", "diamonds"), and the
/// motif it repeats. Rows of "scatter" say size and number.
/// </summary>
sealed class Print(Step step, IReadOnlyDictionary<string, Motif> motifs)
{
    const int Size = Tile.Size;

    public void Paint(Tile tile, Colours colours)
    {
        switch (step.Text(0))
        {
            case "scatter":
                Scatter(tile, colours);
                break;
            case "grid":
                Grid(tile, colours);
                break;
            case "stripes":
                Stripes(tile, colours);
                break;
            case "check":
                Check(tile, colours);
                break;
            case "diamonds":
                Diamonds(tile, colours);
                break;
            default:
                throw step.Fault($"nothing is laid out as '{step.Text(0)}'");
        }
    }

    Motif Motif =>
        motifs.GetValueOrDefault(step.Text(1))
        ?? throw step.Fault($"there is no motif '{step.Text(1)}'");

    /// <summary>
    /// A step that gives no turn gets any angle. Otherwise sway is the most degrees either way:
    /// turn 90 with sway 10 lands between 80 and 100. One random number is drawn in both cases.
    /// </summary>
    float Turn(Tile tile) =>
        step.Text("turn", "any") == "any"
            ? tile.Between(0, 360)
            : step.Number("turn", 0) + tile.Between(-1, 1) * step.Number("sway", 0);

    /// <summary>Strewn so that none touches another.</summary>
    void Scatter(Tile tile, Colours colours)
    {
        float room = step.Number("room", 1.06f);
        var placed = new List<(float X, float Y, float Size)>();
        // The placed list is kept from row to row, so later rows fill what room the earlier ones
        // left, and large motifs belong first. A row gives up after 3000 tries and then has fewer
        // than it asked for, without a fault.
        foreach (float[] row in step.Rows)
            for (int count = (int)row[1], tries = 0; count > 0 && tries < 3000; tries++)
            {
                float x = tile.Below(Size),
                    y = tile.Below(Size);
                // Sizes work as radii: 40 beside 30 with room 1.06 must lie at least 74.2 dots
                // apart.
                if (placed.Any(p => Near(p.X - x, p.Y - y) < (p.Size + row[0]) * room))
                    continue;
                placed.Add((x, y, row[0]));
                Motif.Paint(tile, x, y, row[0], Turn(tile), colours, tile.Below(3));
                count--;
            }
    }

    /// <summary>
    /// Distance on the repeating cloth, going over the edge where that is shorter: 10 and 500
    /// differ by 490, but lie only 22 apart. Differences must be smaller than the tile.
    /// </summary>
    static float Near(float x, float y)
    {
        x = MathF.Abs(x);
        y = MathF.Abs(y);
        x = MathF.Min(x, Size - x);
        y = MathF.Min(y, Size - y);
        return MathF.Sqrt(x * x + y * y);
    }

    void Grid(Tile tile, Colours colours)
    {
        int across = (int)step.Number("across", 4),
            down = (int)step.Number("down", across);
        float wide = Size / (float)across,
            high = Size / (float)down;
        for (int y = 0; y < down; y++)
        for (int x = 0; x < across; x++)
        {
            // Odd rows move half a cell, as in brickwork. An even number of rows keeps this up
            // where the tile meets itself.
            float shift = step.Has("offset") && y % 2 == 1 ? wide / 2 : 0;
            Motif.Paint(
                tile,
                x * wide + shift,
                y * high,
                step.Number("size", wide * 0.35f),
                Turn(tile),
                colours,
                (x + y) % 3
            );
        }
    }

    void Stripes(Tile tile, Colours colours)
    {
        float every = step.Number("every", 64),
            wide = step.Number("wide", 24);
        // The loop steps by this spacing, so it must be above zero, and it should divide 512 for
        // even gaps across the edge. With "both" the number of stripes should be even too: 64
        // gives eight, ending on the second accent.
        for (float at = 0; at < Size; at += every)
        {
            var colour =
                step.Has("both") && (int)(at / every) % 2 == 1 ? colours.Second : colours.Accent;
            colour = colour.Thin(step.Number("strong", 1));
            if (step.Has("up"))
                tile.Rect(at + 8, 0, wide, Size, colour);
            else
                tile.Rect(0, at, Size, wide, colour);
        }
    }

    void Check(Tile tile, Colours colours)
    {
        // Four checks of 128 dots fit the tile exactly. The bands let the ground through, so where
        // two cross the accent deepens from 42% to about 66%.
        for (int i = 0; i < Size; i += 128)
        {
            tile.Rect(i, 0, 52, Size, colours.Accent.Thin(0.42f));
            tile.Rect(0, i, Size, 52, colours.Accent.Thin(0.42f));
            tile.Rect(i + 84, 0, 7, Size, colours.Second.Thin(0.7f));
            tile.Rect(0, i + 84, Size, 7, colours.Second.Thin(0.7f));
        }
    }

    void Diamonds(Tile tile, Colours colours)
    {
        using var diamond = SKPath.ParseSvgPathData("M0-1L.5 0L0 1L-.5 0Z");
        int across = (int)step.Number("across", 4);
        // The path is twice as high as wide, so four across gives diamonds of 128 by 256 in two
        // rows. An even number across makes whole rows fit and lets the two colours alternate over
        // the edge.
        float wide = Size / (float)across,
            high = wide * 2;
        for (float y = 0; y < Size; y += high)
        for (int x = 0; x < across; x++)
            tile.Shape(
                diamond,
                (x + 0.5f) * wide,
                y + high / 2,
                wide,
                0,
                x % 2 == 0 ? colours.Accent : colours.Second
            );
        // Small dots cover the side corners, where neighbouring diamonds touch; they come last to
        // lie on top.
        for (int i = 0; i <= across; i++)
        for (float y = 0; y < Size; y += high)
            tile.Oval(i * wide, y + high / 2, wide * 0.05f, wide * 0.05f, colours.Second);
    }
}

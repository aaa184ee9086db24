/*
 * Gives each cloth its surface by painting on a tile that already holds the ground and perhaps a
 * print. Drapery finds a weave by name and calls its Paint last, just before the tile becomes a
 * PNG. Most painters lay thin strokes that let the print through, but Knit, Cable, Sequins and
 * Crystal begin with Fill and wipe it out. Regular patterns use steps that divide 512, with an
 * even number of rows where rows alternate, so that the edges meet. Shades come from the tile's
 * Ground, not from the print.
 */
using SkiaSharp;

namespace Bake;

/// <summary>How each kind of cloth looks from near, before anything is printed on it.</summary>
static class Weaves
{
    /// <summary>What a cloth does with light: whether it shines like leather or satin, and how much.</summary>
    public sealed record Weave(Action<Tile> Paint, float Shine = 0.03f, bool Gloss = false);

    /// <summary>
    /// Names are matched exactly, and Drapery throws a fault for one that is missing here. Smooth
    /// and patent paint nothing, so they differ only in how they shine, as silk does from satin.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Weave> All = new Dictionary<string, Weave>
    {
        ["plain"] = new(tile => Threads(tile, 0.010f, 4)),
        ["smooth"] = new(_ => { }, 0.05f),
        ["jersey"] = new(Jersey),
        ["rib"] = new(Rib),
        ["linen"] = new(Linen),
        ["canvas"] = new(tile => Threads(tile, 0.022f, 8)),
        ["denim"] = new(Denim),
        ["wool"] = new(Wool),
        ["tweed"] = new(Tweed),
        ["knit"] = new(tile => Knit(tile, _ => true)),
        ["cable"] = new(Cable),
        ["velvet"] = new(Velvet, 0.02f),
        ["satin"] = new(Satin, 0.09f, true),
        ["silk"] = new(Satin, 0.05f, true),
        ["leather"] = new(Leather, 0.30f, true),
        ["patent"] = new(_ => { }, 0.55f, true),
        ["metal"] = new(Brushed, 0.60f, true),
        ["sequins"] = new(Sequins, 0.30f, true),
        ["glitter"] = new(Glitter, 0.22f, true),
        ["crystal"] = new(Crystal, 0.45f, true),
        ["quilt"] = new(Quilt, 0.28f, true),
        ["tulle"] = new(Tulle),
        ["feather"] = new(Feather),
        ["nylon"] = new(Nylon, 0.14f, true),
    };

    const int Size = Tile.Size;

    /// <summary>
    /// A chequered grain of white and black squares. The step must go into 512 an even number of
    /// times, as 4 and 8 do, or two squares of one colour would meet at the edge.
    /// </summary>
    static void Threads(Tile tile, float strong, int step)
    {
        for (int y = 0; y < Size; y += step)
        for (int x = 0; x < Size; x += step)
            tile.Rect(
                x,
                y,
                step,
                step,
                ((x + y) / step % 2 == 0 ? SKColors.White : SKColors.Black).Thin(strong)
            );
    }

    /// <summary>Flecked, not ribbed: lines as fine as a jersey's would shimmer on the screen.</summary>
    static void Jersey(Tile tile)
    {
        for (int i = 0; i < 2600; i++)
        {
            float x = tile.Below(Size),
                y = tile.Below(Size);
            // At 0.022 the alpha is only 5 of 255, so the grain shows where many flecks gather
            // rather than one by one.
            var colour = (tile.Chance(2) ? SKColors.White : SKColors.Black).Thin(0.022f);
            tile.Line(x, y, x + tile.Between(6, 20), y, colour, 2.4f);
        }
    }

    static void Rib(Tile tile)
    {
        for (int x = 0; x < Size; x++)
        {
            // One wave takes 32 dots, so sixteen ribs close exactly at the edge. At x 8 the wave
            // is 1 and gives white at 8%; at x 24 it is -1 and gives the dark groove at 42%. The
            // minus sign below turns the negative wave into an opacity.
            float wave = MathF.Sin(x * MathF.Tau / 32);
            tile.Rect(
                x,
                0,
                1,
                Size,
                wave < 0
                    ? tile.Ground.Darker(0.30f).Thin(-0.42f * wave)
                    : SKColors.White.Thin(0.08f * wave)
            );
        }
    }

    static void Linen(Tile tile)
    {
        for (int i = 0; i < 900; i++)
        {
            float x = tile.Below(Size),
                y = tile.Below(Size),
                long2 = tile.Between(20, 90);
            var colour = (tile.Chance(2) ? SKColors.White : tile.Ground.Darker(0.5f)).Thin(0.07f);
            // Half the threads run across and half down, which makes the uneven slubs of the
            // cloth; the fine grain then goes over both.
            if (tile.Chance(2))
                tile.Line(x, y, x + long2, y, colour, 1.6f);
            else
                tile.Line(x, y, x, y + long2, colour, 1.6f);
        }
        Threads(tile, 0.02f, 4);
    }

    static void Denim(Tile tile)
    {
        var pale = tile.Ground.Lighter(0.55f);
        var dark = tile.Ground.Darker(0.4f);
        for (int i = 0; i < 9000; i++)
        {
            float x = tile.Below(Size),
                y = tile.Below(Size);
            tile.Line(
                x,
                y,
                x,
                y + tile.Between(3, 10),
                (tile.Chance(3) ? pale : dark).Thin(0.16f),
                1.3f
            );
        }
        // The slanting twill goes over the upright flecks. Each line falls one whole tile while it
        // crosses one, so it meets its own beginning over the edge.
        for (int i = 0; i < Size; i += 8)
            tile.Line(i, 0, i + Size, Size, pale.Thin(0.13f), 1.6f);
    }

    static void Wool(Tile tile) => Hairs(tile, 7000, 9, 0.10f);

    /// <summary>
    /// Strokes of one length in any direction, half of them paler and half darker than the ground.
    /// Wool is nothing but these; tweed and velvet lay them over their own pattern as fuzz.
    /// </summary>
    static void Hairs(Tile tile, int count, float length, float strong)
    {
        SKColor pale = tile.Ground.Lighter(0.35f),
            dark = tile.Ground.Darker(0.35f);
        for (int i = 0; i < count; i++)
        {
            float x = tile.Below(Size),
                y = tile.Below(Size);
            var (sin, cos) = MathF.SinCos(tile.Between(0, MathF.Tau));
            tile.Line(
                x,
                y,
                x + cos * length,
                y + sin * length,
                (tile.Chance(2) ? pale : dark).Thin(strong),
                1.2f
            );
        }
    }

    static void Tweed(Tile tile)
    {
        for (int y = 0; y < Size; y += 16)
        for (int x = 0; x < Size; x += 8)
        {
            var colour = (
                tile.Chance(3) ? tile.Ground.Lighter(0.5f) : tile.Ground.Darker(0.35f)
            ).Thin(0.35f);
            // The lean changes with every row of 16 dots, which gives the herringbone. There are
            // 32 rows, an even number, so the zigzag goes on over the edge.
            float lean = y / 16 % 2 == 0 ? 8 : -8;
            tile.Line(x, y, x + lean, y + 16, colour, 2.4f);
        }
        Hairs(tile, 3000, 7, 0.12f);
    }

    /// <summary>
    /// The column test gets numbers from 0 to 31, one for each 16 dots; where it says no, only the
    /// dark fill remains, as room for a cable.
    /// </summary>
    static void Knit(Tile tile, Func<int, bool> column)
    {
        tile.Fill(tile.Ground.Darker(0.20f));
        SKColor yarn = tile.Ground.Lighter(0.05f),
            shine = SKColors.White.Thin(0.20f);
        for (int y = 0; y < Size; y += 16)
        for (int x = 0; x < Size; x += 16)
        {
            if (!column(x / 16))
                continue;
            float middle = x + 8;
            // Two thick strands lean together downwards into the V of a stitch. They run 14 dots
            // and have round ends, so each row laps over the one above.
            tile.Line(middle - 5.2f, y, middle - 1.6f, y + 14, yarn, 6.2f);
            tile.Line(middle + 5.2f, y, middle + 1.6f, y + 14, yarn, 6.2f);
            // Both glints lie on the left of their strand, so the light seems to come from one
            // side.
            tile.Line(middle - 5.8f, y + 1, middle - 2.8f, y + 11, shine, 1.7f);
            tile.Line(middle + 4.6f, y + 1, middle + 1.4f, y + 11, shine, 1.7f);
        }
    }

    /// <summary>Plain knitting between twisted cables.</summary>
    static void Cable(Tile tile)
    {
        // Leaves out dots 80 to 128 of every 128, and 104 below is the middle of that gap.
        Knit(tile, x => x % 8 is not (5 or 6 or 7));
        for (int k = 0; k < 4; k++)
        for (int y = 0; y < Size; y += 32)
        {
            // Every 32 dots the strands cross the other way, which makes the twist. Sixteen such
            // turns fit the tile, so it closes.
            float middle = k * 128 + 104,
                side = y / 32 % 2 == 0 ? 1 : -1;
            for (int strand = 0; strand < 4; strand++)
            {
                // The first strand runs from 20 dots on one side to 5 on the other, the last from
                // 6.2 to 18.8, so even with their outlines they stay inside the gap.
                float from = middle - side * (20 - strand * 4.6f),
                    to = middle + side * (5 + strand * 4.6f);
                // The wider dark line must come first: it leaves about one dot of shadow on each
                // side of the yarn. Starting 6 dots early and ending 6 late hides the joints
                // between turns.
                tile.Line(from, y - 6, to, y + 38, tile.Ground.Darker(0.28f), 6.4f);
                tile.Line(
                    from,
                    y - 6,
                    to,
                    y + 38,
                    tile.Ground.Lighter(0.06f + 0.03f * strand),
                    4.2f
                );
            }
        }
    }

    static void Velvet(Tile tile)
    {
        // Faint soft stripes stand for the pile lying this way and that; the short hairs over them
        // break up their evenness.
        for (int i = 0; i < 50; i++)
            tile.Column(
                tile.Below(Size),
                tile.Between(10, 40),
                (tile.Chance(2) ? SKColors.White : SKColors.Black).Thin(0.022f),
                14
            );
        Hairs(tile, 2500, 4, 0.06f);
    }

    static void Satin(Tile tile)
    {
        for (int i = 0; i < 60; i++)
        {
            float x = tile.Below(Size),
                wide = tile.Between(10, 50);
            var colour = (
                tile.Chance(2) ? tile.Ground.Lighter(0.35f) : tile.Ground.Darker(0.3f)
            ).Thin(0.07f);
            // The blur grows with the stripe, half its width, so that wide and narrow sheens are
            // equally soft.
            tile.Column(x, wide, colour, wide * 0.5f);
        }
    }

    static void Leather(Tile tile)
    {
        for (int i = 0; i < 2600; i++)
        {
            float x = tile.Below(Size),
                y = tile.Below(Size),
                length = tile.Between(4, 13);
            var (sin, cos) = MathF.SinCos(tile.Between(0, MathF.Tau));
            var colour = (tile.Chance(2) ? tile.Ground.Lighter(0.3f) : SKColors.Black).Thin(0.09f);
            // Short creases in every direction, with just enough blur that they look pressed in
            // rather than drawn on.
            tile.Line(x, y, x + cos * length, y + sin * length, colour, 1.4f, 0.6f);
        }
    }

    static void Nylon(Tile tile)
    {
        for (int i = 0; i < 70; i++)
        {
            float x = tile.Below(Size),
                y = tile.Below(Size),
                length = tile.Between(30, 110);
            // Up to half a radian, about 29 degrees, either way from level, so the creases run
            // mostly across.
            var (sin, cos) = MathF.SinCos(tile.Between(-0.5f, 0.5f));
            tile.Line(x, y, x + cos * length, y + sin * length, SKColors.White.Thin(0.10f), 5, 4);
            // The same crease in black, 6 dots lower, makes the pale one look like a raised fold
            // lit from above.
            tile.Line(
                x,
                y + 6,
                x + cos * length,
                y + 6 + sin * length,
                SKColors.Black.Thin(0.10f),
                5,
                4
            );
        }
    }

    static void Brushed(Tile tile)
    {
        // Level scratches only: one direction is what makes the metal look brushed.
        for (int i = 0; i < 900; i++)
        {
            float x = tile.Below(Size),
                y = tile.Below(Size);
            tile.Line(
                x,
                y,
                x + tile.Between(20, 120),
                y,
                (tile.Chance(2) ? SKColors.White : SKColors.Black).Thin(0.06f),
                1.5f
            );
        }
    }

    static void Sequins(Tile tile)
    {
        const int step = 16;
        tile.Fill(tile.Ground.Darker(0.35f));
        for (int y = 0; y < Size; y += step)
        for (int x = 0; x < Size; x += step)
        {
            // Odd rows move half a step, like scales. The discs are wider than the step of 16, so
            // they overlap and hide the fill.
            float side = x + (y / step % 2 == 0 ? 0 : step / 2f),
                light = tile.Between(0, 1);
            // About one in eight flashes, mixed 75% to white. The others move from the ground by
            // their distance from 0.5: a light of 0.8 mixes in 18% white, 0.2 as much black.
            var colour =
                light > 0.88f
                    ? tile.Ground.Lighter(0.75f)
                    : tile.Ground.Mix(
                        light > 0.5f ? SKColors.White : SKColors.Black,
                        MathF.Abs(light - 0.5f) * 0.6f
                    );
            // The dark disc lies under a smaller one set a dot higher, so its rim shows as a
            // shadow along the lower side.
            tile.Oval(side, y, 9.5f, 9.5f, tile.Ground.Darker(0.5f));
            tile.Oval(side, y - 1, 8.8f, 8.8f, colour);
            tile.Oval(
                side - 2,
                y - 3.5f,
                3,
                2.2f,
                SKColors.White.Thin(0.25f + 0.5f * light * light)
            );
        }
    }

    static void Glitter(Tile tile)
    {
        for (int i = 0; i < 9000; i++)
        {
            float light = tile.Between(0, 1);
            // Bright specks grow from about 14% to 55% white with the square of their light, so
            // strong sparks are few; the dark half is all one strength.
            var colour =
                light > 0.5f
                    ? SKColors.White.Thin(light * light * 0.55f)
                    : SKColors.Black.Thin(0.22f);
            tile.Oval(
                tile.Below(Size),
                tile.Below(Size),
                tile.Between(0.8f, 2.4f),
                tile.Between(0.8f, 2.4f),
                colour
            );
        }
    }

    static void Crystal(Tile tile)
    {
        const int step = 32;
        tile.Fill(tile.Ground.Darker(0.30f));
        for (int y = 0; y < Size; y += step)
        for (int x = 0; x < Size; x += step)
        {
            float side = x + (y / step % 2 == 0 ? 0 : step / 2f);
            // Eight facets, 45 degrees apart, ring each stone. They reach 14.5 dots from its
            // middle, less than half the step of 32, so the dark fill shows between stones like a
            // setting.
            for (int facet = 0; facet < 8; facet++)
            {
                var (sin, cos) = MathF.SinCos(facet * MathF.Tau / 8);
                float light = tile.Between(0, 1);
                // The further the light is from 0.45, the stronger the mix: at most about 60%
                // white or 50% black, so neighbouring facets differ sharply.
                var colour = tile.Ground.Mix(
                    light > 0.45f ? SKColors.White : SKColors.Black,
                    MathF.Abs(light - 0.45f) * 1.1f
                );
                tile.Oval(side + cos * 8, y + sin * 8, 6.5f, 6.5f, colour);
            }
            tile.Oval(side, y, 7, 7, tile.Ground.Lighter(tile.Between(0.3f, 0.95f)));
        }
    }

    static void Quilt(Tile tile)
    {
        const int step = 64;
        for (int y = 0; y < Size; y += step)
        for (int x = 0; x < Size; x += step)
        {
            // These points are the middles of the diamonds that the seams below cut out, so each
            // pad swells at its centre. The seams come afterwards, to stay dark over the glow.
            tile.Oval(x + step / 2, y, 22, 22, SKColors.White.Thin(0.16f), 8);
            tile.Oval(x, y + step / 2, 22, 22, SKColors.White.Thin(0.16f), 8);
        }
        for (int i = 0; i < Size; i += step)
        {
            tile.Line(i, 0, i + Size, Size, tile.Ground.Darker(0.6f).Thin(0.7f), 4.5f, 1.5f);
            tile.Line(i, 0, i - Size, Size, tile.Ground.Darker(0.6f).Thin(0.7f), 4.5f, 1.5f);
        }
    }

    static void Tulle(Tile tile)
    {
        // Two sets of slanting threads, 8 dots apart, make the net. The holes show the ground or
        // print, as nothing here makes the tile transparent.
        for (int i = 0; i < Size; i += 8)
        {
            tile.Line(i, 0, i + Size, Size, SKColors.White.Thin(0.14f), 1.4f);
            tile.Line(i, 0, i - Size, Size, SKColors.White.Thin(0.14f), 1.4f);
        }
    }

    static void Feather(Tile tile)
    {
        for (int i = 0; i < 900; i++)
        {
            float x = tile.Below(Size),
                y = tile.Below(Size),
                length = tile.Between(30, 80),
                lean = tile.Between(-12, 12);
            // Barbs run downwards and lean at most 12 dots to either side, so the feathers all lie
            // one way.
            tile.Line(
                x,
                y,
                x + lean,
                y + length,
                (tile.Chance(2) ? tile.Ground.Lighter(0.45f) : tile.Ground.Darker(0.25f)).Thin(
                    0.22f
                ),
                2.6f,
                0.7f
            );
        }
    }
}

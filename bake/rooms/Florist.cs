/*
 * Paints textures of foliage, flowers and paving and hands them out as PNG bytes by name. Pictures
 * pairs names with functions, and nothing is drawn until such a function is called: Drawn then
 * makes a fresh Florist, runs the recipe on it and encodes the bitmap before disposal. Recipes
 * scatter pieces through Strew or Bunch, which ask Any for a tint, turn and size and let Put move
 * the canvas, so that a piece can draw itself round the origin. The pieces share one paint, which
 * Fill or Line must set before a shape is drawn.
 */
using SkiaSharp;
using static System.MathF;

namespace Bake;

/// <summary>Pictures of leaves and flowers, for hedges, sprays and walls: each is strewn with pieces, the darker ones below.</summary>
sealed class Florist : IDisposable
{
    static readonly SKColor[] leaves = [new(0xFF4E8A4A), new(0xFF6BA653), new(0xFF8FBF62)],
        petals = [new(0xFFF08FB2), new(0xFFF9B6CC), new(0xFFFFDDE6)],
        roses =
        [new(0xFFEC6488), new(0xFFF48AA6), new(0xFFFBB4BE), new(0xFFFFD6D2), new(0xFFFFF0E4)];

    readonly SKBitmap picture;
    readonly SKCanvas canvas;
    readonly SKPaint paint = new() { IsAntialias = true };
    /// <summary>
    /// The fixed seed makes a picture come out alike on each call, whichever others were drawn
    /// before. One more or one less roll changes the pieces that come after it.
    /// </summary>
    readonly Random dice = new(7);

    Florist(int width, int height, SKColor ground)
    {
        picture = new(width, height);
        canvas = new(picture);
        canvas.Clear(ground);
    }

    public void Dispose()
    {
        // The canvas draws into the bitmap, so it goes before the bitmap does.
        paint.Dispose();
        canvas.Dispose();
        picture.Dispose();
    }

    /// <summary>The pictures by the names under which colours ask for them.</summary>
    public static IEnumerable<(string Name, Func<byte[]> Draw)> Pictures =>
        [
            (
                "hedge",
                () => Drawn(512, 512, new(0xFF2F6238), f => f.Strew(2600, 15, leaves, f.Leaf))
            ),
            (
                "lawn",
                () =>
                    Drawn(
                        1024,
                        1024,
                        new(0xFF86B450),
                        f =>
                        {
                            f.Strew(
                                9000,
                                15,
                                [new(0xFF7AA948), new(0xFF8EBC57), new(0xFF9CC663)],
                                f.Blade
                            );
                            f.Strew(150, 7, petals, f.Petal);
                        }
                    )
            ),
            ("twigs", () => Drawn(512, 512, default, f => f.Bunch(150, 44, leaves, f.Leaf))),
            ("blossom", () => Drawn(512, 512, default, f => f.Bunch(130, 34, petals, f.Blossom))),
            (
                "roses",
                () =>
                    Drawn(
                        512,
                        512,
                        default,
                        f =>
                        {
                            // Later calls paint over earlier ones, so the leaves must come first
                            // for the roses to lie on them. The default ground is transparent and
                            // leaves the gaps between them open.
                            f.Bunch(70, 46, leaves, f.Leaf);
                            f.Bunch(17, 58, roses, f.Rose);
                        }
                    )
            ),
            (
                "rosewall",
                () =>
                    Drawn(
                        768,
                        1024,
                        new(0xFF3F7442),
                        f =>
                        {
                            f.Strew(1500, 26, leaves, f.Leaf);
                            f.Strew(330, 36, roses, f.Rose);
                        }
                    )
            ),
            ("petalwalk", () => Drawn(4096, 484, new(0xFFEADFD2), f => f.Walk())),
        ];

    static byte[] Drawn(int width, int height, SKColor ground, Action<Florist> draw)
    {
        using var florist = new Florist(width, height, ground);
        draw(florist);
        return florist.picture.Png();
    }

    /// <summary>All over the picture, so that it repeats without a seam.</summary>
    void Strew(int count, float size, SKColor[] colours, Action<SKColor, float> piece)
    {
        for (int i = 0; i < count; i++)
        {
            float x = dice.NextSingle() * picture.Width,
                y = dice.NextSingle() * picture.Height;
            // Rolled once, before the copies are made: they must match in tint, turn and size, or
            // the two halves of a piece cut by the edge would not meet. For the same reason a
            // piece must not roll dice itself.
            var (colour, turn, scale) = Any(colours, i / (float)count, size);
            for (int u = -1; u <= 1; u++)
            for (int v = -1; v <= 1; v++)
            {
                // A piece near an edge is drawn again one picture further on. At width 512, x =
                // 505 and scale 15, the copy with u = -1 has its middle at -7 and supplies at the
                // left what was cut off at the right. Copies whose middle is scale or more outside
                // are skipped.
                float left = x + u * picture.Width,
                    top = y + v * picture.Height;
                if (
                    left > -scale
                    && left < picture.Width + scale
                    && top > -scale
                    && top < picture.Height + scale
                )
                    Put(left, top, turn, () => piece(colour, scale));
            }
        }
    }

    /// <summary>Puts pieces in a circle, with gaps at its edge.</summary>
    void Bunch(int count, float size, SKColor[] colours, Action<SKColor, float> piece)
    {
        // Half the width serves as the middle both across and down, so the picture must be square.
        float middle = picture.Width / 2f;
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = SinCos(i * 2.39996f);
            var (colour, turn, scale) = Any(colours, i / (float)count, size);
            // The root spreads pieces evenly over the area; without it they would crowd in the
            // middle. Taking scale off the radius holds them back from the border: at width 512
            // and size 44, scale is at most 55 and the largest circle for such a piece is 201.
            float away = (middle - scale) * Sqrt(dice.NextSingle());
            Put(middle + sin * away, middle + cos * away, turn, () => piece(colour, scale));
        }
    }

    (SKColor Colour, float Turn, float Size) Any(SKColor[] colours, float height, float size)
    {
        // Height is the share of pieces already laid, from 0 up to 1, so early ones are darkest.
        // At 0 the shade is .74, which leaves green and blue at 74% but red at about 82%, so dark
        // pieces turn warmer. The alpha of the palette colour is not carried over.
        float shade = .74f + .26f * height;
        var c = colours[dice.Next(colours.Length)];
        return (
            new(
                (byte)(c.Red * (.3f + .7f * shade)),
                (byte)(c.Green * shade),
                (byte)(c.Blue * shade)
            ),
            dice.NextSingle() * 360,
            size * (.75f + .5f * dice.NextSingle())
        );
    }

    /// <summary>
    /// Moves first and turns second, so the piece spins about its own middle. Restore also undoes
    /// the turns that Blossom and Rose make themselves; without it they would add up from piece to
    /// piece.
    /// </summary>
    void Put(float x, float y, float turn, Action piece)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        piece();
        canvas.Restore();
    }

    void Leaf(SKColor colour, float size)
    {
        Fill(colour);
        using var path = new SKPathBuilder();
        path.MoveTo(-size, 0);
        // A curve like this reaches only half way to its control point, so the leaf is .375 of
        // size high on either side.
        path.QuadTo(0, -size * .75f, size, 0);
        path.QuadTo(0, size * .75f, -size, 0);
        using var shape = path.Detach();
        canvas.DrawPath(shape, paint);
        Line(new(0xFF, 0xFF, 0xE0, 70), size * .08f);
        canvas.DrawLine(-size, 0, size * .8f, 0, paint);
    }

    void Blade(SKColor colour, float size)
    {
        Line(colour, size * .22f);
        canvas.DrawLine(-size, 0, size, 0, paint);
    }

    void Petal(SKColor colour, float size)
    {
        Fill(colour);
        canvas.DrawOval(0, 0, size, size * .62f, paint);
    }

    void Blossom(SKColor colour, float size)
    {
        for (int i = 0; i < 5; i++)
        {
            // Five turns of 72 degrees come full circle. Each petal gets its outline before the
            // next one covers part of it, and the disc at the end hides where they meet.
            canvas.RotateDegrees(72);
            Fill(colour);
            canvas.DrawOval(size * .52f, 0, size * .5f, size * .4f, paint);
            Line(new(0xC8, 0x50, 0x80, 60), size * .05f);
            canvas.DrawOval(size * .52f, 0, size * .5f, size * .4f, paint);
        }
        Fill(new(0xE0, 0x5A, 0x88, 200));
        canvas.DrawCircle(0, 0, size * .16f, paint);
    }

    /// <summary>Rings of petals, each smaller and deeper in colour than the one before.</summary>
    void Rose(SKColor colour, float size)
    {
        for (int ring = 0; ring < 5; ring++)
        {
            // Petals move inwards faster than they shrink: from .62 out and .46 wide in the first
            // ring to .10 and .18 in the last. Inner rings are drawn later and so lie on top.
            float far = size * (.62f - ring * .13f),
                wide = size * (.46f - ring * .07f);
            // Falls from 1 to .82. Green and blue take it squared, about .67 in the last ring, so
            // the heart grows redder and not just darker.
            float shade = 1 - ring * .045f;
            // Sets the petals of one ring off against those of the ring before, so that they don't
            // line up.
            canvas.RotateDegrees(31);
            for (int i = 0; i < 5; i++)
            {
                canvas.RotateDegrees(72);
                Fill(
                    new(
                        (byte)(colour.Red * shade),
                        (byte)(colour.Green * shade * shade),
                        (byte)(colour.Blue * shade * shade)
                    )
                );
                canvas.DrawCircle(far, 0, wide, paint);
                Line(new(0xA0, 0x20, 0x48, 56), size * .035f);
                canvas.DrawCircle(far, 0, wide, paint);
            }
        }
    }

    /// <summary>Flags of pale stone, with petals that the wind has swept to both sides.</summary>
    void Walk()
    {
        const int Rows = 3;
        float high = picture.Height / (float)Rows;
        for (int row = 0; row < Rows; row++)
        for (float x = -high * (1 + row % 2 * .7f); x < picture.Width; )
        {
            float wide = high * (1.2f + dice.Next(3) * .45f);
            byte tone = (byte)(dice.Next(18));
            Fill(new((byte)(0xF2 - tone), (byte)(0xE6 - tone), (byte)(0xDA - tone)));
            // Three pixels off each side leave a joint of six between flags, where the ground
            // shows.
            canvas.DrawRoundRect(x + 3, row * high + 3, wide - 6, high - 6, 9, 9, paint);
            for (int i = 0; i < 26; i++)
            {
                Fill(new(0xB8, 0x98, 0x88, (byte)dice.Next(12, 40)));
                canvas.DrawCircle(
                    x + dice.NextSingle() * wide,
                    (row + dice.NextSingle()) * high,
                    1 + dice.NextSingle() * 2,
                    paint
                );
            }
            x += wide;
        }
        for (int i = 0; i < 2600; i++)
        {
            // The power pushes petals to the long edges: a roll of .5 gives about .08, some 40 of
            // 484 pixels from the edge. Aside stays at or below .5, so the coin toss alone picks
            // the side.
            float aside = Pow(dice.NextSingle(), 2.6f) * .5f,
                y = (dice.Next(2) == 0 ? aside : 1 - aside) * picture.Height,
                x = dice.NextSingle() * picture.Width;
            var (colour, turn, size) = Any(petals, .75f + .25f * i / 2600f, 8);
            // The shadow goes first, under its petal, with the same turn and size. Its shift is
            // given to Put and not turned with the petal, so shadows all fall the same way.
            Put(x + 2, y + 3, turn, () => Petal(new(0x70, 0x50, 0x50, 60), size));
            Put(x, y, turn, () => Petal(colour, size));
        }
    }

    void Fill(SKColor colour)
    {
        paint.IsStroke = false;
        paint.Color = colour;
    }

    void Line(SKColor colour, float width)
    {
        paint.IsStroke = true;
        paint.Color = colour;
        paint.StrokeWidth = width;
    }
}

/*
 * Paints two hair textures in code, long strands that repeat sideways and tight curls that repeat
 * both ways. Strands sums random bumps into one value per column, takes the ragged lower edge from
 * Tips, and blends these columns row by row into raw bytes, while Curls draws arcs on a canvas.
 * Each takes its chances from a generator with a fixed seed, so a run gives the same picture as
 * the last, and a draw that is added, dropped or moved changes what follows it.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using static Bake.Brush;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// What all hair shares, whatever its colour: red is light and dark of the strands, green shifts their shine, blue makes it sparkle, and
/// opacity softens roots and tips.
/// </summary>
static class HairPaint
{
    /// <summary>
    /// Size is the strand picture's width and also the span of coordinates in which curls are laid
    /// out; CurlsSize only says how many pixels those end up on. Length runs from root to tip.
    /// </summary>
    const int Size = 512,
        Length = 256,
        CurlsSize = 360;

    public static SKBitmap Strands()
    {
        var random = new Random(5);
        float[] light = new float[Size],
            other = new float[Size],
            shift = new float[Size],
            sparkle = new float[Size],
            root = new float[Size];
        // Adds bumps that are highest in the middle and fall off in straight lines: a width of 1
        // gives shares of 0.5, 1 and 0.5. Bumps pile up, so a column may pass the strength, and
        // Byte has to clamp.
        void Scatter(float[] over, int count, float strength, int wide)
        {
            for (int i = 0; i < count; i++)
            {
                int at = random.Next(Size),
                    width = 1 + random.Next(wide);
                float value = ((float)random.NextDouble() * 2 - 1) * strength;
                // Adding Size first keeps the index from going negative: column 0 with k = -1
                // lands in column 511, which closes the seam.
                for (int k = -width; k <= width; k++)
                    over[(at + k + Size) % Size] += value * (1 - MathF.Abs(k) / (width + 1f));
            }
        }
        // fine contrast stays low, or hair looks like wood
        Scatter(light, 240, 0.028f, 6);
        Scatter(light, 700, 0.026f, 2);
        Scatter(light, 60, 0.030f, 20);
        Scatter(other, 240, 0.030f, 6);
        Scatter(other, 600, 0.026f, 2);
        Scatter(shift, 160, 0.16f, 8);
        Scatter(shift, 500, 0.08f, 2);
        Scatter(sparkle, 150, 0.18f, 4);
        Scatter(sparkle, 700, 0.34f, 1);
        Scatter(root, 420, 0.5f, 1);
        Scatter(root, 90, 0.4f, 9);
        float[] tip = Tips(random);

        byte[] dots = new byte[Size * Length * 4];
        for (int y = 0; y < Length; y++)
        for (int x = 0; x < Size; x++)
        {
            // Each sine takes a whole multiple of round, so it is back at its start after 512
            // columns; a factor of 2.5 would show a seam. A tip of -0.5 is gone at v = 0.905 and
            // one of 0.5 at 0.965, each fading over the 0.016 before that, about four rows.
            float v = y / (float)Length,
                round = x * MathF.Tau / Size,
                // strands come up and sink among others; grain that runs from root to tip would be a plank's
                seen = 0.5f + 0.5f * MathF.Sin(v * 11 + 25 * round + 2 * MathF.Sin(7 * round)),
                wave = MathF.Sin(v * 7 + 2 * round) * 0.03f,
                end = Math.Clamp((0.935f + tip[x] * 0.060f - v) / 0.016f, 0, 1),
                begin = Step(0, 1, (v - 0.010f - root[x] * 0.024f) / 0.090f);
            int o = (y * Size + x) * 4;
            dots[o] = Byte(
                0.46f + Mix(other[x], light[x], seen) + wave - 0.10f * Step(0.25f, 0, v)
            );
            dots[o + 1] = Byte(0.5f + shift[x]);
            dots[o + 2] = Byte(0.5f + sparkle[x]);
            dots[o + 3] = Byte(end * begin);
        }
        // Unpremultiplied, because the bytes above hold full colour even where opacity is 0.
        var bitmap = new SKBitmap(
            new SKImageInfo(Size, Length, SKColorType.Rgba8888, SKAlphaType.Unpremul)
        );
        Marshal.Copy(dots, 0, bitmap.GetPixels(), dots.Length);
        return bitmap;
    }

    /// <summary>
    /// Clamps before the cast, since a byte cannot hold sums outside 0 to 1. The cast cuts off: 0.5
    /// becomes 127.
    /// </summary>
    static byte Byte(float value) => (byte)Math.Clamp(value * 255, 0, 255);

    /// <summary>Tufts of different lengths, each with a point.</summary>
    static float[] Tips(Random random)
    {
        float[] tips = new float[Size];
        for (int from = 0; from < Size; )
        {
            // Tufts are 5 to 21 columns wide. The last may run past the edge, and then overwrites
            // the start of the first.
            int width = 5 + random.Next(17);
            float length = 0.35f + (float)random.NextDouble();
            // The value is -0.5 at a tuft's first column and length - 0.5 in its middle: with
            // width 10 and length 1, k = 5 gives 0.5.
            for (int k = 0; k < width; k++)
                tips[(from + k) % Size] =
                    length * (1 - MathF.Pow(MathF.Abs(2f * k / width - 1), 0.95f)) - 0.5f;
            from += width;
        }
        return tips;
    }

    /// <summary>Tight curls for the shells of a cloud. The gaps between them are clear, but keep the tone of hair further in.</summary>
    public static SKBitmap Curls() =>
        Picture(
            CurlsSize,
            CurlsSize,
            new(106, 128, 90, 24),
            canvas =>
            {
                // From here on coordinates run to 512, whatever the picture's size in pixels.
                canvas.Scale(CurlsSize / (float)Size);
                var random = new Random(5);
                for (int i = 0; i < 470; i++)
                {
                    // All chances are drawn before the copies below, so that a curl cut by one
                    // edge goes on unchanged at the opposite one.
                    float x = random.Next(Size),
                        y = random.Next(Size),
                        radius = 11 + random.Next(13),
                        from = random.Next(360),
                        width = 7 + (float)random.NextDouble() * 4;
                    byte light = (byte)(96 + random.Next(40)),
                        own = (byte)(30 + random.Next(190));
                    foreach (int dx in (int[])[-Size, 0, Size])
                    foreach (int dy in (int[])[-Size, 0, Size])
                    {
                        SKRect circle = new(
                            x + dx - radius,
                            y + dy - radius,
                            x + dx + radius,
                            y + dy + radius
                        );
                        // Leaves out copies that cannot touch the picture. The margin of 12 must
                        // exceed half the widest stroke, which is under 6.4.
                        if (
                            circle.Right < -12
                            || circle.Bottom < -12
                            || circle.Left > Size + 12
                            || circle.Top > Size + 12
                        )
                            continue;
                        // The widest and darkest arc goes first and stays visible as a rim of 0.9
                        // on both sides of the next.
                        canvas.DrawArc(
                            circle,
                            from,
                            250,
                            false,
                            Line(new((byte)(light * 7 / 8), 128, own), width + 1.8f)
                        );
                        canvas.DrawArc(circle, from, 250, false, Line(new(light, 128, own), width));
                        // The bright middle stops 20 degrees short of both ends: 20 + 210 = 230 of
                        // 250. Light is at most 135, so adding 22 still fits a byte.
                        canvas.DrawArc(
                            circle,
                            from + 20,
                            210,
                            false,
                            Line(new((byte)(light + 22), 128, own), width * 0.35f)
                        );
                    }
                }
            }
        );
}

/*
 * Paints the pictures for the eye, each as a new bitmap. Iris and Glint draw through Ball, in a
 * square 44 units wide with 0 at its centre and y up. Lashes works in plain pixels with y down,
 * and Shadow in face units on both sides of the face. Paint is laid in order, much of it
 * see-through, so moving a call changes what covers what.
 */
using SkiaSharp;
using static System.MathF;
using static Bake.Brush;
using static Bake.Fields;

namespace Bake;

/// <summary>Iris, the window's light in it, lashes and eyeshadow.</summary>
static class EyePaint
{
    const float Square = 44;

    static SKBitmap Ball(int size, SKColor ground, Action<SKCanvas> draw) =>
        Picture(
            size,
            size,
            ground,
            canvas =>
            {
                canvas.Translate(size / 2f, size / 2f);
                canvas.Scale(size / Square, -size / Square);
                draw(canvas);
            }
        );

    public static SKBitmap Iris(SKColor iris) =>
        Ball(
            256,
            Colour(0xFCF7F4),
            canvas =>
            {
                const float r = 12.4f;
                SKColor dark = iris.Times(0.30f),
                    light = iris.Towards(Colour(0xFFE8B0), 0.45f),
                    black = Colour(0x140C12);
                // the ball turns away from the light towards its corners and below the lid
                canvas.Twice(half => half.Oval(20, 0, 6, 14, Colour(0xD8A8A0).At(0.50f), 3.5f));
                canvas.Oval(0, 14, 24, 5, Colour(0x9A8088).At(0.45f), 3);
                canvas.Oval(0, 0, r + 0.5f, r + 0.5f, dark.At(0.65f), 0.8f);
                canvas.Oval(0, 0, r, r, dark, 0.25f);
                // The gradient's centre lies 4.2 below the pupil's, which lights the lower half.
                // Its radius is 15.5: the disc's top edge is 15.7 away and fully dark, the bottom
                // edge 7.3 away, at about 0.47, between the lighter tint and the plain iris
                // colour.
                using (
                    var shader = SKShader.CreateRadialGradient(
                        new(0, -r * 0.34f),
                        r * 1.25f,
                        [light, iris.Towards(light, 0.55f), iris, iris.Times(0.62f), dark],
                        [0, 0.32f, 0.62f, 0.86f, 1],
                        SKShaderTileMode.Clamp
                    )
                )
                using (var paint = new SKPaint { Shader = shader, IsAntialias = true })
                    canvas.DrawCircle(0, 0, r - 0.9f, paint);
                Rays(canvas, r, light.Towards(White, 0.3f).At(0.32f), dark.At(0.22f));
                // light gathers below, opposite the window
                using (
                    var arc = Path(path => path.AddArc(new(-7.6f, -7.6f, 7.6f, 7.6f), -152, 124))
                )
                    canvas.Path(arc, Line(light.Towards(White, 0.45f).At(0.70f), 2.8f, 1.1f));
                // The pupil must follow the rays, which begin 4.6 to 5.6 from the centre, about
                // its edge at 5.4. The lid's shade must follow the pupil, for it reaches down to
                // 3.5 and darkens the pupil's upper part too.
                canvas.Oval(0, 0, 5.4f, 5.4f, black, 0.35f);
                canvas.Oval(0, r * 0.78f, r, r * 0.50f, black.At(0.50f), 1.8f);
            }
        );

    static void Rays(SKCanvas canvas, float r, SKColor light, SKColor dark)
    {
        var random = new Random(7);
        float Part() => (float)random.NextDouble();
        for (int i = 0; i < 72; i++)
        {
            // Rays are 5 degrees apart and shift by less than 4.6, so they keep their order, light
            // and dark by turns. The fixed seed repeats them on each run.
            var (sin, cos) = SinCos(i / 72f * Tau + Part() * 0.08f);
            float from = 4.6f + Part(),
                to = r - 1.6f - Part() * 2.2f;
            canvas.DrawLine(
                cos * from,
                sin * from,
                cos * to,
                sin * to,
                Line(i % 2 == 0 ? light : dark, 0.34f)
            );
        }
    }

    /// <summary>Two panes of the window and a spark opposite.</summary>
    public static SKBitmap Glint() =>
        Ball(
            128,
            SKColors.Black,
            canvas =>
            {
                // Save and Restore keep the shift and tilt to the pane, so the spark's place
                // counts from the centre again.
                canvas.Save();
                canvas.Translate(-3.6f, 4.6f);
                canvas.RotateDegrees(-14);
                canvas.DrawRoundRect(-2.2f, -2.1f, 4.4f, 4.2f, 1.9f, 1.9f, Fill(White, 0.25f));
                canvas.Restore();
                canvas.Oval(4.6f, -4.4f, 1.2f, 1.2f, White.At(0.55f), 0.4f);
            }
        );

    /// <summary>
    /// Length is a share of the lashes' half of the picture and Wing a share of 6 mm. Line and
    /// Thick are factors on the widths. Wing 0 leaves the wing off.
    /// </summary>
    public readonly record struct LashStyle(
        SKColor Ink,
        float Length,
        float Line,
        float Wing,
        float Thick = 1
    );

    /// <summary>Upper half: the line on the lid. Lower half: the lashes, which the mesh fans out. Left is the inner corner.</summary>
    public static SKBitmap Lashes(LashStyle style)
    {
        const int width = 512,
            height = 128;
        // unit is 0.5 here and converts sizes set for a picture 1024 wide. end is the outer
        // corner's pixel, and the strip right of it is left for the wing.
        const float half = height / 2f,
            unit = width / 1024f,
            mm = width / (FaceLines.OuterCorner + Bake.Lashes.Wing - FaceLines.InnerCorner),
            end = (FaceLines.OuterCorner - FaceLines.InnerCorner) * mm;
        return Picture(
            width,
            height,
            SKColors.Transparent,
            canvas =>
            {
                // half of the picture is 5.2 mm of the lid
                float Thickness(float x) =>
                    (0.40f + 2.1f * Pow(Math.Clamp(x / end, 0, 1), 1.25f))
                    * style.Line
                    * half
                    / 5.2f;
                // y runs down, so half - Thickness lies above the middle. With style.Line at 1 the
                // line grows from about 5 pixels at the inner corner to 31 at the outer.
                using var line = Path(line =>
                {
                    line.MoveTo(0, half + 2);
                    for (int i = 0; i <= 40; i++)
                        line.LineTo(end * i / 40, half - Thickness(end * i / 40));
                    if (style.Wing > 0)
                    {
                        // The tip stays in the picture only while 6 * style.Wing is no more than
                        // Bake.Lashes.Wing.
                        float tip = end + 6 * mm * style.Wing;
                        line.QuadTo(
                            end + (tip - end) * 0.5f,
                            half - Thickness(end) * 1.05f,
                            tip,
                            half - Thickness(end) * 0.7f - 2
                        );
                        line.QuadTo(end + (tip - end) * 0.3f, half - 2, end * 0.97f, half + 3);
                    }
                    else
                        line.LineTo(end, half + 2);
                    line.Close();
                });
                canvas.Path(line, Fill(style.Ink, 1.2f * unit));
                // tufts that share a tip: short at the nose, long and swept over the outer third
                const int count = 16;
                for (int i = 0; i < count; i++)
                {
                    // t runs from 0.12 to 0.99, closer set towards the outer corner. With Length 1
                    // the longest tuft takes about 61 of the 64 pixels, so a Length above about
                    // 1.05 runs off the picture. sweep is below 0 before t = 0.18, so the first
                    // tuft leans to the nose.
                    float t = 0.12f + 0.87f * Pow(i / (count - 1f), 0.85f),
                        length =
                            (0.24f + 0.74f * Step(0.25f, 0.92f, t))
                            * (i % 2 == 0 ? 1 : 0.74f)
                            * style.Length
                            * half
                            * 0.97f,
                        x = end * t,
                        sweep = (t - 0.18f) * 74 * unit,
                        wide = 10.5f * (0.70f + 0.45f * t) * style.Thick * unit;
                    // The root starts 4 pixels above the middle, so that the tuft grows out of the
                    // line. The sideways shift comes at 2, 30 and 100 percent, which bends the
                    // tuft late, near its tip.
                    SKPoint[] curve =
                    [
                        new(x, half - 8 * unit),
                        new(x + sweep * 0.02f, half + length * 0.35f),
                        new(x + sweep * 0.30f, half + length * 0.72f),
                        new(x + sweep, half + length),
                    ];
                    using var tuft = Taper(
                        curve,
                        q => wide * Pow(1 - q, 0.75f),
                        q => wide * Pow(1 - q, 0.75f)
                    );
                    canvas.Path(tuft, Fill(style.Ink, 0.7f * unit));
                }
            }
        );
    }

    /// <summary>Soft colour over the lid, deeper at the outer corner, with a little light in the middle.</summary>
    public static SKBitmap Shadow(SKColor colour, float strength) =>
        Face(
            256,
            SKColors.Transparent,
            canvas =>
                canvas.Twice(half =>
                {
                    half.Translate(FaceLines.EyeX, FaceLines.EyeY);
                    static float Lid(float x) => FaceLines.Upper(x);
                    // The colour reaches highest at x = 3, 9 above the lid's edge, and sinks to
                    // about 2.2 at both ends. It starts 2 below the edge so that the blur leaves
                    // no bare rim there.
                    using (
                        var lid = Between(
                            -17,
                            23,
                            x => Lid(x) + 8.5f * Sin(PI * Math.Clamp((x + 20) / 46, 0, 1)) + 0.5f,
                            x => Lid(x) - 2
                        )
                    )
                        half.Path(lid, Fill(colour.At(strength), 2.2f));
                    using (
                        var outer = Between(
                            2,
                            25,
                            x => Lid(x) + 7 * Sin(PI * Math.Clamp((x - 1) / 26, 0, 1)),
                            x => Lid(x) - 1
                        )
                    )
                        half.Path(outer, Fill(colour.Times(0.60f).At(strength * 0.85f), 2.4f));
                    // Painted after the two darker shapes, since the light must lie over them.
                    using (var light = Between(-12, 8, x => Lid(x) + 4, Lid))
                        half.Path(
                            light,
                            Fill(colour.Towards(White, 0.65f).At(strength * 0.35f), 1.6f)
                        );
                    // This too is scaled by strength, so a strength of 0 leaves the whole picture
                    // transparent.
                    using (var under = Curve(4, 19, x => FaceLines.Lower(x) - 1.2f))
                        half.Path(under, Line(colour.At(strength * 0.6f), 2, 1.1f));
                })
        );
}

/*
 * Paints the picture of a brow on a transparent ground. Brow draws the crease in pixels, then
 * switches the canvas to brow units with y up, lays a soft tapered shape along a Bezier curve and
 * has Hairs scatter single hairs over it. Shape and hairs share the curve and the upper thickness,
 * so they move together.
 */
using SkiaSharp;
using static System.MathF;
using static Bake.Brush;
using static Bake.Fields;

namespace Bake;

static class BrowPaint
{
    public static SKBitmap Brow(Complexion who)
    {
        const int width = Brows.PictureWide;
        return Picture(
            width,
            Brows.PictureHigh,
            SKColors.Transparent,
            canvas =>
            {
                const float middle = (Brows.CreaseFrom + Brows.CreaseTo) / 2f;
                canvas.DrawLine(
                    13,
                    middle,
                    width - 13,
                    middle,
                    Line(who.Deep.Towards(who.Warm, 0.35f).At(0.55f * who.Crease), 7.5f, 4.4f)
                );
                // Points are shifted first, then scaled: the picture's top edge is y = Low + High
                // + 2 and its left edge x = From. The crease is in pixels, so it must come before
                // this.
                canvas.Scale(width / Brows.Wide, -width / Brows.Wide);
                canvas.Translate(-Brows.From, -(Brows.Low + Brows.High + 2));
                float arch = who.BrowArch,
                    thick = who.BrowWidth * (who.Man ? 1.45f : 1.38f);
                SKPoint[] curve =
                [
                    new(11, 63),
                    new(23, 66 + arch),
                    new(39, 70 + 2 * arch),
                    new(53, 62.8f),
                ];
                // Step begins below 0, so the inner end is blunt and not a point. At t = 1 only
                // 0.12 of thick is left.
                float Up(float t) =>
                    thick * (2.25f * Pow(1 - t, 0.62f) + 0.12f) * Step(-0.10f, 0.14f, t);
                float Down(float t) =>
                    thick * (2.3f * Pow(1 - t, 0.80f) + 0.10f) * Step(-0.10f, 0.12f, t);
                using (var brow = Taper(curve, Up, Down))
                {
                    canvas.Path(brow, Fill(who.BrowColour.At(0.62f), 1));
                    canvas.Path(brow, Fill(who.BrowColour.At(0.40f), 0.4f));
                }
                Hairs(canvas, curve, Up, who.BrowColour);
            }
        );
    }

    static void Hairs(
        SKCanvas canvas,
        SKPoint[] curve,
        Func<float, float> thickness,
        SKColor colour
    )
    {
        // The fixed seed gives the same hairs on each run. One more Part() in the loop would
        // change the hairs after it.
        var random = new Random(3);
        float Part() => (float)random.NextDouble();
        for (int i = 0; i < 170; i++)
        {
            float t = Part();
            var root = Bezier(curve, t);
            // On the curve itself hairs stand at about 74 degrees at the inner end and lie at -26
            // at the outer, where they shorten from 3.6 to 1.98.
            float off = (Part() * 2 - 1) * thickness(t),
                turn = 1.30f - t * 1.75f - off * 0.16f,
                length = 3.6f * (1 - t * 0.45f);
            using var hair = Path(path =>
            {
                path.MoveTo(root.X, root.Y + off * 0.9f);
                path.QuadTo(
                    root.X + Cos(turn) * length * 0.5f,
                    root.Y + off * 0.9f + Sin(turn) * length * 0.5f,
                    root.X + Cos(turn - 0.45f) * length,
                    root.Y + off * 0.55f + Sin(turn - 0.45f) * length * 0.8f
                );
            });
            canvas.Path(hair, Line(colour.Times(0.62f + 0.3f * Part()).At(0.42f), 0.34f));
        }
    }
}

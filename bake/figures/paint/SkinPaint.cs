using SkiaSharp;
using static System.MathF;
using static Bake.Brush;

namespace Bake;

/// <summary>The skin of a face without make-up.</summary>
static class SkinPaint
{
    const int Size = 512;

    public static SKBitmap Head(Complexion who) =>
        Face(
            Size,
            who.Skin,
            canvas =>
            {
                Zones(canvas, who);
                // fair skin turns grey where dark skin only deepens
                float shade = 1 - 0.3f * Fields.Step(120, 190, who.Skin.Green);
                FaceRelief
                    .Of(who)
                    .Draw(canvas, who.Deep.Towards(who.Warm, 0.35f).At(shade), who.Light);
                canvas.Twice(half => Half(half, who));
                if (who.Freckles > 0)
                    Freckles(canvas, who);
                if (who.Mole) // out on the cheek, clear of the fold that a smile makes
                    canvas.Oval(33, -6, 1.4f, 1.3f, who.Deep.Times(0.6f).At(0.9f), 0.35f);
                if (who.Stubble > 0)
                    Stubble(canvas, who);
                canvas.Twice(half => Rim(half, who.Skin));
            }
        );

    /// <summary>Before the ears all paint fades: behind them the skin is plain.</summary>
    static void Rim(SKCanvas canvas, SKColor skin)
    {
        const float from = 51,
            to = 62;
        using var shader = SKShader.CreateLinearGradient(
            new(from, 0),
            new(to, 0),
            [skin.WithAlpha(0), skin],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(from, -90, 60, 220, paint);
    }

    public static SKBitmap Body(Complexion who) => Picture(8, 8, who.Skin, _ => { });

    /// <summary>Gloss on the lips in red, and in blue the zone in which the face throws no hard shadow on itself.</summary>
    public static SKBitmap Mask() =>
        Face(
            128,
            SKColors.Black,
            canvas =>
            {
                canvas.Oval(0, 2, 22, 32, new(0, 0, 255), 8);
                canvas.Oval(0, 13, 3, 3, new(70, 0, 255), 2);
                canvas.Oval(0, 30, 2.4f, 11, new(45, 0, 255), 2);
                canvas.Twice(half => half.Oval(40, 20, 9, 3.5f, new(50, 0, 0), 3.5f));
                canvas.Path(LipPaint.Upper(1), Fill(new(170, 0, 255), 0.6f));
                canvas.Path(LipPaint.Lower(1), Fill(new(210, 0, 255), 0.6f));
            }
        );

    /// <summary>Warm and light places, all soft: forehead, bridge and tip of the nose, chin.</summary>
    static void Zones(SKCanvas canvas, Complexion who)
    {
        canvas.Oval(0, 10, 15, 10, who.Warm.At(0.26f), 6);
        canvas.Oval(0, -52, 15, 9, who.Warm.At(0.16f), 6);
        canvas.Oval(0, 74, 30, 12, who.Light.At(0.30f), 9);
        canvas.Oval(0, 25, 2.6f, 10, who.Light.At(0.12f), 3.4f);
        canvas.Oval(0, 12.8f, 3.4f, 2.6f, who.Light.At(0.42f), 2);
        canvas.Oval(0, 3.8f, 7, 2.2f, who.Deep.Towards(who.Warm, 0.5f).At(0.32f), 1.7f);
        canvas.Oval(0, -46, 8, 5, who.Light.At(0.30f), 4);
        canvas.Oval(0, -9.5f, 2.2f, 3.2f, who.Deep.At(0.10f), 1.4f);
    }

    static void Half(SKCanvas canvas, Complexion who)
    {
        canvas.Save();
        // along the bone, up to the temple; the hollow below it gives the cheek its shape
        canvas.Translate(43, 11);
        canvas.RotateDegrees(28);
        canvas.Oval(0, 0, 14, 6, who.Blush.At(who.BlushStrength * 0.9f), 6);
        canvas.Oval(-7, -0.5f, 7, 4.5f, who.Blush.At(who.BlushStrength * 0.5f), 4);
        canvas.Oval(-1, -14, 12, 3.5f, who.Deep.At(0.13f), 5);
        canvas.Restore();
        canvas.Oval(42, 19, 10, 3.6f, who.Light.At(0.36f), 4);
        canvas.Oval(30, 23, 11, 2.6f, who.Light.At(0.20f), 2.6f);
        Nostril(canvas, who);
        Socket(canvas, who);
        if (who.Age > 0)
            Lines(canvas, who);
        if (who.Dimples)
        {
            canvas.Oval(33.5f, -15, 2.4f, 5.5f, who.Light.At(0.30f), 2);
            canvas.Oval(29.6f, -15.5f, 2, 5.5f, who.Deep.Towards(who.Warm, 0.4f).At(0.34f), 2);
        }
    }

    static void Nostril(SKCanvas canvas, Complexion who)
    {
        canvas.Oval(
            4.4f,
            4.9f,
            2.3f,
            1.15f,
            who.Deep.Towards(who.Warm, 0.3f).Times(0.66f).At(0.62f),
            0.55f
        );
        using var wing = Path(path =>
        {
            path.MoveTo(9.2f, 4.2f);
            path.QuadTo(12.9f, 7, 11, 13);
        });
        // the fairest skin lights its own shadows: without paint, little would be left of the nose but its nostrils
        float fair = Fields.Step(165, 190, who.Skin.Green);
        canvas.Path(wing, Line(who.Deep.At(0.24f + 0.16f * fair), 1, 0.8f));
        canvas.Oval(8.6f, 21, 2, 10, who.Deep.Towards(who.Warm, 0.4f).At(0.17f * fair), 2.2f);
    }

    static void Socket(SKCanvas canvas, Complexion who)
    {
        using var socket = Path(path =>
        {
            path.MoveTo(13, 42);
            path.CubicTo(18, 62, 44, 66, 56, 48);
            path.CubicTo(48, 58, 24, 60, 13, 42);
            path.Close();
        });
        canvas.Path(socket, Fill(who.Deep.At(0.20f), 3.2f));
        // light on the lid and under the brow sets off lashes and brows, on the darkest skin too
        canvas.Oval(31, 52, 11, 2.6f, who.Light.At(0.40f), 2);
        canvas.Oval(42, 61, 10, 2.4f, who.Light.At(0.30f), 2.6f);
        canvas.Save();
        canvas.Translate(FaceLines.EyeX, FaceLines.EyeY);
        // it thins out to both ends, or it would be a second line beside the corner
        float Thick(float x) =>
            0.38f
            * Fields.Step(FaceLines.InnerCorner + 2, FaceLines.InnerCorner + 13, x)
            * Fields.Step(FaceLines.OuterCorner + 1, FaceLines.OuterCorner - 5, x);
        using (
            var lower = Between(
                FaceLines.InnerCorner + 2,
                FaceLines.OuterCorner + 1,
                x => FaceLines.Lower(x) - 0.15f + Thick(x),
                x => FaceLines.Lower(x) - 0.15f - Thick(x)
            )
        )
            canvas.Path(lower, Fill(who.Deep.Times(0.62f).At(0.62f), 0.30f));
        using (var under = Curve(-14, 17, x => FaceLines.Lower(x) - 4.6f))
            canvas.Path(under, Line(who.Deep.At(0.10f), 1.5f, 1.2f));
        canvas.Oval(
            FaceLines.InnerCorner + 0.6f,
            -3.5f,
            1.9f,
            1.4f,
            Colour(0xD87870).At(0.40f),
            0.8f
        );
        canvas.Restore();
    }

    /// <summary>What the years draw: folds round the mouth, soft bags below the eyes, and lines where the face has laughed.</summary>
    static void Lines(SKCanvas canvas, Complexion who)
    {
        float age = who.Age,
            old = Fields.Step(0.4f, 1.2f, age),
            // on dark skin light lines would look drawn
            pale = Fields.Step(40, 170, who.Skin.Green);
        // a fold is a shadow that tapers to both ends, with light on the skin that hangs over it
        void Fold(float deep, float wide, SKPoint lit, params SKPoint[] curve)
        {
            void Lay(SKPoint by, SKColor colour, float width)
            {
                float Half(float t) => width * 0.5f * Pow(Max(0, Sin(PI * t)), 0.6f);
                using var path = Taper([.. curve.Select(at => at + by)], Half, Half);
                canvas.Path(path, Fill(colour, 0.25f + width * 0.34f));
            }
            Lay(lit, who.Light.At(0.4f * deep * pale), wide);
            Lay(default, who.Deep.At((0.65f - 0.15f * pale) * deep), wide);
            Lay(default, who.Deep.At(0.22f * deep), wide * 0.4f);
        }
        Fold(0.66f * age, 5, new(4, 2), new(13.2f, 8), new(23, 6), new(30, -4), new(29, -17));
        Fold(
            0.25f * old,
            2.8f,
            new(2.6f, 0),
            new(24.5f, -27),
            new(27, -31),
            new(27.5f, -36),
            new(26, -41)
        );
        Fold(
            0.42f * age,
            2.4f,
            new(-1, 2.8f),
            new(17, 30),
            new(24, 22.5f),
            new(36, 21.5f),
            new(47, 28)
        );
        canvas.Oval(39, -10, 4, 9, who.Deep.At(0.10f * age), 3.5f);
        canvas.Oval(17, 50, 5, 6, who.Deep.At(0.20f * age), 3);
        for (int i = 0; i < 3; i++)
        {
            float y = 45 - i * 3.4f,
                fall = i * 1.6f - 1.6f;
            Fold(
                0.55f * age,
                1.3f,
                new(0, -1.2f),
                new(54, y),
                new(56, y),
                new(59, y - fall),
                new(62, y - fall * 2.4f)
            );
        }
        for (int i = 0; i < 2; i++)
        {
            float y = 74.5f + i * 5.5f;
            Fold(
                0.26f * old,
                2,
                new(0, -2),
                new(-1, y),
                new(10, y),
                new(20, y + 0.8f),
                new(29 - i * 5, y - 2.5f)
            );
        }
        Fold(0.22f * old, 1.6f, new(1.4f, 0), new(5, 54), new(4, 57), new(4, 60), new(5.5f, 64));
    }

    static void Freckles(SKCanvas canvas, Complexion who)
    {
        var random = new Random(21);
        float Part() => (float)random.NextDouble();
        var colour = who.Deep.Towards(Colour(0xB06038), 0.6f);
        for (int i = 0; i < 160; i++)
        {
            float x = (Part() + Part() + Part() - 1.5f) * 46,
                y = 13 + (Part() + Part() - 1) * 16 - Abs(x) * 0.05f,
                size = 0.4f + 0.55f * Part();
            if (Abs(x) < 13 && y < 11)
                continue; // below the nose's tip they look like dirt
            canvas.Oval(x, y, size, size, colour.At(who.Freckles * (0.12f + 0.36f * Part())), 0.4f);
        }
    }

    static void Stubble(SKCanvas canvas, Complexion who)
    {
        using var beard = Path(path =>
        {
            path.MoveTo(-60, 8);
            path.CubicTo(-44, -8, -28, -6, -20, -9);
            path.CubicTo(-8, -2, 8, -2, 20, -9);
            path.CubicTo(28, -6, 44, -8, 60, 8);
            path.CubicTo(46, -44, 26, -57, 0, -58);
            path.CubicTo(-26, -57, -46, -44, -60, 8);
            path.Close();
        });
        canvas.Path(
            beard,
            Fill(who.BrowColour.Towards(who.Skin, 0.45f).At(who.Stubble * 0.42f), 5)
        );
    }
}

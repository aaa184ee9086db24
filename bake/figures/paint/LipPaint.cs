/*
 * Paints lips as a transparent picture cut out of a whole face, and separately the inside of the
 * mouth. Bare and Stick differ only in the colours, fullness and gloss they hand to Draw; Layer
 * runs it on a face-sized canvas, so it can use the same face coordinates as FaceLines, and then
 * keeps just Area. Upper and Lower give the outlines, which the skin's gloss mask uses too, so a
 * change of shape reaches both.
 */
using SkiaSharp;
using static System.MathF;
using static Bake.Brush;
using static Bake.Fields;

namespace Bake;

/// <summary>Lips, bare or with lipstick, as a layer over the face.</summary>
static class LipPaint
{
    /// <summary>The part of the face's square that a picture of lips covers.</summary>
    public static readonly SKRect Area = SKRect.Create(0.34375f, 0.59375f, 0.3125f, 0.21875f);

    /// <summary>Dots across the whole square.</summary>
    const int Size = 512;
    /// <summary>
    /// Stops just short of the mouth's full width, where the curve of Below would come down to
    /// nothing.
    /// </summary>
    const float Corner = FaceLines.MouthWidth - 0.2f,
        Y = FaceLines.MouthY;

    /// <summary>A person's own lips.</summary>
    public static SKBitmap Bare(Complexion who)
    {
        var lip = who
            .Skin.Towards(Colour(0xC85A56), 0.46f)
            .Towards(who.Skin.Times(0.8f), 0.2f)
            .Towards(who.Lip, who.LipStrength);
        // A man's lips get 0.8 of the height, and the details placed by full move in with the
        // outline.
        return Layer(canvas => Draw(canvas, lip, who.Deep, who.Man ? 0.8f : 1, 0.5f));
    }

    public static SKBitmap Stick(SKColor lip, float gloss) =>
        Layer(canvas => Draw(canvas, lip, lip.Times(0.5f), 1, gloss));

    /// <summary>Where such a picture lies on a face of this size.</summary>
    public static SKRect On(int size) => SKMatrix.CreateScale(size, size).MapRect(Area);

    static SKBitmap Layer(Action<SKCanvas> draw)
    {
        using var face = Face(Size, SKColors.Transparent, draw);
        using var lips = new SKBitmap();
        // Area is made of 32nds, so at 512 it falls on whole dots: 176, 304, and 160 by 112 in
        // size. ExtractSubset only points into the face's pixels; Copy gives the caller a picture
        // that owns its own.
        face.ExtractSubset(lips, SKRectI.Round(On(Size)));
        return lips.Copy();
    }

    /// <summary>
    /// Reaches 0.2 below the mouth's line while Lower reaches 0.2 above it. The overlap keeps skin
    /// from showing through between two soft edges.
    /// </summary>
    public static SKPath Upper(float full) =>
        Between(
            -Corner,
            Corner,
            x => FaceLines.Mouth(x) + Above(x) * full,
            x => FaceLines.Mouth(x) - 0.2f
        );

    public static SKPath Lower(float full) =>
        Between(
            -Corner,
            Corner,
            x => FaceLines.Mouth(x) + 0.2f,
            x => FaceLines.Mouth(x) - Below(x) * full
        );

    /// <summary>
    /// Height of the upper lip over the mouth's line: 5.7 in the middle, rising to 7.3 at the two
    /// peaks, then falling off to the corners. Both branches give 7.3 at x = 5, so the outline has
    /// no jump. Max keeps a negative number out of Pow, which would return NaN.
    /// </summary>
    static float Above(float x)
    {
        x = Abs(x);
        return x < 5
            ? Mix(5.7f, 7.3f, Step(0, 4.6f, x))
            : 7.3f * Pow(Max(0, 1 - Pow((x - 5) / (FaceLines.MouthWidth - 4.6f), 1.30f)), 0.95f);
    }

    static float Below(float x) =>
        9.9f * Pow(Max(0, 1 - Pow(Abs(x) / FaceLines.MouthWidth, 2.3f)), 0.72f);

    /// <summary>
    /// Order matters, as later strokes cover earlier ones: the shadow under the lip, a wide faint
    /// stain that softens the rim, the two lips, their lights and shades, and last the line between
    /// them.
    /// </summary>
    static void Draw(SKCanvas canvas, SKColor lip, SKColor deep, float full, float gloss)
    {
        using SKPath upper = Upper(full),
            lower = Lower(full);
        canvas.Oval(0, Y - 12.6f * full, 9, 1.9f, deep.At(0.26f), 1.8f);
        foreach (var path in (SKPath[])[upper, lower])
            canvas.Path(path, Fill(lip.At(0.45f), 1.1f));
        canvas.Path(upper, Fill(lip.Times(0.90f).At(0.88f), 0.42f));
        canvas.Path(lower, Fill(lip.At(0.88f), 0.42f));

        canvas.Save();
        // The clip keeps gloss and shade off the skin. It has to be restored before the closing
        // line is drawn, which runs 0.8 past both corners.
        canvas.ClipPath(lower, SKClipOperation.Intersect, true);
        canvas.Oval(0, Y - 4.4f, 10.5f, 2.5f, lip.Towards(White, 0.62f).At(0.55f * gloss), 1.5f);
        canvas.Oval(-3.5f, Y - 4, 2.6f, 0.9f, White.At(0.45f * gloss), 0.6f);
        canvas.Oval(0, Y - 10.2f * full, 15, 2.2f, lip.Times(0.72f).At(0.38f), 1.6f);
        canvas.Twice(half => half.Oval(17, Y - 1, 5, 4, lip.Times(0.66f).At(0.40f), 1.8f));
        canvas.Restore();

        canvas.Save();
        canvas.ClipPath(upper, SKClipOperation.Intersect, true);
        canvas.Oval(0, Y + 0.5f, 17, 1.8f, lip.Times(0.55f).At(0.50f), 1.1f);
        canvas.Twice(half =>
            half.Oval(5, Y + 5.4f * full, 3.4f, 0.9f, lip.Towards(White, 0.6f).At(0.40f), 0.8f)
        );
        canvas.Restore();

        using var line = Curve(-Corner - 0.8f, Corner + 0.8f, FaceLines.Mouth);
        canvas.Path(line, Line(lip.Towards(deep, 0.4f).Times(0.42f).At(0.80f), 0.60f, 0.30f));
        canvas.Twice(half =>
            half.Oval(
                Corner + 0.9f,
                FaceLines.Mouth(Corner) + 0.2f,
                1.2f,
                0.9f,
                deep.At(0.45f),
                0.7f
            )
        );
    }

    /// <summary>Upper teeth, lower teeth, tongue and the dark behind them.</summary>
    public static SKBitmap Inside() =>
        Picture(
            128,
            128,
            Colour(0x4A1620),
            canvas =>
            {
                // From here on the picture measures 1 by 1. The tongue fills only the left half
                // below 0.72; the dark ground stays visible to its right.
                canvas.Scale(128);
                Row(canvas, 0, 0.42f, Colour(0xFDF8F2), 0.30f);
                Row(canvas, 0.46f, 0.70f, Colour(0xF4EAE4), -0.18f);
                canvas.DrawRect(0, 0.72f, 0.5f, 0.28f, Fill(Colour(0xD87078)));
                canvas.Oval(0.25f, 0.90f, 0.012f, 0.10f, Colour(0xB04C58).At(0.6f), 0.012f);
                canvas.Oval(0.16f, 0.92f, 0.05f, 0.06f, Colour(0xF0A0A0).At(0.4f), 0.02f);
            }
        );

    /// <summary>Soft gaps with rounded corners between the teeth, and the gum.</summary>
    static void Row(SKCanvas canvas, float top, float bottom, SKColor tooth, float gum)
    {
        canvas.DrawRect(0, top, 1, bottom - top, Fill(tooth));
        // The sign of gum says where the roots are: above 0 at the top, otherwise at the bottom.
        // The gum band is then 0.16 of the row's height for upper teeth and 0.25 for lower ones.
        float high = bottom - top,
            root = gum > 0 ? top : bottom;
        canvas.DrawRect(
            0,
            gum > 0 ? top : bottom - high * 0.25f,
            1,
            high * (gum > 0 ? 0.16f : 0.25f),
            Fill(Colour(0xE89090), 0.012f)
        );
        // the two front teeth are the widest
        float[] gaps = [0, 0.098f, 0.180f, 0.262f, 0.335f, 0.400f];
        // Each gap is a distance from the middle and is drawn on both sides. The teeth narrow
        // outwards: 0.098, 0.082, 0.082, 0.073, 0.065.
        foreach (float gap in gaps)
        foreach (float x in (float[])[0.5f + gap, 0.5f - gap])
        {
            canvas.DrawLine(
                x,
                root,
                x,
                gum > 0 ? bottom : top,
                Line(Colour(0xD8C0B4).At(0.55f), 0.006f, 0.002f)
            );
            canvas.Oval(
                x,
                gum > 0 ? bottom : top,
                0.010f,
                high * 0.07f,
                Colour(0x8A4A48).At(0.5f),
                0.003f
            );
        }
    }
}

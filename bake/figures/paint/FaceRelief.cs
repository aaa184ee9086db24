/*
 * Works out from a head's shape where a face should be painted darker and where lighter, and keeps
 * that as two masks without colour. Heights samples the skin, Light rates how bright and how open
 * each dot is, Blur splits small forms from broad ones, and Mask limits the result to places where
 * paint may go. Of builds this on first use for each of the two bodies; Draw then only tints the
 * stored masks for one person.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using static System.MathF;

namespace Bake;

/// <summary>
/// Shadow and light that nose, lips, lids and chin get from a soft lamp above and beside them, as paint: a mesh has too few corners to
/// show them, and half of the game's machines cannot afford better light. What is larger than a nose is left to the lamps themselves.
/// </summary>
sealed class FaceRelief
{
    const int Side = 330; // half a millimetre a dot
    /// <summary>
    /// Step is millimetres a dot. Broad is 11 mm turned into dots, while Reach stays in millimetres
    /// until Light divides it by Step.
    /// </summary>
    const float Step = HeadMesh.PaintedSize / Side,
        Broad = 11 / Step,
        Reach = 13;

    /// <summary>
    /// Lazy runs each constructor once even if several threads ask together. People of one sex
    /// share the masks, so nothing personal, such as colour, may go into them.
    /// </summary>
    static readonly Lazy<FaceRelief> woman = new(() => new(Body.Woman)),
        man = new(() => new(Body.Man));

    readonly SKBitmap dark,
        light;

    public static FaceRelief Of(Complexion who) => (who.Man ? man : woman).Value;

    FaceRelief(Body body)
    {
        float[] front = Heights(body.Head);
        float[] lit = new float[Side * Side];
        float[] open = new float[Side * Side];
        Parallel.For(
            0,
            Side,
            row =>
            {
                for (int column = 0; column < Side; column++)
                    (lit[row * Side + column], open[row * Side + column]) = Light(
                        front,
                        column,
                        row
                    );
            }
        );
        // Two box blurs in a row weigh near dots more than far ones. What survives them is broad
        // shading, which is subtracted below so that only smaller forms get painted.
        float[] broad = Blur(Blur(lit, (int)Broad), (int)Broad);
        lit = Blur(lit, 1);
        open = Blur(open, 1);
        float[] change = new float[Side * Side];
        // Below 0 means shadow: lit 0.50 where broad is 0.60, with open 0.83, gives -0.10 - 0.6 *
        // 0.10 = -0.16. The negative strength turns that into 0.08 for dark, and light clamps it
        // to 0.
        for (int i = 0; i < change.Length; i++)
            change[i] = lit[i] - broad[i] - 0.6f * Max(0, 0.93f - open[i]);
        dark = Mask(change, front, -0.50f);
        light = Mask(change, front, 0.62f);
    }

    /// <summary>Lays it over the face that is being painted.</summary>
    public void Draw(SKCanvas canvas, SKColor shade, SKColor shine)
    {
        const float half = HeadMesh.PaintedSize / 2;
        var all = SKRect.Create(
            -half,
            HeadMesh.PaintedMiddle - half,
            HeadMesh.PaintedSize,
            HeadMesh.PaintedSize
        );
        // An Alpha8 image has no colour of its own, so Skia takes the paint's. Its first row, the
        // chin, lands on the smallest y, as y runs up the face.
        foreach (var (mask, colour) in ((SKBitmap, SKColor)[])[(dark, shade), (light, shine)])
        {
            using var image = SKImage.FromBitmap(mask);
            using var paint = new SKPaint { Color = colour };
            canvas.DrawImage(image, all, new SKSamplingOptions(SKFilterMode.Linear), paint);
        }
    }

    /// <summary>How far in front the skin lies, in millimetres; rows begin at the chin.</summary>
    static float[] Heights(Head head)
    {
        float[] front = new float[Side * Side];
        Parallel.For(
            0,
            Side,
            row =>
            {
                for (int column = 0; column < Side; column++)
                {
                    float x = (column + 0.5f) * Step - HeadMesh.PaintedSize / 2,
                        y = (row + 0.5f) * Step - HeadMesh.PaintedSize / 2 + HeadMesh.PaintedMiddle;
                    front[row * Side + column] = head.Front(x, y);
                }
            }
        );
        return front;
    }

    /// <summary>
    /// Lit is the skin's normal times a lamp direction of (-0.34, 0.62, 0.71). Flat skin gets 0.71;
    /// skin that comes forward by 0.5 for each millimetre upwards faces down and gets (0.71 - 0.31)
    /// / 1.118 = 0.36. Open is 1 where nothing within Reach stands out further than the dot.
    /// </summary>
    static (float Lit, float Open) Light(float[] front, int column, int row)
    {
        float At(float x, float y) =>
            front[
                Math.Clamp((int)Round(row + y), 0, Side - 1) * Side
                    + Math.Clamp((int)Round(column + x), 0, Side - 1)
            ];
        float here = At(0, 0),
            across = (At(1, 0) - At(-1, 0)) / (2 * Step),
            up = (At(0, 1) - At(0, -1)) / (2 * Step),
            lit = (0.34f * across - 0.62f * up + 0.71f) / Sqrt(across * across + up * up + 1);
        float hidden = 0f;
        const int ways = 12,
            steps = 6;
        for (int way = 0; way < ways; way++)
        {
            var (sin, cos) = SinCos(way * Tau / ways);
            float steepest = 0f;
            for (int i = 1; i <= steps; i++)
            {
                // Squaring crowds the samples near the dot, where small folds matter: 0.36, 1.44,
                // 3.25, 5.78, 9.03 and 13 mm.
                float far = Reach * i * i / (steps * steps);
                steepest = Max(steepest, (At(cos * far / Step, sin * far / Step) - here) / far);
            }
            // what hangs over takes more light than what lies below
            hidden += steepest / Sqrt(1 + steepest * steepest) * (1 + 0.6f * sin);
        }
        // The sines cancel, so the weights add up to 12. A wall of slope 1 in the one way straight
        // up costs 0.707 * 1.6 / 12 = 0.094; straight down it costs 0.024, too little to pass the
        // 0.93 in the constructor.
        return (Max(0, lit), 1 - hidden / ways);
    }

    static float[] Blur(float[] from, int reach)
    {
        float[] across = new float[from.Length];
        float[] both = new float[from.Length];
        Parallel.For(0, Side, row => Line(from, across, row * Side, 1, reach));
        Parallel.For(0, Side, column => Line(across, both, column, Side, reach));
        return both;
    }

    /// <summary>
    /// A step of 1 walks along a row, a step of Side along a column. The two arrays must differ, or
    /// averaged dots would be averaged again. Edge dots repeat, which keeps the divisor right at
    /// the border.
    /// </summary>
    static void Line(float[] from, float[] to, int first, int step, int reach)
    {
        for (int i = 0; i < Side; i++)
        {
            float sum = 0f;
            for (int k = -reach; k <= reach; k++)
                sum += from[first + Math.Clamp(i + k, 0, Side - 1) * step];
            to[first + i * step] = sum / (2 * reach + 1);
        }
    }

    /// <summary>The lids' balls and the face's rim are left out.</summary>
    static SKBitmap Mask(float[] change, float[] front, float strength)
    {
        var mask = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Alpha8));
        byte[] bytes = new byte[mask.RowBytes * Side];
        for (int row = 0; row < Side; row++)
        for (int column = 0; column < Side; column++)
        {
            float x = Abs((column + 0.5f) * Step - HeadMesh.PaintedSize / 2),
                y = (row + 0.5f) * Step - HeadMesh.PaintedSize / 2 + HeadMesh.PaintedMiddle,
                eye = new System.Numerics.Vector2(
                    (x - FaceLines.EyeX) / 25,
                    (y - FaceLines.EyeY) / 17
                ).Length(),
                share =
                    Fields.Step(0.8f, 1.25f, eye)
                    * Fields.Step(46, 30, x)
                    * Fields.Step(-62, -47, y)
                    * (1 - 0.65f * Fields.Step(34, 50, y)) // or she would frown
                    * Fields.Step(85, 65, y)
                    * (
                        strength > 0
                            ? (1 - 0.6f * Fields.Bell(x * 0.6f, y, 0, -10, 9))
                                // from further away it would be a white line
                                * (1 - 0.65f * Fields.Bell(x, y * 0.7f, 0, 16, 10))
                            : (1 - 0.4f * Fields.Bell(x, y, 12, 28, 9))
                                // from further away it would be a smudge below the nose
                                * (1 - 0.65f * Fields.Bell(x * 0.8f, y, 4, 1, 10))
                    )
                    * Fields.Step(62, 77, front[row * Side + column]);
            // Rows lie RowBytes apart, which need not equal Side. The cap of 0.45 keeps alpha at
            // 114 of 255 or less, so skin shows through.
            bytes[row * mask.RowBytes + column] = (byte)(
                255 * Math.Clamp(change[row * Side + column] * strength * share, 0, 0.45f)
            );
        }
        Marshal.Copy(bytes, 0, mask.GetPixels(), bytes.Length);
        return mask;
    }
}

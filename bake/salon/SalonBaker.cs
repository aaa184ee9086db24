using System.Numerics;
using SkiaSharp;

namespace Bake.Salon;

/// <summary>The salon's pictures: its brush, and for each hairstyle the pattern that dyes are laid over.</summary>
sealed class SalonBaker : Baker
{
    const int Locks = 90;

    /// <summary>What takes a dye as whole hair does.</summary>
    static readonly Vector3 Grown = new(0xDE, 0x88, 0x31);

    public override IEnumerable<Job> Jobs(Content content) =>
        HairStyle
            .All(content)
            .Where(style => style.Body == Body.Woman)
            .Select(style => style.Number)
            .Select(style => new Job(
                $"role/hair/hair/textures/hair_{style:D3}.png",
                [$"{style}"],
                () => Pattern(style)
            ))
            .Append(new("hair_brush_01.png", [], () => Draw(64, Brush)));

    /// <summary>A hairstyle lies on its picture as a disc, so locks run outwards from the middle. Each takes the dye a little differently.</summary>
    static byte[] Pattern(int style)
    {
        var dice = new Random(style);
        float[] tones =
        [
            .. Enumerable.Range(0, Locks).Select(_ => .95f + .09f * dice.NextSingle()),
        ];
        return Draw(
            256,
            at =>
            {
                float turn = (MathF.Atan2(at.Y, at.X) / MathF.Tau + 1) * Locks;
                var colour =
                    Grown
                    * float.Lerp(
                        tones[(int)turn % Locks],
                        tones[((int)turn + 1) % Locks],
                        turn % 1
                    );
                return new((byte)colour.X, (byte)colour.Y, (byte)colour.Z);
            }
        );
    }

    /// <summary>The dab fills only the middle of its square, which makes a stripe about as wide as a finger.</summary>
    static SKColor Brush(Vector2 at)
    {
        float inside = Math.Clamp(1 - at.Length() / .62f, 0, 1);
        return SKColors.White.WithAlpha((byte)(255 * inside * inside));
    }

    /// <param name="colourAt">Takes places from -1 to 1.</param>
    static byte[] Draw(int side, Func<Vector2, SKColor> colourAt)
    {
        var picture = new SKBitmap(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        for (int y = 0; y < side; y++)
        for (int x = 0; x < side; x++)
            picture.SetPixel(
                x,
                y,
                colourAt(new Vector2(x + .5f, y + .5f) * 2 / side - Vector2.One)
            );
        return picture.Png();
    }
}

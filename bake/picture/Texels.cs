/*
 * Holds a picture as a chain of ever smaller copies, built once in the constructor and only read
 * afterwards. At picks the copy nearest to the wanted level and blends four of its dots, wrapping
 * round at the edges. Colours stay unweighted by opacity throughout, from Read to the result of
 * At.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bake;

/// <summary>A picture to cover surfaces with: repeats, and mixes the four nearest dots of the size that fits.</summary>
public sealed class Texels
{
    readonly List<(int Width, int Height, uint[] Dots)> sizes = [];

    public Texels(SKBitmap bitmap)
    {
        using var plain = new SKBitmap(
            new SKImageInfo(bitmap.Width, bitmap.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul)
        );
        using (var pixmap = bitmap.PeekPixels())
            pixmap.ReadPixels(plain.PeekPixels());
        uint[] dots = MemoryMarshal.Cast<byte, uint>(plain.GetPixelSpan()).ToArray();
        sizes.Add((plain.Width, plain.Height, dots));
        // Stops as soon as one side is 1: 8 by 4 is followed by 4 by 2 and 2 by 1.
        while (sizes[^1] is { Width: > 1, Height: > 1 } last)
            sizes.Add(Halved(last.Width, last.Height, last.Dots));
    }

    public static Texels Read(byte[] png)
    {
        using var data = SKData.CreateCopy(png);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("not a picture");
        // Hair keeps numbers in the colours of its gaps; weighted with their opacity they would be lost.
        using var bitmap = SKBitmap.Decode(codec, codec.Info.WithAlphaType(SKAlphaType.Unpremul));
        return new(bitmap);
    }

    public int Width => sizes[0].Width;
    public int Height => sizes[0].Height;

    /// <summary>Red, green, blue and opacity from 0 to 1 as stored. Level 0 is the full size, each further one half of it.</summary>
    public Vector4 At(Vector2 uv, float level)
    {
        var (width, height, dots) = sizes[Math.Clamp((int)(level + 0.5f), 0, sizes.Count - 1)];
        float x = (uv.X - MathF.Floor(uv.X)) * width - 0.5f,
            y = (uv.Y - MathF.Floor(uv.Y)) * height - 0.5f;
        // Coordinates that are not finite end up as NaN, which fails both comparisons; they must
        // not reach the casts to an index.
        if (!(x > -1 && y > -1))
            return default;
        int x0 = (int)MathF.Floor(x),
            y0 = (int)MathF.Floor(y);
        // Taken before x0 and y0 wrap, or the shares would be wrong. At uv 0 and width 4, x is
        // -0.5: x0 is -1, u is 0.5, and the last and first columns mix equally.
        float u = x - x0,
            v = y - y0;
        int x1 = x0 + 1 == width ? 0 : x0 + 1,
            y1 = y0 + 1 == height ? 0 : y0 + 1;
        x0 = x0 < 0 ? width - 1 : x0;
        y0 = y0 < 0 ? height - 1 : y0;
        var up = Vector4.Lerp(Dot(dots[y0 * width + x0]), Dot(dots[y0 * width + x1]), u);
        var down = Vector4.Lerp(Dot(dots[y1 * width + x0]), Dot(dots[y1 * width + x1]), u);
        return Vector4.Lerp(up, down, v) * (1 / 255f);
    }

    static Vector4 Dot(uint c) => new(c & 255, (c >> 8) & 255, (c >> 16) & 255, c >> 24);

    /// <summary>
    /// Makes each dot from a block of two by two; an odd last row or column is left out.
    /// </summary>
    static (int, int, uint[]) Halved(int width, int height, uint[] from)
    {
        int w = width / 2,
            h = height / 2;
        uint[] to = new uint[w * h];
        for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++)
        {
            int o = y * 2 * width + x * 2;
            Vector4 a = Dot(from[o]),
                b = Dot(from[o + 1]),
                c = Dot(from[o + width]),
                d = Dot(from[o + width + 1]);
            float alpha = a.W + b.W + c.W + d.W;
            // Weighting by opacity keeps clear dots from tinting the edges: one opaque red dot
            // among three clear black ones stays red 255, with opacity 64. Where all four are
            // clear, the plain mean preserves their stored numbers and avoids dividing by zero.
            var mean =
                alpha > 0 ? (a * a.W + b * b.W + c * c.W + d * d.W) / alpha : (a + b + c + d) / 4;
            to[y * w + x] =
                (uint)(mean.X + 0.5f)
                | (uint)(mean.Y + 0.5f) << 8
                | (uint)(mean.Z + 0.5f) << 16
                | (uint)(alpha / 4 + 0.5f) << 24;
        }
        return (w, h, to);
    }
}

using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using static System.MathF;

namespace Bake.Places;

/// <summary>Makes a picture of a <see cref="Negative"/>: it smooths the grain, blurs what lies far behind the people, and lets lights bloom.</summary>
/// <param name="vignette">How much darker the corners are.</param>
sealed class Darkroom(Negative negative, float vignette)
{
    /// <summary>The bloom is worked out on a picture that is so many times smaller.</summary>
    const int Coarse = 4;

    readonly int width = negative.Width,
        height = negative.Height;

    public static SKBitmap Develop(Negative negative, float blur, float bloom, float vignette)
    {
        var room = new Darkroom(negative, vignette);
        var picture = room.OutOfFocus(room.Joined(), blur);
        return room.Print(picture, room.Halo(picture), bloom);
    }

    Vector4[] Joined()
    {
        Vector4[] light = Smoothed(negative.Light, [1, 2, 4, 8, 3]),
            shine = Smoothed(negative.Shine, [1, 2, 3]),
            shade = Smoothed([.. negative.Shade], [1, 2, 4, 8], Softness());
        for (int i = 0; i < light.Length; i++)
            light[i] = new(
                negative.Sharp[i]
                    + negative.Sunny[i] * (negative.Shade[i].X - shade[i].X)
                    + negative.Colour[i] * light[i].AsVector3()
                    + shine[i].AsVector3(),
                1
            );
        return light;
    }

    /// <summary>How softly the sun's shadows end round each dot, on their bright side too.</summary>
    float[] Softness()
    {
        var around = Spread(Small(negative.Shade, shade => shade), 4);
        float[] softness = new float[width * height];
        Parallel.For(
            0,
            height,
            y =>
            {
                for (int x = 0; x < width; x++)
                    if (Between(around, x, y) is { X: > 0 } shade)
                        softness[y * width + x] = shade.Y / shade.X;
            }
        );
        return softness;
    }

    /// <summary>Each round mixes every dot with eight others, that far away, as long as they lie on the same surface.</summary>
    /// <param name="layer">It is lost.</param>
    /// <param name="widths">How far each dot may spread: it takes no part in rounds that reach further.</param>
    Vector4[] Smoothed(Vector4[] layer, int[] rounds, float[]? widths = null)
    {
        var spare = new Vector4[layer.Length];
        foreach (int reach in rounds)
        {
            var (from, to) = (layer, spare);
            Parallel.For(
                0,
                height,
                y =>
                {
                    for (int x = 0; x < width; x++)
                    {
                        int at = y * width + x;
                        float share = widths is null ? 1 : Math.Clamp(widths[at] / reach - 1, 0, 1);
                        to[at] =
                            share > 0
                                ? Vector4.Lerp(from[at], Mixed(from, x, y, reach), share)
                                : from[at];
                    }
                }
            );
            (layer, spare) = (to, from);
        }
        return layer;
    }

    Vector4 Mixed(Vector4[] layer, int x, int y, int reach)
    {
        var shapes = negative.Shape;
        Vector4 own = shapes[y * width + x],
            sum = layer[y * width + x] * .01f;
        var strictness = new Vector4(new Vector3(2.2f), 1 / (own.W * .03f + reach * .0009f));
        for (int v = y < reach ? y : y - reach; v <= y + reach && v < height; v += reach)
        for (int u = x < reach ? x : x - reach; u <= x + reach && u < width; u += reach)
        {
            float alike = 1 - ((shapes[v * width + u] - own) * strictness).LengthSquared();
            sum += layer[v * width + u] * float.MaxNative(0, alike);
        }
        return sum / sum.W;
    }

    /// <summary>Each dot spreads over a disc that grows with its distance from the focus, but not over what is sharper.</summary>
    Vector4[] OutOfFocus(Vector4[] sharp, float blur)
    {
        float[] radii = Array.ConvertAll(
            negative.Shape,
            shape => blur * Min(1, Abs(1 - negative.Focus * shape.W))
        );
        int reach = (int)Ceiling(blur);
        (int X, int Y, float Far)[] disc =
        [
            .. from y in Enumerable.Range(-reach, 2 * reach + 1)
            from x in Enumerable.Range(-reach, 2 * reach + 1)
            orderby x * x + y * y
            select (x, y, Sqrt(x * x + y * y) - 1),
        ];
        var soft = new Vector4[sharp.Length];
        Parallel.For(
            0,
            height,
            y =>
            {
                for (int x = 0; x < width; x++)
                {
                    float own = radii[y * width + x];
                    Vector4 sum = default;
                    foreach (var tap in disc)
                    {
                        if (tap.Far >= own)
                            break;
                        int at =
                            Math.Clamp(y + tap.Y, 0, height - 1) * width
                            + Math.Clamp(x + tap.X, 0, width - 1);
                        sum +=
                            sharp[at]
                            * float.ClampNative(float.MinNative(own, radii[at]) - tap.Far, 0, 1);
                    }
                    soft[y * width + x] = sum / sum.W;
                }
            }
        );
        return soft;
    }

    /// <summary>What is brighter than white, spread near and far, on the coarse picture.</summary>
    Vector4[] Halo(Vector4[] picture)
    {
        var bright = Small(picture, dot => Vector4.Max(dot - Vector4.One, default));
        var halo = new Vector4[bright.Length];
        foreach (int reach in (int[])[2, 6, 16])
        {
            bright = Spread(bright, reach);
            for (int i = 0; i < halo.Length; i++)
                halo[i] += bright[i];
        }
        return halo;
    }

    /// <summary>The coarse picture of a layer.</summary>
    Vector4[] Small(Vector4[] layer, Func<Vector4, Vector4> value)
    {
        var small = new Vector4[layer.Length / Coarse / Coarse];
        for (int i = 0; i < layer.Length; i++)
            small[i / width / Coarse * (width / Coarse) + i % width / Coarse] +=
                value(layer[i]) / (Coarse * Coarse);
        return small;
    }

    Vector4[] Spread(Vector4[] coarse, int reach) =>
        Spread(Spread(coarse, width / Coarse, reach), height / Coarse, reach);

    /// <summary>Blurs along the rows, and makes columns of them: twice, and the picture is blurred both ways and upright again.</summary>
    static Vector4[] Spread(Vector4[] from, int columns, int reach)
    {
        int rows = from.Length / columns;
        var to = new Vector4[from.Length];
        for (int y = 0; y < rows; y++)
        for (int x = 0; x < columns; x++)
        {
            Vector4 sum = default;
            for (int u = Math.Max(0, x - reach); u <= x + reach && u < columns; u++)
                sum += from[y * columns + u] * (reach + 1 - Math.Abs(u - x));
            to[x * rows + y] = sum / ((reach + 1) * (reach + 1));
        }
        return to;
    }

    SKBitmap Print(Vector4[] picture, Vector4[] halo, float bloom)
    {
        uint[] dots = new uint[picture.Length];
        Parallel.For(
            0,
            height,
            y =>
            {
                for (int x = 0; x < width; x++)
                {
                    var light = (picture[y * width + x] + Between(halo, x, y) * bloom).AsVector3();
                    float rim =
                        new Vector2(2f * x / width - 1, 2f * y / height - 1).LengthSquared() / 2;
                    var shown = Tones.Shown(light * (1 - vignette * rim)) * 255 + new Vector3(.49f);
                    dots[y * width + x] =
                        (uint)shown.X | (uint)shown.Y << 8 | (uint)shown.Z << 16 | 0xFF000000;
                }
            }
        );
        var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        MemoryMarshal.AsBytes(dots.AsSpan()).CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }

    /// <summary>The coarse picture at a dot of the fine one.</summary>
    Vector4 Between(Vector4[] coarse, int x, int y)
    {
        int columns = width / Coarse;
        float u = Math.Clamp((x + .5f) / Coarse - .5f, 0, columns - 1.001f),
            v = Math.Clamp((y + .5f) / Coarse - .5f, 0, height / Coarse - 1.001f);
        int at = (int)v * columns + (int)u;
        return Vector4.Lerp(
            Vector4.Lerp(coarse[at], coarse[at + 1], u - (int)u),
            Vector4.Lerp(coarse[at + columns], coarse[at + columns + 1], u - (int)u),
            v - (int)v
        );
    }
}

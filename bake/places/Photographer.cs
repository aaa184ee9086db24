using System.Numerics;
using static System.MathF;

namespace Bake.Places;

/// <summary>
/// Follows rays from the camera of the photo shoot into a place. It sends few of them, so light and reflections come out grainy; they are
/// kept apart from the colours, for the <see cref="Darkroom"/> to smooth.
/// </summary>
sealed class Photographer(Set set, Lighting lighting, Camera camera)
{
    /// <summary>A bulb that a stray ray happens to meet counts no brighter than this, or it would leave a speck.</summary>
    const float Brightest = 2.5f;

    /// <summary>Where the rays go through a dot. Only every other one asks for lamps and bounced light.</summary>
    static readonly Vector2[] Within =
    [
        new(.375f, .125f),
        new(.875f, .375f),
        new(.625f, .875f),
        new(.125f, .625f),
    ];

    readonly Lamp[] lamps = [.. lighting.Lamps];

    public Negative Expose(int width, int height)
    {
        var negative = new Negative(width, height, camera.Focus);
        Vector3 Way(float x, float y) => camera.Way(x / width, y / height);
        var (column, row) = (width / 2, height / 2);
        float dots = 1 / Vector3.Distance(Way(column, row), Way(column, row + 1)); // in a metre, a metre away
        Parallel.For(
            0,
            height,
            y =>
            {
                for (int x = 0; x < width; x++)
                {
                    var noise = new Noise(y * width + x);
                    Negative.Dot dot = default;
                    for (int i = 0; i < Within.Length; i++)
                        Follow(
                            Way(x + Within[i].X, y + Within[i].Y),
                            i % 2 == 0,
                            ref dot,
                            ref noise
                        );
                    dot = dot.Mean(Within.Length);
                    dot.Softness *= dots * dot.Nearness;
                    var middle = Way(x + .5f, y + .5f);
                    foreach (var lamp in lamps)
                        dot.Sharp += lamp.Beam(camera.Eye, middle, 1 / dot.Nearness);
                    negative.Keep(y * width + x, dot);
                }
            }
        );
        return negative;
    }

    void Follow(Vector3 way, bool thorough, ref Negative.Dot dot, ref Noise noise)
    {
        if (!set.Meets(camera.Eye, way, 0, out var patch))
        {
            dot.Sharp += lighting.Sky(way);
            dot.Nearness += 1e-4f;
            return;
        }
        var stuff = patch.Stuff;
        var (clear, veil) = lighting.Haze(patch.Distance);
        float mirrored = Mirrored(patch, way);
        var matt =
            patch.Colour * (Max(0, 1 - stuff.Glow) * (1 - stuff.Metal) * (1 - mirrored) * clear);
        var sun = stuff.Glow < 1 ? Sun(patch) : default;
        float before = sun == default ? 0 : BeforeSun(patch, ref noise);
        dot.Sunny += matt * sun;
        if (before > 0)
        {
            sun = default;
            dot.Shade++;
            dot.Softness += before * lighting.SunSize * -Vector3.Dot(way, patch.Normal);
        }
        var glint = stuff.Gloss > 0 ? Glint(patch, way, sun) : default;
        dot.Sharp += veil + (patch.Colour * stuff.Glow + glint) * clear + matt * sun;
        dot.Colour += matt;
        dot.Normal += patch.Normal;
        dot.Nearness += 1 / patch.Distance;
        if (thorough)
        {
            dot.Light += Lamps(patch, ref noise) + Bounced(patch, ref noise);
            dot.Lit++;
        }
        if (mirrored + stuff.Metal > 0)
            dot.Shine +=
                Reflection(patch, way, ref noise)
                * (patch.Colour * stuff.Metal + new Vector3(mirrored))
                * clear;
    }

    static float Mirrored(in Patch patch, Vector3 way)
    {
        float flat = Math.Clamp(1 + Vector3.Dot(way, patch.Normal), 0, 1),
            square = flat * flat;
        return Min(.85f, patch.Stuff.Mirror * (1 + 5 * square * square));
    }

    /// <summary>The highlights of the sun and of all lamps. Metal gives them its colour.</summary>
    Vector3 Glint(in Patch patch, Vector3 way, Vector3 sun)
    {
        var sum = sun * Highlight(patch, way, lighting.ToSun);
        foreach (var lamp in lamps)
            sum +=
                lamp.On(patch.Place, patch.Normal)
                * Highlight(patch, way, Vector3.Normalize(lamp.Place - patch.Place));
        return sum
            * patch.Stuff.Gloss
            * Vector3.Lerp(Vector3.One, patch.Colour * 2, patch.Stuff.Metal);
    }

    static float Highlight(in Patch patch, Vector3 way, Vector3 toLight)
    {
        float shine = Max(0, Vector3.Dot(patch.Normal, Vector3.Normalize(toLight - way)));
        for (int i = 0; i < 5; i++)
            shine *= shine;
        return shine;
    }

    /// <summary>What the sun gives to a surface when nothing stands between them.</summary>
    Vector3 Sun(in Patch patch) => lighting.Sun * Max(0, Vector3.Dot(patch.Normal, lighting.ToSun));

    /// <summary>How far away something stands before the sun, or 0.</summary>
    float BeforeSun(in Patch patch, ref Noise noise) =>
        set.Shading(patch.Place, lighting.ToSun + noise.Nearby() * lighting.SunSize);

    /// <summary>The light of all lamps, or none: one of them, rather a bright one, is asked for its shadow and answers for all.</summary>
    Vector3 Lamps(in Patch patch, ref Noise noise)
    {
        Vector3 all = default;
        Lamp? asked = null;
        float sum = 0;
        foreach (var lamp in lamps)
        {
            var light = lamp.On(patch.Place, patch.Normal);
            float brightness = Tones.Brightness(light);
            if (brightness <= 0)
                continue;
            all += light;
            sum += brightness;
            if (noise.Next() * sum <= brightness)
                asked = lamp;
        }
        if (asked is null)
            return default;
        var way = asked.Place + noise.Nearby() * asked.Size - patch.Place;
        return set.Shading(patch.Place, way, 1) > 0 ? default : all;
    }

    Vector3 Bounced(in Patch patch, ref Noise noise)
    {
        float up = noise.Next() * 2 - 1,
            flat = Sqrt(1 - up * up);
        var (sin, cos) = SinCos(noise.Next() * Tau);
        var way = Vector3.Normalize(
            patch.Normal * 1.001f + new Vector3(sin * flat, up, cos * flat)
        );
        if (!set.Meets(patch.Place, way, 3, out var other))
            return lighting.PlainSky(way) + lighting.Fill;
        // less of the light that is everywhere gets into corners
        float open = Min(1, other.Distance / 1.2f);
        return Vector3.Min(Glance(other, ref noise), new(Brightest)) + lighting.Fill * open;
    }

    Vector3 Reflection(in Patch patch, Vector3 way, ref Noise noise)
    {
        const float Rough = .005f;
        way = Vector3.Reflect(way, patch.Normal) + noise.Nearby() * Rough;
        if (patch.Normal.Y > .9f)
            way.Y = Abs(way.Y); // the back of a wave does not look under water
        way = Vector3.Normalize(way);
        if (!set.Meets(patch.Place, way, 2, out var other))
            return lighting.Sky(way) + lighting.Fill * patch.Stuff.Metal;
        var (clear, veil) = lighting.Haze(other.Distance);
        return Vector3.Min(Glance(other, ref noise), new(Brightest)) * clear + veil;
    }

    /// <summary>How a surface looks to a ray that has been turned once already.</summary>
    Vector3 Glance(in Patch patch, ref Noise noise)
    {
        float glow = patch.Stuff.Glow;
        if (glow >= 1)
            return patch.Colour * glow;
        var around = lighting.Fill + lighting.PlainSky(Vector3.UnitY) * .35f;
        var sun = Sun(patch);
        if (sun != default && BeforeSun(patch, ref noise) > 0)
            sun = default;
        var light = sun + Lamps(patch, ref noise) + around;
        return patch.Colour * (light * (1 - glow) + new Vector3(glow));
    }
}

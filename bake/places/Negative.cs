using System.Numerics;

namespace Bake.Places;

/// <summary>A photograph before it is developed: layers with one value for each dot, in amounts of light.</summary>
/// <param name="focus">How far away things are sharp.</param>
sealed class Negative(int width, int height, float focus)
{
    /// <summary>What the rays through one dot have found. Its colour will be Sharp + Colour × Light + Shine.</summary>
    public record struct Dot
    {
        public Vector3 Sharp,
            Colour,
            Light,
            Shine,
            Normal;

        /// <summary>What the sun would add to Sharp if nothing stood before it.</summary>
        public Vector3 Sunny;

        /// <summary>The share of the rays that found something before the sun, and how softly that share's shadow ends, in dots.</summary>
        public float Shade,
            Softness;

        /// <summary>One divided by the distance.</summary>
        public float Nearness;

        /// <summary>How many of the rays have asked for light.</summary>
        public int Lit;

        public readonly Dot Mean(int rays) =>
            new()
            {
                Sharp = Sharp / rays,
                Sunny = Sunny / rays,
                Shade = Shade / rays,
                Softness = Softness / rays,
                Colour = Colour / rays,
                Shine = Shine / rays,
                Light = Light / Math.Max(1, Lit),
                Normal = Normal == default ? default : Vector3.Normalize(Normal),
                Nearness = Nearness / rays,
            };
    }

    public int Width => width;
    public int Height => height;
    public float Focus => focus;

    public Vector3[] Sharp { get; } = new Vector3[width * height];
    public Vector3[] Sunny { get; } = new Vector3[width * height];
    public Vector3[] Colour { get; } = new Vector3[width * height];
    public Vector4[] Light { get; } = new Vector4[width * height];
    public Vector4[] Shine { get; } = new Vector4[width * height];

    /// <summary>Shade and softness.</summary>
    public Vector4[] Shade { get; } = new Vector4[width * height];

    /// <summary>Normal and nearness: where they change, one thing ends and another begins.</summary>
    public Vector4[] Shape { get; } = new Vector4[width * height];

    public void Keep(int at, in Dot dot)
    {
        Sharp[at] = dot.Sharp;
        Sunny[at] = dot.Sunny;
        Colour[at] = dot.Colour;
        Shade[at] = new(dot.Shade, dot.Softness, 0, 1);
        Light[at] = new(dot.Light, 1);
        Shine[at] = new(dot.Shine, 1);
        Shape[at] = new(dot.Normal, dot.Nearness);
    }
}

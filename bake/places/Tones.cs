using System.Numerics;

namespace Bake.Places;

/// <summary>Converts between the colours of a screen and amounts of light.</summary>
static class Tones
{
    /// <summary>Brighter light is pressed together below white, as the game's shaders do.</summary>
    const float Shoulder = .68f;

    /// <summary>Reads "#F2C4B0"; an opacity before it is ignored.</summary>
    public static Vector3 Of(string hex) => Linear(Look.Rgb(hex));

    public static Vector3 Linear(Vector3 c) =>
        c * (c * (c * .305306011f + new Vector3(.682171111f)) + new Vector3(.012522878f));

    public static float Brightness(Vector3 light) => Vector3.Dot(light, new(.3f, .55f, .15f));

    public static Vector3 Shown(Vector3 light)
    {
        var over = Vector3.Max(light - new Vector3(Shoulder), default) / (1 - Shoulder);
        light =
            Vector3.Clamp(light, default, new(Shoulder))
            + (1 - Shoulder) * (Vector3.One - Vector3.One / (Vector3.One + over + over * over / 2));
        Vector3 a = Vector3.SquareRoot(light),
            b = Vector3.SquareRoot(a),
            c = Vector3.SquareRoot(b);
        var shown = .662002687f * a + .684122060f * b - .323583601f * c - .022541147f * light;
        return Vector3.Clamp(shown, default, Vector3.One);
    }
}

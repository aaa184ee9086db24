/*
 * Gives colours and vectors a small record of plain float fields for their JSON form. JsonOutput
 * calls For and writes the result like any record; JsonInput asks TypeFor, fills that record and
 * takes Value. A type added here needs an entry in both methods and a case in JsonOutput.
 */
using System.Numerics;
using Newtonsoft.Json;
using SkiaSharp;

namespace Engine;

/// <summary>How a value looks as JSON whose own members are not meant for it.</summary>
abstract class JsonStandIn
{
    [JsonIgnore]
    public abstract object Value { get; }

    public static Type? TypeFor(Type type) =>
        type == typeof(SKColor) ? typeof(Colour)
        : type == typeof(Vector2) ? typeof(Flat)
        : type == typeof(Vector3) ? typeof(Deep)
        : null;

    public static JsonStandIn For(object value) =>
        value switch
        {
            SKColor c => new Colour
            {
                r = Part(c.Red),
                g = Part(c.Green),
                b = Part(c.Blue),
                a = Part(c.Alpha),
            },
            Vector2 v => new Flat { x = v.X, y = v.Y },
            _ => new Deep
            {
                x = ((Vector3)value).X,
                y = ((Vector3)value).Y,
                z = ((Vector3)value).Z,
            },
        };

    /// <summary>
    /// Four decimals are enough to return to the same byte: 128 becomes 0.502, and 0.502 * 255 =
    /// 128.01 rounds to 128.
    /// </summary>
    static float Part(byte part) => MathF.Round(part / 255f, 4);

    sealed class Colour : JsonStandIn
    {
        public float r;
        public float g;
        public float b;
        /// <summary>
        /// A colour without this key is opaque.
        /// </summary>
        public float a = 1;

        public override object Value => new SKColor(Byte(r), Byte(g), Byte(b), Byte(a));

        /// <summary>
        /// Clamped first, so 1.5 gives 255 instead of overflowing the byte.
        /// </summary>
        static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
    }

    class Flat : JsonStandIn
    {
        public float x;
        public float y;

        public override object Value => new Vector2(x, y);
    }

    sealed class Deep : Flat
    {
        public float z;

        public override object Value => new Vector3(x, y, z);
    }
}

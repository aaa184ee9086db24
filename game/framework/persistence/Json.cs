/*
 * Writes values as JSON and reads them back through Newtonsoft.Json. Write, both forms of Read
 * and, through them, Copy use the same settings, so what one writes the others understand. Members
 * decides which properties may be filled, while Dates, Vectors and Colours fix the text form of
 * their types. A change to any of these also changes how texts written earlier are read.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Serialization;
using SkiaSharp;

namespace Hemline;

/// <summary>
/// Records as JSON. Keys are the public fields and properties, exactly; private setters count. What a text lacks keeps its default,
/// what it has too much is skipped, and a list in the text replaces the default one. Enumerations are numbers, dates
/// "MM/dd/yyyy HH:mm:ss". <see cref="JsonIgnoreAttribute"/> leaves a member out.
/// </summary>
public static class Json
{
    /// <summary>
    /// Dates relies on DateParseHandling.None: its reader accepts only strings, and a value already
    /// parsed into a DateTime would count as missing.
    /// </summary>
    static readonly JsonSerializerSettings settings = new()
    {
        ContractResolver = new Members(),
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        Culture = CultureInfo.InvariantCulture,
        DateParseHandling = DateParseHandling.None,
        Converters = { new Dates(), new Vectors(), new Colours() },
    };

    public static string Write(object? value, bool pretty = false) =>
        JsonConvert.SerializeObject(value, pretty ? Formatting.Indented : Formatting.None, settings);

    /// <summary>Throws a JsonException when the text does not fit.</summary>
    public static T? Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, settings);

    public static object? Read(string text, Type type) => JsonConvert.DeserializeObject(text, type, settings);

    /// <summary>
    /// A deep copy by way of text, so it keeps only what the JSON holds: ignored members come back
    /// with their defaults, and dates lose fractions of a second.
    /// </summary>
    public static T Copy<T>(T value) => Read<T>(Write(value))!;

    sealed class Members : DefaultContractResolver
    {
        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization how)
        {
            var property = base.CreateProperty(member, how);
            // Newtonsoft treats a property with a non-public setter as read-only. This makes one
            // with a private set fillable, while one with only a getter stays read-only and is
            // skipped below.
            if (member is PropertyInfo { SetMethod: { } setter } && !setter.IsPublic)
                property.Writable = true;
            // Without a setter a property is written, but never filled through its getter.
            property.ShouldDeserialize = property.Writable ? null : static _ => false;
            return property;
        }
    }

    sealed class Dates : DateTimeConverterBase
    {
        const string Form = "MM/dd/yyyy HH:mm:ss";

        /// <summary>
        /// The invariant culture keeps the slashes and colons as they stand; another culture could
        /// put its own separators there. Fractions of a second and the kind of the time are
        /// dropped.
        /// </summary>
        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
            writer.WriteValue(((DateTime)value!).ToString(Form, CultureInfo.InvariantCulture));

        /// <summary>
        /// Null, an empty text or a value that is no string gives null for a nullable date and the
        /// default date otherwise. The exact form is tried first, month before day, so a text
        /// beginning 03/04 is the fourth of March; then any form that the invariant culture can
        /// parse.
        /// </summary>
        public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer) =>
            reader.Value is not string { Length: > 0 } text
                ? Nullable.GetUnderlyingType(type) is null
                    ? default(DateTime)
                    : null
                : DateTime.TryParseExact(text, Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
                || DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out date)
                    ? date
                    : throw new JsonSerializationException($"'{text}' is no date");
    }

    /// <summary>{"x": 1, "y": 2}, with z for three.</summary>
    sealed class Vectors : JsonConverter
    {
        public override bool CanConvert(Type type) => type == typeof(Vector2) || type == typeof(Vector3);

        /// <summary>
        /// A Vector2 is widened with a zero z so that both types share the code for x and y; z is
        /// written only when the value came as a Vector3.
        /// </summary>
        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
        {
            var v = value is Vector2 flat ? new Vector3(flat, 0) : (Vector3)value!;
            writer.WriteStartObject();
            writer.WritePropertyName("x");
            writer.WriteValue(v.X);
            writer.WritePropertyName("y");
            writer.WriteValue(v.Y);
            if (value is Vector3)
            {
                writer.WritePropertyName("z");
                writer.WriteValue(v.Z);
            }
            writer.WriteEndObject();
        }

        /// <summary>
        /// Parts are matched by exact key. A missing one is 0, and a JSON null gives the zero
        /// vector.
        /// </summary>
        public override object ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
        {
            var parts = serializer.Deserialize<Dictionary<string, float>>(reader) ?? [];
            var v = new Vector3(parts.GetValueOrDefault("x"), parts.GetValueOrDefault("y"), parts.GetValueOrDefault("z"));
            return type == typeof(Vector2) ? new Vector2(v.X, v.Y) : v;
        }
    }

    /// <summary>{"r": 1, "g": 0.5, "b": 0, "a": 1}</summary>
    sealed class Colours : JsonConverter<SKColor>
    {
        /// <summary>
        /// Four decimals are enough to get the same byte back: 128 is written as 0.502, and 0.502
        /// times 255 is 128.01, which rounds to 128.
        /// </summary>
        public override void WriteJson(JsonWriter writer, SKColor value, JsonSerializer serializer)
        {
            writer.WriteStartObject();
            foreach (var (name, part) in (ReadOnlySpan<(string, byte)>)[("r", value.Red), ("g", value.Green), ("b", value.Blue), ("a", value.Alpha)])
            {
                writer.WritePropertyName(name);
                writer.WriteValue(MathF.Round(part / 255f, 4));
            }
            writer.WriteEndObject();
        }

        /// <summary>
        /// Parts outside 0 to 1 are clamped, then scaled to a byte. Without a key, red, green and
        /// blue are 0 but alpha is 1, so {"r": 1, "g": 0.5} gives 255, 128, 0 and an opaque 255.
        /// </summary>
        public override SKColor ReadJson(JsonReader reader, Type type, SKColor existing, bool hasExisting, JsonSerializer serializer)
        {
            var parts = serializer.Deserialize<Dictionary<string, float>>(reader) ?? [];
            byte Part(string name, float otherwise = 0) => (byte)MathF.Round(Math.Clamp(parts.GetValueOrDefault(name, otherwise), 0, 1) * 255);
            return new(Part("r"), Part("g"), Part("b"), Part("a", 1));
        }
    }
}

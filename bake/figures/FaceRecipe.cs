using System.Globalization;
using SkiaSharp;

namespace Bake;

/// <summary>Something wrong in a line of a text.</summary>
public sealed class LineFault(int line, string reason) : Exception(reason)
{
    public int Line => line;
}

/// <summary>One person's face from a text: a word a line, with its values behind it.</summary>
public sealed record FaceRecipe(int Number, Complexion Complexion, FaceState Shape)
{
    public Body Body => Complexion.Man ? Body.Man : Body.Woman;

    /// <summary>The shape of the face as a clip, since animators play it in a layer above the moods.</summary>
    public byte[] Clip()
    {
        float[] start = [0];
        var tracks = FaceState
            .Features.Where(name => Shape[name] != 0)
            .Select(name => new Track(name, Aspect.Shape, start, [new(Shape[name], 0, 0, 0)]));
        return new ClipData($"faces/customer_{Number:D3}", 1, true, [.. tracks], []).Write();
    }

    /// <summary>Throws a <see cref="LineFault"/>.</summary>
    public static FaceRecipe Read(string path, string text)
    {
        var digits = Path.GetFileNameWithoutExtension(path).Split('_')[^1];
        if (!int.TryParse(digits, out var face))
            throw new LineFault(1, "the file's name must end in the face's number");
        var recipe = new FaceRecipe(face, new(), new());
        var line = 0;
        foreach (var words in text.Split('\n').Select(Words))
        {
            line++;
            if (words.Length == 0)
                continue;
            try
            {
                recipe =
                    words[0] == "shape"
                        ? recipe with
                        {
                            Shape = words.Skip(1).Select(Pair).Aggregate(recipe.Shape, Change),
                        }
                        : recipe with
                        {
                            Complexion = Change(recipe.Complexion, words),
                        };
            }
            catch (FormatException fault)
            {
                throw new LineFault(line, fault.Message);
            }
        }
        return recipe;
    }

    static string[] Words(string line)
    {
        var words = line.Split(
            ' ',
            StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries
        );
        return [.. words.TakeWhile(w => w != "#")];
    }

    static FaceState Change(FaceState shape, (string Name, float Value) strength) =>
        FaceState.Features.Contains(strength.Name)
            ? shape.With(strength.Name, strength.Value)
            : throw new FormatException($"no '{strength.Name}' in a face");

    static Complexion Change(Complexion who, string[] words)
    {
        string Value(int index) =>
            index < words.Length
                ? words[index]
                : throw new FormatException($"'{words[0]}' needs more behind it");
        float Named(string name, float otherwise) =>
            words
                .Skip(1)
                .Where(w => w.StartsWith(name + "="))
                .Select(w => Pair(w).Value)
                .FirstOrDefault(otherwise);
        return words[0] switch
        {
            "man" => who with { Man = true },
            "mole" => who with { Mole = true },
            "dimples" => who with { Dimples = true },
            "skin" => who with { Skin = Colour(Value(1)) },
            "blush" => who with { Blush = Colour(Value(1)), BlushStrength = Parse(Value(2)) },
            "lips" => who with { Lip = Colour(Value(1)), LipStrength = Parse(Value(2)) },
            "brows" => who with
            {
                BrowColour = Colour(Value(1)),
                BrowWidth = Named("width", who.BrowWidth),
                BrowArch = Named("arch", who.BrowArch),
            },
            "crease" => who with { Crease = Parse(Value(1)) },
            "freckles" => who with { Freckles = Parse(Value(1)) },
            "age" => who with { Age = Parse(Value(1)) },
            "stubble" => who with { Stubble = Parse(Value(1)) },
            var other => throw new FormatException($"faces know no '{other}'"),
        };
    }

    static (string Name, float Value) Pair(string word) =>
        word.Split('=') is [var name, var value]
            ? (name, Parse(value))
            : throw new FormatException($"'{word}' is no name=number");

    static float Parse(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"'{text}' is no number");

    static SKColor Colour(string text) =>
        SKColor.TryParse(text, out var colour)
            ? colour
            : throw new FormatException($"'{text}' is no colour");
}

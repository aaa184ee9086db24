/*
 * Turns the text of a recipe into one person's complexion, features, mood and build, and writes
 * features and build out again as an animation clip. Read begins with a default face and lets each
 * step make a changed copy, from the first line to the last. Words that it does not know itself go
 * on to the complexion, where unknown ones become a fault. A recipe is therefore either read
 * completely or not at all.
 */
using Hemline;
using SkiaSharp;

namespace Bake;

/// <summary>One person's face from a text: a word a line, with its values behind it.</summary>
public sealed record FaceRecipe(int Number, string Text, Complexion Complexion, FaceState Shape)
{
    /// <summary>How they look in their own picture.</summary>
    public FaceState Mood { get; init; } = Moods.Calm with { Smile = 0.55f };

    public FigureBuild Build { get; init; } = new();

    /// <summary>
    /// Follows from the complexion, so the word "man" in a recipe changes the body as well as the
    /// face.
    /// </summary>
    public Body Body => Complexion.Man ? Body.Man : Body.Woman;

    /// <summary>All faces of content/. One with a fault is reported, and the others are baked.</summary>
    public static IEnumerable<FaceRecipe> All(Content content) =>
        content.Read("figures/faces", Read, plain: "");

    public static FaceRecipe Read(string path, string text)
    {
        var face = new FaceRecipe(NumberOf(path), text, new(), new());
        // Lines with "shape" build on one another, and a later value replaces an earlier one.
        // "build" and "mood" start afresh at each line: the last one counts alone, and a mood line
        // also drops the default smile, because it begins from Moods.Calm.
        foreach (var step in new Recipe(path, text).Steps)
            face = step.Word switch
            {
                "shape" => face with { Shape = Change(face.Shape, step, FaceState.Features) },
                "build" => face with { Build = BuildOf(step) },
                "mood" => face with { Mood = Change(Moods.Calm, step, FaceState.Names) },
                _ => face with { Complexion = Change(face.Complexion, step) },
            };
        // Done after all steps, so that "age" may stand anywhere in the text. It overrides an age
        // that the shape had before.
        return face with { Shape = face.Shape with { Age = face.Complexion.Age } };
    }

    /// <summary>"figures/faces/face_007.txt" is number 7.</summary>
    public static int NumberOf(string path) =>
        int.TryParse(Path.GetFileNameWithoutExtension(path).Split('_')[^1], out int number)
            ? number
            : throw new Fault(path, "the file's name must end in a number");

    /// <summary>In hundredths.</summary>
    static FigureBuild BuildOf(Step step)
    {
        // A part that is not named counts as 0, and "hips 25" becomes 0.25.
        float Part(string name) => step.Number(name, 0) / 100;
        return new(Part("height"), Part("hips"), Part("waist"), Part("chest"), Part("limbs"));
    }

    /// <summary>
    /// The caller says which names are allowed: features for the shape, all names of FaceState for
    /// the mood. Others are a fault at that step rather than being ignored.
    /// </summary>
    static FaceState Change(FaceState face, Step step, string[] known) =>
        step.Names.Aggregate(
            face,
            (changed, name) =>
                known.Contains(name)
                    ? changed.With(name, step.Number(name, 0))
                    : throw step.Fault($"faces have no '{name}'")
        );

    /// <summary>
    /// Named values that a line leaves out keep what they were, so "blush" with a colour alone
    /// retains its strength. "man", "mole" and "dimples" can only be switched on.
    /// </summary>
    static Complexion Change(Complexion who, Step step) =>
        step.Word switch
        {
            "man" => who with { Man = true },
            "mole" => who with { Mole = true },
            "dimples" => who with { Dimples = true },
            "skin" => who with { Skin = Colour(step) },
            "blush" => who with
            {
                Blush = Colour(step),
                BlushStrength = step.Number("strength", who.BlushStrength),
            },
            "lips" => who with
            {
                Lip = Colour(step),
                LipStrength = step.Number("strength", who.LipStrength),
            },
            "brows" => who with
            {
                BrowColour = Colour(step),
                BrowWidth = step.Number("width", who.BrowWidth),
                BrowArch = step.Number("arch", who.BrowArch),
            },
            "crease" => who with { Crease = step.Number(0) },
            "freckles" => who with { Freckles = step.Number(0) },
            "age" => who with { Age = step.Number(0) },
            "stubble" => who with { Stubble = step.Number(0) },
            _ => throw step.Fault($"faces know no '{step.Word}'"),
        };

    static SKColor Colour(Step step) =>
        SKColor.TryParse(step.Text(0), out var colour)
            ? colour
            : throw step.Fault($"'{step.Text(0)}' is no colour");

    /// <summary>
    /// The shape of the face as a clip, since animators play it in a layer above the moods. It names every strength, so that nothing is
    /// left of another face.
    /// </summary>
    public byte[] Clip()
    {
        // A single key at time 0, shared by all tracks, holds each value still for the whole clip.
        float[] start = [0];
        Track Hold(string name, float value) =>
            new(name, Aspect.Shape, start, [new(value, 0, 0, 0)]);
        // The build's track names come from the property names, so renaming a property of
        // FigureBuild also renames its track for whoever plays the clip.
        Track[] tracks =
        [
            .. FaceState.Features.Select(name => Hold(name, Shape[name])),
            Hold(FigureBuild.Track + nameof(Build.Height), Build.Height),
            Hold(FigureBuild.Track + nameof(Build.Hips), Build.Hips),
            Hold(FigureBuild.Track + nameof(Build.Waist), Build.Waist),
            Hold(FigureBuild.Track + nameof(Build.Chest), Build.Chest),
            Hold(FigureBuild.Track + nameof(Build.Limbs), Build.Limbs),
        ];
        // Number 7 gives "faces/customer_007".
        return new ClipData($"faces/customer_{Number:D3}", 1, true, tracks, []).Write();
    }
}

/*
 * Gives preset face states by name, so that a caller can go through them and pose the same face
 * once for each. A preset is an object initialiser that sets only what differs; whatever it leaves
 * out keeps the value that a new FaceState has. Nothing here computes or draws.
 */
namespace Bake;

/// <summary>Moods to look at on contact sheets and in portraits.</summary>
static class Moods
{
    /// <summary>Never quite 0: a face without any tension stares.</summary>
    public static readonly FaceState Calm = new() { Smile = 0.30f, Squint = 0.28f };

    /// <summary>
    /// Calm has to stay declared above this table: static fields are filled in the order of the
    /// text, so the first entry would otherwise copy a Calm not yet set. Values are not confined to
    /// 0 to 1: BrowUp reaches 1.25 and Round 1.05, while a negative LookUp or LookSide turns the
    /// gaze the other way.
    /// </summary>
    public static readonly (string Name, FaceState Face)[] All =
    [
        ("calm", Calm),
        (
            "blink",
            new()
            {
                BlinkL = 1,
                BlinkR = 1,
                Smile = 0.25f,
            }
        ),
        (
            "half",
            new()
            {
                BlinkL = 0.5f,
                BlinkR = 0.5f,
                Smile = 0.25f,
            }
        ),
        (
            "aside",
            new()
            {
                LookSide = 1,
                LookUp = 0.1f,
                Smile = 0.30f,
                BrowUp = 0.25f,
            }
        ),
        (
            "smiling",
            new()
            {
                Smile = 1,
                Open = 0.24f,
                Wide = 0.15f,
                Squint = 0.8f,
                BrowUp = 0.25f,
            }
        ),
        (
            "laughing",
            new()
            {
                Smile = 1,
                Open = 0.78f,
                Wide = 0.25f,
                BlinkL = 1,
                BlinkR = 1,
                Squint = 1,
                BrowUp = 0.6f,
            }
        ),
        (
            "surprised",
            new()
            {
                Open = 0.62f,
                Round = 0.55f,
                BrowUp = 1.25f,
                Smile = 0.1f,
            }
        ),
        (
            "disappointed",
            new()
            {
                Sad = 0.62f,
                BrowIn = 1.1f,
                LookUp = -0.45f,
                LookSide = -0.25f,
                BlinkL = 0.14f,
                BlinkR = 0.14f,
            }
        ),
        ("A", new() { Open = 0.55f, Smile = 0.2f }),
        (
            "E",
            new()
            {
                Open = 0.22f,
                Wide = 0.7f,
                Smile = 0.35f,
            }
        ),
        ("O", new() { Open = 0.46f, Round = 1.05f }),
    ];
}

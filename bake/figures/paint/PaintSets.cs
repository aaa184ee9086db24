/*
 * Maps the make-up numbers 1 to 18 to colours and strengths, and has EyePaint and LipPaint turn
 * them into pictures. Number n sits at index n - 1 in each table. What 0 gives depends on the
 * method: an empty picture for lips and shadow, natural lashes, or the first entry where a colour
 * is asked for.
 */
using SkiaSharp;
using static Bake.Brush;

namespace Bake;

/// <summary>Eighteen choices of everything that make-up changes; 0 is none.</summary>
static class PaintSets
{
    /// <summary>
    /// Each of the four tables must hold this many entries. A new choice needs a line in all of
    /// them, or its number runs past the end of a table and throws.
    /// </summary>
    public const int Count = 18;

    static readonly uint[] eyes =
    [
        0x8A6238,
        0x5B4028,
        0x6E9A5C,
        0x4F8EB8,
        0x8FA36A,
        0x7A8C9A,
        0x3E8A8A,
        0xB0803C,
        0x5A6FB0,
        0x8B6BB0,
        0x3F6B4A,
        0x9CC4DC,
        0x4A3424,
        0xC49A4A,
        0xA8607A,
        0x6AB09A,
        0x8C8C94,
        0xD07A3C,
    ];

    // colour and gloss
    static readonly (uint Colour, float Gloss)[] lips =
    [
        (0xD4746E, 0.6f),
        (0xD87A78, 0.9f),
        (0xC8505A, 0.6f),
        (0xB8505A, 0.7f),
        (0xB84A4E, 0.4f),
        (0xD07888, 0.9f),
        (0xC41F35, 0.4f),
        (0xA8283C, 0.7f),
        (0xD85848, 0.6f),
        (0xA0503E, 0.5f),
        (0x8E4A3C, 0.4f),
        (0xD0487A, 0.8f),
        (0xA82C5C, 0.6f),
        (0x8A2048, 0.5f),
        (0x7A2A3A, 0.3f),
        (0x9A4068, 0.7f),
        (0xE89078, 1f),
        (0xBC6878, 0.7f),
    ];

    static readonly (uint Colour, float Strength)[] shadows =
    [
        (0xB08468, 0.50f),
        (0xC8A078, 0.45f),
        (0xB8807A, 0.55f),
        (0xD08A78, 0.60f),
        (0x8A5A44, 0.60f),
        (0x7A4A52, 0.60f),
        (0xC08A3C, 0.65f),
        (0xD98A3C, 0.75f),
        (0x8A9A78, 0.60f),
        (0x4A8A62, 0.70f),
        (0x2F8A86, 0.75f),
        (0x4A7EB0, 0.70f),
        (0x5A4A8A, 0.80f),
        (0x9A6AB0, 0.70f),
        (0xD8709A, 0.65f),
        (0xA83A5A, 0.60f),
        (0x5A5560, 0.75f),
        (0xE8D8C0, 0.80f),
    ];

    /// <summary>
    /// The second entry doubles as the lashes of a face without make-up, so moving or changing it
    /// alters number 0 as well as number 2.
    /// </summary>
    static readonly EyePaint.LashStyle[] lashes =
    [
        new(Colour(0x2A1818), 1, 1, 0.5f),
        new(Colour(0x2A1818), 0.75f, 0.6f, 0),
        new(Colour(0x4A3024), 0.85f, 0.7f, 0),
        new(Colour(0x181014), 1.05f, 1.3f, 0.9f),
        new(Colour(0x2A1818), 1.05f, 0.8f, 0.2f, 1.2f),
        new(Colour(0x120A0C), 1, 1.6f, 0.7f),
        new(Colour(0x3A2018), 0.95f, 0.9f, 0.4f),
        new(Colour(0x181014), 1.05f, 1.2f, 0.6f, 1.3f),
        new(Colour(0x5A3A28), 0.7f, 0.5f, 0),
        new(Colour(0x181014), 0.85f, 1.8f, 1),
        new(Colour(0x2A1818), 1.05f, 0.5f, 0, 0.8f),
        new(Colour(0x1E2A4A), 1, 1.1f, 0.6f),
        new(Colour(0x3A1E3A), 1.05f, 1.2f, 0.7f),
        new(Colour(0x1E3A34), 1, 1.1f, 0.6f),
        new(Colour(0x120A0C), 1.05f, 1.4f, 0.3f, 1.4f),
        new(Colour(0x4A3028), 0.35f, 0.35f, 0),
        new(Colour(0x241614), 0.45f, 0.45f, 0),
        new(Colour(0x181014), 1.05f, 1, 1, 1.1f),
    ];

    public static SKBitmap Iris(int number) => EyePaint.Iris(EyeColour(number));

    /// <summary>
    /// A colour has no empty form, so Max sends 0 to the first entry: 0 and 1 both give 0x8A6238,
    /// and 2 gives 0x5B4028.
    /// </summary>
    public static SKColor EyeColour(int number) => Colour(eyes[Math.Max(0, number - 1)]);

    public static SKColor LipColour(int number) => Colour(lips[Math.Max(0, number - 1)].Colour);

    public static SKColor ShadowColour(int number) =>
        Colour(shadows[Math.Max(0, number - 1)].Colour);

    /// <summary>
    /// Number 0 has to be caught first, since it would otherwise read index -1 and throw.
    /// </summary>
    public static SKBitmap Lips(int number) =>
        number == 0
            ? Nothing()
            : LipPaint.Stick(Colour(lips[number - 1].Colour), lips[number - 1].Gloss);

    public static SKBitmap Shadow(int number) =>
        number == 0
            ? Nothing()
            : EyePaint.Shadow(Colour(shadows[number - 1].Colour), shadows[number - 1].Strength);

    /// <summary>Number 0 are lashes without any make-up.</summary>
    public static SKBitmap Lashes(int number) =>
        EyePaint.Lashes(lashes[number == 0 ? 1 : number - 1]);

    /// <summary>
    /// Four by four clear dots stand for no paint. A real lip picture is 160 by 112, so callers
    /// can't count on one size.
    /// </summary>
    static SKBitmap Nothing() => Picture(4, 4, SKColors.Transparent, _ => { });
}

/*
 * Turns a style into the text and the ground colour that StyleLabel shows.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>How the styles that juries score are written, on clothes, requests and duels.</summary>
public static class OutfitData
{
    /// <summary>
    /// The range test relies on the enum's order; a style outside it gets an empty text. Cute looks
    /// up "game_txt_outfit_style_cute".
    /// </summary>
    public static string GetOutfitLabelText(OutfitStyleID style) =>
        style is >= OutfitStyleID.Simple and <= OutfitStyleID.Sexy
            ? Language.Get($"game_txt_outfit_style_{style}".ToLowerInvariant())
            : "";

    /// <summary>
    /// The leading FF makes each colour opaque.
    /// </summary>
    public static SKColor GetOutfitLabelColor(OutfitStyleID style) =>
        style switch
        {
            OutfitStyleID.Simple => new(0xFF83DD85),
            OutfitStyleID.Elegant => new(0xFFFFEA2D),
            OutfitStyleID.Cute => new(0xFFFD86AA),
            OutfitStyleID.Trendy => new(0xFF69B8FC),
            OutfitStyleID.Sexy => new(0xFFB87AFD),
            _ => SKColors.White,
        };
}

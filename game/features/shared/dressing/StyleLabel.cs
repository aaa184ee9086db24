using SkiaSharp;

namespace Hemline;

/// <summary>The name of a style that juries score, on a ground of its colour.</summary>
public sealed class StyleLabel : Component
{
    [Bind]
    Label text = null!;

    public static string GetOutfitLabelText(OutfitStyleID style) =>
        style is >= OutfitStyleID.Simple and <= OutfitStyleID.Sexy
            ? Language.Get($"game_txt_outfit_style_{style}".ToLowerInvariant())
            : "";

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

    public void Show(OutfitStyleID style) =>
        (text.Value, Node.Get<Panel>()!.Colour) = (
            GetOutfitLabelText(style),
            GetOutfitLabelColor(style)
        );

    /// <summary>Each label shows one style; those that are left over hide.</summary>
    public static void ShowAll(List<StyleLabel> labels, List<OutfitStyleID> styles)
    {
        foreach (var (index, label) in labels.Index())
            if (label.Node.Active = index < styles.Count)
                label.Show(styles[index]);
    }
}

using SkiaSharp;

namespace Hemline;

/// <summary>What a piece counts for in the outfit battle: up to two styles, and its hearts.</summary>
public sealed class OutfitMarks : Component
{
    [Bind]
    List<Panel> labels = [];

    [Bind]
    List<Node> hearts = [];

    public static string TextOf(OutfitStyleID style) =>
        style > OutfitStyleID.None
            ? Language.Get("game_txt_outfit_style_" + style.ToString().ToLowerInvariant())
            : "";

    public static SKColor ColourOf(OutfitStyleID style) =>
        style switch
        {
            OutfitStyleID.Simple => new(0xFF83DD85),
            OutfitStyleID.Elegant => new(0xFFFFEA2D),
            OutfitStyleID.Cute => new(0xFFFD86AA),
            OutfitStyleID.Trendy => new(0xFF69B8FC),
            OutfitStyleID.Sexy => new(0xFFB87AFD),
            _ => SKColors.White,
        };

    public void Show(KivoDressItemHolder item)
    {
        Node.Active = true;
        for (int i = 0; i < hearts.Count; i++)
            hearts[i].Active = i < item.OutfitHeart;
        foreach (var (label, style) in labels.Zip(item.StyleIds))
        {
            (label.Node.Active, label.Colour) = (true, ColourOf(style));
            label.Node.FirstBelow<Label>()!.Value = TextOf(style);
        }
    }
}

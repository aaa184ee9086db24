namespace Hemline;

/// <summary>The name of a style that juries score, on a ground of its colour.</summary>
public sealed class StyleLabel : Component
{
    [Bind]
    Label text = null!;

    public void Show(OutfitStyleID style)
    {
        text.Value = OutfitData.GetOutfitLabelText(style);
        Node.Get<Panel>()!.Colour = OutfitData.GetOutfitLabelColor(style);
    }

    public static void ShowAll(List<StyleLabel> labels, List<OutfitStyleID> styles) =>
        labels.ShowEach(styles, static (label, style) => label.Show(style));
}

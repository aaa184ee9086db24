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

    /// <summary>Each label shows one style; those that are left over hide.</summary>
    public static void ShowAll(List<StyleLabel> labels, List<OutfitStyleID> styles)
    {
        foreach (var (index, label) in labels.Index())
        {
            label.Node.Active = index < styles.Count;
            if (label.Node.Active)
                label.Show(styles[index]);
        }
    }
}

namespace Hemline;

/// <summary>What a piece counts for in the outfit battle: up to two styles, and its stars.</summary>
public sealed class OutfitMarks : Component
{
    [Bind]
    List<StyleLabel> labels = [];

    [Bind]
    List<Node> stars = [];

    public void Show(KivoDressItemHolder item)
    {
        Node.Active = true;
        for (int i = 0; i < stars.Count; i++)
            stars[i].Active = i < item.OutfitHeart;
        StyleLabel.ShowAll(labels, item.StyleIds);
    }
}

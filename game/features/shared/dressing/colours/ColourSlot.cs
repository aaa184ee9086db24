namespace Hemline;

/// <summary>One colour of a piece: owned, or waiting for its bottle.</summary>
public sealed class ColourSlot : Component
{
    [Bind]
    Image picture = null!;

    [Bind]
    CatalogsColorVariationView bottles = null!;

    [Bind]
    Node owned = null!;

    [Bind]
    Node worn = null!;

    public void Show(KivoDressItemHolder item, bool isOwned, bool isWorn)
    {
        item.LoadIconImage(picture);
        bottles.SetData(isOwned ? null : item);
        owned.Active = isOwned;
        worn.Active = isWorn;
        Node.Get<Button>()!.Interactable = !isOwned;
    }
}

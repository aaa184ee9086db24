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

    public void Show(KivoDressItemHolder item, bool isOwned)
    {
        item.LoadIconImage(picture);
        bottles.SetData(isOwned ? null : item);
        owned.Active = isOwned;
        Node.Get<Button>()!.Interactable = !isOwned;
    }
}

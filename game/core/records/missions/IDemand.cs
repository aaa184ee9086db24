namespace Hemline;

/// <summary>A wish for clothes: a kind, a colour, a style. "Any" for what does not matter.</summary>
public interface IDemand
{
    CatalogsCategoryID CategoryID { get; set; }
    CatalogsColorID ColorID { get; set; }
    CatalogsFeatureID FeatureID { get; set; }
}

public static class Demands
{
    /// <summary>Colour and style, whatever the category.</summary>
    public static bool IsMetBy(this IDemand wish, KivoDressItemHolder item) =>
        (wish.FeatureID == CatalogsFeatureID.Any || item.FeatureIDs.Contains(wish.FeatureID))
        && (wish.ColorID == CatalogsColorID.Any || item.ColorID == wish.ColorID);

    public static bool IsFullyMetBy(this IDemand wish, KivoDressItemHolder item) =>
        (wish.CategoryID == CatalogsCategoryID.Any || item.CategoryID == wish.CategoryID)
        && wish.IsMetBy(item);
}

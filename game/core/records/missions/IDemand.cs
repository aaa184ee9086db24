namespace Hemline;

/// <summary>What an outfit should have: a category, a colour, a style, each of them open if it is Any.</summary>
public interface IDemand
{
    CatalogsCategoryID CategoryID { get; set; }
    CatalogsColorID ColorID { get; set; }
    CatalogsFeatureID FeatureID { get; set; }
}

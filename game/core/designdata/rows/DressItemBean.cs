/*
 * Describes one piece of clothing; a row that names no brand keeps -1, so 0 does not mean a
 * missing brand.
 */
namespace Hemline;

public sealed class DressItemBean
{
    public string ID = "";
    public int ShortID;
    public CatalogsCategoryID CategoryID;
    public CatalogsColorID ColorID = CatalogsColorID.None;
    public List<CatalogsFeatureID> FeatureIDs = [];
    public int BrandID = -1;
    public bool IsUseCloth;
    public int IsUse1Mat;
    public int IsUse2Mat;
    public bool IsHideForCoat;
}

/*
 * Holds one request of a challenge, where Type decides which of the other fields count.
 */
using Newtonsoft.Json;

namespace Hemline;

/// <summary>What a challenge asks for.</summary>
public sealed class RequestBean : IDemand
{
    public RequestAmount Amount { get; set; }
    public RequestType Type { get; set; }
    public CatalogsCategoryID CategoryID { get; set; }
    public CatalogsFeatureID FeatureID { get; set; }
    public CatalogsColorID ColorID { get; set; }

    /// <summary>
    /// CategoryID matters for a Custom request only; one of type Accessory is true whatever the
    /// category.
    /// </summary>
    [JsonIgnore]
    public bool IsAccRequired =>
        Type == RequestType.Accessory
        || Type == RequestType.Custom && CatalogsDataExtension.IsAccessory(CategoryID);
}

/*
 * Holds the category rows of the table "category_config" and looks them up by id. The getters of
 * fields reach their row through Row(id) and return the field as it stands there, lists included,
 * so callers should not edit those.
 */
namespace Hemline;

/// <summary>A category of items.</summary>
public sealed class CategoryConfigData : IConfigData
{
    public string id = "";
    public string name = "";
    public List<GameElementData> restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public int index;

    public string GetTableName() => "category_config";

    public string GetId() => id;

    public string ToLogString() =>
        $"CategoryConfigData: Id: {id}, Name: {name}, \n\tIndex: {index}\n\tRestrictions: {restrictions.ArrayString()},"
        + $"\n\tAssets: {assets.ArrayString()},\n\tProperties: {properties.ArrayString()}";

    /// <summary>
    /// MemberwiseClone would leave row and clone sharing their three lists, so an edit to one would
    /// show in the other.
    /// </summary>
    public object Clone() => Json.Copy(this);
}

/// <summary>Serves the categories.</summary>
public sealed class CategoryConfigModel : ConfigModel<CategoryConfigData>
{
    public string GetName(string id) => Row(id).name;

    public int GetIndex(string id) => Row(id).index;

    public List<GameElementData> GetRestrictions(string id) => Row(id).restrictions;

    public List<AssetData> GetAssets(string id) => Row(id).assets;

    /// <summary>
    /// The list is new on each call, but its elements are the rows themselves. The sort is stable:
    /// categories of equal index keep their order in Configs.
    /// </summary>
    public List<CategoryConfigData> GetAllCategories() =>
        [.. Configs.OrderBy(static category => category.index)];
}

/*
 * Holds the rows of the table "collectible_config" and finds them by id through Row, which the
 * base class supplies. The lists that the getters return are the row's own, not copies.
 */
namespace Hemline;

/// <summary>Something that can be collected.</summary>
public sealed class CollectibleConfigData : IConfigData
{
    public string id = "";
    public string name = "";
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];

    public string GetTableName() => "collectible_config";

    public string GetId() => id;

    public string ToLogString() =>
        $"CollectibleConfigData: Id:{id}, Name: {name}, Assets: {assets.ArrayString()}, Properties:{properties.ArrayString()}";

    public object Clone() => Json.Copy(this);
}

/// <summary>Serves the collectibles.</summary>
public sealed class CollectibleConfigModel : ConfigModel<CollectibleConfigData>
{
    public string GetName(string id) => Row(id).name;

    public List<AssetData> GetAssets(string id) => Row(id).assets;

    public List<GenericPropertyData> GetProperies(string id) => Row(id).properties;

    /// <summary>
    /// Sorted by id without regard to case: "b", "A", "C" come out as A, b, C, where a plain
    /// ordinal sort would give A, C, b. Digits compare as characters, so "c10" precedes "c2".
    /// </summary>
    public List<CollectibleConfigData> GetAllCollectible() =>
        [.. Configs.OrderBy(static row => row.id, StringComparer.OrdinalIgnoreCase)];
}

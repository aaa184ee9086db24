/*
 * Plain data holders: one describes an asset by id, kind and value and can be copied, the other
 * carries a list of texts.
 */
namespace Hemline;

public enum AssetType
{
    Image,
    Template,
    String,
    ServerImage,
}

/// <summary>Points to a picture, a view or a text.</summary>
public sealed class AssetData(string id, AssetType assetType, string value) : ICloneable
{
    public string id = id;
    public AssetType assetType = assetType;
    public string value = value;

    public AssetData()
        : this("", AssetType.Image, "") { }

    /// <summary>
    /// A shallow copy is independent enough, since strings cannot change and the enum is a value.
    /// </summary>
    public object Clone() => MemberwiseClone();

    public override string ToString() => $"[AssetData: Id={id}, Type={assetType}, Value={value}]";
}

public sealed class StringListAsset
{
    public string[] strings = [];
}

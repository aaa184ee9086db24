using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>Names one asset. It only borrows it: unloading drops the reference.</summary>
public abstract class KivoAssetHolder<T> : KivoAssetHolderBase
    where T : class
{
    public T? AssetEntity { get; protected set; }

    protected virtual T? Read() => ResourceManager.Load<T>(ResourcePath);

    protected override void LoadProcess()
    {
        if ((AssetEntity = Read()) is null)
            Log.Error($"{GetType().Name}->LoadProcess: asset load failed [{assetPath}].");
        base.LoadProcess();
    }

    protected override void UnloadProcess()
    {
        base.UnloadProcess();
        AssetEntity = null;
    }
}

/// <summary>A file of the tree can also be read from a folder, and written back to one.</summary>
interface IKivoConfigFile
{
    void LoadFromFile(string rootDirectory);
    void SaveToFile(string rootDirectory, bool prettyPrint);
}

/// <summary>Names a file of the tree, which holds one holder.</summary>
public sealed class KivoAssetJsonHolder<T> : KivoAssetHolder<T>, IKivoConfigFile
    where T : KivoHolderBase
{
    protected override T? Read() =>
        ResourceManager.Load<string>(ResourcePath) is { } text ? Parse(text) : null;

    /// <summary>What is loaded already stays.</summary>
    public void LoadFromFile(string rootDirectory)
    {
        string path = Path.Combine(rootDirectory, assetPath);
        AssetEntity ??= File.Exists(path) ? Parse(File.ReadAllText(path)) : null;
        if (AssetEntity is null)
            Log.Error($"[{typeof(T).Name}]->LoadFromFile: asset [{assetPath}] load failed!");
    }

    public void SaveToFile(string rootDirectory, bool prettyPrint)
    {
        if (AssetEntity is null)
            Log.Warning($"[{typeof(T).Name}]->SaveToFile: asset [{assetPath}] NOT loaded!");
        else
            KivoData.SaveToJsonFile(
                AssetEntity,
                Path.Combine(rootDirectory, assetPath),
                prettyPrint
            );
    }

    internal static T? Parse(string text)
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException fault)
        {
            Log.Warning($"{typeof(T).Name}: {fault.Message}");
            return null;
        }
    }
}

/// <summary>A material. Its path is the name that meshes have for it.</summary>
public sealed class KivoAssetMaterialHolder : KivoAssetHolder<Material>
{
    protected override Material? Read() => ResourceManager.Load<Material>(assetPath);
}

public sealed class KivoAssetTextureHolder : KivoAssetHolder<Texture>;

public sealed class KivoAssetTextHolder : KivoAssetHolder<string>;

/// <summary>What a material is to a mesh: "grey", or the path of a look-up strip.</summary>
public sealed class KivoAssetFilterHolder : KivoAssetHolder<Filter>;

public sealed class KivoAssetSpriteHolder : KivoAssetHolder<Picture>
{
    [JsonProperty]
    public KivoAssetFilterHolder? materialHolder;

    protected override (string, IList)[] Lists =>
        materialHolder is null ? [] : [(nameof(materialHolder), new[] { materialHolder })];
}

public sealed class KivoAssetModelHolder : KivoAssetHolder<MeshFile>
{
    /// <summary>The meshes of the file that make this model; all of them when empty. Head and body share a file.</summary>
    [JsonProperty]
    public List<string> meshes = [];

    /// <summary>The materials in place of those that the meshes name themselves.</summary>
    [JsonProperty]
    public List<KivoAssetMaterialHolder> materialHolders = [];

    /// <summary>The meshes that take these materials; the others are left out then.</summary>
    [JsonProperty]
    public List<string> targetSmrs = [];

    protected override (string, IList)[] Lists =>
        [(nameof(materialHolders), materialHolders), (nameof(targetSmrs), targetSmrs)];
}

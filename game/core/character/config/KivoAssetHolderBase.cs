using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>A holder with something to load: an asset of its own, or those of the holders below it.</summary>
public abstract class KivoAssetHolderBase : KivoHolderBase
{
    [JsonProperty]
    public string assetPath = "";

    /// <summary>Names of cover layers joined by commas, or their number.</summary>
    [JsonProperty]
    public string coverLayerId = "";

    KivoDressCoverLayer coverLayer;

    public bool AssetIsLoaded { get; private set; }
    public virtual KivoDressCoverLayer CoverLayer => coverLayer;

    protected string ResourcePath => Path.ChangeExtension(assetPath, null);

    /// <summary>What is loaded and dropped with this holder.</summary>
    protected virtual IEnumerable<KivoAssetHolderBase> SubAssets =>
        SubHolders<KivoAssetHolderBase>();

    public override void LinkParent(KivoHolderBase? parentHolder)
    {
        if (!string.IsNullOrEmpty(coverLayerId) && !Enum.TryParse(coverLayerId, out coverLayer))
            Log.Error(
                $"{GetType().Name}->LinkParent: cover layer id [{coverLayerId}] of [{id}] NOT exists!"
            );
        base.LinkParent(parentHolder);
    }

    /// <summary>What failed is not tried again until it has been unloaded.</summary>
    public void LoadAsset()
    {
        if (AssetIsLoaded)
            return;
        LoadProcess();
        AssetIsLoaded = true;
    }

    /// <summary>The same, with a frame for each holder that has something to load.</summary>
    public IEnumerator LoadAssetAsync(Action? endAction = null)
    {
        if (!AssetIsLoaded)
        {
            foreach (var holder in SubAssets)
                yield return holder.LoadAssetAsync();
            yield return null;
            LoadAsset();
        }
        endAction?.Invoke();
    }

    public void UnloadAsset()
    {
        UnloadProcess();
        AssetIsLoaded = false;
    }

    protected virtual void LoadProcess()
    {
        foreach (var holder in SubAssets)
            holder.LoadAsset();
    }

    protected virtual void UnloadProcess()
    {
        foreach (var holder in SubAssets)
            holder.UnloadAsset();
    }

    public bool IsCoverLayerConflicted(KivoAssetHolderBase? other) =>
        other is not null && IsCoverLayerConflicted(other.CoverLayer);

    public bool IsCoverLayerConflicted(KivoDressCoverLayer layers) => (CoverLayer & layers) != 0;

    protected override string PrintContent() =>
        $"{base.PrintContent()}assetPath={assetPath}, AssetIsLoaded={AssetIsLoaded}";
}

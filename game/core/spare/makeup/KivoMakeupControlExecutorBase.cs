using System.Numerics;

namespace Hemline.Spare;

/// <summary>Puts make-up on one texture of one mesh, where a finger touches that mesh as it is posed now.</summary>
public abstract class KivoMakeupControlExecutorBase
{
    readonly bool colliderIsOwned;
    MeshCollider? meshCollider;
    bool paintValid;

    protected KivoMakeupControlExecutorBase(ModelPart mesh, string property)
    {
        Material = mesh.Material;
        Property = property == "" ? KVShader.MainTexture : property;
        var node = mesh.Owner.Node;
        meshCollider = node
            .Components.OfType<MeshCollider>()
            .FirstOrDefault(own => own.Only == mesh)
            .Live();
        colliderIsOwned = meshCollider is null;
        meshCollider ??= node.Add<MeshCollider>();
        meshCollider.Only = mesh;
    }

    public KivoMakeupItemData? ItemData { get; private set; }

    /// <summary>Only executors that paint have one.</summary>
    public KivoMakeupPaintKit? PaintKit { get; protected init; }

    protected Material Material { get; }
    protected string Property { get; }

    /// <summary>Puts the item on without a touch.</summary>
    public abstract void PaintDirectly();

    protected abstract void SwitchItem(KivoMakeupItemData? old, KivoMakeupItemData? item);

    protected abstract void PaintAt(Hit hit);

    protected static Texture? Load(string? path) =>
        string.IsNullOrEmpty(path) ? null : Resources.Load<Texture>(path);

    /// <summary>False when the finger is beside the mesh.</summary>
    public bool OnPaint(Vector2 screen)
    {
        if (
            KivoMainController.MainCamera is not { } camera
            || meshCollider.Live()?.Cast(camera.RayThrough(screen), camera.Far) is not { } hit
        )
            return false;
        PaintAt(hit);
        return paintValid = true;
    }

    /// <summary>True once after a stroke that painted.</summary>
    public bool OnPaintEnd()
    {
        PaintKit?.PaintEnd();
        (bool painted, paintValid) = (paintValid, false);
        return painted;
    }

    public void OnCategoryItemChanged(KivoMakeupItemData? item)
    {
        if (item == ItemData)
            return;
        SwitchItem(ItemData, item);
        ItemData = item;
    }

    public void ClearPatting() => PaintKit?.ResetCurrentLayer();

    /// <summary>A collider that the mesh had before stays.</summary>
    public virtual void Clear()
    {
        if (colliderIsOwned)
            meshCollider.Live()?.Node.Remove(meshCollider!);
        meshCollider = null;
    }
}

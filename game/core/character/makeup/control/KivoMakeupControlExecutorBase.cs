using System.Numerics;

namespace Hemline;

/// <summary>Puts make-up on one texture of one mesh, where a finger touches that mesh as it is posed now.</summary>
public abstract class KivoMakeupControlExecutorBase
{
    readonly bool m_ColliderIsOwned;
    MeshCollider? m_MeshCollider;
    bool m_PaintValid;

    protected KivoMakeupControlExecutorBase(ModelPart mesh, string property)
    {
        Material = mesh.Material;
        Property = property == "" ? KVShader.MainTexture : property;
        var node = mesh.Owner.Node;
        m_MeshCollider = node
            .Components.OfType<MeshCollider>()
            .FirstOrDefault(own => own.Only == mesh)
            .Live();
        m_ColliderIsOwned = m_MeshCollider is null;
        m_MeshCollider ??= node.Add<MeshCollider>();
        m_MeshCollider.Only = mesh;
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
            || m_MeshCollider.Live()?.Cast(camera.RayThrough(screen), camera.Far) is not { } hit
        )
            return false;
        PaintAt(hit);
        return m_PaintValid = true;
    }

    /// <summary>True once after a stroke that painted.</summary>
    public bool OnPaintEnd()
    {
        PaintKit?.PaintEnd();
        (bool painted, m_PaintValid) = (m_PaintValid, false);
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
        if (m_ColliderIsOwned)
            m_MeshCollider.Live()?.Node.Remove(m_MeshCollider!);
        m_MeshCollider = null;
    }
}

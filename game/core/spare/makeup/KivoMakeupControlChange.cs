namespace Hemline.Spare;

/// <summary>A touch swaps the layer's texture for the item's.</summary>
public sealed class KivoMakeupControlChange : KivoMakeupControlExecutorBase
{
    readonly Texture? originTexture;

    public KivoMakeupControlChange(ModelPart mesh, string property)
        : base(mesh, property) => originTexture = Material.GetTexture(Property);

    /// <summary>Without an item the layer is emptied.</summary>
    public override void PaintDirectly() => Material.Set(Property, Load(ItemData?.m_TexturePath));

    public void ResetTexture() => Material.Set(Property, originTexture);

    protected override void SwitchItem(KivoMakeupItemData? old, KivoMakeupItemData? item) { }

    protected override void PaintAt(Hit hit) => PaintDirectly();
}

/*
 * Paints an item's pattern into a mesh's texture with a brush and a mask. The base class finds the
 * touched point and calls PaintAt, which passes its texture coordinates to the paint kit. The kit
 * must first be equipped through SwitchItem, which loads brush, mask and pattern. The blending
 * variant changes only how the kit computes a single pixel.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline.Spare;

/// <summary>A brush lays the item's pattern down under the finger.</summary>
public class KivoMakeupControlPaint : KivoMakeupControlExecutorBase
{
    const float WholeBrush = 2048;

    readonly bool useUV2;

    /// <param name="sample">What is painted over, in place of the material's own texture.</param>
    public KivoMakeupControlPaint(ModelPart mesh, string property, Texture? sample, bool useUV2)
        : base(mesh, property)
    {
        this.useUV2 = useUV2;
        // The kit is given only the material and the property, so the sample has to be on the
        // material before the kit is made.
        if (sample is not null)
            Material.Set(Property, sample);
        PaintKit = new(Material, Property);
    }

    /// <summary>One huge tap at the texture's first corner.</summary>
    public override void PaintDirectly()
    {
        PaintKit!.CurrentBrush?.SetSize(WholeBrush);
        PaintKit.Paint(Vector2.Zero);
        PaintKit.PaintEnd();
    }

    /// <summary>
    /// Runs before the base stores the new item, and reloads only what differs: between two items
    /// of one category just the pattern changes, while a first item also takes the brush. Null
    /// leaves brush and pattern as they are. Unused resources are unloaded last, once the kit has
    /// let go of the old pattern.
    /// </summary>
    protected override void SwitchItem(KivoMakeupItemData? old, KivoMakeupItemData? item)
    {
        if (item is null)
            return;
        if (old?.Category != item.Category)
            TakeBrush(item.Category);
        if (old?.m_TexturePath != item.m_TexturePath)
            PaintKit!.CurrentPattern = new(
                Load(item.m_TexturePath),
                KivoMakeupPattern.FillMode.CanvasArea
            );
        Resources.UnloadUnused();
    }

    void TakeBrush(KivoMakeupCategory category)
    {
        if (
            KivoRoot.GetInstance<IKivoMakeupData>()?.GetCategoryData(category)?.PaintData
            is not KivoMakeupCategoryPaintData_PaintTexture paint
        )
            return;
        PaintKit!.CurrentBrush = new(Load(paint.paintBrushPath)) { Size = paint.BrushSize };
        PaintKit.CurrentPaintMask = new(Load(paint.paintMaskPath));
        PaintKit.SetCurrentCanvasLayer(paint.paintLayerId);
    }

    protected override void PaintAt(Hit hit) => PaintKit!.Paint(useUV2 ? hit.Uv2 : hit.Uv);
}

/// <summary>Paints the pattern multiplied with a colour.</summary>
public sealed class KivoMakeupControlPaintBlendColor : KivoMakeupControlPaint
{
    readonly SKColor blendColor = SKColors.White;

    public KivoMakeupControlPaintBlendColor(
        ModelPart mesh,
        string property,
        Texture? sample,
        bool useUV2
    )
        : base(mesh, property, sample, useUV2) => PaintKit!.PaintPixelFunc = PaintPixelBlendColor;

    SKColor PaintPixelBlendColor(
        SKColor layer,
        byte maskAlpha,
        byte brushAlpha,
        SKColor mix,
        SKColor pattern
    )
    {
        // Whole-number maths rounds down and stays within 0 to 255: a red of 200 stays 200 with
        // white (200 * 255 / 255), and would become 100 with 128.
        var blended = new SKColor(
            (byte)(pattern.Red * blendColor.Red / 255),
            (byte)(pattern.Green * blendColor.Green / 255),
            (byte)(pattern.Blue * blendColor.Blue / 255),
            pattern.Alpha
        );
        // This calls PaintPixel and not PaintPixelFunc, which is this very method and would call
        // itself without end.
        return PaintKit!.PaintPixel(layer, maskAlpha, brushAlpha, mix, blended);
    }
}

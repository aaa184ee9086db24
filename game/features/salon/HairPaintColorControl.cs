using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>
/// Paints the hair's colour map. The dye of the whole hair and the stripes lie on two layers, so that erasing a stripe shows the dye again.
/// </summary>
public sealed class HairPaintColorControl : GameView
{
    public const float RestingSize = 80;
    const string BrushAssetPath = "hair_brush_01";
    const float RestingSharpness = 2.31f,
        GreatestSharpness = 10,
        SmallestSize = 10,
        SizeRange = 246;
    const int MapSize = 512,
        DyeLayer = -1,
        StripeLayer = 0;

    [Bind]
    Slider m_SizeSlider = null!,
        m_SharpnessSlider = null!;

    HairPaintingData? paintingData;

    /// <summary>How much larger than usual the player wants her strokes.</summary>
    float strokeScale = 1;

    public KivoMakeupPaintKit? PaintKit { get; private set; }
    public MeshCollider? PaintCollider { get; private set; }

    /// <summary>A sharper brush covers sooner, and has a harder edge.</summary>
    public float BrushSharpness { get; set; }

    /// <summary>In pixels of the colour map.</summary>
    public float BrushSize
    {
        get => PaintKit?.CurrentBrush?.Size.X ?? 0;
        set
        {
            if (PaintKit?.CurrentBrush is not { } brush)
                return;
            brush.SetSize(value);
            brush.PointMaxSpacing = brush.Size / 4;
        }
    }

    public void Init(ModelPart hair, int style) => Init(hair, $"hair_{style:D3}");

    public void Init(ModelPart hair, string hairId)
    {
        PaintCollider = KivoLoad.GetOrAddComponent<MeshCollider>(hair.Owner.Node);
        InitPaintKit(hair.Material);
        PaintKit!.CurrentPattern = new(
            ResourceManager.Load<Texture>($"role/hair/hair/textures/{hairId}"),
            KivoMakeupPattern.FillMode.CanvasArea
        );
    }

    /// <summary>The new map shows the hair as it grew, and the brush is the usual one again.</summary>
    public void InitPaintKit(Material material)
    {
        PaintKit?.CleanTexture();
        PaintKit = new(material, KivoRoleLooks.HairMap, MapSize, MapSize, material.Colour)
        {
            CurrentBrush = new(ResourceManager.Load<Texture>(BrushAssetPath)),
            CurrentPaintMask = new(null),
            PaintPixelFunc = PaintPixel,
        };
        PaintKit.SetCurrentCanvasLayer(StripeLayer);
        m_SizeSlider.Amount = MathF.Sqrt((RestingSize - SmallestSize) / SizeRange);
        m_SharpnessSlider.Amount = MathF.Pow(RestingSharpness / GreatestSharpness, 1 / 4f);
        BrushSize = RestingSize;
        BrushSharpness = RestingSharpness;
        strokeScale = 1;
    }

    /// <summary>What is painted already stays wet, so that the hair's own colour can still erase it.</summary>
    public void SetPaintData(HairPaintingData? dye) => paintingData = dye;

    /// <summary>Washes the stripes out, and dyes all of the hair with one tap.</summary>
    public void Fill()
    {
        if (PaintKit is not { } kit)
            return;
        var tempBrush = kit.CurrentBrush;
        kit.CurrentCanvasLayer!.Reset();
        kit.SetCurrentCanvasLayer(DyeLayer);
        kit.CurrentBrush = new([255], 1, new Vector2(MapSize));
        kit.PaintEnd();
        kit.Paint(new(.5f));
        kit.PaintEnd();
        kit.CurrentBrush = tempBrush;
        kit.SetCurrentCanvasLayer(StripeLayer);
    }

    /// <summary>Her hair was painted before the game was closed. What differs from the dye are stripes, which can be erased again.</summary>
    public void Restore(Texture painted)
    {
        if (PaintKit is not { TargetTexture: { } map } kit || map.Size != painted.Size)
            return;
        for (int y = 0; y < map.Height; y++)
        for (int x = 0; x < map.Width; x++)
            if (map[x, y] != painted[x, y])
                map[x, y] = kit.CurrentCanvasLayer!.LayerPixels[x + y * map.Width] = painted[x, y];
        kit.PaintPost();
    }

    /// <summary>Goes on with the stroke. False when the finger rests, or is not on the hair.</summary>
    /// <param name="speed">The square of the pixels that the finger has moved.</param>
    public bool Paint(Vector2 screen, float speed)
    {
        if (speed < 1)
            return false;
        if (
            Node.Get<DecorationRoleControl>()!.HitAt(screen) is not { } hit
            || hit.Collider != PaintCollider
        )
        {
            PaintEnd();
            return false;
        }
        BrushSize = Math.Clamp(speed / 3 + 30, 40, 50) * strokeScale;
        PaintKit!.Paint(hit.Uv2);
        return true;
    }

    public void PaintEnd() => PaintKit?.PaintEnd();

    /// <summary>Lays the pattern down in the dye's colour. The hair's own colour is no dye: it clears the layer.</summary>
    public SKColor PaintPixel(
        SKColor layer,
        byte maskAlpha,
        byte brushAlpha,
        SKColor mix,
        SKColor pattern
    )
    {
        int strength = (int)(Math.Clamp(brushAlpha / 255f * BrushSharpness, 0, 1) * 255);
        if (maskAlpha == 0 || strength == 0)
            return layer;
        if (paintingData is not { replaceHue: true } dye)
            return PaintKitBase.Overlay(pattern, mix, 0);
        var dyed = KivoColorBlend.ReplaceHue(
            Texture.ToVector(pattern),
            dye.hue / 359,
            dye.saturationFix,
            dye.lightFix
        );
        return PaintKitBase.Overlay(
            KivoTexture.ToColour(dyed),
            mix,
            Math.Min(layer.Alpha + strength, pattern.Alpha)
        );
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_SizeSlider.Changed = OnSizeChanged;
        m_SharpnessSlider.Changed = OnSharpnessChanged;
    }

    /// <summary>Takes a slider's value from 0 to 1.</summary>
    public void OnSizeChanged(float value)
    {
        float size = value * value * SizeRange + SmallestSize;
        BrushSize = size;
        strokeScale = size / RestingSize;
        Log.Plain($"BrushSize  {BrushSize}");
    }

    /// <summary>Takes a slider's value from 0 to 1.</summary>
    public void OnSharpnessChanged(float value)
    {
        BrushSharpness = MathF.Pow(value, 4) * GreatestSharpness;
        Log.Plain($"BrushSharpness  {BrushSharpness}");
    }

    protected override void OnDestroyed()
    {
        PaintCollider.Live()?.Node.Remove(PaintCollider!);
        base.OnDestroyed();
    }
}

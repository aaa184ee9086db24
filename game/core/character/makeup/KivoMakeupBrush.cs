using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Where paint may go: one opacity for each texel, row by row.</summary>
public class KivoMakeupMask(byte[] alphas, int width)
{
    /// <summary>Without a texture the mask lets paint through everywhere.</summary>
    public KivoMakeupMask(Texture? mask)
        : this(AlphasOf(mask), mask?.Width ?? 1) { }

    public int MaskWidth => width;
    public int MaskHeight => width == 0 ? 0 : alphas.Length / width;
    public byte[] MaskAlphas => alphas;

    protected static byte[] AlphasOf(Texture? mask) =>
        mask is null ? [255] : [.. mask.Pixels.Where(static (_, at) => at % 4 == 3)];

    /// <summary>The nearest texel to a place between 0 and 1.</summary>
    internal byte At(Vector2 uv) => alphas[Index(uv, MaskWidth, MaskHeight)];

    internal static int Index(Vector2 uv, int width, int height) =>
        Math.Min((int)(uv.X * width), width - 1)
        + Math.Min((int)(uv.Y * height), height - 1) * width;
}

/// <summary>The shape of one tap. Sizes are in pixels of the painted texture.</summary>
public sealed class KivoMakeupBrush : KivoMakeupMask
{
    /// <summary>Leaves the pattern's colour as it is.</summary>
    static readonly SKColor Neutral = new(127, 127, 127);

    Vector2 mSize,
        mMaxSpacing;

    /// <param name="size">That of the mask, unless given.</param>
    /// <param name="maxSpacing">Half the size, unless given.</param>
    public KivoMakeupBrush(
        byte[] alphas,
        int width,
        Vector2? size = null,
        SKColor? color = null,
        Vector2? maxSpacing = null
    )
        : base(alphas, width)
    {
        var wanted = size ?? new(MaskWidth, MaskHeight);
        mMaxSpacing = maxSpacing ?? wanted / 2;
        Size = wanted;
        MixColor = color ?? Neutral;
    }

    public KivoMakeupBrush(
        Texture? mask,
        Vector2? size = null,
        SKColor? color = null,
        Vector2? maxSpacing = null
    )
        : this(AlphasOf(mask), mask?.Width ?? 1, size, color, maxSpacing) { }

    public SKColor MixColor { get; set; }
    public Vector2 Extents => mSize / 2;

    public Vector2 Size
    {
        get => mSize;
        set
        {
            mSize = Vector2.Max(value, Vector2.One);
            PointMaxSpacing = mMaxSpacing;
        }
    }

    /// <summary>The widest gap between two taps of a stroke.</summary>
    public Vector2 PointMaxSpacing
    {
        get => mMaxSpacing;
        set => mMaxSpacing = Vector2.Max(Vector2.Clamp(value, mSize / 8, mSize), Vector2.One);
    }

    public void SetSize(float size) => Size = new(size);
}

/// <summary>The colours that a tap lays down; plain white without a texture.</summary>
public sealed class KivoMakeupPattern(Texture? texture, KivoMakeupPattern.FillMode fillMode)
{
    public enum FillMode
    {
        /// <summary>Stretched once over the whole painted texture.</summary>
        CanvasArea,

        /// <summary>Stretched over each tap.</summary>
        BrushArea,
    }

    public FillMode PatternFillMode { get; set; } = fillMode;
    public int MaskWidth { get; } = texture?.Width ?? 1;
    public int MaskHeight { get; } = texture?.Height ?? 1;
    public SKColor[] PatternPixels { get; } =
        texture is null ? [SKColors.White] : PaintKitBase.Read(texture);

    internal SKColor At(Vector2 uv) =>
        PatternPixels[KivoMakeupMask.Index(uv, MaskWidth, MaskHeight)];
}

/// <summary>What has been painted on one layer. Higher ids lie above lower ones.</summary>
public sealed class KivoMakeupCanvasLayer(int id, int pixelCount)
{
    public int LayerId => id;
    public SKColor[] LayerPixels { get; } = new SKColor[pixelCount];

    public void Reset() => Array.Clear(LayerPixels);
}

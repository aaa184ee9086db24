using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>
/// Turns strokes into taps of a brush on a copy of a material's texture. It needs a brush, a pattern and a mask before a stroke does
/// anything. Colours are mixed in whole numbers, so the same stroke always gives the same picture.
/// </summary>
public abstract class PaintKitBase
{
    public delegate SKColor PaintPixelDelegate(
        SKColor layer,
        byte maskAlpha,
        byte brushAlpha,
        SKColor mix,
        SKColor pattern
    );

    Vector2? lastPoint;

    /// <summary>A kit that cannot paint.</summary>
    protected PaintKitBase(string? property = null)
    {
        PaintPixelFunc = PaintPixel;
        Property = string.IsNullOrEmpty(property) ? KVShader.MainTexture : property;
    }

    protected PaintKitBase(Node? target, string? property)
        : this(property)
    {
        if (target?.Get<Model>()?.Material is { } material)
        {
            Target = target;
            Init(material, null);
        }
        else
            Log.Error($"{GetType().Name}->Constructor: target material not found in object !");
    }

    /// <param name="ground">What is painted over, which the kit frees; the material's own texture when there is none.</param>
    protected PaintKitBase(Material? material, string? property, Texture? ground)
        : this(property)
    {
        using (ground)
            Init(material, ground);
    }

    /// <summary>The node whose model is painted, when the kit was made for one.</summary>
    public Node? Target { get; }
    public Material? TargetMaterial { get; private set; }
    public Texture? TargetTexture { get; private set; }
    public KivoMakeupBrush? CurrentBrush { get; set; }
    public KivoMakeupPattern? CurrentPattern { get; set; }
    public KivoMakeupMask? CurrentPaintMask { get; set; }
    public bool IsEraseMode { get; set; }

    /// <summary>What one tap makes of one pixel.</summary>
    public PaintPixelDelegate PaintPixelFunc { get; set; }

    protected string Property { get; }

    protected virtual bool CanPaint =>
        TargetTexture is not null
        && CurrentBrush is not null
        && CurrentPattern is not null
        && CurrentPaintMask is not null;

    /// <summary>The log says this when there is nothing to paint over.</summary>
    protected virtual string NoTexture => "->InitTarget: target texture not found !";

    bool FillsBrush => CurrentPattern?.PatternFillMode == KivoMakeupPattern.FillMode.BrushArea;

    /// <summary>The opacity that a tap asks for, where the pixel has one already.</summary>
    protected abstract int Thicken(byte under, byte brushAlpha);

    /// <summary>The colour that a tap finds at a pixel.</summary>
    protected abstract SKColor PixelAt(int x, int y);

    protected abstract void UpdateTargetPixel(int x, int y, SKColor painted);

    void Init(Material? material, Texture? ground)
    {
        if ((TargetMaterial = material)?.Has(Property) == true)
            InitTexture(material!, ground ?? material!.GetTexture(Property));
        else
            Log.Error($"{GetType().Name}->InitMaterial: target material or property not found !");
    }

    /// <summary>The material shows a copy of the texture from now on.</summary>
    protected void InitTexture(Material material, Texture? source)
    {
        if (source is null)
        {
            Log.Error(GetType().Name + NoTexture);
            return;
        }
        TargetMaterial = material;
        material.Set(Property, TargetTexture = source.Cut(0, 0, source.Width, source.Height));
    }

    public void CleanTexture()
    {
        TargetTexture?.Destroy();
        TargetTexture = null;
    }

    /// <summary>Goes on with the stroke to a place of the texture.</summary>
    /// <param name="save">False leaves showing it to a later call.</param>
    public void Paint(Vector2 uv, bool save = true)
    {
        if (!CanPaint)
        {
            PaintEnd();
            return;
        }
        var (texture, brush) = (TargetTexture!, CurrentBrush!);
        Vector2 to = uv * texture.Size,
            from = lastPoint ?? to,
            way = Vector2.Abs(to - from);
        var paint = IsEraseMode ? ErasePixel : PaintPixelFunc;
        if (Vector2.LessThanAll(way, texture.Size / 4)) // a longer way has crossed a seam of the mesh
        {
            var gaps = way / brush.PointMaxSpacing;
            int taps = (int)MathF.Ceiling(MathF.Max(gaps.X, gaps.Y));
            for (int k = 1; k < taps; k++)
                PaintTap(from + (to - from) / taps * k - brush.Extents, paint);
        }
        PaintTap(to - brush.Extents, paint);
        if (save)
            PaintPost();
        lastPoint = to;
    }

    /// <summary>Shows all that was painted so far.</summary>
    public void PaintPost() => TargetTexture?.Apply();

    public void PaintEnd() => lastPoint = null;

    void PaintTap(Vector2 corner, PaintPixelDelegate paint)
    {
        var (texture, brush, pattern) = (TargetTexture!, CurrentBrush!, CurrentPattern!);
        Vector2 first = Vector2.Truncate(corner),
            size = Vector2.Truncate(brush.Size),
            end = Vector2.Min(first + size, texture.Size);
        for (int y = Math.Max(0, (int)first.Y); y < end.Y; y++)
        for (int x = Math.Max(0, (int)first.X); x < end.X; x++)
        {
            Vector2 middle = new(x + .5f, y + .5f),
                onCanvas = middle / texture.Size,
                onBrush = (middle - first) / size;
            var painted = paint(
                PixelAt(x, y),
                CurrentPaintMask!.At(onCanvas),
                brush.At(onBrush),
                brush.MixColor,
                pattern.At(FillsBrush ? onBrush : onCanvas)
            );
            UpdateTargetPixel(x, y, painted);
        }
    }

    /// <summary>The pattern, tinted by the brush.</summary>
    public SKColor PaintPixel(
        SKColor layer,
        byte maskAlpha,
        byte brushAlpha,
        SKColor mix,
        SKColor pattern
    ) =>
        maskAlpha == 0 || brushAlpha == 0
            ? layer
            : Overlay(
                pattern,
                mix,
                Math.Min(Thicken(layer.Alpha, brushAlpha), FillsBrush ? 255 : pattern.Alpha)
            );

    public static SKColor ErasePixel(
        SKColor layer,
        byte maskAlpha,
        byte brushAlpha,
        SKColor mix,
        SKColor pattern
    ) => maskAlpha == 0 ? layer : layer.WithAlpha((byte)Math.Max(layer.Alpha - brushAlpha, 0));

    /// <summary>Tints a colour with another. A middle grey leaves it as it is.</summary>
    public static SKColor Overlay(SKColor under, SKColor over, int alpha) =>
        new(
            Overlay(under.Red, over.Red),
            Overlay(under.Green, over.Green),
            Overlay(under.Blue, over.Blue),
            (byte)alpha
        );

    static byte Overlay(int under, int over) =>
        (byte)(under < 128 ? 2 * under * over / 255 : 255 - 2 * (255 - under) * (255 - over) / 255);

    internal static SKColor[] Read(Texture? texture)
    {
        if (texture is null)
            return [];
        var pixels = new SKColor[texture.Width * texture.Height];
        for (int at = 0; at < pixels.Length; at++)
            pixels[at] = texture[at % texture.Width, at / texture.Width];
        return pixels;
    }
}

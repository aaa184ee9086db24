using System.Numerics;
using SkiaSharp;

namespace Hemline;

public enum KVPaintMode
{
    /// <summary>Paint lies over what the texture showed.</summary>
    MixOrigin,

    /// <summary>A painted pixel shows the layers alone.</summary>
    NonMixOrigin,
}

/// <summary>
/// Paints on a copy of a material's texture, in clear layers above it. It needs a brush, a pattern, a mask and a layer before a stroke does
/// anything. Colours are mixed in whole numbers, so the same stroke always gives the same picture.
/// </summary>
public sealed class KivoMakeupPaintKit
{
    public delegate SKColor PaintPixelDelegate(
        SKColor layer,
        byte maskAlpha,
        byte brushAlpha,
        SKColor mix,
        SKColor pattern
    );

    const string MainTexture = "_MainTex";

    /// <summary>The uppermost first.</summary>
    readonly List<KivoMakeupCanvasLayer> layers = [];
    SKColor[] origin = [];
    Vector2? lastPoint;
    KVPaintMode m_MixMode;

    /// <summary>Paints over the texture that the material has there.</summary>
    public KivoMakeupPaintKit(Material? material, string? property = null)
        : this(
            material,
            property,
            static (material, name) =>
                material.GetTexture(name) is { } from
                    ? from.Cut(0, 0, from.Width, from.Height)
                    : null
        ) { }

    /// <summary>Paints over one plain colour.</summary>
    public KivoMakeupPaintKit(
        Material? material,
        string? property,
        int width,
        int height,
        SKColor color
    )
        : this(material, property, (_, _) => KivoTexture.CreateColorTexture(width, height, color))
    { }

    KivoMakeupPaintKit(Material? material, string? property, Func<Material, string, Texture?> make)
    {
        PaintPixelFunc = PaintPixel;
        TargetMaterial = material;
        property = string.IsNullOrEmpty(property) ? MainTexture : property;
        if (material?.Has(property) != true)
            Log.Error(
                $"{nameof(KivoMakeupPaintKit)}->InitMaterial: target material or property not found !"
            );
        else if ((TargetTexture = make(material, property)) is null)
            Log.Error(
                $"{nameof(KivoMakeupPaintKit)}->InitTarget: target texture not found ! = {property}"
            );
        else
        {
            origin = Read(TargetTexture);
            material.Set(property, TargetTexture);
        }
    }

    public Material? TargetMaterial { get; }
    public Texture? TargetTexture { get; private set; }
    public KivoMakeupBrush? CurrentBrush { get; set; }
    public KivoMakeupPattern? CurrentPattern { get; set; }
    public KivoMakeupMask? CurrentPaintMask { get; set; }
    public KivoMakeupCanvasLayer? CurrentCanvasLayer { get; private set; }
    public bool IsEraseMode { get; set; }

    /// <summary>What one tap makes of one pixel of the layer.</summary>
    public PaintPixelDelegate PaintPixelFunc { get; set; }

    public void SetMixMode(KVPaintMode mode) => m_MixMode = mode;

    public void SetCurrentCanvasLayer(int id)
    {
        if ((CurrentCanvasLayer = layers.Find(layer => layer.LayerId == id)) is not null)
            return;
        layers.Add(CurrentCanvasLayer = new(id, origin.Length));
        layers.Sort(static (a, b) => b.LayerId.CompareTo(a.LayerId));
    }

    public void ResetCurrentLayer()
    {
        CurrentCanvasLayer?.Reset();
        ComposeAll();
    }

    public void Reset()
    {
        layers.ForEach(static layer => layer.Reset());
        ComposeAll();
    }

    /// <summary>The paint dries: it becomes what resets go back to.</summary>
    public void ApplyToTarget()
    {
        if (TargetTexture is not null)
            origin = Read(TargetTexture);
        Reset();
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
        if (
            TargetTexture is not { } texture
            || CurrentBrush is not { } brush
            || CurrentPattern is null
            || CurrentPaintMask is null
            || CurrentCanvasLayer is null
        )
        {
            PaintEnd();
            return;
        }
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
            texture.Apply();
        lastPoint = to;
    }

    public void PaintEnd() => lastPoint = null;

    void PaintTap(Vector2 corner, PaintPixelDelegate paint)
    {
        var (texture, brush, pattern, pixels) = (
            TargetTexture!,
            CurrentBrush!,
            CurrentPattern!,
            CurrentCanvasLayer!.LayerPixels
        );
        Vector2 first = Vector2.Truncate(corner),
            size = Vector2.Truncate(brush.Size),
            end = Vector2.Min(first + size, texture.Size);
        for (int y = Math.Max(0, (int)first.Y); y < end.Y; y++)
        for (int x = Math.Max(0, (int)first.X); x < end.X; x++)
        {
            Vector2 middle = new(x + .5f, y + .5f),
                onCanvas = middle / texture.Size,
                onBrush = (middle - first) / size;
            int at = x + y * texture.Width;
            pixels[at] = paint(
                pixels[at],
                CurrentPaintMask!.At(onCanvas),
                brush.At(onBrush),
                brush.MixColor,
                pattern.At(FillsBrush ? onBrush : onCanvas)
            );
            texture[x, y] = Compose(at, m_MixMode == KVPaintMode.MixOrigin);
        }
    }

    bool FillsBrush => CurrentPattern?.PatternFillMode == KivoMakeupPattern.FillMode.BrushArea;

    /// <summary>The pattern, tinted by the brush. Each tap makes it thicker.</summary>
    public SKColor PaintPixel(
        SKColor layer,
        byte maskAlpha,
        byte brushAlpha,
        SKColor mix,
        SKColor pattern
    ) =>
        maskAlpha == 0 || brushAlpha == 0
            ? layer
            : new(
                Overlay(pattern.Red, mix.Red),
                Overlay(pattern.Green, mix.Green),
                Overlay(pattern.Blue, mix.Blue),
                (byte)Math.Min(layer.Alpha + brushAlpha, FillsBrush ? 255 : pattern.Alpha)
            );

    public static SKColor ErasePixel(
        SKColor layer,
        byte maskAlpha,
        byte brushAlpha,
        SKColor mix,
        SKColor pattern
    ) => maskAlpha == 0 ? layer : layer.WithAlpha((byte)Math.Max(layer.Alpha - brushAlpha, 0));

    static byte Overlay(int under, int over) =>
        (byte)(under < 128 ? 2 * under * over / 255 : 255 - 2 * (255 - under) * (255 - over) / 255);

    /// <summary>The layers fill a pixel from above until it is opaque. One without any paint shows the origin in every mode.</summary>
    SKColor Compose(int at, bool withOrigin)
    {
        Span<SKColor> shares = stackalloc SKColor[layers.Count + 1];
        int filled = 0;
        for (int i = 0; i < layers.Count; i++)
            shares[i] = Fill(layers[i].LayerPixels[at]);
        if (filled == 0)
            return origin[at];
        if (withOrigin)
            shares[^1] = Fill(origin[at]);
        int red = 0,
            green = 0,
            blue = 0;
        foreach (var share in shares)
        {
            red += share.Red * share.Alpha * 255 / filled;
            green += share.Green * share.Alpha * 255 / filled;
            blue += share.Blue * share.Alpha * 255 / filled;
        }
        return new((byte)(red / 255), (byte)(green / 255), (byte)(blue / 255), (byte)filled);

        SKColor Fill(SKColor colour)
        {
            int alpha = Math.Min(colour.Alpha, 255 - filled);
            filled += alpha;
            return colour.WithAlpha((byte)alpha);
        }
    }

    void ComposeAll()
    {
        if (TargetTexture is not { } texture)
            return;
        for (int at = 0; at < origin.Length; at++)
            texture[at % texture.Width, at / texture.Width] = Compose(at, true);
        texture.Apply();
    }

    internal static SKColor[] Read(Texture texture)
    {
        var pixels = new SKColor[texture.Width * texture.Height];
        for (int at = 0; at < pixels.Length; at++)
            pixels[at] = texture[at % texture.Width, at / texture.Width];
        return pixels;
    }
}

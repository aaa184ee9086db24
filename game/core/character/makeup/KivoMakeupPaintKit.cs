using SkiaSharp;

namespace Hemline;

public enum KVPaintMode
{
    /// <summary>Paint lies over what the texture showed.</summary>
    MixOrigin,

    /// <summary>A painted pixel shows the layers alone.</summary>
    NonMixOrigin,
}

/// <summary>Paints in clear layers above a material's texture. It needs a layer, too, before a stroke does anything.</summary>
public sealed class KivoMakeupPaintKit : PaintKitBase
{
    /// <summary>The uppermost first.</summary>
    readonly List<KivoMakeupCanvasLayer> layers = [];
    SKColor[] origin;
    KVPaintMode mixMode;

    /// <summary>A kit that cannot paint.</summary>
    public KivoMakeupPaintKit() => origin = [];

    /// <summary>Paints over the texture of this node's model.</summary>
    public KivoMakeupPaintKit(Node? target, string? property = null)
        : base(target, property) => origin = Read(TargetTexture);

    /// <summary>Paints over the texture that the material has there.</summary>
    public KivoMakeupPaintKit(Material? material, string? property = null)
        : base(material, property, null) => origin = Read(TargetTexture);

    /// <summary>Paints over one plain colour.</summary>
    public KivoMakeupPaintKit(
        Material? material,
        string? property,
        int width,
        int height,
        SKColor color
    )
        : base(material, property, KivoTexture.CreateColorTexture(width, height, color)) =>
        origin = Read(TargetTexture);

    public KivoMakeupCanvasLayer? CurrentCanvasLayer { get; private set; }

    protected override bool CanPaint => base.CanPaint && CurrentCanvasLayer is not null;

    protected override string NoTexture => $"{base.NoTexture} = {Property}";

    public void SetMixMode(KVPaintMode mode) => mixMode = mode;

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
        origin = Read(TargetTexture);
        Reset();
    }

    /// <summary>Each tap makes the paint thicker.</summary>
    protected override int Thicken(byte under, byte brushAlpha) => under + brushAlpha;

    protected override SKColor PixelAt(int x, int y) =>
        CurrentCanvasLayer!.LayerPixels[x + y * TargetTexture!.Width];

    protected override void UpdateTargetPixel(int x, int y, SKColor painted)
    {
        int at = x + y * TargetTexture!.Width;
        CurrentCanvasLayer!.LayerPixels[at] = painted;
        TargetTexture[x, y] = Compose(at, mixMode == KVPaintMode.MixOrigin);
    }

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
}

using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture for materials, readable and writable. Here row 0 is the <b>lowest</b>; on the card it is the uppermost, where meshes
/// expect it. Nothing reaches the card before it is drawn, so textures work without one.
/// </summary>
public class Texture : Thing, IDisposable
{
    byte[]? pixels; // red, green, blue, opacity, not multiplied with each other
    Handle? handle;
    SKImage? image;
    bool changed = true;

    /// <summary>What it was read from, until somebody changes it: most pictures are only ever needed on the card.</summary>
    byte[]? packed;

    /// <summary>The pixels as the card takes them, while another thread unpacks them.</summary>
    Task<Mips>? coming;

    /// <summary>Begins to unpack it beside the game, unless the card has it.</summary>
    internal void Unpack()
    {
        if (handle is null && coming is null && pixels is null && packed is { } file && Gpu.IsThere)
            coming = Task.Run(() => new Mips(Width, Height, rows => Unpack(file, rows)));
    }

    /// <summary>The texture waits as the small file that it came from, until somebody is to wear it.</summary>
    internal void Rest() => coming = null;

    /// <summary>Drawing it now waits for no other thread.</summary>
    internal bool IsUnpacked => coming is null or { IsCompleted: true };

    public Texture(int width, int height)
    {
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
    }

    public string Name { get; set; } = "";
    public int Width { get; private protected set; }
    public int Height { get; private protected set; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Goes on beyond its edges, as cloth does; else the edge's colour does.</summary>
    public bool Repeats { get; set; } = true;

    /// <summary>
    /// Its smaller copies fade into each other. A software renderer does that for those alone that need it: a fine weave would end in
    /// patches, where the next copy is taken.
    /// </summary>
    public bool Fades { get; set; }

    /// <summary>Four bytes a pixel. Call <see cref="Apply"/> after changing them.</summary>
    public virtual byte[] Pixels
    {
        get
        {
            if (pixels is not null)
                return pixels;
            byte[] rows = new byte[Width * Height * 4];
            if (packed is null)
                return pixels = rows;
            Unpack(packed, rows);
            return pixels = Flip(rows, Width * 4);
        }
    }

    public SKColor this[int x, int y]
    {
        get
        {
            int at = Offset(x, y);
            byte[] p = Pixels;
            return new(p[at], p[at + 1], p[at + 2], p[at + 3]);
        }
        set
        {
            int at = Offset(x, y);
            byte[] p = Pixels;
            p[at] = value.Red;
            p[at + 1] = value.Green;
            p[at + 2] = value.Blue;
            p[at + 3] = value.Alpha;
        }
    }

    int Offset(int x, int y) => (Wrap(y, Height) * Width + Wrap(x, Width)) * 4;

    int Wrap(int at, int size) => Repeats ? (at % size + size) % size : Math.Clamp(at, 0, size - 1);

    /// <summary>The colour at a place between 0 and 1, mixed from the four nearest pixels.</summary>
    public Vector4 Sample(Vector2 uv)
    {
        var at = uv * Size - new Vector2(.5f);
        int x = (int)MathF.Floor(at.X),
            y = (int)MathF.Floor(at.Y);
        float u = at.X - x,
            v = at.Y - y;
        return Vector4.Lerp(
            Vector4.Lerp(ToVector(this[x, y]), ToVector(this[x + 1, y]), u),
            Vector4.Lerp(ToVector(this[x, y + 1]), ToVector(this[x + 1, y + 1]), u),
            v
        );
    }

    public static Vector4 ToVector(SKColor c) => new Vector4(c.Red, c.Green, c.Blue, c.Alpha) / 255;

    /// <summary>Shows what was written into <see cref="Pixels"/>.</summary>
    public void Apply()
    {
        if (pixels is not null)
        {
            packed = null;
            coming = null;
        }
        changed = true;
        image?.Dispose();
        image = null;
    }

    /// <summary>Unpacks a PNG, JPEG or WebP; null when the bytes are none.</summary>
    public static Texture? Decode(byte[] file, string name = "")
    {
        using var bitmap = Pictures.Whole(file, name);
        return bitmap is null ? null : From(bitmap, name);
    }

    /// <summary>
    /// Returns at once, so that the pictures of a figure are unpacked side by side while she is fitted. Whoever needs the pixels waits for
    /// them. Null when the bytes do not even begin as a picture; clear, and logged, when they turn out to be damaged.
    /// </summary>
    public static Texture? DecodeSoon(byte[] file, string name = "")
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec is null)
            return null;
        var texture = new Texture(codec.Info.Width, codec.Info.Height)
        {
            Name = name,
            packed = file,
        };
        texture.Unpack();
        return texture;
    }

    /// <summary>The uppermost row first.</summary>
    static unsafe void Unpack(byte[] file, Span<byte> rows)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        var info = new SKImageInfo(
            codec.Info.Width,
            codec.Info.Height,
            SKColorType.Rgba8888,
            SKAlphaType.Unpremul
        );
        fixed (byte* first = rows)
            if (codec.GetPixels(info, (nint)first) == SKCodecResult.Success)
                return;
        Log.Error($"a picture of {info.Width} by {info.Height} pixels is damaged");
        rows.Clear();
    }

    public static Texture From(SKBitmap bitmap, string name = "")
    {
        var texture = new Texture(bitmap.Width, bitmap.Height) { Name = name };
        var info = new SKImageInfo(
            bitmap.Width,
            bitmap.Height,
            SKColorType.Rgba8888,
            SKAlphaType.Unpremul
        );
        using var straight = new SKBitmap(info);
        using (var source = SKImage.FromBitmap(bitmap))
            source.ReadPixels(info, straight.GetPixels(), info.RowBytes, 0, 0);
        texture.pixels = Flip(straight.GetPixelSpan(), info.RowBytes);
        return texture;
    }

    /// <summary>A part of this texture as a new one; its corner counts from the lower left.</summary>
    public Texture Cut(int x, int y, int width, int height)
    {
        var part = new Texture(width, height) { Name = Name, Repeats = Repeats };
        byte[] from = Pixels;
        for (int row = 0; row < part.Height; row++)
        {
            int line = y + row;
            if (line < 0 || line >= Height)
                continue;
            int first = Math.Max(0, -x),
                last = Math.Min(part.Width, Width - x);
            if (last > first)
                from.AsSpan((line * Width + x + first) * 4, (last - first) * 4)
                    .CopyTo(part.Pixels.AsSpan((row * part.Width + first) * 4));
        }
        return part;
    }

    public byte[] Png()
    {
        using var picture = Bitmap();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 90);
        return data.ToArray();
    }

    SKImage Bitmap()
    {
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        return SKImage.FromPixelCopy(info, Flip(Pixels, Width * 4));
    }

    /// <summary>The texture as canvases draw it.</summary>
    public virtual SKImage Image => image ??= Bitmap();

    private protected static byte[] Flip(ReadOnlySpan<byte> rows, int stride)
    {
        byte[] turned = new byte[rows.Length];
        Flip(rows, turned, stride);
        return turned;
    }

    static void Flip(ReadOnlySpan<byte> rows, Span<byte> turned, int stride)
    {
        for (int from = 0, to = rows.Length - stride; to >= 0; from += stride, to -= stride)
            rows.Slice(from, stride).CopyTo(turned[to..]);
    }

    /// <summary>The card's number of this texture, brought up to date. Colours there are multiplied with their opacity.</summary>
    internal virtual uint Ready()
    {
        if (handle is not null && !changed)
            return handle.Id;
        var gl = Gpu.Gl;
        Unpack();
        changed = false;
        handle ??= Handle.Texture(gl);
        gl.BindTexture(TextureTarget.Texture2D, handle.Id);
        // before the pixels: only now does the driver know that smaller copies come, and need not put them together later
        int wrap = (int)(Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureMinFilter,
            (int)(Gpu.IsSoftware && !Fades ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear)
        );
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureMagFilter,
            (int)GLEnum.Linear
        );
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        using var levels =
            coming?.Result ?? new Mips(Width, Height, rows => Flip(Pixels, rows, Width * 4));
        coming = null;
        for (int level = 0; level < levels.Count; level++)
            gl.TexImage2D<byte>(
                TextureTarget.Texture2D,
                level,
                InternalFormat.Rgba8,
                (uint)Math.Max(1, Width >> level),
                (uint)Math.Max(1, Height >> level),
                0,
                PixelFormat.Rgba,
                PixelType.UnsignedByte,
                levels[level]
            );
        return handle.Id;
    }

    /// <summary>Gives its memory back at once. Whoever still holds it sees null.</summary>
    public virtual void Destroy()
    {
        IsGone = true;
        handle?.Free();
        handle = null;
        image?.Dispose();
        image = null;
        pixels = packed = null;
        coming = null;
    }

    void IDisposable.Dispose() => Destroy();
}

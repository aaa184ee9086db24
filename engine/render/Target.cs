using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class Target : Texture
{
    /// <summary>More moving pixels than a processor can draw with several samples each.</summary>
    const int ManyPixels = 240_000;

    readonly int samples;

    /// <summary>
    /// Both ways to draw keep their sheets for some seconds: fresh memory of that size holds up a frame whenever a camera starts or stops.
    /// </summary>
    Sheet? sampled,
        plain,
        done;
    float density = 1;
    bool soft,
        isBusy, // more moves than can be drawn with several samples
        wasDone,
        stale = true;
    long sampledAt; // when it was last drawn with several samples
    SKColor? ground,
        groundBefore;
    byte[]? read;
    SKImage? shown;

    /// <param name="samples">Per pixel; 4 give soft edges.</param>
    public Target(int width, int height, int samples = 4)
        : base(width, height)
    {
        this.samples = samples;
        Repeats = false;
    }

    /// <summary>Where things that move were drawn in this frame, and in the one before.</summary>
    internal List<Area> Busy { get; private set; } = [];
    internal List<Area> Before { get; private set; } = [];

    /// <summary>The last of the renderer's passes that drew into it.</summary>
    internal int Pass { get; set; }

    /// <summary>The part of the screen's picture that is seen, and so the only part that is drawn.</summary>
    internal Area? Open { get; set; }

    internal void Touch(Area area)
    {
        area = area.Within(Open ?? area);
        if (area.IsEmpty)
            return;
        for (int i = 0; i < Busy.Count; i++)
        {
            var both = Busy[i].With(area);
            if (both.Size > Busy[i].Size + area.Size)
                continue;
            Busy.RemoveAt(i);
            Touch(both);
            return;
        }
        Busy.Add(area);
    }

    /// <summary>Nothing but the busy areas differs from the frame before.</summary>
    internal bool IsRestored { get; set; }

    /// <summary>The one colour behind all that moves; null if there is more.</summary>
    internal SKColor? Ground
    {
        get => ground;
        set
        {
            ground = value;
            IsRestored = value is not null && value == groundBefore;
        }
    }

    /// <summary>Where cameras draw.</summary>
    internal Sheet Sheet => soft ? plain ??= NewSheet(1) : sampled ??= NewSheet(samples);

    Sheet NewSheet(int samples, bool withDepth = true) =>
        new(
            (int)MathF.Ceiling(Width * density),
            (int)MathF.Ceiling(Height * density),
            samples,
            withDepth
        );

    /// <summary>Makes one of the sheets that it will need. False once all are there.</summary>
    internal bool Reserve(bool quick)
    {
        if (done is null)
            done = NewSheet(1, withDepth: false);
        else if (quick && plain is null)
            plain = NewSheet(1);
        else if (!quick && sampled is null)
            sampled = NewSheet(samples);
        else
            return false;
        return true;
    }

    /// <summary>Gives the largest sheet back. A processor needs it only for scenes in which little moves.</summary>
    internal void Shed()
    {
        sampled?.Free();
        sampled = null;
    }

    /// <summary>The same for a sheet that nothing was drawn on for so long, unless its picture is still to be taken from it.</summary>
    internal void Rest(long ms)
    {
        if ((soft || !stale) && Environment.TickCount64 - sampledAt >= ms)
            Shed();
    }

    /// <summary>
    /// Makes ready for a new picture. A processor draws live ones with no more pixels than the screen has, and where much moves, edges are
    /// softened afterwards.
    /// </summary>
    /// <param name="allMoves">Known beforehand; otherwise the last frame tells how much moves.</param>
    internal void Begin(bool quick, float wanted = 1, bool allMoves = false)
    {
        ObjectDisposedException.ThrowIf(IsGone, this);
        int moving = 0;
        foreach (var area in Busy)
            moving += area.Size;
        if (allMoves || sampled is null && plain is null) // the first picture is not known yet
            moving = Width * Height;
        isBusy = quick && moving > (isBusy ? ManyPixels * 4 / 5 : ManyPixels);
        if (!isBusy)
            sampledAt = Environment.TickCount64;
        if (wanted != density)
            Forget();
        density = wanted;
        soft = isBusy || quick && plain is not null && !HasGrown();
        if (!soft && sampled is { HasDepth: false })
            sampled.AddDepth(); // a picture that lasts cannot wait for the next frame
        (Busy, Before) = (Before, Busy);
        Busy.Clear();
        IsRestored = false;
        groundBefore = ground;
        ground = null;
        wasDone = !stale;
        stale = true;
        read = null;
    }

    /// <summary>So much fresh memory is more than one frame has time for: half of it comes with the next, and the plain sheet serves until then.</summary>
    bool HasGrown()
    {
        if (sampled is { HasDepth: true })
            return true;
        if (sampled is null)
            sampled = NewSheet(samples, withDepth: false);
        else
            sampled.AddDepth();
        return false;
    }

    void Forget()
    {
        sampled?.Free();
        plain?.Free();
        done?.Free();
        sampled = plain = done = null;
        shown?.Dispose();
        shown = null;
    }

    /// <summary>The finished picture.</summary>
    Sheet Done()
    {
        bool kept = IsRestored && wasDone && done is not null;
        done ??= NewSheet(1, withDepth: false);
        if (!stale)
            return done;
        stale = false;
        if (kept)
        {
            Sheet.CopyTo(done.Frame, Before);
            Sheet.CopyTo(done.Frame, Busy);
        }
        else
            Sheet.CopyTo(done.Frame);
        if (soft)
            SoftEdges.Draw(Sheet, done.Frame, Busy, false);
        return done;
    }

    /// <summary>Brings the picture into the window.</summary>
    internal void Present()
    {
        const ClearBufferMask colour = ClearBufferMask.ColorBufferBit;
        var seen = Open ?? new(0, 0, Width, Height);
        if (soft)
        {
            Sheet.CopyTo(0, seen, colour, upsideDown: true);
            SoftEdges.Draw(Sheet, 0, Busy, true);
        }
        else
            Done().CopyTo(0, seen, colour, upsideDown: true);
    }

    internal void Finish() => Done();

    internal override uint Ready() => Done().Texture;

    /// <summary>What was drawn last, read back from the card. Changing it has no effect: take a <see cref="Texture.Cut"/>.</summary>
    public override byte[] Pixels
    {
        get
        {
            if (read is not null)
                return read;
            if (!Gpu.IsThere)
                return read = new byte[Width * Height * 4];
            var sheet = Done();
            byte[] pixels = new byte[sheet.Width * sheet.Height * 4];
            sheet.Read(pixels);
            for (int i = 0; i < pixels.Length; i += 4)
                if (pixels[i + 3] is > 0 and < 255 and var a)
                    for (int k = i; k < i + 3; k++)
                        pixels[k] = (byte)Math.Min(255, pixels[k] * 255 / a);
            return read = Grown(Flip(pixels, sheet.Width * 4), sheet);
        }
    }

    byte[] Grown(byte[] pixels, Sheet sheet)
    {
        if ((sheet.Width, sheet.Height) == (Width, Height))
            return pixels;
        var info = new SKImageInfo(
            sheet.Width,
            sheet.Height,
            SKColorType.Rgba8888,
            SKAlphaType.Unpremul
        );
        using var small = SKImage.FromPixelCopy(info, pixels);
        using var large = new SKBitmap(info.WithSize(Width, Height));
        using var to = large.PeekPixels();
        small.ScalePixels(to, new SKSamplingOptions(SKCubicResampler.Mitchell));
        return large.GetPixelSpan().ToArray();
    }

    /// <summary>The picture for canvases, without a detour through memory when they share the card.</summary>
    public override SKImage Image
    {
        get
        {
            if (Graphics.Current?.Skia is not { } skia)
                return base.Image;
            var sheet = Done();
            return shown ??= SKImage.FromTexture(
                skia,
                new GRBackendTexture(
                    sheet.Width,
                    sheet.Height,
                    false,
                    new GRGlTextureInfo(0x0DE1, sheet.Texture, 0x8058)
                ),
                GRSurfaceOrigin.TopLeft,
                SKColorType.Rgba8888,
                SKAlphaType.Premul
            );
        }
    }

    public override void Destroy()
    {
        base.Destroy();
        Forget();
        read = null;
    }
}

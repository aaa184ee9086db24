/*
 * Wraps an OpenGL framebuffer with a colour store and, if asked for, depth and stencil. With
 * several samples the colours lie in a renderbuffer, otherwise in a texture that shaders can read.
 * The copying methods all end in one blit, which also turns pictures upside down and resolves
 * several samples into one. Areas name the pixels to copy, and their own methods cut, join and
 * shift them. These calls change the current framebuffer bindings, and the owner must call Free in
 * the end.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A framebuffer: with several samples for each pixel, or with a texture that can be looked at.</summary>
sealed unsafe class Sheet
{
    readonly Handle frame,
        colour;
    /// <summary>
    /// Null until AddDepth has run, which may be long after the constructor.
    /// </summary>
    Handle? depth;

    public Sheet(int width, int height, int samples, bool withDepth)
    {
        Width = width;
        Height = height;
        // Zero or less counts as one sample.
        Samples = Math.Max(1, samples);
        var gl = Gpu.Gl;
        frame = Handle.Framebuffer(gl);
        // Picture and Buffer attach to whatever framebuffer is bound and read Width, Height and
        // Samples, so all of these must be set first.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame.Id);
        colour =
            Samples > 1
                ? Buffer(gl, FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8)
                : Picture(gl);
        if (withDepth)
            AddDepth();
    }

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }
    public uint Frame => frame.Id;

    /// <summary>The colours as a texture, which only a sheet with one sample a pixel has.</summary>
    public uint Texture => colour.Id;

    public bool HasDepth => depth is not null;

    /// <summary>
    /// Call it only while HasDepth is false: the handle is replaced without freeing an earlier one.
    /// It binds the framebuffer again because other work may have come between.
    /// </summary>
    public void AddDepth()
    {
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame.Id);
        depth = Buffer(
            gl,
            FramebufferAttachment.DepthStencilAttachment,
            InternalFormat.Depth24Stencil8
        );
    }

    Handle Picture(GL gl)
    {
        var texture = Handle.Texture(gl);
        gl.BindTexture(TextureTarget.Texture2D, texture.Id);
        // Null reserves the memory without filling it, so the content is undefined until something
        // is drawn or copied here.
        gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            InternalFormat.Rgba8,
            (uint)Width,
            (uint)Height,
            0,
            PixelFormat.Rgba,
            PixelType.UnsignedByte,
            null
        );
        foreach (
            var (setting, value) in new[]
            {
                (TextureParameterName.TextureMinFilter, GLEnum.Linear),
                (TextureParameterName.TextureMagFilter, GLEnum.Linear),
                (TextureParameterName.TextureWrapS, GLEnum.ClampToEdge),
                (TextureParameterName.TextureWrapT, GLEnum.ClampToEdge),
            }
        )
            gl.TexParameter(TextureTarget.Texture2D, setting, (int)value);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            texture.Id,
            0
        );
        return texture;
    }

    Handle Buffer(GL gl, FramebufferAttachment where, InternalFormat format)
    {
        var buffer = Handle.Renderbuffer(gl);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer.Id);
        // Zero samples means ordinary storage, which matches the texture of a sheet with one
        // sample. Colour and depth must agree in this number, or the framebuffer is incomplete.
        gl.RenderbufferStorageMultisample(
            RenderbufferTarget.Renderbuffer,
            Samples > 1 ? (uint)Samples : 0,
            format,
            (uint)Width,
            (uint)Height
        );
        gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer,
            where,
            RenderbufferTarget.Renderbuffer,
            buffer.Id
        );
        return buffer;
    }

    /// <summary>Copies this sheet to another of the same size.</summary>
    public void CopyTo(uint other, ClearBufferMask what = ClearBufferMask.ColorBufferBit) =>
        CopyTo(other, new Area(0, 0, Width, Height), what);

    public void CopyTo(
        uint other,
        List<Area> areas,
        ClearBufferMask what = ClearBufferMask.ColorBufferBit
    )
    {
        foreach (var area in areas)
            CopyTo(other, area, what);
    }

    /// <summary>
    /// Turning swaps the order of the goal's edges, and a blit mirrors when they run backwards. In
    /// a sheet 100 high, rows 10 to 30 go to 90 down to 70, so row 10 ends up next to edge 90.
    /// </summary>
    public void CopyTo(uint other, Area area, ClearBufferMask what, bool upsideDown = false) =>
        CopyTo(
            other,
            area,
            upsideDown
                ? area with
                {
                    Top = Height - area.Top,
                    Bottom = Height - area.Bottom,
                }
                : area,
            what
        );

    /// <summary>Copies an area of this sheet to one of the same size.</summary>
    public void CopyTo(uint other, Area from, Area to, ClearBufferMask what) =>
        Copy(Frame, from, other, to, what, BlitFramebufferFilter.Nearest);

    /// <summary>Takes what the window shows, whose size is given, and fits it to this sheet.</summary>
    public void TakeWindow(int width, int height, bool upsideDown = false) =>
        Copy(
            0,
            new(0, 0, width, height),
            Frame,
            upsideDown ? new(0, Height, Width, 0) : new(0, 0, Width, Height),
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Linear
        );

    /// <summary>
    /// Blits from source to goal, where 0 is the window, and leaves them bound for reading and
    /// drawing. If either has several samples, OpenGL wants both rectangles of the same size; depth
    /// and stencil can only be copied with the nearest filter.
    /// </summary>
    static void Copy(
        uint source,
        Area from,
        uint goal,
        Area to,
        ClearBufferMask what,
        BlitFramebufferFilter filter
    )
    {
        var gl = Gpu.Gl;
        // The scissor would cut the blit too, and one may be left over from earlier drawing.
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, goal);
        gl.BlitFramebuffer(
            from.Left,
            from.Top,
            from.Right,
            from.Bottom,
            to.Left,
            to.Top,
            to.Right,
            to.Bottom,
            what,
            filter
        );
    }

    /// <summary>Reads the colours, four bytes for each pixel.</summary>
    public void Read(Span<byte> pixels)
    {
        // Needs a sheet with one sample, as OpenGL refuses to read pixels from several, and room
        // for Width * Height * 4 bytes. Rows come in OpenGL's order, row 0 first. Afterwards the
        // window is bound, not this sheet.
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Frame);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 4);
        gl.ReadPixels(
            0,
            0,
            (uint)Width,
            (uint)Height,
            PixelFormat.Rgba,
            PixelType.UnsignedByte,
            pixels
        );
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    public void Free()
    {
        frame.Free();
        colour.Free();
        depth?.Free();
    }
}

/// <summary>A rectangle of pixels, counted from the upper left.</summary>
readonly record struct Area(int Left, int Top, int Right, int Bottom)
{
    /// <summary>
    /// True also when edges have crossed, which is how Within reports that two areas do not meet.
    /// </summary>
    public bool IsEmpty => Right <= Left || Bottom <= Top;
    /// <summary>
    /// Without the check two negative sides would multiply to a positive size: (10, 10, 4, 4) would
    /// count 36 pixels.
    /// </summary>
    public int Size => IsEmpty ? 0 : (Right - Left) * (Bottom - Top);
    /// <summary>
    /// Clamped before the cast, since a negative number would turn into a huge unsigned one.
    /// </summary>
    public uint Width => (uint)Math.Max(0, Right - Left);
    public uint Height => (uint)Math.Max(0, Bottom - Top);

    public Area Lower(int rows) => this with { Top = Top + rows, Bottom = Bottom + rows };

    /// <summary>
    /// The part both share. (0, 0, 4, 4) within (6, 0, 9, 4) gives Left 6 and Right 4, which is
    /// empty.
    /// </summary>
    public Area Within(Area other) =>
        new(
            Math.Max(Left, other.Left),
            Math.Max(Top, other.Top),
            Math.Min(Right, other.Right),
            Math.Min(Bottom, other.Bottom)
        );

    /// <summary>
    /// The smallest rectangle around both, gaps included: (0, 0, 2, 2) with (4, 0, 6, 2) has 12
    /// pixels, though the two have 8. Target.Touch compares these sizes to decide whether joining
    /// pays. An empty area still stretches the result, so sort those out beforehand.
    /// </summary>
    public Area With(Area other) =>
        new(
            Math.Min(Left, other.Left),
            Math.Min(Top, other.Top),
            Math.Max(Right, other.Right),
            Math.Max(Bottom, other.Bottom)
        );
}

using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class Target : Texture
{
    readonly int samples;
    Handle? colour,
        sampled,
        sampledColour,
        sampledDepth,
        plain,
        depth;
    byte[]? read;
    SKImage? shown;

    /// <param name="samples">Per pixel; 4 give soft edges.</param>
    public Target(int width, int height, int samples = 4)
        : base(width, height)
    {
        this.samples = samples;
        Repeats = false;
    }

    internal int Samples => samples;
    bool IsSampled => samples > 1;

    /// <summary>Where drawing goes.</summary>
    internal uint Frame
    {
        get
        {
            Build();
            return (sampled ?? plain)!.Id;
        }
    }

    /// <summary>Where the finished picture is.</summary>
    internal uint Finished
    {
        get
        {
            Build();
            return plain!.Id;
        }
    }

    internal override uint Ready()
    {
        Build();
        return colour!.Id;
    }

    void Build()
    {
        if (plain is not null)
            return;
        ObjectDisposedException.ThrowIf(IsGone, this);
        var gl = Gpu.Gl;
        colour = Handle.Texture(gl);
        gl.BindTexture(TextureTarget.Texture2D, colour.Id);
        unsafe
        {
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
        }
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureMinFilter,
            (int)GLEnum.Linear
        );
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureMagFilter,
            (int)GLEnum.Linear
        );
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureWrapS,
            (int)GLEnum.ClampToEdge
        );
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureWrapT,
            (int)GLEnum.ClampToEdge
        );
        plain = Handle.Framebuffer(gl);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, plain.Id);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            colour.Id,
            0
        );
        if (!IsSampled)
        {
            depth = Attach(
                gl,
                FramebufferAttachment.DepthStencilAttachment,
                InternalFormat.Depth24Stencil8,
                0
            );
            return;
        }
        sampled = Handle.Framebuffer(gl);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, sampled.Id);
        sampledColour = Attach(
            gl,
            FramebufferAttachment.ColorAttachment0,
            InternalFormat.Rgba8,
            samples
        );
        sampledDepth = Attach(
            gl,
            FramebufferAttachment.DepthStencilAttachment,
            InternalFormat.Depth24Stencil8,
            samples
        );
    }

    Handle Attach(GL gl, FramebufferAttachment where, InternalFormat format, int samples)
    {
        var buffer = Handle.Renderbuffer(gl);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer.Id);
        gl.RenderbufferStorageMultisample(
            RenderbufferTarget.Renderbuffer,
            (uint)samples,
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

    /// <summary>Drawing is over: its samples become pixels.</summary>
    internal void Finish()
    {
        read = null;
        if (!IsSampled)
            return;
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, sampled!.Id);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, plain!.Id);
        gl.BlitFramebuffer(
            0,
            0,
            Width,
            Height,
            0,
            0,
            Width,
            Height,
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest
        );
    }

    /// <summary>What was drawn last, read back from the card. Changing it has no effect: take a <see cref="Texture.Cut"/>.</summary>
    public override byte[] Pixels
    {
        get
        {
            if (read is not null)
                return read;
            if (!Gpu.IsThere)
                return read = new byte[Width * Height * 4];
            var gl = Gpu.Gl;
            read = new byte[Width * Height * 4];
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, Finished);
            gl.PixelStore(PixelStoreParameter.PackAlignment, 4);
            gl.ReadPixels<byte>(
                0,
                0,
                (uint)Width,
                (uint)Height,
                PixelFormat.Rgba,
                PixelType.UnsignedByte,
                read
            );
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            for (int i = 0; i < read.Length; i += 4)
                if (read[i + 3] is > 0 and < 255 and var a)
                    for (int k = i; k < i + 3; k++)
                        read[k] = (byte)Math.Min(255, read[k] * 255 / a);
            return read = Flip(read, Width * 4);
        }
    }

    /// <summary>Without a detour through memory when canvases share the card.</summary>
    public override SKImage Image
    {
        get
        {
            if (Graphics.Current?.Skia is not { } skia)
                return base.Image;
            return shown ??= SKImage.FromTexture(
                skia,
                new GRBackendTexture(
                    Width,
                    Height,
                    false,
                    new GRGlTextureInfo(0x0DE1, Ready(), 0x8058)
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
        shown?.Dispose();
        shown = null;
        read = null;
        foreach (
            var part in (ReadOnlySpan<Handle?>)
                [plain, sampled, colour, depth, sampledColour, sampledDepth]
        )
            part?.Free();
        plain = sampled = colour = depth = sampledColour = sampledDepth = null;
    }
}

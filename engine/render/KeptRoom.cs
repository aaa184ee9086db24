using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// What one camera sees of all that stands still, with its depth. While neither moves, a frame copies it and draws only the people into
/// it.
/// </summary>
sealed class KeptRoom
{
    Target? picture;
    long seen,
        drawn;

    /// <summary>Whether the picture still fits. Asked once a frame: a room is kept once it has stood still for a frame.</summary>
    public bool Fits(Camera camera, Target frame)
    {
        long now = Look(camera, frame);
        bool still = now == seen;
        seen = now;
        if (!still)
            return false;
        if (now != drawn || picture is null)
            Draw(camera, frame);
        drawn = now;
        return true;
    }

    static long Look(Camera camera, Target frame)
    {
        var hash = new HashCode();
        hash.Add(camera.Eye);
        hash.Add(camera.Lens);
        hash.Add(camera.Ground);
        hash.Add(frame.Size);
        hash.Add(Scenery.Of(camera.World).Version);
        foreach (var model in Scenery.Of(camera.World).Models)
            if (model.Still && camera.Sees.Sees(model.Node))
                hash.Add(model.Version);
        return hash.ToHashCode();
    }

    void Draw(Camera camera, Target frame)
    {
        if (picture?.Size != frame.Size)
        {
            picture?.Destroy();
            picture = new(frame.Width, frame.Height, frame.Samples);
        }
        Renderer.Draw(camera, picture, Share.Still, RenderQuality.Full);
    }

    public void CopyTo(Target frame)
    {
        var gl = Gpu.Gl;
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture!.Frame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, frame.Frame);
        gl.BlitFramebuffer(
            0,
            0,
            frame.Width,
            frame.Height,
            0,
            0,
            frame.Width,
            frame.Height,
            ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit,
            BlitFramebufferFilter.Nearest
        );
    }

    public void Free() => picture?.Destroy();
}

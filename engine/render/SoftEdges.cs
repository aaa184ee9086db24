using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Smooths what moved, once it is drawn: far cheaper for a processor than several samples a pixel.</summary>
static class SoftEdges
{
    public static void Draw(Sheet from, uint to, List<Area> where, bool upsideDown)
    {
        if (where.Count == 0)
            return;
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, to);
        gl.Viewport(0, 0, (uint)from.Width, (uint)from.Height);
        gl.Enable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        gl.FrontFace(FrontFaceDirection.Ccw);
        var program = ShaderProgram.Get("edges", Way.Plain);
        program.Use();
        program.Set("size", new Vector3(from.Width, from.Height, upsideDown ? 1 : 0));
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, from.Texture);
        gl.BindVertexArray(Nothing(gl));
        foreach (var area in where)
        {
            int low = upsideDown ? from.Height - area.Bottom : area.Top;
            gl.Scissor(area.Left, low, area.Width, area.Height);
            gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        }
    }

    static (GL, Handle)? nothing;

    /// <summary>Makes an array without any corners: the shader makes them up.</summary>
    static uint Nothing(GL gl)
    {
        if (nothing?.Item1 != gl)
            nothing = (gl, Handle.Array(gl));
        return nothing.Value.Item2.Id;
    }
}

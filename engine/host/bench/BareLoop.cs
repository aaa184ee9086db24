/*
 * Draws a small fixed scene again and again and gives the middle frame's time and processor work,
 * as a unit for judging other frames. Measure is the way in: it keeps one loop for as long as the
 * same Graphics is current, makes a picture for the run, and destroys it at the end. Frame first
 * draws the bodies into that picture with plain OpenGL, then lets Skia lay the picture and the
 * cards on the window's surface. Changing anything that is drawn changes the unit, and with it the
 * ratios computed from it.
 */
using System.Diagnostics;
using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The yardstick for frame times: three bodies into a multisampled picture and a page of cards over it, and nothing else.
/// The game's frames are judged as multiples of these, since machines are shared and differ.
/// </summary>
sealed unsafe class BareLoop
{
    const int Side = 80,
        PictureWidth = 900,
        Height = 768;

    /// <summary>
    /// The ball has radius 1 around its own origin, so a point on it serves as its normal too.
    /// </summary>
    const string Vertices = """
        #version 330
        layout(location=0) in vec3 p; uniform mat4 view; uniform vec3 at; out vec3 n;
        void main() { n = p; gl_Position = view * vec4(p + at, 1); }
        """;

    /// <summary>
    /// Light from one side, with d running from 0 to 1, and a brighter rim where the surface turns
    /// away from the camera on the z axis. The last step bends the brightness: .4 becomes .6, .9
    /// stays, and more is pressed down.
    /// </summary>
    const string Pixels = """
        #version 330
        in vec3 n; out vec4 c;
        void main() {
            vec3 m = normalize(n);
            float d = dot(m, normalize(vec3(.4, .7, .6))) * .5 + .5;
            vec3 skin = vec3(.95, .75, .68) * (d * .8 + .25) + pow(1 - max(m.z, 0), 3) * .3;
            c = vec4(skin / (skin + .6) * 1.5, 1);
        }
        """;

    /// <summary>A tour measures many scenes. A new one for each would leave its programs behind, and count as the game's memory.</summary>
    static BareLoop? shared;

    readonly Graphics graphics = Graphics.Current!;
    readonly GL gl = Graphics.Current!.Gl;
    /// <summary>
    /// Lives only during a call of Measure, which sets it before the first Frame.
    /// </summary>
    Target picture = null!;
    readonly SKFont font = new(SKTypeface.Default, 22);
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly uint body,
        program;
    readonly int view,
        at;

    BareLoop()
    {
        body = Body();
        program = Link();
        view = gl.GetUniformLocation(program, "view");
        at = gl.GetUniformLocation(program, "at");
    }

    /// <summary>The middle frame's milliseconds, and those that all cores together worked for it: a busy machine changes them less.</summary>
    public static (double Time, double Work) Measure(int frames = 60)
    {
        // The program and the buffers belong to the graphics they were made with, so another
        // Graphics needs a new loop.
        if (shared?.graphics != Graphics.Current)
            shared = new();
        var loop = shared!;
        loop.picture = new(PictureWidth, Height, 4);
        List<double> times = [],
            works = [];
        // The ten frames below zero warm up caches and drivers and are not counted.
        for (int frame = -10; frame < frames; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            var worked = Environment.CpuUsage.TotalTime;
            loop.Frame(frame);
            // Waits until the graphics card is done; without it the clock would stop once the
            // commands are handed over.
            loop.gl.Finish();
            if (frame < 0)
                continue;
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            works.Add((Environment.CpuUsage.TotalTime - worked).TotalMilliseconds);
        }
        loop.picture.Destroy();
        times.Sort();
        works.Sort();
        // Each list is sorted by itself, so the two values may come from different frames. With 60
        // frames it is the 31st smallest; frames must be at least 1.
        return (times[frames / 2], works[frames / 2]);
    }

    void Frame(int frame)
    {
        picture.Begin(quick: false);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, picture.Sheet.Frame);
        // Skia painted last and leaves its own state behind, so whatever the bodies depend on is
        // set anew in each frame.
        gl.Viewport(0, 0, PictureWidth, Height);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.StencilTest);
        gl.Enable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.ColorMask(true, true, true, true);
        gl.DepthMask(true);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        gl.UseProgram(program);
        gl.BindVertexArray(body);
        var matrix =
            Matrix4x4.CreateLookAt(new(0, 0, 6), default, Vector3.UnitY)
            * Matrix4x4.CreatePerspectiveFieldOfView(.8f, PictureWidth / (float)Height, .1f, 50);
        // Not transposed: the rows of System.Numerics lie in memory just as GLSL expects its
        // columns.
        gl.UniformMatrix4(view, 1, false, (float*)&matrix);
        // The centres are 1.6 apart and the radii 1, so neighbours cut into each other and the
        // depth test has work to do.
        for (int i = -1; i <= 1; i++)
        {
            gl.Uniform3(at, i * 1.6f, MathF.Sin(frame * .1f + i) * .3f, 0);
            gl.DrawElements(
                PrimitiveType.Triangles,
                Side * Side * 6,
                DrawElementsType.UnsignedInt,
                null
            );
        }
        picture.Finish();
        gl.BindVertexArray(0);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        // Skia remembers the state it last set; after the direct calls above it has to forget
        // that.
        graphics.Skia.ResetContext();
        var canvas = graphics.Surface.Canvas;
        canvas.Clear(new SKColor(0xFFFBECEC));
        canvas.DrawImage(picture.Image, 233, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        // Six rows of six, three columns on each side of a gap. Card 9 is in column 3 of row 1: x
        // = 20 + 396 + 528 = 944, y = 20 + 120 = 140. The inner columns lie over the picture, so
        // their translucent white has to be blended.
        for (int i = 0; i < 36; i++)
            Card(canvas, 20 + i % 6 * 132 + (i % 6 < 3 ? 0 : 528), 20 + i / 6 * 120, i);
        // Skia collects its drawing until it is flushed; only then does the wait in Measure cover
        // the cards.
        graphics.Surface.Flush();
        graphics.Skia.Flush();
    }

    void Card(SKCanvas canvas, float x, float y, int number)
    {
        paint.Color = SKColors.White.WithAlpha(230);
        canvas.DrawRoundRect(x, y, 120, 108, 16, 16, paint);
        paint.Color = new SKColor(0xFFCF2350);
        canvas.DrawRoundRect(x + 8, y + 76, 104, 26, 6, 6, paint);
        paint.Color = new SKColor(0xFFFFCB52);
        canvas.DrawCircle(x + 60, y + 38, 28, paint);
        paint.Color = SKColors.White;
        canvas.DrawText($"Item {number}", x + 60, y + 96, SKTextAlign.Center, font, paint);
    }

    /// <summary>A ball of 12,800 triangles.</summary>
    uint Body()
    {
        var points = new List<Vector3>();
        var corners = new List<uint>();
        // Both loops include Side: the seam's points exist twice, which spares the corners below a
        // wrap-around.
        for (int i = 0; i <= Side; i++)
        for (int j = 0; j <= Side; j++)
        {
            var (sinA, cosA) = MathF.SinCos(MathF.PI * i / Side);
            var (sinB, cosB) = MathF.SinCos(2 * MathF.PI * j / Side);
            points.Add(new(sinA * cosB, cosA, sinA * sinB));
        }
        for (uint i = 0; i < Side; i++)
        for (uint j = 0; j < Side; j++)
        {
            // Two triangles for each square between rows a and b. For i = 1, j = 2: a = 83 and b =
            // 164, giving 83, 164, 84 and 164, 165, 84.
            uint a = i * (Side + 1) + j,
                b = a + Side + 1;
            corners.AddRange([a, b, a + 1, b, b + 1, a + 1]);
        }
        // Bound before the buffers, since the array records the element buffer and the attribute's
        // layout; Frame then binds the array alone.
        uint array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        gl.BufferData<Vector3>(
            BufferTargetARB.ArrayBuffer,
            points.ToArray(),
            BufferUsageARB.StaticDraw
        );
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<uint>(
            BufferTargetARB.ElementArrayBuffer,
            corners.ToArray(),
            BufferUsageARB.StaticDraw
        );
        gl.EnableVertexAttribArray(0);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, 12, null);
        return array;
    }

    uint Link()
    {
        uint linked = gl.CreateProgram();
        foreach (
            var (type, source) in new[]
            {
                (ShaderType.VertexShader, Vertices),
                (ShaderType.FragmentShader, Pixels),
            }
        )
        {
            uint shader = gl.CreateShader(type);
            gl.ShaderSource(shader, source);
            gl.CompileShader(shader);
            gl.AttachShader(linked, shader);
        }
        gl.LinkProgram(linked);
        return linked;
    }
}

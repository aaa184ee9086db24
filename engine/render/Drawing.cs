using System.Diagnostics;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Which models a drawing shows: software renderers keep a picture of all that stands still.</summary>
enum Share
{
    All,
    Still,
    Moving,
}

/// <summary>Everything that one camera sees, in the order in which it is drawn.</summary>
sealed class Drawing
{
    /// <summary>How far a figure reaches from its own place, in metres.</summary>
    const float Tallest = 3;

    /// <summary>How photos have shown materials so far: the driver compiles a program anew for each such way.</summary>
    static readonly HashSet<int> photographed = [];

    readonly List<Entry> entries = [];
    readonly Vector4[] rows = new Vector4[ShaderProgram.MaxBones * 3];

    /// <param name="Lies">It hides nothing, so whatever solid is drawn after it covers it, even from behind.</param>
    /// <param name="Where">The pixels that its model covers.</param>
    record struct Entry(int Order, bool Lies, int Number, Model Model, ModelPart Part, Area Where);

    /// <summary>The model of each part, the first to draw first.</summary>
    public IEnumerable<Model> Models => entries.Select(static entry => entry.Model);

    /// <summary>While nobody sees the picture: the time stamp after which the rest of it is left out.</summary>
    public static long Deadline { get; set; } = long.MaxValue;

    public static bool IsLate => Stopwatch.GetTimestamp() > Deadline;

    /// <summary>Models were left out of the frame because their textures are still being unpacked.</summary>
    public static bool HasGaps { get; set; }

    /// <summary>Leaves the rest of a picture out after so many milliseconds.</summary>
    public static void EndIn(double ms) =>
        Deadline = Stopwatch.GetTimestamp() + (long)(ms * Stopwatch.Frequency / 1000);

    public void Collect(Camera camera, Share share, Sheet sheet) =>
        Collect(camera, share, Window(camera, sheet));

    public void Collect(Camera camera, Share share, Area window)
    {
        entries.Clear();
        var view = ViewOf(camera);
        foreach (var model in Scenery.Of(camera.World).Models)
        {
            if (
                !camera.Sees.Sees(model.Node)
                || share != Share.All && model.Still != (share == Share.Still)
                || model.Bones is { } figure && IsFarOff(figure.Node, camera)
            )
                continue;
            var where = Reach.On(model, view, window);
            foreach (var part in model.PartList)
            {
                if (!part.Shown)
                    continue;
                var material = part.SharedMaterial;
                int order =
                    material.Order >= 0 ? material.Order : MaterialKind.Of(material.Kind).Order;
                entries.Add(new(order, material.KeepsDepth, entries.Count, model, part, where));
            }
        }
        entries.Sort(InOrder);
    }

    /// <summary>When a model came or was last switched on must not show: what lies on others comes after them, and in the order of the tree.</summary>
    static int InOrder(Entry a, Entry b)
    {
        int way = a.Order.CompareTo(b.Order);
        if (way == 0)
            way = a.Lies.CompareTo(b.Lies);
        if (way == 0 && a.Lies)
            way = a.Model.Node.CompareInTree(b.Model.Node);
        return way != 0 ? way : a.Number.CompareTo(b.Number);
    }

    /// <summary>What was drawn last would stay in memory until the next drawing.</summary>
    public void Forget() => entries.Clear();

    /// <summary>A figure that waits out of sight costs nothing, and does not draw the shadow map towards itself.</summary>
    static bool IsFarOff(Node figure, Camera camera) =>
        Vector3.Distance(figure.WorldPosition, camera.Node.WorldPosition) > camera.Far + Tallest;

    /// <summary>The part of a sheet that a camera fills.</summary>
    static Area Window(Camera camera, Sheet sheet)
    {
        var view = camera.Viewport;
        return new Area(
            (int)MathF.Round(view.X * sheet.Width),
            (int)MathF.Round((1 - view.Y - view.W) * sheet.Height),
            (int)MathF.Round((view.X + view.Z) * sheet.Width),
            (int)MathF.Round((1 - view.Y) * sheet.Height)
        ).Within(new(0, 0, sheet.Width, sheet.Height));
    }

    /// <summary>A camera's settings become the context's.</summary>
    public static Area Begin(Camera camera, Sheet sheet)
    {
        var gl = Gpu.Gl;
        var window = Window(camera, sheet);
        Aim(sheet, window, window);
        gl.Enable(EnableCap.ScissorTest);
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.StencilTest);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.ColorMask(true, true, true, true);
        gl.DepthMask(true);
        gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        for (uint unit = 0; unit <= ShaderProgram.ShadowUnit; unit++)
            gl.BindSampler(unit, 0); // canvases leave theirs, and those would overrule the textures' own settings
        gl.BlendFuncSeparate(
            BlendingFactor.SrcAlpha,
            BlendingFactor.OneMinusSrcAlpha,
            BlendingFactor.One,
            BlendingFactor.OneMinusSrcAlpha
        );
        return window;
    }

    /// <summary>The camera's picture fills a window, which may reach beyond the sheet; only one part of it is drawn.</summary>
    public static void Aim(Sheet sheet, Area window, Area part)
    {
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, sheet.Frame);
        gl.Viewport(window.Left, window.Top, window.Width, window.Height);
        gl.Scissor(part.Left, part.Top, part.Width, part.Height);
    }

    public static void Clear(Camera camera)
    {
        var gl = Gpu.Gl;
        var ground = Texture.ToVector(camera.Ground);
        gl.ClearColor(ground.X * ground.W, ground.Y * ground.W, ground.Z * ground.W, ground.W);
        if (camera.Clearing == Clearing.Colour)
            gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        else if (camera.Clearing == Clearing.Depth)
            gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    /// <param name="open">What lies outside of it is left out.</param>
    /// <param name="isKept">The picture stays, so it waits for textures that are still being unpacked.</param>
    public void Show(Camera camera, ShadowMap? shadow, Area open, bool isKept = false)
    {
        var gl = Gpu.Gl;
        var light = Light.For(camera);
        var view = ViewOf(camera);
        ShaderProgram? used = null;
        foreach (var entry in entries)
        {
            if (IsLate)
                break;
            if (entry.Where.Within(open).IsEmpty)
                continue;
            var material = entry.Part.SharedMaterial;
            if (Deadline != long.MaxValue && !isKept && !material.IsUnpacked)
            {
                HasGaps = true;
                continue;
            }
            var kind = MaterialKind.Of(material.Kind);
            var program = ShaderProgram.Get(
                kind.Shader,
                WayOf(kind, material, entry.Part, shadow is not null),
                KeywordsOf(kind, material)
            );
            if (Renderer.IsPhoto)
                photographed.Add(LookOf(program, material));
            if (program != used)
            {
                used = program;
                program.Use();
                program.Set("view", view);
                program.Set("eye", camera.Node.WorldPosition);
                program.Set("sun", -light.Way);
                program.Set("sunLight", light.SunLight);
                program.Set("skyLight", light.SkyLight);
                program.Set("groundLight", light.GroundLight);
                shadow?.Apply(program);
            }
            if (material.Blends)
                gl.Enable(EnableCap.Blend);
            else
                gl.Disable(EnableCap.Blend);
            gl.DepthMask(!material.KeepsDepth);
            if (kind.IsClosed)
                gl.Enable(EnableCap.CullFace);
            else
                gl.Disable(EnableCap.CullFace);
            Place(program, entry.Part);
            Apply(gl, program, material);
            if (kind.HasSoftEnds)
                DrawHair(gl, program, entry.Part);
            else
                entry.Part.Buffer().Draw();
        }
        gl.Disable(EnableCap.CullFace);
        gl.DepthMask(true);
    }

    /// <summary>A photo of this would have to make shaders first.</summary>
    public bool IsNewToPhotos(Camera camera, Area window)
    {
        bool full = Light.For(camera).Shadow;
        foreach (var entry in entries)
        {
            if (entry.Where.Within(window).IsEmpty)
                continue;
            var material = entry.Part.SharedMaterial;
            var kind = MaterialKind.Of(material.Kind);
            var program = ShaderProgram.Find(
                kind.Shader,
                WayOf(kind, material, entry.Part, full),
                KeywordsOf(kind, material)
            );
            if (program is null || !photographed.Contains(LookOf(program, material)))
                return true;
            if (full && Casts(entry) && ShaderProgram.Find("depth", DepthWay(entry.Part)) is null)
                return true;
        }
        return false;
    }

    static int LookOf(ShaderProgram program, Material material)
    {
        var look = new HashCode();
        look.Add(program);
        look.Add(material.Blends);
        foreach (var property in program.Properties)
            if (property.IsTexture)
            {
                var texture = material.GetTexture(property.Name);
                look.Add(texture?.Repeats);
                look.Add(texture?.Fades);
                look.Add(
                    texture is not null
                        && BitOperations.IsPow2(texture.Width)
                        && BitOperations.IsPow2(texture.Height)
                );
            }
        return look.ToHashCode();
    }

    static string KeywordsOf(MaterialKind kind, Material material) =>
        kind.Keyword == "" ? material.Keywords : $"{kind.Keyword} {material.Keywords}";

    static Way DepthWay(ModelPart part) => part.Bones is null ? Way.Plain : Way.Bones;

    /// <summary>First all that is solid, then the soft ends: they must not hide what lies behind them, whichever strand comes first.</summary>
    static void DrawHair(GL gl, ShaderProgram program, ModelPart part)
    {
        var mesh = part.Buffer();
        gl.Disable(EnableCap.Blend);
        program.Set("least", .75f);
        mesh.Draw();
        gl.Enable(EnableCap.Blend);
        gl.DepthMask(false);
        gl.DepthFunc(DepthFunction.Less);
        program.Set("least", .12f);
        mesh.Draw(Math.Min(part.Data.SoftCorners, mesh.Count));
        gl.DepthFunc(DepthFunction.Lequal);
    }

    /// <summary>What flies is drawn last, over everything.</summary>
    public static void ShowParticles(Camera camera, Area window, Target? picture)
    {
        ShaderProgram? program = null;
        var gl = Gpu.Gl;
        var view = ViewOf(camera);
        var turn = camera.Node.WorldRotation;
        foreach (var particles in Scenery.Of(camera.World).Particles)
        {
            if (!camera.Sees.Sees(particles.Node))
                continue;
            var mesh = particles.Mesh(
                Vector3.Transform(-Vector3.UnitX, turn),
                Vector3.Transform(Vector3.UnitY, turn),
                out var low,
                out var high
            );
            if (mesh is null)
                continue;
            if (program is null)
            {
                program = ShaderProgram.Get("glow", Way.Sparks);
                program.Use();
                program.Set("view", view);
                program.Set("world", Matrix4x4.Identity);
                gl.Enable(EnableCap.Blend);
                gl.DepthMask(false);
                gl.ActiveTexture(TextureUnit.Texture0);
            }
            gl.BindTexture(
                TextureTarget.Texture2D,
                (particles.Texture.Live() ?? Blob.Soft).Ready()
            );
            mesh.Draw(particles.Count * 6);
            picture?.Touch(Reach.On(low, high, view, window));
        }
        gl.DepthMask(true);
    }

    /// <summary>Tells a picture where it was changed.</summary>
    public void Cover(Target picture)
    {
        Model? last = null;
        foreach (var entry in entries)
            if (entry.Model != last)
            {
                last = entry.Model;
                picture.Touch(entry.Where);
            }
    }

    /// <summary>Leads from the world to the card's pictures, which begin at their upper edge.</summary>
    static Matrix4x4 ViewOf(Camera camera) =>
        camera.Eye * camera.Lens * Matrix4x4.CreateScale(1, -1, 1);

    /// <summary>The middle of what the camera looks at, and how much of it a shadow map must hold.</summary>
    public (Vector3 Centre, float Width) Span(Camera camera)
    {
        var (eye, way) = (camera.Node.WorldPosition, camera.Node.Forward);
        float distance = 0;
        int count = 0;
        foreach (var entry in entries)
        {
            var to = (entry.Part.Bones?.Node ?? entry.Model.Node).WorldPosition - eye;
            float ahead = Vector3.Dot(to, way);
            if (entry.Model.Still || ahead < camera.Near || ahead > camera.Far)
                continue;
            if ((to - way * ahead).Length() > ahead + 3)
                continue; // far out of sight, it would draw the map away from those who are seen
            distance += ahead;
            count++;
        }
        distance = count > 0 ? distance / count : 5;
        float height =
            camera.HalfHeight > 0
                ? camera.HalfHeight * 2
                : 2 * distance * MathF.Tan(camera.View * MathF.PI / 360);
        return (
            eye + way * distance,
            Math.Clamp(height * MathF.Max(1, camera.Aspect) * 1.35f, 1.2f, 9)
        );
    }

    /// <summary>Only depths, as seen from the light.</summary>
    public void Cast(Matrix4x4 view)
    {
        foreach (var entry in entries)
        {
            if (IsLate)
                break;
            if (!Casts(entry))
                continue;
            var program = ShaderProgram.Get("depth", DepthWay(entry.Part));
            program.Use();
            program.Set("view", view);
            Place(program, entry.Part);
            entry.Part.Buffer().Draw();
        }
    }

    static bool Casts(Entry entry) =>
        entry.Model.CastsShadow
        && !entry.Part.SharedMaterial.KeepsDepth
        && entry.Part.SharedMaterial.GetFloat("_Shadowless") <= 0;

    static Way WayOf(MaterialKind kind, Material material, ModelPart part, bool full)
    {
        var way = kind.Way;
        if (full)
            way |= Way.Full;
        if (part.Bones is not null)
            way |= Way.Bones;
        if (material.GetTexture("_DetailTex") is not null)
            way |= Way.Detail;
        if (material.GetTexture("_DecalTex") is not null)
            way |= Way.Decal;
        if (material.GetTexture("_DyeTex") is not null)
            way |= Way.Dyed;
        if (
            material.GetTexture("_MouthTex") is not null
            || material.GetTexture("_EyelineTex") is not null
            || material.GetTexture("_MixTex") is not null
        )
            way |= Way.Layers;
        return way;
    }

    void Place(ShaderProgram program, ModelPart part)
    {
        program.Set("world", part.ToWorld);
        if (part.Bones is not { } bones)
            return;
        program.Set("bones", Rows(bones.Matrices));
        program.Set("lowest", part.Owner.Lowest);
        ArmShade.Apply(program, bones, part.ToWorld);
    }

    static void Apply(GL gl, ShaderProgram program, Material material)
    {
        int unit = 0;
        foreach (var property in program.Properties)
            if (property.IsTexture)
            {
                var texture =
                    material.GetTexture(property.Name) ?? Plain.Of(material.Vector(property.Name));
                gl.ActiveTexture(TextureUnit.Texture0 + unit++);
                gl.BindTexture(TextureTarget.Texture2D, texture.Ready());
            }
            else if (property.IsShift)
                gl.Uniform4(property.Place, material.Shift(property.Name));
            else
            {
                var value =
                    property.Name == "_Color" ? material.Shown : material.Vector(property.Name);
                if (property.IsColour)
                    value = new(Light.Linear(new Vector3(value.X, value.Y, value.Z)), value.W);
                gl.Uniform4(property.Place, value);
            }
    }

    ReadOnlySpan<Vector4> Rows(Matrix4x4[] matrices)
    {
        int count = Math.Min(matrices.Length, ShaderProgram.MaxBones);
        for (int i = 0; i < count; i++)
        {
            ref readonly var m = ref matrices[i];
            rows[i * 3] = new(m.M11, m.M21, m.M31, m.M41);
            rows[i * 3 + 1] = new(m.M12, m.M22, m.M32, m.M42);
            rows[i * 3 + 2] = new(m.M13, m.M23, m.M33, m.M43);
        }
        return rows.AsSpan(0, count * 3);
    }
}

/// <summary>Textures of one colour, where a material has none.</summary>
static class Plain
{
    static readonly Dictionary<Vector4, Texture> all = [];

    public static Texture Of(Vector4 colour)
    {
        if (all.TryGetValue(colour, out var texture))
            return texture;
        texture = new Texture(1, 1);
        var bytes = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255;
        texture[0, 0] = new((byte)bytes.X, (byte)bytes.Y, (byte)bytes.Z, (byte)bytes.W);
        return all[colour] = texture;
    }
}

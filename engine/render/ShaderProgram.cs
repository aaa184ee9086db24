using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Ways to draw a material that need a program of their own.</summary>
[Flags]
enum Way
{
    Plain = 0,

    /// <summary>The shadow map is used.</summary>
    Full = 1,
    Bones = 2,
    Decal = 4,
    Layers = 8,
    Glossy = 16,
    Detail = 32,

    /// <summary>Corners have a colour of their own.</summary>
    Sparks = 64,

    /// <summary>Hair takes its colour from a map.</summary>
    Dyed = 128,
}

/// <summary>A material's property as a program takes it.</summary>
readonly record struct Property(
    string Name,
    int Place,
    bool IsTexture,
    bool IsColour,
    bool IsShift
);

/// <summary>
/// One program for each kind of material and each way to draw it: a software renderer walks through every branch of a shader, so there
/// are none.
/// </summary>
sealed unsafe class ShaderProgram
{
    public const int MaxBones = 40;

    /// <summary>So many scenes may pass without a program before it goes: the next one to need it makes it anew.</summary>
    const int Kept = 2;

    static readonly Dictionary<(string, Way, string), ShaderProgram> all = [];
    static GL? home;
    static int scenes;

    readonly GL gl;
    readonly uint id;
    int used = scenes; // the number of the last scene that did
    readonly Dictionary<string, int> places = new(StringComparer.Ordinal);

    /// <summary>What it asks of a material.</summary>
    public readonly List<Property> Properties = [];

    ShaderProgram(string name, Way way, string keywords)
    {
        var symbols = new StringBuilder($"#define FOR_{name.ToUpperInvariant()}\n");
        foreach (var flag in Enum.GetValues<Way>())
            if (flag != Way.Plain && way.HasFlag(flag))
                symbols.AppendLine($"#define {flag.ToString().ToUpperInvariant()} {MaxBones}");
        foreach (string keyword in keywords.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            symbols.AppendLine($"#define {keyword}");
        gl = Gpu.Gl;
        id = gl.CreateProgram();
        Add(
            ShaderType.VertexShader,
            "#version 330\n" + symbols + Text(name == "edges" ? "screen" : "vertex")
        );
        Add(
            ShaderType.FragmentShader,
            "#version 330\n"
                + symbols
                + (name is "depth" or "edges" ? "" : Text("light"))
                + Text(name)
        );
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"shader {name}: {gl.GetProgramInfoLog(id)}");
        Use();
        int unit = 0;
        for (uint i = 0; i < gl.GetProgram(id, ProgramPropertyARB.ActiveUniforms); i++)
        {
            string uniform = gl.GetActiveUniform(id, i, out _, out var type).Split('[')[0];
            int place = gl.GetUniformLocation(id, uniform);
            places[uniform] = place;
            bool texture = type == UniformType.Sampler2D;
            if (texture)
                gl.Uniform1(place, uniform == "shadowMap" ? ShadowUnit : unit);
            if (uniform[0] == '_')
                Properties.Add(
                    new(
                        uniform.EndsWith("Shift") ? uniform[..^5] : uniform,
                        place,
                        texture,
                        uniform.EndsWith("Color"),
                        uniform.EndsWith("Shift")
                    )
                );
            if (texture && uniform != "shadowMap")
                unit++;
        }
    }

    public const int ShadowUnit = 9;

    /// <summary>One that was made before, and not dropped since.</summary>
    public static ShaderProgram? Find(string shader, Way way, string keywords = "")
    {
        if (home != Gpu.Gl)
            all.Clear();
        home = Gpu.Gl;
        if (all.GetValueOrDefault((shader, way, keywords)) is not { } program)
            return null;
        program.used = scenes;
        return program;
    }

    public static ShaderProgram Get(string shader, Way way, string keywords = "")
    {
        if (Find(shader, way, keywords) is not { } program)
            all[(shader, way, keywords)] = program = new(shader, way, keywords);
        return program;
    }

    /// <summary>Between two scenes: what was drawn with none of the last few programs goes. A software renderer holds a third of a megabyte for each.</summary>
    public static void Tidy()
    {
        scenes++;
        foreach (var (key, program) in all)
            if (scenes - program.used > Kept)
            {
                program.gl.DeleteProgram(program.id);
                all.Remove(key);
            }
    }

    void Add(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException(gl.GetShaderInfoLog(shader));
        gl.AttachShader(id, shader);
        gl.DeleteShader(shader);
    }

    static string Text(string name)
    {
        using var stream = Assembly
            .GetExecutingAssembly()
            .GetManifestResourceStream($"shaders/{name}.glsl")!;
        return new StreamReader(stream).ReadToEnd();
    }

    public void Use() => gl.UseProgram(id);

    int Place(string name) => places.GetValueOrDefault(name, -1);

    public bool Has(string name) => places.ContainsKey(name);

    public void Set(string name, float value) => gl.Uniform1(Place(name), value);

    public void Set(string name, Vector2 value) => gl.Uniform2(Place(name), value.X, value.Y);

    public void Set(string name, Vector3 value) =>
        gl.Uniform3(Place(name), value.X, value.Y, value.Z);

    public void Set(string name, in Matrix4x4 value) =>
        gl.UniformMatrix4(
            Place(name),
            1,
            false,
            (float*)Unsafe.AsPointer(ref Unsafe.AsRef(in value))
        );

    public void Set(string name, ReadOnlySpan<Vector3> values)
    {
        fixed (Vector3* first = values)
            gl.Uniform3(Place(name), (uint)values.Length, (float*)first);
    }

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            gl.Uniform4(Place(name), (uint)values.Length, (float*)first);
    }
}

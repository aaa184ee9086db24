using SkiaSharp;

namespace Engine;

/// <summary>
/// Sends the picture of the camera beside it through a material, before canvases are painted over it; the camera must draw on the screen.
/// The material's kind names a shader in content/effects. It reads the picture as "_MainTex", and the material's numbers and textures by
/// their names; textures are stretched over the screen.
/// </summary>
public sealed class ShaderProcessor : Component
{
    const string Screen = "_MainTex";

    static readonly Dictionary<string, SKRuntimeEffect?> effects = [];

    /// <summary>Without one the picture stays as it is.</summary>
    public Material? material;

    protected internal override void OnEnabled() => Stage.Of(World).Passes.Add(this);

    protected internal override void OnDisabled() => Stage.Of(World).Passes.Remove(this);

    internal void Run(SKCanvas canvas)
    {
        if (
            material is null
            || Node.Get<Camera>() is not { Enabled: true, Target: null }
            || canvas.Surface is not { } surface
            || Effect(material.Kind) is not { } effect
        )
            return;
        using var screen = surface.Snapshot();
        using var numbers = new SKRuntimeEffectUniforms(effect);
        using var pictures = new SKRuntimeEffectChildren(effect);
        foreach (string name in effect.Uniforms)
            numbers[name] = material.GetFloat(name);
        List<SKShader> stretched = [];
        foreach (string name in effect.Children)
        {
            var image = name == Screen ? screen : material.GetTexture(name)?.Image ?? screen;
            stretched.Add(Stretch(image, screen));
            pictures[name] = stretched[^1];
        }
        using var shader = effect.ToShader(numbers, pictures);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Src };
        canvas.DrawPaint(paint);
        stretched.ForEach(static s => s.Dispose());
    }

    static SKShader Stretch(SKImage image, SKImage over) =>
        image.ToShader(
            SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear),
            SKMatrix.CreateScale((float)over.Width / image.Width, (float)over.Height / image.Height)
        );

    /// <summary>A missing or faulty one is logged once.</summary>
    static SKRuntimeEffect? Effect(string name)
    {
        if (effects.TryGetValue(name, out var effect))
            return effect;
        string file = $"effects/{name}.sksl",
            fault = "there is no such file";
        if (Files.Text(file) is { } source)
            effect = SKRuntimeEffect.CreateShader(source, out fault);
        if (effect is null)
            Log.Error($"{file}: {fault}");
        return effects[name] = effect;
    }
}

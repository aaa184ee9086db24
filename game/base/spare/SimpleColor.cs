using SkiaSharp;

namespace Hemline.Spare;

/// <summary>Words about a member of an enumeration.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumDesc(params string[] descriptions) : Attribute
{
    public List<string> DescList { get; } = [.. descriptions];
    public string Desc { get; set; } = "";
}

/// <summary>A colour as records keep it: each share from 0 to 1.</summary>
public sealed class SimpleColor(float r, float g, float b, float a)
{
    public float r = r,
        g = g,
        b = b,
        a = a;

    public SimpleColor()
        : this(0, 0, 0, 0) { }

    public SKColor ToEngineColor() => (SKColor)new SKColorF(r, g, b, a);

    public static SKColor GetEngineColor(SimpleColor colour) => colour.ToEngineColor();

    public static SimpleColor GetSimpleColor(SKColorF colour) =>
        new(colour.Red, colour.Green, colour.Blue, colour.Alpha);
}

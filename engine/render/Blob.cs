using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A soft round shade on the floor below a figure.</summary>
public sealed class Blob : Component
{
    static Texture? soft;

    /// <summary>How wide and how deep it is, in metres.</summary>
    public Vector2 Size { get; set; } = new(.68f, .46f);
    public SKColor Colour { get; set; } = new(0x5A, 0x2E, 0x34, 107);

    [Own]
    Model? model;

    /// <summary>White in the middle, nothing at the rim: for shades, lamps and sparks.</summary>
    public static Texture Soft
    {
        get
        {
            if (soft.Live() is { } same)
                return same;
            soft = new(64, 64) { Name = "soft", Repeats = false };
            for (int y = 0; y < 64; y++)
            for (int x = 0; x < 64; x++)
            {
                float rim = Math.Clamp(
                    1 - new Vector2(x - 31.5f, y - 31.5f).Length() / 31.5f,
                    0,
                    1
                );
                soft[x, y] = SKColors.White.WithAlpha((byte)(255 * rim * rim * (3 - 2 * rim)));
            }
            return soft;
        }
    }

    protected internal override void OnCreated()
    {
        model = Node.Get<Model>() ?? Node.Add<Model>();
        model.CastsShadow = false;
        model.Clear();
        model.Add(Flat(Size)).Material = new Material("glow") { Texture = Soft, Colour = Colour };
    }

    /// <summary>A quad that lies on the floor.</summary>
    static MeshData Flat(Vector2 size)
    {
        var corners = new Vertex[4];
        for (int i = 0; i < 4; i++)
        {
            var at = new Vector2(i & 1, i >> 1);
            corners[i] = new()
            {
                Place = new((at.X - .5f) * size.X, .008f, (at.Y - .5f) * size.Y),
                Normal = Vector3.UnitY,
                Uv = at,
                Colour = uint.MaxValue,
            };
        }
        return new("blob", corners, [0, 2, 1, 1, 2, 3]) { Material = "glow" };
    }
}

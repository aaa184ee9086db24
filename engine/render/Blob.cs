using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A soft round shade on the floor below a figure.</summary>
public sealed class Blob : Component
{
    /// <summary>Corners of its rim.</summary>
    const int Around = 32;

    /// <summary>
    /// So far above its node it lies. Hems on the floor lie higher still, and whatever is spread on a floor must lie lower.
    /// </summary>
    public const float Above = .008f;

    static Texture? soft;

    /// <summary>How wide and how deep it is, in metres.</summary>
    public Vector2 Size { get; set; } = new(.68f, .46f);
    public SKColor Colour { get; set; } = new(0x5A, 0x2E, 0x34, 107);

    /// <summary>The share of it that is as dark as its middle.</summary>
    public float Core { get; set; }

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
        model.Add(Disc()).Material = new Material("glow") { Texture = Soft, Colour = Colour };
        Lie(Vector2.Zero, Size, Core);
    }

    /// <summary>Its middle and two rings round it, which <see cref="Lie"/> brings to their places.</summary>
    static MeshData Disc()
    {
        var triangles = new List<int>();
        for (int i = 0; i < Around; i++)
        {
            int a = 1 + i,
                b = 1 + (i + 1) % Around;
            triangles.AddRange([0, a, b, a, a + Around, b, b, a + Around, b + Around]);
        }
        return new("blob", new Vertex[1 + 2 * Around], [.. triangles]) { Material = "glow" };
    }

    /// <param name="middle">Seen from its node.</param>
    /// <param name="size">How wide and how deep it is.</param>
    /// <param name="core">The share of it that is as dark as its middle.</param>
    public void Lie(Vector2 middle, Vector2 size, float core = 0)
    {
        if (model.Live()?.Parts is not [var part, ..])
            return;
        for (int i = 0; i < part.Vertices.Length; i++)
        {
            bool isRim = i > Around;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Around);
            var way = i == 0 ? Vector2.Zero : new Vector2(cos, sin) / 2;
            var at = middle + way * size * (isRim ? 1 : core);
            part.Vertices[i] = new()
            {
                Place = new(at.X, Above, at.Y),
                Normal = Vector3.UnitY,
                Uv = new Vector2(.5f) + (isRim ? way : Vector2.Zero),
                Colour = uint.MaxValue,
            };
        }
        part.Apply();
    }
}

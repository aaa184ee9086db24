using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture that stands in the world and faces +z. It takes no light and is drawn before people are: a backdrop, or something that
/// moves on one.
/// </summary>
public sealed class Plate : Component, IFading
{
    /// <summary>Columns of corners: how far across the plate, how far across the picture, and how bright.</summary>
    static readonly (float Across, float Picture, float Light)[] plain = [(0, 0, 1), (1, 1, 1)],
        winged = [(-1, 1, .1f), (-.07f, .07f, .16f), .. plain, (1.07f, .93f, .16f), (2, 0, .1f)];

    [Own]
    ModelPart? part;

    /// <summary>The name of a baked picture. Without one it is a soft round glow.</summary>
    public string Picture
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    } = "";

    /// <summary>A picture that was not baked. It takes the place of the named one.</summary>
    public Texture? Texture
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    }

    public SKColor Colour
    {
        get;
        set
        {
            field = value;
            Tint();
        }
    } = SKColors.White;

    public float Alpha
    {
        get;
        set
        {
            field = value;
            Tint();
        }
    } = 1;

    /// <summary>Width and height in metres.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>The picture never changes, so software renderers keep it with the room.</summary>
    public bool Still { get; set; }

    /// <summary>Its mirror image stands at either side, for windows that are wider than the picture. It sinks into the dark, which hides the seam.</summary>
    public bool Wings { get; set; }

    protected internal override void OnCreated()
    {
        var model = Node.Get<Model>() ?? Node.Add<Model>();
        model.CastsShadow = false;
        model.Still = Still;
        model.Clear();
        part = model.Add(Mesh());
        Paint();
        Tint();
    }

    void Paint()
    {
        if (part is null)
            return;
        var texture = Texture ?? (Picture == "" ? Blob.Soft : Resources.Load<Texture>(Picture));
        texture?.Repeats = false;
        part.Material.Texture = texture;
        part.Owner.Changed();
    }

    void Tint()
    {
        if (part is null)
            return;
        part.Material.Colour = Colour.WithAlpha((byte)(Colour.Alpha * Math.Clamp(Alpha, 0, 1)));
        part.Shown = Alpha > 0;
    }

    MeshData Mesh()
    {
        List<Vertex> corners = [];
        List<int> triangles = [];
        foreach (var (across, picture, light) in Wings ? winged : plain)
        {
            int first = corners.Count;
            if (first > 0)
                triangles.AddRange([first - 2, first - 1, first, first, first - 1, first + 1]);
            for (int row = 0; row < 2; row++)
                corners.Add(
                    new()
                    {
                        Place = new((across - .5f) * Size.X, (.5f - row) * Size.Y, 0),
                        Normal = Vector3.UnitZ,
                        Uv = new(picture, row),
                        Colour = 0xFF000000 | 0x010101 * (uint)(light * 255),
                    }
                );
        }
        return new("plate", [.. corners], [.. triangles]) { Material = "flat" };
    }
}

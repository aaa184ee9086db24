using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture that stands in the world and faces +z. It takes no light and is drawn before people are: a backdrop, or something that
/// moves on one.
/// </summary>
public sealed class Plate : Component, IFading
{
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

    /// <summary>It never changes, so software renderers keep it with the room.</summary>
    public bool Still { get; set; }

    /// <summary>Its mirror image stands at either side, for windows that are wider than the picture.</summary>
    public bool Wings { get; set; }

    protected internal override void OnCreated()
    {
        var model = Node.Get<Model>() ?? Node.Add<Model>();
        (model.CastsShadow, model.Still) = (false, Still);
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
        int wings = Wings ? 1 : 0;
        for (int column = -wings; column <= 1 + wings; column++)
        {
            int first = corners.Count;
            if (first > 0)
                triangles.AddRange([first - 2, first - 1, first, first, first - 1, first + 1]);
            for (int row = 0; row < 2; row++)
                corners.Add(
                    new()
                    {
                        Place = new((column - .5f) * Size.X, (.5f - row) * Size.Y, 0),
                        Normal = Vector3.UnitZ,
                        Uv = new(column & 1, row),
                        Colour = uint.MaxValue,
                    }
                );
        }
        return new("plate", [.. corners], [.. triangles]) { Material = "flat" };
    }
}

using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Films one figure, and nothing round it, into a canvas. The figure moves to a layer that no other camera sees.</summary>
public class CharacterFilm : Film
{
    /// <summary>Layer of filmed figures.</summary>
    public const int Layer = 8;

    Node? figure;

    /// <summary>The size of the picture, in pixels. 0 0: as many as it covers of the screen.</summary>
    public Vector2 Size { get; set; } = new(1400, 1536);
    public float View { get; set; } = 35;
    public Vector3 From { get; set; } = new(0, 1.615f, 1.315f);
    public Vector3 Angles { get; set; } = new(10.94f, 180, 0);

    public Node? Figure
    {
        get => figure.Live();
        set
        {
            figure = value;
            Camera.Live()?.Node.Destroy();
            Camera = value is null ? null : Around(value);
        }
    }

    Camera Around(Node who)
    {
        who.SetLayer(Layer);
        var size = Size == default ? Node.Size * Device.Screen.Y / Stage.Height : Size;
        var camera = Over(who, size, View);
        camera.Node.Position = From;
        camera.Node.Turn = Angles;
        return camera;
    }

    /// <summary>A camera on a figure's own node, which sees filmed figures before a clear ground.</summary>
    public static Camera Over(Node who, Vector2 size, float view = 35)
    {
        var node = new Node(who.World, who) { Name = "Raw_Camera_" + who.Name, Layer = Layer };
        var camera = node.Add<Camera>();
        camera.View = view;
        camera.Far = 5;
        camera.Film = size;
        camera.Sees = Layer.ToLayers();
        camera.Ground = SKColors.Transparent;
        return camera;
    }

    protected internal override void OnDestroyed() => Camera.Live()?.Node.Destroy();
}

/*
 * Shows a brand's photo as a stack of image nodes, one for each layer of a baked file that Read
 * parses. Layers other than the model are pieces, kept by item id in poseDressDict, and ShowOwned
 * switches them on or off by what the brand unit reports. The counts and PieceOf read that
 * dictionary, so they describe the last Show.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>The models who wear a collection. Pieces that the player lacks are of plain mauve calico; an owned one is a layer over that.</summary>
public sealed class CollectionFigure : Component
{
    const string Model = "pose";

    readonly Dictionary<string, Node> poseDressDict = [];

    sealed record Layer(string Name, SKRect Area, PackedPicture Picture);

    sealed record Photo(Vector2 Size, List<Layer> Layers);

    static CollectionFigure() => Resources.Know<Photo>(Read);

    public int PieceCount => poseDressDict.Count;

    /// <summary>
    /// Counts active nodes, not ownership itself: after Show with everything set, ShowOwned has not
    /// yet hidden the pieces she lacks.
    /// </summary>
    public int OwnedCount => poseDressDict.Values.Count(static piece => piece.Active);

    public Node? PieceOf(string itemId) => poseDressDict.GetValueOrDefault(itemId);

    /// <param name="everything">Also the pieces that are not owned show their cloth.</param>
    public void Show(int brand, bool everything = false)
    {
        poseDressDict.Clear();
        foreach (var old in Node.Children)
            old.Destroy();
        if (Resources.Load<Photo>($"pose/pose_{brand}") is not { } photo)
            return;
        float scale = Node.Size.X / photo.Size.X;
        foreach (var layer in photo.Layers)
        {
            var node = Add(layer, photo.Size / 2, scale);
            if (layer.Name != Model && !poseDressDict.TryAdd(layer.Name, node))
                Log.Error(">>> error : " + layer.Name);
        }
        if (!everything)
            ShowOwned();
        // Runs after ShowOwned, so that hidden pieces are not unpacked. The model has no entry,
        // and the null passes this test.
        foreach (var layer in photo.Layers)
            if (PieceOf(layer.Name) is not { Active: false })
                layer.Picture.Unpack();
    }

    public void ShowOwned()
    {
        foreach (var (itemId, piece) in poseDressDict)
            piece.Active = GameGLDControl.Instance!.BrandUnit.isRewardedDress(itemId);
    }

    /// <summary>
    /// Places a layer by its distance from the photo's middle, with y reversed. In a 600 by 800
    /// photo at scale 0.5, a layer centred on (150, 200) gets the offset (-75, 100).
    /// </summary>
    Node Add(Layer layer, Vector2 middle, float scale)
    {
        var node = new Node(World, Node)
        {
            Name = layer.Name,
            Box = new()
            {
                Width = layer.Area.Width * scale,
                Height = layer.Area.Height * scale,
                Offset =
                    new Vector2(layer.Area.MidX - middle.X, middle.Y - layer.Area.MidY) * scale,
            },
        };
        var image = node.Add<Image>();
        image.Picture = layer.Picture;
        image.Touch = false;
        return node;
    }

    /// <summary>
    /// The reads must keep the file's order: photo size, then for each layer its name, corner,
    /// size, byte count and picture. A missing file gives null, and Show leaves the figure empty.
    /// </summary>
    static Photo? Read(string path)
    {
        if (Resources.Baked.Load(path) is not { } bytes)
            return null;
        using var file = new BinaryReader(new MemoryStream(bytes));
        var photo = new Photo(new(file.ReadInt32(), file.ReadInt32()), []);
        while (file.BaseStream.Position < bytes.Length)
        {
            string name = file.ReadString();
            var corner = new SKPoint(file.ReadInt32(), file.ReadInt32());
            var area = SKRect.Create(corner, new(file.ReadInt32(), file.ReadInt32()));
            byte[] png = file.ReadBytes(Math.Min(file.ReadInt32(), bytes.Length));
            var picture = new PackedPicture(png, (int)area.Width, (int)area.Height)
            {
                Name = $"{path}/{name}",
            };
            photo.Layers.Add(new(name, area, picture));
        }
        return photo;
    }
}

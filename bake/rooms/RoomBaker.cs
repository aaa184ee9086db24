/*
 * Lists the bake jobs for rooms: a mesh for each plan in the two folders, a PNG for each SVG wall
 * picture, the oak boards and the florist's pictures. A job carries its target path, its source
 * texts and a delegate that does the work once it is called. Room jobs also name the wardrobe
 * meshes that they use.
 */
using Svg.Skia;

namespace Bake;

/// <summary>Rooms, and the pictures on their walls and floors.</summary>
public sealed class RoomBaker : Baker
{
    static readonly string[] folders = ["rooms", "rooms/minigames"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var wardrobe = new Wardrobe(content);
        foreach (var plan in folders.SelectMany(folder => RoomPlan.All(content, folder)))
            yield return new(
                $"rooms/{plan.Name}.mesh",
                plan.Texts,
                () => Room.Make(plan, wardrobe).Write()
            )
            {
                Uses = [.. plan.Hung.Select(id => Wardrobe.MeshPath(id))],
            };
        foreach (string path in content.Files("rooms/pictures", "*.svg"))
        {
            string text = content.Text(path);
            yield return new(
                $"textures/rooms/{Path.GetFileNameWithoutExtension(path)}.png",
                [text],
                () => Draw(text)
            );
        }
        yield return new("textures/rooms/oak.png", [], () => Boards.Oak().Png());
        foreach (var (name, draw) in Florist.Pictures)
            yield return new($"textures/rooms/{name}.png", [], draw);
    }

    static byte[] Draw(string text)
    {
        using var drawing = new SKSvg();
        var picture = drawing.FromSvg(text) ?? throw new InvalidDataException("this is no drawing");
        // The casts cut off fractions: a picture 100.7 wide gets a bitmap of 100 pixels.
        var size = picture.CullRect;
        using var bitmap = new SkiaSharp.SKBitmap((int)size.Width, (int)size.Height);
        // The canvas is disposed before Png reads the bitmap, so that drawing has ended by then.
        using (var canvas = new SkiaSharp.SKCanvas(bitmap))
            canvas.DrawPicture(picture);
        return bitmap.Png();
    }
}

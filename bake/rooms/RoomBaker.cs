using Svg.Skia;

namespace Bake;

/// <summary>Rooms, and the pictures on their walls and floors.</summary>
public sealed class RoomBaker : Baker
{
    const string Parts = "rooms/parts/",
        Pictures = "rooms/pictures/";

    public override string[] Code =>
        ["bake/rooms", "bake/geometry", "bake/garments", "engine/render/MeshFile.cs"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var wardrobe = new Wardrobe(content);
        foreach (var path in content.Files("rooms", "*.txt").Where(p => !p.StartsWith(Parts)))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (Read(content, path) is not { } recipe)
                continue;
            var hung = recipe
                .Steps.Where(step => step.Word == "hang")
                .SelectMany(step =>
                    Enumerable.Range(0, step.Count).Skip(4).Select(i => step.Text(i))
                );
            yield return new(
                $"rooms/{name}.mesh",
                [recipe.Text],
                () => Room.Make(recipe, wardrobe).Write()
            )
            {
                Uses = [.. hung.Select(id => Wardrobe.MeshPath(id))],
            };
        }
        foreach (var path in content.Files("rooms/pictures", "*.svg"))
        {
            var text = content.Text(path);
            yield return new(
                $"textures/rooms/{Path.GetFileNameWithoutExtension(path)}.png",
                [text],
                () => Draw(text)
            );
        }
        yield return new("textures/rooms/oak.png", [], () => Boards.Oak().Png());
    }

    static Recipe? Read(Content content, string path)
    {
        Recipe Part(string name)
        {
            var part = Parts + name + ".txt";
            if (!File.Exists(content.Path(part)))
                part = $"rooms/{name}.txt";
            return File.Exists(content.Path(part))
                ? new(part, content.Text(part), Part)
                : throw new Fault(part, "there is no such part");
        }
        try
        {
            return new(path, content.Text(path), Part);
        }
        catch (Fault fault)
        {
            content.Report(fault.Place, fault.Message);
            return null;
        }
    }

    static byte[] Draw(string text)
    {
        using var drawing = new SKSvg();
        var picture = drawing.FromSvg(text) ?? throw new InvalidDataException("this is no drawing");
        var size = picture.CullRect;
        using var bitmap = new SkiaSharp.SKBitmap((int)size.Width, (int)size.Height);
        using (var canvas = new SkiaSharp.SKCanvas(bitmap))
            canvas.DrawPicture(picture);
        return bitmap.Png();
    }
}

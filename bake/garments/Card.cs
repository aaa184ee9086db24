using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>A piece's picture for the catalogs: alone, filling the picture, with a fine contour and a shadow that set white off from a white card.</summary>
static class Card
{
    const int size = 256;

    public static byte[] Of(Wardrobe wardrobe, IReadOnlyDictionary<string, string> item)
    {
        var (id, file) = wardrobe.OrStandIn(item);
        var category = item["CategoryID"];
        var apart =
            file.Meshes.SelectMany(mesh => mesh.Vertices).Min(v => MathF.Abs(v.Place.X)) - 0.006f;
        foreach (var mesh in file.Meshes)
            if (category == "Earring")
                Closer(mesh.Vertices, apart);
            else if (category == "Shoes")
                InStep(mesh.Vertices);
        var studio = wardrobe.Show(file, id);
        if (category == "Earring") // as they are worn, turned to both sides alike
            studio.Exhibits.ForEach(exhibit => exhibit.Place = Matrix4x4.Identity);
        // Shoes show their profile, and rings are looked through.
        Vector3 from = category switch
        {
            "Shoes" => new(-1, 0.36f, 0.52f),
            "Earring" => new(0, 0.10f, 1),
            "Bracelet" => new(0.18f, 0.65f, 1),
            _ => new(0.18f, 0.10f, 1),
        };
        using var picture = studio.Take(Lens.Around(studio.Exhibits, from, 1, 0.035f), size, size);
        return SetOff(picture);
    }

    static byte[] SetOff(SKBitmap picture)
    {
        var ink = new SKColor(0x4A, 0x32, 0x44);
        using var image = SKImage.FromBitmap(picture);
        using var surface = SKSurface.Create(picture.Info);
        foreach (
            var (down, blur, opacity) in ((float, float, float)[])[(2.5f, 3, 0.26f), (0, 1, 0.75f)]
        )
        {
            using var filter = SKImageFilter.CreateDropShadowOnly(
                0,
                down,
                blur,
                blur,
                ink.Thin(opacity)
            );
            using var paint = new SKPaint { ImageFilter = filter };
            surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        }
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        using var card = surface.Snapshot();
        using var data = card.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Earrings lie side by side, not a head's width apart.</summary>
    static void Closer(Vertex[] vertices, float apart)
    {
        foreach (ref var vertex in vertices.AsSpan())
            vertex.Place.X -= MathF.Sign(vertex.Place.X) * apart;
    }

    /// <summary>The far shoe stands straight behind the near one, so that both can be shown large.</summary>
    static void InStep(Vertex[] vertices)
    {
        foreach (ref var vertex in vertices.AsSpan())
            if (vertex.Place.X > 0)
                vertex.Place += new Vector3(0.02f, 0.022f, -0.050f);
    }
}

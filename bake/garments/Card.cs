using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>
/// A piece's picture for the catalogs: alone, filling the picture, with a fine contour and a shadow that set white off from a white card, and a
/// pale glow that sets black off from a dark stage.
/// </summary>
static class Card
{
    const int Size = 256;

    /// <summary>How far sleeves hang closer to the body and trouser legs part, in radians, so that less of the picture stays empty.</summary>
    const float ArmsIn = 0.22f,
        LegsApart = 0.055f;

    /// <summary>Higher pieces are drawn shorter than they are, but never by more than this.</summary>
    const float Slimmest = 2.1f,
        Shortest = 0.80f;

    public static byte[] Of(Wardrobe wardrobe, IReadOnlyDictionary<string, string> item)
    {
        var (id, file) = wardrobe.OrStandIn(item);
        string category = item["CategoryID"];
        bool isItself = id == item["ID"];
        if (isItself && category is "Shades" or "Earring" or "Necklace" or "Bracelet")
            file = wardrobe.Polished(id);
        float apart =
            file.Meshes.SelectMany(mesh => mesh.Vertices).Min(v => MathF.Abs(v.Place.X)) - 0.006f;
        foreach (var mesh in file.Meshes)
            if (category == "Earring")
                Closer(mesh.Vertices, apart);
            else if (category == "Shoes")
                InStep(mesh.Vertices);
        var studio = wardrobe.Show(file, id);
        if (category == "Earring") // as they are worn, turned to both sides alike
            studio.Exhibits.ForEach(exhibit => exhibit.Place = Matrix4x4.Identity);
        if (category is "Shirt" or "Coat" or "Dress" or "Pants" or "Skirt")
            Compose(studio.Exhibits, wardrobe.Recipe(id)!);
        // Shoes show their profile, and rings are looked through.
        Vector3 from = category switch
        {
            "Shoes" => new(-1, 0.36f, 0.52f),
            "Earring" => new(0, 0.10f, 1),
            "Bracelet" => new(0.18f, 0.65f, 1),
            _ => new(0.18f, 0.10f, 1),
        };
        using var picture = studio.Take(Lens.Around(studio.Exhibits, from, 1, 0.035f), Size, Size);
        return SetOff(picture);
    }

    static void Compose(List<Exhibit> exhibits, Recipe recipe)
    {
        var bones = new Bones { Data = Wardrobe.BodyOf(recipe).Skeleton() };
        void Turn(Bone left, Bone right, float angle)
        {
            bones.Turns[(int)left] = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
            bones.Turns[(int)right] = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -angle);
        }
        Turn(Bone.LArm, Bone.RArm, -ArmsIn);
        Turn(Bone.LShoulder, Bone.RShoulder, ArmsIn / 2);
        if (recipe.First("legs") is not null)
            Turn(Bone.LThigh, Bone.RThigh, LegsApart);
        bones.Refresh();
        exhibits.ForEach(exhibit => exhibit.Bones = bones.Matrices);

        var places = exhibits.SelectMany(e => e.Pose()).Select(corner => corner.Place).ToArray();
        float high = places.Max(p => p.Y) - places.Min(p => p.Y),
            wide = places.Max(p => p.X) - places.Min(p => p.X);
        var flat = Matrix4x4.CreateScale(1, Math.Clamp(wide * Slimmest / high, Shortest, 1), 1);
        exhibits.ForEach(exhibit => exhibit.Place = flat);
    }

    static byte[] SetOff(SKBitmap picture)
    {
        var ink = new SKColor(0x4A, 0x32, 0x44);
        using var image = SKImage.FromBitmap(picture);
        using var surface = SKSurface.Create(picture.Info);
        foreach (
            var (colour, down, blur, opacity) in ((SKColor, float, float, float)[])
                [(SKColors.White, 0, 3, 0.6f), (ink, 2.5f, 3, 0.26f), (ink, 0, 1, 0.75f)]
        )
        {
            using var filter = SKImageFilter.CreateDropShadowOnly(
                0,
                down,
                blur,
                blur,
                colour.Thin(opacity)
            );
            using var paint = new SKPaint { ImageFilter = filter };
            surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        }
        using (var light = SKColorFilter.CreateTable(Lit(picture)))
        using (var paint = new SKPaint { ColorFilter = light })
            surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        using var card = surface.Snapshot();
        using var data = card.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Dark cloth gets more light, or its cut and folds could not be made out on so small a picture.</summary>
    static byte[] Lit(SKBitmap picture)
    {
        var dots = picture.Pixels.Where(dot => dot.Alpha > 128).ToArray();
        float dark = Math.Clamp((0.40f - dots.Average(dot => dot.Light())) / 0.25f, 0, 1);
        return
        [
            .. Enumerable
                .Range(0, 256)
                .Select(i => (byte)(255 * MathF.Pow(i / 255f, 1 - 0.18f * dark))),
        ];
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

/*
 * Take renders each model several times with the same camera: once with all her collection pieces
 * in calico, then once for each piece with that piece alone in its real cloth. Owners says which
 * mesh belongs to which piece, Shoot swaps the materials, KeepChanges clears what equals the
 * calico picture, and Write crops the rest and appends it. The stream starts with width and
 * height, and the layers follow without a count, so a reader goes on to the end.
 */
using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>
/// Photographs a collection's models in layers. A layer "pose" shows a model whose pieces are still of plain mauve calico; each piece's layer
/// holds the dots that change when it gets its real cloth. The file lists the layers from the back: name, place, size and a PNG.
/// </summary>
static class CollectionPhoto
{
    const int Width = 600,
        Height = 720,
        LeastChange = 5;

    static readonly Look Calico = new(Finish.Cloth)
    {
        Tint = new(.56f, .49f, .58f),
        Trim = new(.64f, .58f, .66f),
    };

    public static byte[] Take(Showroom room, Wardrobe wardrobe, List<CollectionModel> models)
    {
        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        file.Write(Width);
        file.Write(Height);
        // From four models on, every second one stands in a back row, farther from the camera and
        // a little higher.
        bool hasRows = models.Count > 3;
        // Two models stand .56 apart, at -.28 and .28. Five would be too wide that way, so they
        // get 1.1 / 4 = .275 and reach from -.55 to .55.
        float step = Math.Min(.56f, 1.1f / Math.Max(models.Count - 1, 1));
        var places = models.Select((model, i) => (model, i, isBack: hasRows && i % 2 == 1));
        // False sorts before true, so the back row is written first and the front row's layers
        // come to lie over it.
        foreach (var (model, i, isBack) in places.OrderBy(place => !place.isBack))
        {
            float x = (i - (models.Count - 1) / 2f) * step;
            var place = Matrix4x4.CreateTranslation(x, isBack ? .16f : 0, isBack ? -.7f : 0);
            var worn = room.Show(model.Who, model.Who.Dress, model.Pose).Exhibits;
            // The shift is multiplied from the right, so it applies after the exhibit's own
            // placement.
            worn.ForEach(exhibit => exhibit.Place *= place);
            string?[] owners = Owners(wardrobe, model, worn);
            using var undyed = Shoot(worn, owners, null);
            Write(file, "pose", undyed);
            foreach (string piece in model.Pieces)
            {
                using var dyed = Shoot(worn, owners, piece);
                // Changes only the dyed picture. The undyed one must stay as it is for the next
                // piece.
                KeepChanges(dyed, undyed);
                Write(file, piece, dyed);
            }
        }
        return stream.ToArray();
    }

    /// <summary>The collection's piece that each exhibit belongs to, if any. The clothes' meshes stand last, in their order.</summary>
    static string?[] Owners(Wardrobe wardrobe, CollectionModel model, List<Exhibit> worn)
    {
        // One entry for each mesh, in the order in which the clothes are worn; this has to match
        // the order of the exhibits. Feet and clothes from outside the collection get null and so
        // keep their look. With 10 exhibits and 4 meshes of clothes, 6 nulls go in front.
        var clothes = model
            .Who.Dress.SelectMany(id =>
                wardrobe
                    .Baked(id)
                    .Meshes.Select(mesh =>
                        mesh.Name != "Foot" && model.Pieces.Contains(id) ? id : null
                    )
            )
            .ToList();
        return [.. new string?[worn.Count - clothes.Count], .. clothes];
    }

    /// <summary>
    /// With null for dyed, all pieces of the collection are calico. Exhibits without an owner are
    /// never swapped, so they look alike in every shot and cancel out in KeepChanges.
    /// </summary>
    static SKBitmap Shoot(List<Exhibit> worn, string?[] owners, string? dyed)
    {
        var studio = new Studio();
        foreach (var (exhibit, owner) in worn.Zip(owners))
            studio.Add(
                owner is null || owner == dyed
                    ? exhibit
                    : new(exhibit.Mesh, Calico) { Bones = exhibit.Bones, Place = exhibit.Place }
            );
        return studio.Take(new(new(0, 1.15f, 8), new(0, 1.03f, 0), 16.4f), Width, Height);
    }

    static void KeepChanges(SKBitmap picture, SKBitmap before)
    {
        var dots = picture.GetPixelSpan();
        var old = before.GetPixelSpan();
        for (int at = 0; at < dots.Length; at += 4)
        {
            // The differences of three channels are summed, without the fourth: 2 + 1 + 1 = 4
            // clears the dot, 5 keeps it.
            int change = 0;
            for (int channel = at; channel < at + 3; channel++)
                change += Math.Abs(dots[channel] - old[channel]);
            if (change < LeastChange)
                dots.Slice(at, 4).Clear();
        }
    }

    static void Write(BinaryWriter file, string name, SKBitmap picture)
    {
        // Only the smallest rectangle around the visible dots is stored, and its left and top put
        // it back in place.
        var area = Covered(picture);
        using var cut = new SKBitmap();
        picture.ExtractSubset(cut, area);
        using var png = cut.Encode(SKEncodedImageFormat.Png, 100);
        // The size of the PNG comes before its bytes, so that a reader knows where the next layer
        // begins.
        file.Write(name);
        foreach (int number in (int[])[area.Left, area.Top, area.Width, area.Height, (int)png.Size])
            file.Write(number);
        file.Write(png.AsSpan());
    }

    /// <summary>A piece that is hidden altogether gets one clear dot.</summary>
    static SKRectI Covered(SKBitmap picture)
    {
        var dots = picture.GetPixelSpan();
        SKRectI? area = null;
        for (int at = 0; at < Width * Height; at++)
            if (dots[at * 4 + 3] > 0)
            {
                var dot = SKRectI.Create(at % Width, at / Width, 1, 1);
                area = SKRectI.Union(area ?? dot, dot);
            }
        return area ?? SKRectI.Create(1, 1);
    }
}

/*
 * Lists the jobs that render each place and sky and cut the smaller copies a game loads. A
 * rendering job builds a set and its lighting from a room plan, exposes a negative, develops it
 * and packs the bitmap as JPEG, or as PNG for skies. A copying job renders nothing: it reads a
 * finished photograph back through the oven and shrinks it, so the two kinds meet only in the path
 * that Photo makes.
 */
using SkiaSharp;

namespace Bake.Places;

/// <summary>Photographs of the places that people pose in, and their copies under the names and in the sizes that the game asks for.</summary>
public sealed class PlaceBaker : Baker
{
    const int Quality = 94;

    /// <summary>
    /// Resizing stretches and does not crop, so the copies keep close to the 16:9 of Taken: 1366 by
    /// 768 is wider by less than a thousandth.
    /// </summary>
    static readonly SKSizeI Taken = new(1600, 900),
        Round = new(6144, 768),
        Screen = new(1366, 768),
        Card = new(512, 288),
        Small = new(342, 192);

    /// <summary>The places in the order of the venues of orders, of the backgrounds of duels, and of the places that people call from.</summary>
    static readonly string[] Venues =
        ["carpet", "ceremony", "club", "villa", "pool", "studio", "boat"],
        Duels = ["pool", "boat", "club", "carpet", "street", "villa"],
        Calls = ["street", "cafe", "beach"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var wardrobe = new Wardrobe(content);
        foreach (var plan in RoomPlan.All(content, "rooms/places"))
            yield return Picture(plan, Photo(plan.Name), Taken, new ShootCamera(), Jpeg);
        foreach (var plan in RoomPlan.All(content, "rooms/skies"))
            yield return Picture(
                plan,
                Surroundings(plan.Name),
                Round,
                new RoundCamera(),
                picture => picture.Png()
            );
        // The position in the list makes the number in the file name, so reordering gives a venue
        // another's picture: "pool" is big_venue5 here but outfit_venue1 among the duels.
        foreach (var (i, place) in Venues.Index())
        {
            yield return Copy($"venue/big_venue{i + 1}", place, Screen);
            yield return Copy($"venue/mini_venue{i + 1}", place, Small);
        }
        foreach (var (i, place) in Duels.Index())
        {
            yield return Copy($"outfit_venue{i + 1}", place, Screen);
            yield return Copy($"background_{i + 1:D3}", place, Card);
        }
        foreach (var (i, place) in Calls.Index())
            yield return Copy($"booking_bg_{i + 1}", place, Screen);

        Job Picture(
            RoomPlan plan,
            string path,
            SKSizeI size,
            Camera camera,
            Func<SKBitmap, byte[]> pack
        ) =>
            new(
                path,
                plan.Texts,
                () =>
                {
                    using var picture = Take(plan, wardrobe, content.Oven, size, camera);
                    return pack(picture);
                }
            )
            {
                // Besides the plan's own pictures, the files of clothes hung in the room count as
                // inputs; Distinct drops those named twice.
                Uses = [.. plan.Pictures.Concat(plan.Hung.SelectMany(wardrobe.FilesOf)).Distinct()],
            };

        Job Copy(string name, string place, SKSizeI size) =>
            new(name + ".jpg", [], () => Shrunk(content.Oven.Read(Photo(place)), size))
            {
                Uses = [Photo(place)],
            };
    }

    /// <summary>All that are taken, without their copies.</summary>
    public static IEnumerable<string> Photographs(Content content) =>
        RoomPlan
            .All(content, "rooms/places")
            .Select(plan => Photo(plan.Name))
            .Concat(RoomPlan.All(content, "rooms/skies").Select(plan => Surroundings(plan.Name)));

    static string Photo(string place) => $"places/{place}.jpg";

    /// <summary>The rooms take it for a picture of their own.</summary>
    static string Surroundings(string runway) => $"textures/rooms/{runway}.png";

    static SKBitmap Take(RoomPlan plan, Wardrobe wardrobe, Oven oven, SKSizeI size, Camera camera)
    {
        var lighting = new Lighting();
        // Building the set runs through all shapes, and lighting.Take picks up the steps about
        // light on the way. The photographer copies the lamps when it is made, so it must come
        // after this.
        var set = new Set(Room.Shapes(plan, wardrobe, lighting.Take), oven);
        var negative = new Photographer(set, lighting, camera).Expose(size.Width, size.Height);
        return Darkroom.Develop(negative, lighting.Blur, lighting.Bloom, camera.Vignette);
    }

    static byte[] Shrunk(byte[] photo, SKSizeI size)
    {
        using var whole = SKBitmap.Decode(photo);
        // Cubic for mild shrinking, mipmaps for strong: from 1600 dots, 1366 doubled is 2732 and
        // goes cubic, while 512 doubled is 1024 and averages through mipmaps, which keeps fine
        // detail from flickering into specks.
        using var small = whole.Resize(
            size,
            size.Width * 2 > whole.Width
                ? new SKSamplingOptions(SKCubicResampler.CatmullRom)
                : new(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        return Jpeg(small);
    }

    static byte[] Jpeg(SKBitmap picture)
    {
        using var dots = picture.PeekPixels();
        // 4:4:4 keeps colour at full resolution, so edges between strong colours stay crisp.
        using var data = dots.Encode(
            new SKJpegEncoderOptions(Quality, SKJpegEncoderDownsample.Downsample444, default)
        );
        return data!.ToArray();
    }
}

/*
 * Serves three kinds of picture as BMP files that are computed for each request. Each route in Map
 * hands Paint a function from place to colour, and Paint calls it once per pixel. Names and
 * buckets in the paths are ignored; the friend's number alone changes a bust.
 */
namespace StandIn;

/// <summary>Paints the pictures that the server hands out: a banner, a prize, and a bust for each friend.</summary>
static class Paintings
{
    const int Side = 128;

    public static void Map(WebApplication app)
    {
        app.MapGet(
            "/pictures/banner/{name}",
            static () =>
                Paint(
                    3 * Side,
                    static (x, y) => (int)(x * 6 + y * 2) % 2 == 0 ? 0xCF2350 : 0xFBECEC
                )
        );
        app.MapGet(
            "/storage/{bucket}/prize/{name}",
            static () => Paint(Side, static (x, y) => Within(x, y, .5f, .34f) ? 0xFFCB52 : 0x2A1430)
        );
        app.MapGet(
            "/pictures/{friend:int}/{name}",
            static (int friend) => Paint(Side, (x, y) => Bust(x, y, friend))
        );
    }

    /// <summary>
    /// The lower circle has its centre under the edge, so it shows as a dome up to .35, just below
    /// the head, which begins at .38. Friend 101 is odd and gets the last colour as background.
    /// </summary>
    static int Bust(float x, float y, int friend) =>
        Within(x, y, .58f, .2f) ? 0xE8B897
        : Within(x, y, -.05f, .4f) ? 0xFFFBFA
        : friend % 2 == 0 ? 0x5B4BC9
        : 0x27704A;

    static bool Within(float x, float y, float height, float radius) =>
        float.Hypot(x - .5f, y - height) < radius;

    /// <summary>Writes a BMP file. The colour is asked for places from the lower left corner, in heights of the picture.</summary>
    static IResult Paint(int width, Func<float, float, int> colour)
    {
        const int Header = 54,
            OnePlaneOf32Bits = 1 | 32 << 16;
        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        file.Write("BM"u8);
        // Two letters and thirteen words of four bytes make the 54 bytes of Header. For a width of
        // 128 the first word is 54 + 4 * 128 * 128 = 65590.
        foreach (
            int word in (int[])
                [
                    Header + 4 * width * Side,
                    0,
                    Header,
                    40,
                    width,
                    Side,
                    OnePlaneOf32Bits,
                    0,
                    0,
                    0,
                    0,
                    0,
                    0,
                ]
        )
            file.Write(word);
        // A positive height in a BMP means rows from the bottom up. Pixels of four bytes need no
        // padding at the end of a row.
        for (int y = 0; y < Side; y++)
        for (int x = 0; x < width; x++)
            file.Write(colour((float)x / Side, (float)y / Side) | 0xFF << 24);
        return Results.Bytes(bytes.ToArray(), "image/bmp");
    }
}

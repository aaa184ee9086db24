/*
 * Turns posed meshes into a bitmap by drawing at double size and averaging. Take poses the
 * exhibits, builds one Shot, which projects the corners and prepares the shadows, and then has
 * Shot.Develop colour the picture in bands on many threads. Within a band, solid faces are settled
 * by depth first, then lit, and decals are laid over them. A Shot does not change after its
 * constructor, and each band has its own raster and colours, so the bands share nothing they write
 * to.
 */
using System.Numerics;
using SkiaSharp;
using static System.MathF;

namespace Bake;

/// <summary>
/// Takes pictures of meshes without any display: for contact sheets, the catalogs' pictures of clothes, and portraits.
/// The ground is transparent.
/// </summary>
public sealed class Studio
{
    /// <summary>Dots drawn for each dot shown, across and down.</summary>
    const int Fine = 2;
    /// <summary>
    /// Must be a multiple of Fine, or the samples of one shown dot would fall into two bands.
    /// </summary>
    const int Band = 16;

    public readonly List<Exhibit> Exhibits = [];

    /// <summary>In a small picture the shadow of an arm would be a stain on the dress.</summary>
    public bool HasShadows { get; init; } = true;

    public void Add(Exhibit exhibit) => Exhibits.Add(exhibit);

    public SKBitmap Take(Lens lens, int width, int height)
    {
        var corners = new Corner[Exhibits.Count][];
        Parallel.For(0, corners.Length, i => corners[i] = Exhibits[i].Pose());
        var shot = new Shot(Exhibits, corners, lens, width * Fine, height * Fine, HasShadows);
        uint[] dots = new uint[width * height];
        Parallel.For(
            0,
            (height * Fine + Band - 1) / Band,
            b =>
            {
                // The last band may be shorter: a height of 100 gives 200 rows and 13 bands, the
                // last with 200 - 192 = 8 rows. Each band fills its own rows of dots.
                int top = b * Band,
                    rows = Math.Min(Band, height * Fine - top);
                var colours = shot.Develop(top, rows);
                for (int y = 0; y < rows / Fine; y++)
                for (int x = 0; x < width; x++)
                    dots[(top / Fine + y) * width + x] = Mean(colours, width * Fine, x, y);
            }
        );
        var bitmap = new SKBitmap(
            new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        System
            .Runtime.InteropServices.MemoryMarshal.AsBytes(dots.AsSpan())
            .CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }

    public byte[] Png(Lens lens, int width, int height)
    {
        using var bitmap = Take(lens, width, height);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>
    /// Averages the samples of one shown dot and packs them with red in the lowest byte. Empty
    /// samples are all zero, so the mean is already weighted with opacity, as Premul expects. Two
    /// white samples of four give 2 * 63.75 + 0.5 = 128 in each channel. Channels must stay within
    /// 0 to 1, or they spill into the next byte.
    /// </summary>
    static uint Mean(Vector4[] colours, int width, int x, int y)
    {
        var sum = Vector4.Zero;
        for (int v = 0; v < Fine; v++)
        for (int u = 0; u < Fine; u++)
            sum += colours[(y * Fine + v) * width + x * Fine + u];
        sum = sum * (255f / Fine / Fine) + new Vector4(0.5f);
        return (uint)sum.X | (uint)sum.Y << 8 | (uint)sum.Z << 16 | (uint)sum.W << 24;
    }
}

/// <summary>One picture being taken.</summary>
sealed class Shot
{
    readonly List<Exhibit> exhibits;
    readonly Corner[][] corners;
    readonly Lens lens;
    readonly int width;
    readonly Shadows shadows;
    readonly Face[] solid,
        decals;

    public Shot(
        List<Exhibit> exhibits,
        Corner[][] corners,
        Lens lens,
        int width,
        int height,
        bool hasShadows
    )
    {
        this.exhibits = exhibits;
        this.corners = corners;
        this.lens = lens;
        this.width = width;
        // Without exhibits the shadow map stays empty and everything is lit; the corners are still
        // needed to measure it.
        shadows = new(hasShadows ? exhibits : [], corners);
        var view = lens.View;
        float scale = lens.Scale(height);
        var points = new Vector3[corners.Length][];
        Parallel.For(
            0,
            points.Length,
            e =>
                points[e] = Array.ConvertAll(
                    corners[e],
                    c =>
                    {
                        var p = Vector3.Transform(c.Place, view);
                        // The view looks along negative z, so this is one over the distance: 0.5
                        // at distance 2, 0.25 at 4, negative behind the eye. Unlike the distance
                        // itself it changes evenly across the picture, so Raster may interpolate
                        // it.
                        float near = 1 / -p.Z;
                        return new Vector3(
                            width / 2f + p.X * near * scale,
                            height / 2f - p.Y * near * scale,
                            near
                        );
                    }
                )
        );
        var all = new List<Face>();
        for (int e = 0; e < exhibits.Count; e++)
        for (int t = 0; t < exhibits[e].Mesh.Triangles.Length; t += 3)
        {
            var i = exhibits[e].Mesh.Triangles.AsSpan(t, 3);
            var face = new Face(points[e][i[0]], points[e][i[1]], points[e][i[2]], e, t);
            // A face with any corner behind the eye is dropped whole, not clipped.
            if (face.A.Z > 0 && face.B.Z > 0 && face.C.Z > 0)
                all.Add(face);
        }
        solid = [.. all.Where(f => !IsDecal(f))];
        decals = [.. all.Where(IsDecal)];
    }

    bool IsDecal(Face face) => exhibits[face.Exhibit].Look.Finish == Finish.Decal;

    /// <summary>The colours of some rows, weighted with their opacity.</summary>
    public Vector4[] Develop(int top, int rows)
    {
        var raster = new Raster(width, top, rows);
        // The raster's indices point into solid, and Covers looks them up there. A dot that Covers
        // refuses leaves the depth untouched, so what lies behind can show.
        raster.Fill(solid, Covers);
        var colours = new Vector4[width * rows];
        for (int i = 0; i < colours.Length; i++)
            if (raster.Seen[i] is >= 0 and var seen)
            {
                // The raster keeps only the index and depth of the nearest face, so the shares are
                // worked out again, at the dot's middle. Lighting thus runs once per dot, not for
                // each hidden face.
                var (b, c) = Shares(solid[seen], i % width + 0.5f, top + i / width + 0.5f);
                colours[i] = Opaque(Lit(solid[seen], b, c, i));
            }
        foreach (var face in decals)
            if (face.Bottom >= top && face.Top <= top + rows)
                raster.Cover(
                    face,
                    (at, b, c, near) =>
                    {
                        // The small slack lets a decal lying on its surface pass despite rounding.
                        // Decals write no depth, so they cover one another in list order.
                        if (near < raster.Near[at] * 0.9999f)
                            return;
                        var lit = Lit(face, b, c, at);
                        // Over an empty dot this leaves the colour weighted with its opacity: at
                        // 0.25, a quarter of the colour and an opacity of 0.25.
                        colours[at] = Vector4.Lerp(colours[at], Opaque(lit), lit.W);
                    }
                );
        return colours;
    }

    static Vector4 Opaque(Vector4 c) => new(c.X, c.Y, c.Z, 1);

    static (float B, float C) Shares(in Face f, float x, float y)
    {
        float area = f.Area,
            dx = x - f.A.X,
            dy = y - f.A.Y;
        return (
            (dx * (f.C.Y - f.A.Y) - dy * (f.C.X - f.A.X)) / area,
            (dy * (f.B.X - f.A.X) - dx * (f.B.Y - f.A.Y)) / area
        );
    }

    /// <summary>Hair has holes between its strands. Their soft edges are drawn as more or fewer dots.</summary>
    bool Covers(int index, float b, float c, int x, int y)
    {
        ref readonly var face = ref solid[index];
        var look = exhibits[face.Exhibit].Look;
        if (look.Finish != Finish.Hair || look.Colour is null)
            return true;
        // Takes the share of hair at this dot from the mesh's colours and the texture. With
        // Colour.Z at 0.5 and strand.Z at 0.4 the last factor is 0.6. Upright curls show fully up
        // to a cosine of 0.2 between normal and eye, and vanish from 0.4.
        var dot = Between(face, b, c);
        var strand = look.Colour.At(dot.Uv, dot.Level);
        // where hair thins out, strands end one after another
        float there =
            (dot.Colour.Y < 0.5f ? 1 : strand.W) * Math.Clamp(dot.Colour.Z * 2 - strand.Z, 0, 1);
        // upright curls show at the outline only
        if (dot.Colour.Y is > 0.1f and < 0.5f)
            there *= Math.Clamp(
                2
                    - 5
                        * Vector3.Dot(
                            Vector3.Normalize(dot.Normal),
                            Vector3.Normalize(lens.Eye - dot.Place)
                        ),
                0,
                1
            );
        // Up to 0.12 a dot is never drawn, above 0.67 it always is; between them the noise
        // decides. The seed uses the place in the whole picture, so bands leave no seams.
        return there > 0.12f + 0.55f * Noise(x + y * 4099);
    }

    Vector4 Lit(in Face face, float b, float c, int at)
    {
        var look = exhibits[face.Exhibit].Look;
        var dot = Between(face, b, c);
        dot.ToEye = Vector3.Normalize(lens.Eye - dot.Place);
        dot.Normal = Vector3.Normalize(dot.Normal);
        // Rows grow downwards, so faces seen from the front run clockwise here.
        dot.Back = face.Area > 0;
        if (dot.Back && look.Finish != Finish.Decal)
            dot.Normal = -dot.Normal;
        // The normal must have unit length and face the viewer by now, because the shadow lookup
        // starts a little way along it.
        dot.Shadow = shadows.At(dot.Place, dot.Normal, Noise(at) * Tau) * dot.Colour.W;
        return Light.Of(dot, look);
    }

    Dot Between(in Face face, float b, float c)
    {
        var mesh = exhibits[face.Exhibit].Mesh;
        ref var p = ref corners[face.Exhibit][mesh.Triangles[face.Triangle]];
        ref var q = ref corners[face.Exhibit][mesh.Triangles[face.Triangle + 1]];
        ref var r = ref corners[face.Exhibit][mesh.Triangles[face.Triangle + 2]];
        // Even steps in the picture are uneven steps on a slanted face.
        float a = (1 - b - c) * face.A.Z;
        b *= face.B.Z;
        c *= face.C.Z;
        // Halfway between corners at distances 1 and 3, the weights 0.5 and 0.167 become 0.75 and
        // 0.25: the nearer corner counts for more. Blended normals come out shorter than 1, so
        // callers normalize them.
        float sum = a + b + c;
        (a, b, c) = (a / sum, b / sum, c / sum);
        return new()
        {
            Place = p.Place * a + q.Place * b + r.Place * c,
            Normal = p.Normal * a + q.Normal * b + r.Normal * c,
            Tangent = p.Tangent * a + q.Tangent * b + r.Tangent * c,
            Uv = (p.Uv * a + q.Uv * b + r.Uv * c) * exhibits[face.Exhibit].Look.Scale,
            Uv2 = p.Uv2 * a + q.Uv2 * b + r.Uv2 * c,
            Colour = p.Colour * a + q.Colour * b + r.Colour * c,
            Level = Level(face, p.Uv, q.Uv, r.Uv),
        };
    }

    /// <summary>
    /// Picks the texture size whose dots are about as large as the picture's. Both areas are twice
    /// the triangle's, so their ratio is texels per dot. Each level quarters the texels, hence half
    /// the logarithm: 16 texels per dot give 2 - 0.25 = 1.75. The tiny constants guard against
    /// division by zero and the logarithm of zero.
    /// </summary>
    float Level(in Face face, Vector2 p, Vector2 q, Vector2 r)
    {
        if (exhibits[face.Exhibit].Look.Colour is not { } texels)
            return 0;
        var (u, v) = (
            (q - p) * exhibits[face.Exhibit].Look.Scale,
            (r - p) * exhibits[face.Exhibit].Look.Scale
        );
        float dots = Abs(u.X * v.Y - u.Y * v.X) * texels.Width * texels.Height;
        return Max(0, 0.5f * Log2(dots / Max(Abs(face.Area), 1e-6f) + 1e-6f) - 0.25f);
    }

    /// <summary>
    /// Scrambles a seed into a number from 0 to 1. It keeps no state, so the same seed gives the
    /// same dot on any thread.
    /// </summary>
    static float Noise(int seed)
    {
        uint n = (uint)seed * 747796405u + 2891336453u;
        n = ((n >> (int)((n >> 28) + 4)) ^ n) * 277803737u;
        return ((n >> 22) ^ n) / 4294967296f;
    }
}

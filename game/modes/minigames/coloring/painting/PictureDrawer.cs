/*
 * Turns a picture's regions into triangle meshes and draws them beneath its ink. Setup must come
 * first, as it works out the corners that Show sorts into tinted triangles and the highlight of
 * the chosen colour. Paint draws only what the last Show left, so Show has to run again after a
 * region is filled or another colour is chosen. The meshes are in picture pixels and are not
 * scaled here, so the node must have the picture's size.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>
/// Paints the regions of a picture: white, filled, or chequered where the chosen colour belongs. The picture's ink lies over them, and
/// hides the steps of their edges.
/// </summary>
public sealed class PictureDrawer : Graphic
{
    const int Chequer = 7;

    readonly List<SKVertices> meshes = [];
    ColoringPictureBean? picture;
    /// <summary>
    /// Three points for each triangle. The list is built in the order of file.regions but read by
    /// region.id, so an id must equal its region's place in that list.
    /// </summary>
    List<SKPoint[]> corners = [];
    SKVertices? highlight;
    SKShader? regionBackground;
    Picture? ink;

    public void Setup(ColoringPictureBean bean)
    {
        picture = bean;
        corners = bean.FileBean!.regions.ConvertAll(CornersOf);
        ink = Pictures.Load(bean.ConfigBean?.PictureFile + "_ink");
        regionBackground ??= Chequers();
    }

    /// <summary>
    /// Regions count y upwards from the foot of the picture, the canvas downwards from its top.
    /// With a height of 200, a minY of 30 and a point at Y 10, the corner lies at 200 - 30 - 10 =
    /// 160.
    /// </summary>
    SKPoint[] CornersOf(Region region)
    {
        float left = region.bounds.minX,
            foot = picture!.FileBean!.imageHeight - region.bounds.minY;
        return
        [
            .. region.triangles.Select(i => new SKPoint(
                left + region.points[i].X,
                foot - region.points[i].Y
            )),
        ];
    }

    static SKShader Chequers()
    {
        using var tile = new SKBitmap(2, 2);
        tile.Erase(new(0xFFEDE6F0));
        tile.SetPixel(0, 0, new(0xFFB9A9C4));
        tile.SetPixel(1, 1, new(0xFFB9A9C4));
        return SKShader.CreateBitmap(
            tile,
            SKShaderTileMode.Repeat,
            SKShaderTileMode.Repeat,
            SKMatrix.CreateScale(Chequer, Chequer)
        );
    }

    public void Show(int selectedColorIndex)
    {
        Clear();
        var file = picture!.FileBean!;
        var filled = picture.ColoredRegions.ToHashSet();
        var (plain, tints, chosen) = (
            new List<SKPoint>(),
            new List<SKColor>(),
            new List<SKPoint>()
        );
        foreach (var region in file.regions)
        {
            bool isFilled = region.colorIndex >= 0 && filled.Contains(region.id);
            // A region with a negative colorIndex belongs to no colour. The check keeps it white
            // even when the selected index is negative too.
            if (!isFilled && region.colorIndex >= 0 && region.colorIndex == selectedColorIndex)
            {
                chosen.AddRange(corners[region.id]);
                continue;
            }
            plain.AddRange(corners[region.id]);
            var tint = isFilled ? file.colors[region.colorIndex] : SKColors.White;
            tints.AddRange(Enumerable.Repeat(tint, corners[region.id].Length));
        }
        // Divisible by three, so no triangle is cut between two meshes: 150,000 points become
        // 60,000, 60,000 and 30,000.
        const int mostInMesh = 60_000;
        foreach (var (points, colours) in plain.Chunk(mostInMesh).Zip(tints.Chunk(mostInMesh)))
            meshes.Add(SKVertices.CreateCopy(SKVertexMode.Triangles, points, colours));
        if (chosen.Count > 0)
            highlight = SKVertices.CreateCopy(SKVertexMode.Triangles, [.. chosen], null);
    }

    protected override void Paint(Painter p, float width, float height)
    {
        var whole = SKRect.Create(width, height);
        p.Canvas.DrawRect(whole, p.Fill(Colour));
        var paint = p.Fill(SKColors.White);
        foreach (var mesh in meshes)
            p.Canvas.DrawVertices(mesh, SKBlendMode.Modulate, paint);
        if (highlight is not null)
        {
            paint.Shader = regionBackground;
            p.Canvas.DrawVertices(highlight, SKBlendMode.Modulate, paint);
            paint.Shader = null;
        }
        if (ink is not null)
            p.Draw(ink, whole, SKColors.White);
    }

    void Clear()
    {
        meshes.ForEach(static mesh => mesh.Dispose());
        meshes.Clear();
        highlight?.Dispose();
        highlight = null;
    }

    protected override void OnDestroyed()
    {
        Clear();
        regionBackground?.Dispose();
        ink?.Dispose();
    }
}

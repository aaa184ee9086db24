using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>A picture to colour. Its places are pixels from the lower left corner.</summary>
public sealed class ColoringPictureFileBean
{
    public int imageWidth,
        imageHeight;

    /// <summary>The picture shows a colour's index plus one.</summary>
    public readonly List<SKColor> colors = [];
    public readonly List<Region> regions = [];
}

/// <summary>A rectangle of pixels; both ends belong to it.</summary>
public readonly record struct RegionBounds(int minX, int minY, int maxX, int maxY)
{
    public int Width => maxX - minX + 1;
    public int Height => maxY - minY + 1;
}

/// <summary>An area of a picture that one tap fills.</summary>
public sealed class Region
{
    /// <summary>Its place in the file.</summary>
    public int id;

    /// <summary>Below 0 it is never filled.</summary>
    public int colorIndex;
    public RegionBounds bounds;
    public int numberX,
        numberY,
        numberSize;

    /// <summary>The corners of its triangles, seen from the lower left corner of its bounds.</summary>
    public readonly List<Vector2> points = [];
    public readonly List<int> triangles = [];

    /// <summary>A point on the edge of a triangle is outside of that triangle.</summary>
    public bool Contains(int x, int y)
    {
        if (x < bounds.minX || x > bounds.maxX || y < bounds.minY || y > bounds.maxY)
            return false;
        var p = new Vector2(x - bounds.minX, y - bounds.minY);
        for (int i = 0; i + 2 < triangles.Count; i += 3)
        {
            var (a, b, c) = (
                points[triangles[i]],
                points[triangles[i + 1]],
                points[triangles[i + 2]]
            );
            if (Math.Abs(Side(p - a, c - a) + Side(p - b, a - b) + Side(p - c, b - c)) == 3)
                return true;
        }
        return false;
    }

    static int Side(Vector2 u, Vector2 v) => Math.Sign(u.X * v.Y - u.Y * v.X);
}

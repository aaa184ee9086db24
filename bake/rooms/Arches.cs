/*
 * Builds walls with round-headed openings, the niches behind them and the raised bands round them.
 * Arch holds the measures and works out the curve; the methods of Arches turn it into triangles
 * through a Carpenter and add them to drafts that the caller hands in. Wall, Niche and Frame don't
 * call each other, but need the same Arch for their edges to meet. The wall lies at z = 0, a niche
 * goes back to -Depth, and a frame stands out towards +z.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>An opening with a round head in a wall: middle, width, height, and how deep the niche behind it is.</summary>
readonly record struct Arch(float Middle, float Width, float Height, float Depth)
{
    const int Sides = 32;

    /// <summary>
    /// The head is half a circle, so Height must not be less than this, or the sides would start
    /// below the floor.
    /// </summary>
    float Radius => Width / 2;

    /// <summary>The outline from the right foot over the head to the left foot, with the way out of the opening.</summary>
    public IEnumerable<(Vector2 At, Vector2 Away)> Outline()
    {
        yield return (new(Middle + Radius, 0), Vector2.UnitX);
        // The points run from the right to the left, against the clock as seen from the front.
        // Niche relies on this for a back that faces the viewer.
        for (int i = 0; i <= Sides; i++)
        {
            var (sin, cos) = SinCos(i * PI / Sides);
            var away = new Vector2(cos, sin);
            yield return (new Vector2(Middle, Height - Radius) + away * Radius, away);
        }
        yield return (new(Middle - Radius, 0), -Vector2.UnitX);
    }

    /// <summary>How high the opening is there.</summary>
    public float Top(float x)
    {
        // An arch of width 2 and height 3 gives 3 in its middle, 2 + .8 = 2.8 at .6 aside, and 0
        // from 1 aside onwards.
        float aside = Abs(x - Middle);
        return aside >= Radius ? 0 : Height - Radius + Sqrt(Radius * Radius - aside * aside);
    }

    /// <summary>Where a wall must have corners, so that its edge follows the arch.</summary>
    public IEnumerable<float> Columns()
    {
        // Equal steps of angle, not of x, put the columns closer together at the sides, where the
        // curve is steepest.
        for (int i = 0; i <= Sides; i++)
            yield return Middle - Cos(i * PI / Sides) * Radius;
    }
}

/// <summary>A wall that looks to +z, with arched niches.</summary>
static class Arches
{
    public static void Wall(
        Carpenter carpenter,
        Draft wall,
        float left,
        float right,
        float height,
        IReadOnlyList<Arch> arches
    )
    {
        // The even columns divide the plain wall, and those of the arches follow the curves.
        // Columns beyond either end of the wall are dropped.
        var columns = arches
            .SelectMany(a => a.Columns())
            .Concat(Enumerable.Range(0, 40).Select(i => left + (right - left) * i / 39))
            .Where(x => x >= left && x <= right)
            .Order()
            .Distinct()
            .ToList();
        for (int i = 0; i < columns.Count - 1; i++)
        {
            float from = columns[i],
                to = columns[i + 1];
            // Distinct removes only exact twins; columns that nearly coincide would still give
            // slivers.
            if (to - from < .0005f)
                continue;
            // The middle of the slice decides, because Top is 0 on the very edge of an arch. Where
            // no arch is found, the default has a width of 0, and the slice starts at the floor.
            float middle = (from + to) / 2;
            var arch = arches.FirstOrDefault(a => a.Top(middle) > 0);
            float low = arch.Width > 0 ? arch.Top(from) : 0,
                lowNext = arch.Width > 0 ? arch.Top(to) : 0;
            const int Rows = 12;
            for (int row = 0; row < Rows; row++)
            {
                float a = row / (float)Rows,
                    b = (row + 1) / (float)Rows;
                carpenter.Quad(
                    wall,
                    new(from, low + (height - low) * a, 0),
                    new(to, lowNext + (height - lowNext) * a, 0),
                    new(to, lowNext + (height - lowNext) * b, 0),
                    new(from, low + (height - low) * b, 0),
                    at => new(at.X, 1 - at.Y / height)
                );
            }
        }
    }

    /// <summary>What one sees through the opening: a back, and the thickness of the wall.</summary>
    public static void Niche(Carpenter carpenter, Draft back, Draft jamb, Arch arch)
    {
        var outline = arch.Outline().ToList();
        // This closes the ring along the floor, so that the fan of triangles fills the whole back.
        outline.Add(outline[0]);
        var middle = new Vector3(arch.Middle, arch.Height * .5f, -arch.Depth);
        for (int i = 0; i < outline.Count - 1; i++)
        {
            var (a, b) = (outline[i], outline[i + 1]);
            Vector3 At(Vector2 p, float z) => new(p, z);
            carpenter.Triangle(
                back,
                middle,
                At(a.At, -arch.Depth),
                At(b.At, -arch.Depth),
                at => new((at.X - arch.Middle) / arch.Width + .5f, 1 - at.Y / arch.Height)
            );
            // The last piece is the one that closes the ring along the floor; the sheet after the
            // loop serves there instead.
            if (i < outline.Count - 2)
                carpenter.Strip(
                    jamb,
                    At(a.At, -arch.Depth),
                    At(a.At, 0),
                    At(b.At, -arch.Depth),
                    At(b.At, 0),
                    new(-a.Away, 0),
                    new(-b.Away, 0)
                );
        }
        // It is lifted by .001 so as not to share a plane with a floor at height 0. Right before
        // back, in this order, gives a normal that looks up.
        carpenter.Sheet(
            jamb,
            new(arch.Middle - arch.Width / 2, .001f, 0),
            new(arch.Width, 0, 0),
            new(0, 0, -arch.Depth)
        );
    }

    /// <summary>A raised band round the opening.</summary>
    public static void Frame(Carpenter carpenter, Draft frame, Arch arch, float width, float thick)
    {
        // The outline stays open here, so no band runs along the floor.
        var outline = arch.Outline().ToList();
        for (int i = 0; i < outline.Count - 1; i++)
        {
            var (a, b) = (outline[i], outline[i + 1]);
            Vector3 At((Vector2 At, Vector2 Away) p, float away, float z) =>
                new(p.At + p.Away * away, z);
            var front = Vector3.UnitZ;
            carpenter.Strip(
                frame,
                At(a, 0, thick),
                At(a, width, thick),
                At(b, 0, thick),
                At(b, width, thick),
                front,
                front
            );
            // Corner brings normals to unit length, so the .3 only leans them forward, by about 17
            // degrees.
            carpenter.Strip(
                frame,
                At(a, width, 0),
                At(a, width, thick),
                At(b, width, 0),
                At(b, width, thick),
                new(a.Away, .3f),
                new(b.Away, .3f)
            );
            carpenter.Strip(
                frame,
                At(a, 0, 0),
                At(a, 0, thick),
                At(b, 0, 0),
                At(b, 0, thick),
                new(-a.Away, .3f),
                new(-b.Away, .3f)
            );
        }
    }
}

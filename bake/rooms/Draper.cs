using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>Hangs up what decorates a room: curtains, ropes, strings of lights and flags, rings and cut-out shapes.</summary>
sealed class Draper(Carpenter carpenter)
{
    const int BeadSides = 8;

    /// <summary>What a step says about a line and the things along it.</summary>
    public readonly struct Line(Step step)
    {
        public float Radius { get; } = step.Length("radius", 6);
        public float Sag { get; } = step.Length("sag", 200);
        public int Beads { get; } = (int)step.Number("beads", 0);
        public float BeadSize { get; } = step.Length("bead", 30);
        public bool Flags { get; } = step.Has("flags");

        /// <summary>How much of a ring there is, from its right end upwards.</summary>
        public float Arc { get; } = float.DegreesToRadians(step.Number("arc", 360));
    }

    /// <summary>Folds that face +z. The size is width, height and the depth of a fold.</summary>
    public void Curtain(Draft draft, Vector3 corner, Vector3 size, float fold)
    {
        const int Rows = 4;
        int columns = (int)(size.X / fold * 10) + 2,
            first = draft.Vertices.Count;
        for (int row = 0; row < Rows; row++)
        for (int column = 0; column < columns; column++)
        {
            var uv = new Vector2(column / (columns - 1f), row / (Rows - 1f));
            float x = uv.X * size.X,
                slope = (Depth(x + .005f, uv.Y) - Depth(x, uv.Y)) / .005f;
            var at = corner + new Vector3(x, uv.Y * size.Y, Depth(x, uv.Y));
            carpenter.Corner(draft, at, new(-slope, 0, 1), uv with { Y = 1 - uv.Y });
        }
        draft.Grid(first, Rows, columns);

        float Depth(float x, float height)
        {
            float turn = x / fold * Tau;
            return size.Z / 2 * Sin(turn + (1.5f - height) * Sin(turn * .37f + height));
        }
    }

    /// <summary>A wide band that bends smoothly through points of depth and height.</summary>
    public void Sweep(Draft draft, IReadOnlyList<Vector2> points, float width)
    {
        int first = draft.Vertices.Count;
        for (int i = 0; i < points.Count; i++)
        {
            var way = points[Math.Min(i + 1, points.Count - 1)] - points[Math.Max(i - 1, 0)];
            foreach (float x in (ReadOnlySpan<float>)[-width / 2, width / 2])
                carpenter.Corner(
                    draft,
                    new(x, points[i].Y, points[i].X),
                    new(0, -way.X, way.Y),
                    default
                );
        }
        draft.Grid(first, points.Count, 2);
    }

    /// <summary>A sagging line of the first colour, with beads or flags of the others in turn.</summary>
    public void Garland(Draft[] colours, Vector3 from, Vector3 to, Line line)
    {
        const int Pieces = 14;
        Vector3 At(float t) =>
            Vector3.Lerp(from, to, t) - Vector3.UnitY * (4 * line.Sag * t * (1 - t));
        var points = Enumerable.Range(0, Pieces + 1).Select(i => At(i / (float)Pieces));
        carpenter.Tube(colours[0], [.. points], line.Radius, sides: 6);
        var down = -Vector3.UnitY * line.BeadSize;
        for (int i = 0; i < line.Beads; i++)
        {
            var draft = colours[colours.Length > 1 ? 1 + i % (colours.Length - 1) : 0];
            float t = (i + .5f) / line.Beads,
                half = .38f / line.Beads;
            if (line.Flags)
                carpenter.Triangle(draft, At(t - half), At(t) + down, At(t + half), _ => default);
            else
                carpenter.Ball(draft, At(t) + down, line.BeadSize, BeadSides);
        }
    }

    /// <summary>An upright ring that faces +z: a tube, or beads alone.</summary>
    public void Ring(Draft draft, Vector3 middle, float radius, Line line)
    {
        int pieces = line.Beads > 0 ? line.Beads - 1 : 40;
        var points = Enumerable
            .Range(0, pieces + 1)
            .Select(i => SinCos(line.Arc * i / pieces))
            .Select(way => middle + new Vector3(way.Cos, way.Sin, 0) * radius)
            .ToList();
        if (line.Beads == 0)
            carpenter.Tube(draft, points, line.Radius);
        else
            foreach (var point in points)
                carpenter.Ball(draft, point, line.BeadSize, BeadSides);
    }

    /// <summary>A shape that faces +z, thick in the middle and sharp at its edge. All of its outline must be in sight of its middle, as a star's is.</summary>
    public void Slab(Draft draft, IReadOnlyList<Vector2> outline, float thick)
    {
        var middle = outline.Aggregate(Vector2.Add) / outline.Count;
        for (int i = 0; i < outline.Count; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Count]);
            carpenter.Triangle(draft, new(middle, thick), new(a, 0), new(b, 0), Tiled);
            carpenter.Triangle(draft, new(middle, -thick), new(b, 0), new(a, 0), Tiled);
        }

        static Vector2 Tiled(Vector3 at) => new(at.X, -at.Y);
    }
}

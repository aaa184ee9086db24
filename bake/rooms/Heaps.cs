using System.Numerics;

namespace Bake;

/// <summary>Sorts triangles into heaps that lie close together, for the tree of <see cref="Obstacles"/>.</summary>
static class Heaps
{
    const int Slices = 12;

    public readonly record struct Box(Vector4 Low, Vector4 High)
    {
        public static readonly Box Empty = new(new(float.MaxValue), new(float.MinValue));

        public Vector4 Middle => (Low + High) / 2;

        /// <summary>The chance that a ray meets a box grows with its surface.</summary>
        public float Surface =>
            Vector4.Max(High - Low, default) is var s ? s.X * s.Y + s.Y * s.Z + s.Z * s.X : 0;

        public Box With(in Box other) =>
            new(Vector4.MinNative(Low, other.Low), Vector4.MaxNative(High, other.High));

        public Box With(Vector3 point) => With(new Box(new(point, 0), new(point, 0)));
    }

    /// <summary>The box round a triangle, and that triangle's number.</summary>
    public readonly record struct Triangle(Box Box, int Number);

    public static Box Around(ReadOnlySpan<Triangle> all)
    {
        var box = Box.Empty;
        foreach (ref readonly var triangle in all)
            box = box.With(triangle.Box);
        return box;
    }

    /// <summary>Sorts triangles into the two heaps that cost rays least, and tells the size of the first. A wall gets a box of its own so.</summary>
    public static int Part(Span<Triangle> all)
    {
        var middles = Box.Empty;
        foreach (ref var triangle in all)
            middles = middles.With(new Box(triangle.Box.Middle, triangle.Box.Middle));
        var scale = new Vector4(Slices) / (middles.High - middles.Low + new Vector4(1e-4f));
        int Slice(in Triangle triangle, int axis) =>
            Math.Min(Slices - 1, (int)((triangle.Box.Middle - middles.Low) * scale)[axis]);

        (float Cost, int Axis, int Cut) best = (float.MaxValue, 0, 0);
        Span<(Box Box, int Count)> slices = stackalloc (Box, int)[Slices];
        for (int axis = 0; axis < 3; axis++)
        {
            slices.Fill((Box.Empty, 0));
            foreach (ref var triangle in all)
            {
                ref var slice = ref slices[Slice(triangle, axis)];
                slice = (slice.Box.With(triangle.Box), slice.Count + 1);
            }
            for (int cut = 1; cut < Slices; cut++)
                if (Cost(slices[..cut]) + Cost(slices[cut..]) is var cost && cost < best.Cost)
                    best = (cost, axis, cut);
        }
        int first = 0;
        foreach (ref var triangle in all)
            if (Slice(triangle, best.Axis) < best.Cut)
            {
                (triangle, all[first]) = (all[first], triangle);
                first++;
            }
        return first > 0 && first < all.Length ? first : all.Length / 2;
    }

    static float Cost(ReadOnlySpan<(Box Box, int Count)> slices)
    {
        var (box, count) = (Box.Empty, 0);
        foreach (var slice in slices)
            (box, count) = (box.With(slice.Box), count + slice.Count);
        return count > 0 ? box.Surface * count : float.MaxValue;
    }
}

using System.Numerics;
using System.Runtime.CompilerServices;
using static System.MathF;

namespace Bake;

/// <summary>What stands in the way of rays: a tree of boxes round triangles.</summary>
sealed class Obstacles
{
    const int Leaf = 4,
        Slices = 12;

    readonly record struct Box(Vector4 Low, Vector4 High)
    {
        public static readonly Box Empty = new(new(float.MaxValue), new(float.MinValue));

        public Vector4 Middle => (Low + High) / 2;

        /// <summary>The chance that a ray meets a box grows with its surface.</summary>
        public float Surface =>
            Vector4.Max(High - Low, default) is var s ? s.X * s.Y + s.Y * s.Z + s.Z * s.X : 0;

        public Box With(in Box other) =>
            new(Vector4.MinNative(Low, other.Low), Vector4.MaxNative(High, other.High));

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool Meets(Vector4 from, Vector4 overWay, float far)
        {
            Vector4 a = (Low - from) * overWay,
                b = (High - from) * overWay,
                near = Vector4.MinNative(a, b),
                away = Vector4.MaxNative(a, b);
            return float.MaxNative(float.MaxNative(near.X, near.Y), float.MaxNative(near.Z, 0))
                <= float.MinNative(float.MinNative(away.X, away.Y), float.MinNative(away.Z, far));
        }
    }

    /// <summary>A corner, and the edges that leave it.</summary>
    readonly record struct Triangle(Vector3 Corner, Vector3 B, Vector3 C, Box Box);

    /// <summary>Branches follow their parent, and <paramref name="Next"/> is the node after them. Only leaves have triangles.</summary>
    readonly record struct Node(Box Box, int From, int To, int Next);

    readonly Triangle[] triangles;
    readonly Node[] nodes;

    public Obstacles(IEnumerable<Draft> drafts)
    {
        triangles =
        [
            .. drafts
                .SelectMany(draft => draft.Triangles.Select(i => draft.Vertices[i].Place))
                .Chunk(3)
                .Select(Of),
        ];
        var tree = new List<Node>();
        Grow(tree, 0, triangles.Length);
        nodes = [.. tree];
    }

    static Triangle Of(Vector3[] corners)
    {
        var box = Box.Empty;
        foreach (var corner in corners)
            box = box.With(new(new(corner, 0), new(corner, 0)));
        return new(corners[0], corners[1] - corners[0], corners[2] - corners[0], box);
    }

    /// <summary>How far a ray gets, at most <paramref name="far"/>.</summary>
    public float Free(Vector3 from, Vector3 way, float far)
    {
        Vector4 start = new(from, 0),
            over = Vector4.One / new Vector4(way, 1);
        for (var n = 0; n < nodes.Length; )
        {
            ref readonly var node = ref nodes[n];
            if (!node.Box.Meets(start, over, far))
            {
                n = node.Next;
                continue;
            }
            for (var i = node.From; i < node.To; i++)
                far = float.MinNative(far, Hit(triangles[i], from, way));
            n++;
        }
        return far;
    }

    void Grow(List<Node> tree, int from, int to)
    {
        var own = tree.Count;
        var box = Box.Empty;
        for (var i = from; i < to; i++)
            box = box.With(triangles[i].Box);
        tree.Add(new(box, from, to, own + 1));
        if (to - from <= Leaf)
            return;
        var middle = from + Part(triangles.AsSpan(from..to));
        Grow(tree, from, middle);
        Grow(tree, middle, to);
        tree[own] = new(box, 0, 0, tree.Count);
    }

    /// <summary>Sorts triangles into the two heaps that cost rays least, and tells the size of the first. A wall gets a box of its own so.</summary>
    static int Part(Span<Triangle> all)
    {
        var middles = Box.Empty;
        foreach (ref var triangle in all)
            middles = middles.With(new(triangle.Box.Middle, triangle.Box.Middle));
        var scale = new Vector4(Slices) / (middles.High - middles.Low + new Vector4(1e-4f));
        int Slice(in Triangle triangle, int axis) =>
            Math.Min(Slices - 1, (int)((triangle.Box.Middle - middles.Low) * scale)[axis]);

        (float Cost, int Axis, int Cut) best = (float.MaxValue, 0, 0);
        Span<(Box Box, int Count)> slices = stackalloc (Box, int)[Slices];
        for (var axis = 0; axis < 3; axis++)
        {
            slices.Fill((Box.Empty, 0));
            foreach (ref var triangle in all)
            {
                ref var slice = ref slices[Slice(triangle, axis)];
                slice = (slice.Box.With(triangle.Box), slice.Count + 1);
            }
            for (var cut = 1; cut < Slices; cut++)
                if (Cost(slices[..cut]) + Cost(slices[cut..]) is var cost && cost < best.Cost)
                    best = (cost, axis, cut);
        }
        var first = 0;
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

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Hit(in Triangle triangle, Vector3 from, Vector3 way)
    {
        var across = Vector3.Cross(way, triangle.C);
        float area = Vector3.Dot(triangle.B, across);
        if (Abs(area) < 1e-12f)
            return float.MaxValue;
        var to = from - triangle.Corner;
        float u = Vector3.Dot(to, across) / area;
        if (u is < 0 or > 1)
            return float.MaxValue;
        var over = Vector3.Cross(to, triangle.B);
        float v = Vector3.Dot(way, over) / area,
            distance = Vector3.Dot(triangle.C, over) / area;
        return v < 0 || u + v > 1 || distance < 1e-4f ? float.MaxValue : distance;
    }
}

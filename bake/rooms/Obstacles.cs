/*
 * Answers which triangle a ray strikes first, and how far off, without trying them all. The
 * constructor numbers the triangles, and Grow sorts them with Split into branches of up to four
 * heaps, down to leaves of up to four triangles. Cast walks that tree with a stack of its own:
 * Enter stacks the boxes of a branch that are met, Meet tests the triangles of a leaf and shortens
 * the hit. A shorter hit in turn rules out boxes that still wait.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Four = System.Runtime.Intrinsics.Vector128<float>;

namespace Bake;

/// <summary>Where a ray ends: after which distance, in which triangle, and how near to its second and third corner.</summary>
readonly record struct Hit(float Distance, int Triangle = -1, float U = 0, float V = 0)
{
    public bool IsMiss => Triangle < 0;
}

/// <summary>What stands in the way of rays: a tree of boxes round triangles. A ray meets four boxes or four triangles at a time.</summary>
sealed class Obstacles
{
    /// <summary>
    /// Cast takes one entry off its stack and adds at most four, three more on balance. So 192
    /// entries last for 63 branches one below the other, 3 * 63 + 1 = 190; a much deeper tree could
    /// run past the end and throw.
    /// </summary>
    const int Ways = 4,
        Deepest = 192;

    /// <summary>Four points or directions, side by side.</summary>
    readonly record struct Points(Four X, Four Y, Four Z)
    {
        public Points(Vector3 all)
            : this(Vector128.Create(all.X), Vector128.Create(all.Y), Vector128.Create(all.Z)) { }

        public Points With(int lane, Vector3 point) =>
            new(
                X.WithElement(lane, point.X),
                Y.WithElement(lane, point.Y),
                Z.WithElement(lane, point.Z)
            );

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Points Less(in Points b) => new(X - b.X, Y - b.Y, Z - b.Z);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Four Dot(in Points b) => X * b.X + Y * b.Y + Z * b.Z;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Points Cross(in Points b) =>
            new(Y * b.Z - Z * b.Y, Z * b.X - X * b.Z, X * b.Y - Y * b.X);
    }

    /// <summary>Four boxes. Below each lies a branch, or with a negative number a leaf; 0 is nothing.</summary>
    record struct Branch(Points Low, Points High, Vector128<int> Below);

    /// <summary>Four triangles: a corner and the edges that leave it.</summary>
    record struct Leaf(Points Corner, Points B, Points C, Vector128<int> Numbers);

    readonly Branch[] branches;
    readonly Leaf[] leaves;

    /// <summary>Triangles are numbered through all drafts, in their order.</summary>
    public Obstacles(IEnumerable<Draft> drafts)
    {
        var corners = drafts
            .SelectMany(draft => draft.Triangles.Select(i => draft.Vertices[i].Place))
            .ToArray();
        var triangles = new Heaps.Triangle[corners.Length / 3];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = new(
                Heaps
                    .Box.Empty.With(corners[3 * i])
                    .With(corners[3 * i + 1])
                    .With(corners[3 * i + 2]),
                i
            );
        List<Branch> grown = [];
        List<Leaf> filled = [];
        Grow(triangles);
        branches = [.. grown];
        leaves = [.. filled];

        int Grow(Memory<Heaps.Triangle> all)
        {
            // The place is taken first so that the root gets 0. No branch has the root below it,
            // which leaves 0 free for an empty lane.
            int own = grown.Count;
            grown.Add(default);
            Branch branch = default;
            foreach (var (lane, heap) in Split(all).Index())
            {
                var box = Heaps.Around(heap.Span);
                // The count is read before the leaf is added, so it is the index that the leaf
                // will get: ~0 = -1 for the first, ~5 = -6 for the sixth.
                int below = heap.Length > Ways ? Grow(heap) : ~filled.Count;
                if (below < 0)
                    filled.Add(LeafOf(heap.Span, corners));
                branch = new(
                    branch.Low.With(lane, box.Low.AsVector3()),
                    branch.High.With(lane, box.High.AsVector3()),
                    branch.Below.WithElement(lane, below)
                );
            }
            grown[own] = branch;
            return own;
        }
    }

    /// <summary>Parts the largest heap until there are four.</summary>
    static List<Memory<Heaps.Triangle>> Split(Memory<Heaps.Triangle> all)
    {
        List<Memory<Heaps.Triangle>> heaps = [all];
        // Heaps of four or fewer fit a leaf and stay whole: seven triangles parted into 3 and 4
        // leave two lanes empty. Part leaves neither side empty, so Grow comes to an end.
        while (heaps.Count < Ways && heaps.MaxBy(h => h.Length) is { Length: > Ways } largest)
        {
            int first = Heaps.Part(largest.Span);
            heaps.Remove(largest);
            heaps.AddRange(largest[..first], largest[first..]);
        }
        return heaps;
    }

    static Leaf LeafOf(ReadOnlySpan<Heaps.Triangle> triangles, Vector3[] corners)
    {
        // Lanes without a triangle stay zero. Edges of no length make u and v NaN in Meet, where
        // comparisons with NaN fail, so such a lane is not hit.
        Leaf leaf = default;
        for (int lane = 0; lane < triangles.Length; lane++)
        {
            var own = corners.AsSpan(3 * triangles[lane].Number, 3);
            leaf = new(
                leaf.Corner.With(lane, own[0]),
                leaf.B.With(lane, own[1] - own[0]),
                leaf.C.With(lane, own[2] - own[0]),
                leaf.Numbers.WithElement(lane, triangles[lane].Number)
            );
        }
        return leaf;
    }

    /// <summary>How far a ray gets, at most <paramref name="far"/>.</summary>
    public float Free(Vector3 from, Vector3 way, float far) => Cast(from, way, far).Distance;

    /// <summary>The nearest triangle in a ray's way.</summary>
    /// <param name="shadowing">For shadows, any of the triangles with a number below this will do, and no other.</param>
    [SkipLocalsInit]
    public Hit Cast(Vector3 from, Vector3 way, float far, int shadowing = int.MaxValue)
    {
        // A way of 0 along an axis gives 1e12 here and not infinity, which times 0 would be NaN
        // for a start just on the side of a box.
        Points start = new(from),
            ways = new(way),
            over = new(Vector3.One / (way + new Vector3(1e-12f)));
        // A miss keeps far as its distance, which Free relies on. Distances count in lengths of
        // way, so way should have length 1.
        var hit = new Hit(far);
        Span<(int Node, float Near)> waiting = stackalloc (int, float)[Deepest];
        waiting[0] = default;
        for (int count = 1; count > 0; )
        {
            var (node, near) = waiting[--count];
            if (near > hit.Distance)
                continue;
            // A shadow ray stops at the first leaf where something is met, which need not be the
            // nearest. Other rays go on until nothing waits.
            if (node >= 0)
                count = Enter(branches[node], start, over, hit.Distance, waiting, count);
            else if (
                Meet(leaves[~node], start, ways, shadowing, ref hit)
                && shadowing < int.MaxValue
            )
                break;
        }
        return hit;
    }

    /// <summary>Adds the boxes that a ray passes to those that wait, the nearest last.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static int Enter(
        in Branch branch,
        in Points start,
        in Points over,
        float far,
        Span<(int Node, float Near)> waiting,
        int count
    )
    {
        Four near = Four.Zero,
            away = Vector128.Create(far);
        Between(
            (branch.Low.X - start.X) * over.X,
            (branch.High.X - start.X) * over.X,
            ref near,
            ref away
        );
        Between(
            (branch.Low.Y - start.Y) * over.Y,
            (branch.High.Y - start.Y) * over.Y,
            ref near,
            ref away
        );
        Between(
            (branch.Low.Z - start.Z) * over.Z,
            (branch.High.Z - start.Z) * over.Z,
            ref near,
            ref away
        );
        // A ray misses where it leaves by one side before it has entered by all. Empty lanes hold
        // a box of no size at the origin, which a ray may pass, so their 0 takes them out.
        uint met =
            Vector128.LessThanOrEqual(near, away).ExtractMostSignificantBits()
            & ~Vector128.Equals(branch.Below, default).ExtractMostSignificantBits();
        for (int first = count; met != 0; met &= met - 1)
        {
            int lane = BitOperations.TrailingZeroCount(met),
                place = count++;
            float distance = near[lane];
            // Distances 3, 1, 2 come to stand as 3, 2, 1, as Cast takes from the end. Entries
            // before first belong to other branches.
            for (; place > first && waiting[place - 1].Near < distance; place--)
                waiting[place] = waiting[place - 1];
            waiting[place] = (branch.Below[lane], distance);
        }
        return count;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Between(Four a, Four b, ref Four near, ref Four away)
    {
        // Against the way the high side comes first: from 6 with way -1, a box from 2 to 4 gives a
        // = 4 and b = 2, hence near 2 and away 4.
        near = Vector128.MaxNative(near, Vector128.MinNative(a, b));
        away = Vector128.MinNative(away, Vector128.MaxNative(a, b));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static bool Meet(in Leaf leaf, in Points start, in Points way, int below, ref Hit hit)
    {
        // Solves start + distance * way = Corner + u * B + v * C. The sign of the divisor is not
        // asked, so triangles are met from both sides. A ray along the plane divides by 0 and
        // fails the tests below.
        Points across = way.Cross(leaf.C),
            to = start.Less(leaf.Corner),
            up = to.Cross(leaf.B);
        Four share = Four.One / leaf.B.Dot(across),
            u = to.Dot(across) * share,
            v = way.Dot(up) * share,
            distance = leaf.C.Dot(up) * share;
        // The least distance of 1e-4 keeps a ray from meeting the triangle it starts on.
        uint met = (
            Vector128.GreaterThanOrEqual(u, Four.Zero)
            & Vector128.GreaterThanOrEqual(v, Four.Zero)
            & Vector128.LessThanOrEqual(u + v, Four.One)
            & Vector128.GreaterThan(distance, Vector128.Create(1e-4f))
            & Vector128.LessThan(distance, Vector128.Create(hit.Distance))
            & Vector128.LessThan(leaf.Numbers, Vector128.Create(below)).AsSingle()
        ).ExtractMostSignificantBits();
        for (uint left = met; left != 0; left &= left - 1)
            if (BitOperations.TrailingZeroCount(left) is var lane && distance[lane] < hit.Distance)
                hit = new(distance[lane], leaf.Numbers[lane], u[lane], v[lane]);
        return met != 0;
    }
}

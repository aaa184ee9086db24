using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The process's memory, the libraries' included.</summary>
static unsafe class Heap
{
    const int TrimThreshold = -1, // as the allocator numbers its settings
        MapThreshold = -3,
        ArenaLimit = -8;

    /// <summary>The bytes from which a thing counts as large: pictures do, most of what a frame needs for a moment does not.</summary>
    const int Large = 256 << 10,
        Lasting = 128 << 10,
        FreeForFrames = 64 << 20,
        Idle = 12 << 20,
        Much = 24 << 20;

    static readonly TimeSpan settling = TimeSpan.FromSeconds(2.5),
        finding = TimeSpan.FromSeconds(1);
    static readonly nint set = Find("mallopt"),
        trim = Find("malloc_trim"),
        info = Find("mallinfo2");
    static readonly Timer timer = new(static _ => Shrunk());
    static volatile int step;
    static bool wasCollected;
    static long quietUntil;

    /// <summary>The whole process's memory after the last trimming. What lies free need not count in it: its pages may be the system's already.</summary>
    static long kept;

    /// <summary>The least that the collector has held in this scene.</summary>
    static long held = long.MaxValue;

    /// <summary>Somebody gave the process another allocator, which knows no such settings.</summary>
    static bool isOther;

    static nint Find(string name) => Native.Find("libc.so.6", name);

    /// <summary>
    /// Called at the start: what is large then goes back to the system as soon as it is freed. Left to itself, the allocator soon puts it
    /// among small things, and one of those is enough to keep its place for ever.
    /// </summary>
    public static void Prepare()
    {
        if (set == 0)
            return;
        Set(MapThreshold, Large);
        Set(TrimThreshold, FreeForFrames); // or every frame would give its memory back, and fetch it again
        Set(ArenaLimit, 2);
    }

    static void Set(int what, int value) => ((delegate* unmanaged<int, int, int>)set)(what, value);

    /// <summary>
    /// Until this is disposed of, what is at least so large lies in pages of its own. They only count once something is written to them,
    /// and go back to the system as soon as it is freed. Among what each frame needs for a moment, it would leave gaps that never close.
    /// </summary>
    public static Lease Apart(int size) => set == 0 || isOther ? default : new(size);

    /// <summary>Finds room for a picture or a mesh that stays. Small ones may lie anywhere.</summary>
    public static Lease ApartFor(int bytes) => bytes >= Lasting ? Apart(Lasting) : default;

    /// <summary>
    /// Whatever its settings are, the allocator prefers a gap among other things. So all gaps are taken meanwhile. One thread at a time:
    /// the settings are the whole process's, and pictures are unpacked beside the game too.
    /// </summary>
    public readonly ref struct Lease
    {
        const int Most = 8192;
        const nuint IsApart = 2, // the allocator's own mark, before each piece
            Page = 4096;

        static readonly Lock turn = new();

        /// <summary>Each gap holds the place of the one that was taken before it.</summary>
        readonly void** last;

        internal Lease(int size)
        {
            turn.Enter();
            Set(MapThreshold, size);
            bool apart = false;
            for (int i = 0; i < Most && !apart; i++)
            {
                var gap = (void**)NativeMemory.Alloc((nuint)size);
                *gap = last;
                last = gap;
                apart = (nuint)gap % Page != 0 && (((nuint*)gap)[-1] & IsApart) != 0; // before a page may be nothing at all
            }
            isOther = !apart;
        }

        public void Dispose()
        {
            if (last == null)
                return;
            for (var gap = last; gap != null; )
            {
                var before = (void**)*gap;
                NativeMemory.Free(gap);
                gap = before;
            }
            Set(MapThreshold, Large);
            turn.Exit();
        }
    }

    /// <summary>What the collector keeps from the system beyond what the last collection left alive.</summary>
    static long Spare
    {
        get
        {
            var heap = GC.GetGCMemoryInfo(GCKind.Any);
            return heap.TotalCommittedBytes - heap.HeapSizeBytes + heap.FragmentedBytes;
        }
    }

    /// <summary>All that nobody holds any more goes back to the system. This takes a long frame.</summary>
    /// <param name="ifMuch">The collector's part only where it is worth a long frame.</param>
    public static void Clear(bool ifMuch)
    {
        if (!ifMuch || Spare >= Much / 2)
        {
            Compact();
            GC.WaitForPendingFinalizers();
            if (Gpu.IsThere)
                Gpu.Sweep();
        }
        held = long.MaxValue; // the new scene needs what it needs
        Trim();
    }

    static void Compact() =>
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    /// <summary>The same for the libraries: what lies free between their things. Meanwhile they can fetch none.</summary>
    static void Trim()
    {
        if (trim != 0)
            ((delegate* unmanaged<nuint, int>)trim)(0);
        kept = Environment.WorkingSet;
    }

    /// <summary>
    /// After a frame, while the renderer still holds what it needed. Whatever lies free then was for larger frames, such as those of a
    /// moving camera, and would stay for as long as the player rests.
    /// </summary>
    /// <param name="isAtRest">A moving camera needs all of it again at once, and fetching it anew takes longer than the frame itself.</param>
    public static void Tidy(bool isAtRest)
    {
        if (IsPutOff)
            return;
        long now = Environment.WorkingSet;
        if (isAtRest && now - kept >= Idle && Free >= Idle)
            Trim();
        else
            kept = Math.Min(kept, now);
        TidyObjects();
    }

    /// <summary>
    /// While memory is plenty, the collector lets old garbage lie for many minutes. So once it holds much more than it could do with before,
    /// it is told to look.
    /// </summary>
    static void TidyObjects()
    {
        long now = GC.GetGCMemoryInfo(GCKind.Any).TotalCommittedBytes;
        if (now - held < Much)
        {
            held = Math.Min(held, now);
            return;
        }
        held = now;
        Shrink();
    }

    /// <summary>What the allocator keeps for later.</summary>
    static long Free => info == 0 ? 0 : ((delegate* unmanaged<Holdings>)info)().Free;

    /// <summary>The allocator's own record, of which only one number matters here.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 80)]
    struct Holdings
    {
        [FieldOffset(64)]
        public long Free;
    }

    /// <summary>A little later, once the next scene has made its own garbage.</summary>
    public static void Shrink()
    {
        step = 0;
        timer.Change(settling, Timeout.InfiniteTimeSpan);
    }

    /// <summary>A game against the clock calls this in every frame: until it ends, no shrinking holds one up.</summary>
    public static void PutOff() =>
        Volatile.Write(ref quietUntil, Environment.TickCount64 + (long)settling.TotalMilliseconds);

    static bool IsPutOff => Environment.TickCount64 < Volatile.Read(ref quietUntil);

    /// <summary>
    /// First, beside the game, what nobody holds any more is found; its pictures are freed before the next frame is drawn, and go back to
    /// the system. Then a frame waits, but only where much can go back: a call, for instance, unpacks all of a figure's pictures.
    /// </summary>
    static void Shrunk()
    {
        if (IsPutOff)
        {
            timer.Change(settling, Timeout.InfiniteTimeSpan);
            return;
        }
        switch (step++)
        {
            case 0:
                GC.Collect(2, GCCollectionMode.Forced, blocking: false);
                wasCollected = true;
                timer.Change(finding, Timeout.InfiniteTimeSpan);
                break;
            case 1:
                Trim();
                timer.Change(finding, Timeout.InfiniteTimeSpan);
                break;
            case var _ when Spare > Much:
                Compact();
                break;
        }
    }

    /// <summary>True once after each collection: the canvas painter is to do the same, on its own thread.</summary>
    public static bool WasCollected() => Interlocked.Exchange(ref wasCollected, false);
}

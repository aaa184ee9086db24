using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The process's memory, the libraries' included.</summary>
static unsafe class Heap
{
    static readonly TimeSpan settling = TimeSpan.FromSeconds(2.5);
    static readonly nint trim =
        NativeLibrary.TryLoad("libc.so.6", out var libc)
        && NativeLibrary.TryGetExport(libc, "malloc_trim", out var found)
            ? found
            : 0;
    static readonly Timer timer = new(static _ => GiveBack());
    static volatile bool isDue;

    /// <summary>A little later, once the next scene has made its own garbage.</summary>
    public static void Shrink()
    {
        isDue = true;
        timer.Change(settling, Timeout.InfiniteTimeSpan);
    }

    /// <summary>A shrinking that is due begins its wait anew.</summary>
    public static void PutOff()
    {
        if (isDue)
            Shrink();
    }

    static void GiveBack()
    {
        isDue = false;
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (trim != 0) // this allocator keeps freed pictures for ever unless it is asked
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}

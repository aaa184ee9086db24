using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Functions of libraries that a machine may lack.</summary>
static class Native
{
    /// <summary>Where the function is, or 0.</summary>
    public static nint Find(string library, string function) =>
        NativeLibrary.TryLoad(library, out nint found)
        && NativeLibrary.TryGetExport(found, function, out nint place)
            ? place
            : 0;
}

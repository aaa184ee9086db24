using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>
/// Stands before some functions of a software renderer, for the game's own calls and the canvas painter's, and sees to it that what they
/// leave behind lies apart. Otherwise it lies among what each frame needs for a moment, and no page there is ever free again.
/// </summary>
static unsafe class Driver
{
    /// <summary>Of each program the renderer keeps up to five copies, scattered thinly over pieces of 32 KB. Apart, most of their pages stay empty.</summary>
    const int ProgramPiece = 32_000;

    static delegate* unmanaged<uint, void> link;
    static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> picture;
    static delegate* unmanaged<uint, int, uint, int, int, void> storage,
        buffer;

    /// <summary>A function by its name, as <c>SDL_GL_GetProcAddress</c> answers.</summary>
    public static nint Find(string name)
    {
        var found = SDL3.SDL_GL_GetProcAddress(name);
        if (found == 0)
            return found;
        switch (name)
        {
            case "glLinkProgram":
                link = (delegate* unmanaged<uint, void>)found;
                return (nint)(delegate* unmanaged<uint, void>)&Link;
            case "glTexImage2D":
                picture = (delegate* unmanaged<
                    uint,
                    int,
                    int,
                    int,
                    int,
                    int,
                    uint,
                    uint,
                    void*,
                    void>)found;
                return (nint)
                    (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)
                        &Picture;
            case "glTexStorage2D":
                storage = (delegate* unmanaged<uint, int, uint, int, int, void>)found;
                return (nint)(delegate* unmanaged<uint, int, uint, int, int, void>)&Storage;
            case "glRenderbufferStorageMultisample":
                buffer = (delegate* unmanaged<uint, int, uint, int, int, void>)found;
                return (nint)(delegate* unmanaged<uint, int, uint, int, int, void>)&Buffer;
            default:
                return found;
        }
    }

    [UnmanagedCallersOnly]
    static void Link(uint program)
    {
        using (Gpu.IsSoftware ? Heap.Apart(ProgramPiece) : default)
            link(program);
    }

    [UnmanagedCallersOnly]
    static void Picture(
        uint target,
        int level,
        int form,
        int width,
        int height,
        int border,
        uint order,
        uint type,
        void* pixels
    )
    {
        using (Space(width * height * 4))
            picture(target, level, form, width, height, border, order, type, pixels);
    }

    [UnmanagedCallersOnly]
    static void Storage(uint target, int levels, uint form, int width, int height)
    {
        using (Space(width * height * 4))
            storage(target, levels, form, width, height);
    }

    [UnmanagedCallersOnly]
    static void Buffer(uint target, int samples, uint form, int width, int height)
    {
        using (Space(width * height * 4))
            buffer(target, samples, form, width, height);
    }

    /// <summary>Finds room for so many bytes that stay with the renderer. A graphics card has a memory of its own.</summary>
    public static Heap.Lease Space(int bytes) => Gpu.IsSoftware ? Heap.ApartFor(bytes) : default;
}

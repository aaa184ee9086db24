using SkiaSharp;

namespace Engine;

/// <summary>
/// Stays the small file that it came from until it is to be seen, and is then unpacked beside the game. Only its first painting waits for
/// that. A damaged one stays clear, and is logged.
/// </summary>
public sealed class PackedPicture(byte[] file, int width, int height) : Picture
{
    byte[]? file = file;
    Task<SKImage?>? coming;

    public override float Width => width;
    public override float Height => height;

    /// <summary>It will be seen soon.</summary>
    public void Unpack()
    {
        if (file is not { } packed)
            return;
        file = null;
        coming = Start(packed, Name);
    }

    /// <summary>Apart, since a closure within <see cref="Unpack"/> would be garbage of every call.</summary>
    static Task<SKImage?> Start(byte[] packed, string name) =>
        Task.Run(() => Pictures.Unpack(packed, name));

    public override SKImage? Pixels(int width, int height)
    {
        Unpack();
        return coming!.Result;
    }
}

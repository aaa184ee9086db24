namespace Engine;

/// <summary>What the engine itself can load. Games add their own types.</summary>
static class Loaders
{
    public static void Register()
    {
        Resources.Know(Pictures.Load);
        Resources.Know(Filter.Load);
        Resources.Know(ControllerData.Open);
        Resources.Know(path =>
            Baked(path, ".png", Texture.DecodeSoon)
            ?? Baked($"textures/{path}", ".png", Texture.DecodeSoon)
        );
        Resources.Know(path => Baked(path, ".mesh", static (bytes, _) => MeshFile.Read(bytes)));
        Resources.Know(path => Baked(path, ".clip", static (bytes, _) => ClipData.Read(bytes)));
        Resources.Know(path => Baked(path, ".sound", AudioFile.Read));
    }

    /// <summary>Names may hold dots, so the ending is added, never replaced.</summary>
    static T? Baked<T>(string path, string ending, Func<byte[], string, T?> read)
        where T : class =>
        (
            Resources.Baked.Load(path)
            ?? Resources.Baked.Load(path + ending)
            ?? Resources.Baked.Load("textures/" + path + ending)
        )
            is { } bytes
            ? read(bytes, path)
            : null;
}

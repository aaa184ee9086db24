using System.Text;

namespace Engine;

/// <summary>Everything loadable, by path and type. A missing thing, a damaged one and one of another type are null.</summary>
public static class Resources
{
    public static Baked Baked { get; } = new(Files.Root);

    static readonly Dictionary<Type, Func<string, object?>> loaders = new()
    {
        [typeof(Picture)] = Pictures.Load,
        [typeof(Filter)] = Filter.Load,
        [typeof(ClipData)] = ClipData.Open,
        [typeof(ControllerData)] = ControllerData.Open,
        [typeof(string)] = path =>
            Files.Text(path)
            ?? (Baked.Load(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null),
        [typeof(byte[])] = path => Bytes(path),
        [typeof(MeshFile)] = path =>
            Bytes(path, ".mesh") is { } bytes ? MeshFile.Read(bytes) : null,
        [typeof(Texture)] = path =>
            (Bytes(path, ".png") ?? Bytes("textures/" + path, ".png")) is { } bytes
                ? Texture.Decode(bytes, path)
                : null,
        [typeof(Material)] = Material.Parse,
    };
    static readonly Shelf<(Type, string)> kept = new();
    static readonly HashSet<string> missed = [];

    /// <summary>A baked file or one of content/, with or without its extension.</summary>
    static byte[]? Bytes(string path, string extension = "")
    {
        if (Baked.Load(path) is { } baked)
            return baked;
        var file = System.IO.Path.Combine(Files.Content, path);
        if (File.Exists(file))
            return File.ReadAllBytes(file);
        return extension == "" ? null : Bytes(path + extension);
    }

    /// <summary>Whoever knows a type teaches how to load it.</summary>
    public static void Know<T>(Func<string, T?> load)
        where T : class => loaders[typeof(T)] = load;

    public static bool Knows(Type type) => loaders.ContainsKey(type);

    public static T? Load<T>(string path)
        where T : class => (T?)Load(typeof(T), path);

    public static object? Load(Type type, string path)
    {
        var found = kept.Find((type, path));
        if (found is not (null or Thing { IsGone: true }))
            return found;
        if (!loaders.TryGetValue(type, out var load))
            throw new InvalidOperationException($"nobody loads a {type.Name}");
        try
        {
            found = load(path);
        }
        catch (Exception e)
        {
            Log.Error($"{path}: {e.Message}");
            found = null;
        }
        if (found is null)
        {
            if (missed.Add($"{type.Name} {path}"))
                Log.Warning($"no {type.Name.ToLowerInvariant()} '{path}'");
            return null;
        }
        if (type != typeof(string) && type != typeof(byte[]))
            kept.Put((type, path), found);
        return found;
    }

    /// <summary>Lets go of what the last few scenes have not asked for; the memory of what nobody else holds goes back to the system.</summary>
    public static void Tidy()
    {
        kept.Age();
        if (Graphics.Current is not { } graphics)
            return;
        // The canvas painter would keep every picture and shadow of every scene, up to some hundred megabytes.
        graphics.Skia.PurgeUnlockedResources(scratchResourcesOnly: false);
        SkiaSharp.SKGraphics.PurgeResourceCache();
        Heap.Shrink();
    }

    /// <summary>The next one who asks for such a thing gets a new one.</summary>
    public static void Forget<T>() => kept.Remove(static key => key.Item1 == typeof(T));
}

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
        [typeof(ControllerData)] = ControllerData.Open,
        [typeof(Material)] = Material.Parse,
        [typeof(string)] = path =>
            Files.Text(path)
            ?? (Baked.Load(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null),
        [typeof(byte[])] = Bytes,
        [typeof(Texture)] = path =>
            Read(path, ".png", Texture.DecodeSoon)
            ?? Read(path, ".jpg", Texture.DecodeSoon)
            ?? Read("textures/" + path, ".png", (bytes, _) => Texture.DecodeSoon(bytes, path)),
        [typeof(MeshFile)] = path =>
            Find(path, ".mesh") is { } file ? MeshFile.Read(File.OpenRead(file)) : null,
        [typeof(ClipData)] = path => Read(path, ".clip", static (bytes, _) => ClipData.Read(bytes)),
        [typeof(AudioClip)] = path => Read(path, ".sound", AudioFile.Read),
    };
    static readonly Shelf<(Type, string)> kept = new();
    static readonly HashSet<string> missed = [];

    /// <summary>A baked file, or one of content/. Any thread may ask, while <see cref="Load{T}"/> belongs to the main one.</summary>
    public static byte[]? Bytes(string path) =>
        Baked.Load(path)
        ?? (
            Path.Combine(Files.Content, path) is var file && File.Exists(file)
                ? File.ReadAllBytes(file)
                : null
        );

    /// <summary>A baked file. Names may hold dots, so the ending is added, never replaced.</summary>
    static string? Find(string path, string ending) =>
        Baked.Find(path) ?? Baked.Find(path + ending);

    static T? Read<T>(string path, string ending, Func<byte[], string, T?> read)
        where T : class =>
        Find(path, ending) is { } file ? read(File.ReadAllBytes(file), path) : null;

    /// <summary>Whoever knows a type teaches how to load it.</summary>
    public static void Know<T>(Func<string, T?> load)
        where T : class => loaders[typeof(T)] = load;

    public static bool Knows(Type type) => loaders.ContainsKey(type);

    public static T? Load<T>(string path)
        where T : class => (T?)Load(typeof(T), path);

    public static object? Load(Type type, string path)
    {
        object? found = kept.Find((type, path));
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

    /// <summary>Frees the memory of a scene that has gone, a little later.</summary>
    public static void Tidy()
    {
        kept.Tidy();
        Trim();
    }

    /// <summary>
    /// Lets go of everything that nobody uses now. The next collection takes it, and it is loaded anew when it is asked for. Whatever was
    /// large ends with this, or a long stay at home piles it all up.
    /// </summary>
    public static void UnloadUnused()
    {
        kept.LetGo();
        Trim();
    }

    /// <summary>Frees the memory of something large that was on the screen, a little later. No frame waits for that.</summary>
    public static void Trim()
    {
        if (Graphics.Current is not null)
            Heap.Shrink();
    }

    /// <summary>A game against the clock calls this in every frame, so that memory is not tidied before it ends.</summary>
    public static void PutOffTrim() => Heap.PutOff();

    /// <summary>
    /// Gives the old scene's memory back to the system, behind the cover between two scenes, when nothing of it is left. This takes a long
    /// frame.
    /// </summary>
    /// <param name="ifMuch">The new scene is there already: the collector's part only where it is worth a long frame.</param>
    public static void Clear(bool ifMuch = false)
    {
        if (Graphics.Current is not { } graphics)
            return;
        if (!ifMuch)
        {
            kept.LetGo();
            Renderer.Shed();
        }
        graphics.Purge();
        SkiaSharp.SKGraphics.PurgeResourceCache();
        Heap.Clear(ifMuch);
    }

    /// <summary>The next one who asks for such a thing gets a new one.</summary>
    public static void Forget<T>() => kept.Remove(static key => key.Item1 == typeof(T));
}

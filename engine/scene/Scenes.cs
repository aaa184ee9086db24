using Engine.Stored;

namespace Engine;

/// <summary>One loaded scene. Its number is its place in content/scenes/order.txt, -1 when it is not listed.</summary>
public sealed record Scene(string Name, int Number, Node Root);

/// <summary>A scene on its way. It can be held back ready, and shown by letting go.</summary>
public sealed class SceneLoading : IPending
{
    internal Action Finish = static () => { };
    internal string Name = "";

    public float Progress { get; internal set; }
    public bool Hold { get; set; }
    public bool IsDone { get; internal set; }
}

/// <summary>Loads and unloads scenes, one at a time or side by side. For a moment there may be none.</summary>
public sealed class Scenes
{
    readonly World world;
    readonly Views views;
    readonly string[] order;
    readonly List<Scene> loaded = [];
    readonly List<SceneLoading> coming = [];

    public Scenes(World world, Views views)
    {
        this.world = world;
        this.views = views;
        order =
        [
            .. (Files.Text("scenes/order.txt") ?? "").Split(
                '\n',
                StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries
            ),
        ];
    }

    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>The one loaded last, or null.</summary>
    public Scene? Current => loaded.Count > 0 ? loaded[^1] : null;

    /// <summary>Names by number; number 0 is loaded at the start.</summary>
    public IReadOnlyList<string> Order => order;
    public bool IsLoading => coming.Count > 0;

    /// <summary>Raised after the scene's objects are created.</summary>
    public event Action<Scene>? SceneLoaded;
    public event Action<Scene>? SceneUnloaded;

    /// <summary>The old scenes are gone, and the next one is not made yet.</summary>
    public event Action? Emptied;

    /// <summary>There is no scene of that name, or its text is damaged.</summary>
    public event Action<string>? SceneRefused;

    public bool Exists(string name) => views.Plan("scenes/" + name) is not null;

    /// <summary>Says that there is no such scene.</summary>
    public void Refuse(string name)
    {
        Log.Error($"no scene '{name}'");
        SceneRefused?.Invoke(name);
    }

    /// <summary>
    /// Loads a scene inside the call; the caller's own object may die with its scene. Null, logged, when there is no such scene: then
    /// nothing changes.
    /// </summary>
    /// <param name="brought">The scene's view, when it is none of the game's own.</param>
    public Scene? Load(string name, bool beside = false, Plan? brought = null)
    {
        if ((brought ?? views.Plan("scenes/" + name)) is not { } plan)
        {
            Refuse(name);
            return null;
        }
        if (!beside)
        {
            foreach (var old in loaded.ToArray())
                Unload(old);
            Emptied?.Invoke();
            plan = brought ?? views.Plan("scenes/" + name)!; // the window may ask for its other form
        }
        world.RunStarts(); // the new objects find all earlier ones started
        var root = new Node(world, world.Root) { Name = name };
        var scene = new Scene(name, Array.IndexOf(order, name), root);
        loaded.Add(scene);
        plan.Create(root);
        SceneLoaded?.Invoke(scene);
        return scene;
    }

    public Scene? Load(int number, bool beside = false) =>
        Load(order.ElementAtOrDefault(number) ?? "order", beside);

    /// <summary>Loads a scene over the next frames: first the view is read, then its objects are made.</summary>
    public SceneLoading LoadLater(string name, bool beside = false, Plan? brought = null)
    {
        var loading = new SceneLoading { Name = name, Finish = () => Load(name, beside, brought) };
        coming.Add(loading);
        return loading;
    }

    public void Unload(Scene scene)
    {
        if (!loaded.Remove(scene))
            return;
        scene.Root.Destroy();
        SceneUnloaded?.Invoke(scene);
        Resources.Tidy();
    }

    /// <summary>The host calls this once a frame.</summary>
    public void Step()
    {
        if (coming.Count == 0)
            return;
        foreach (var loading in coming.ToArray())
        {
            if (loading.Progress < .9f)
            {
                Exists(loading.Name);
                loading.Progress = .9f;
                continue;
            }
            if (loading.Hold)
                continue;
            coming.Remove(loading);
            loading.Progress = 1;
            loading.Finish();
            loading.IsDone = true;
        }
    }
}

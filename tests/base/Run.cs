using Bake;

namespace Tests;

/// <summary>A game without a window, with a player's folder of its own. Steps frames until something holds.</summary>
sealed class Run : IDisposable
{
    static readonly Lazy<byte[]> database = new(static () =>
        new DatabaseBaker().Jobs(new Content(Files.Root)).Single().Make()
    );

    readonly string data = Directory.CreateTempSubdirectory("hemline-test-").FullName;

    public Run()
    {
        Files.Data = data;
        Shipped = Path.Combine(data, "shipped.db");
        File.WriteAllBytes(Shipped, database.Value);
        Directory.CreateDirectory(Path.Combine(data, "DB"));
        File.Copy(Shipped, Path.Combine(data, "DB", "game.db"));
        Engine.Log.Written += Listen;
        Begin();
    }

    public string Shipped { get; }
    public string Database => Path.Combine(data, "DB", "game.db");
    public HeadlessHost Host { get; private set; } = null!;
    public List<string> Log { get; } = [];
    public GameApplication Application => GameApplication.Instance;

    void Listen(LogLine line) => Log.Add(line.ToString());

    void Begin()
    {
        Host = new HeadlessHost();
        Settings.Set(OffersFeature.QuietKey, 1);
    }

    /// <summary>Goes through the whole start, into a scene. A career that is opened on the way has no tutorial.</summary>
    public Run Boot(string scene = "Empty")
    {
        var node = new Node(Host.World, Host.World.Root) { Active = false };
        node.Add<GameInitializer>().openingScene = scene;
        node.Active = true;
        Until(() =>
            Host.Scenes.Current?.Name == scene && Application.SceneManager.PendingLoad is null
        );
        if (scene != "Loading")
            return this;
        Until(() =>
        {
            Host.World.First<GameAgeGateManagerView>()?.Answer(GameAgeGateManagerView.SkipAge);
            return KivoMainController.sceneSwitchControl.Live() is not null;
        });
        GuideControl.SkipAll();
        return this;
    }

    /// <summary>Starts the application alone, with more in it than its view says.</summary>
    public void Open(Action<Node> change)
    {
        var hidden = new Node(Host.World, Host.World.Root) { Active = false };
        var node = Host.Views.Create("Framework/Orvell_Application", hidden)!;
        change(node);
        node.MoveTo(Host.World.Kept);
        var application = node.Get<GameApplication>()!;
        application.StartRoutine(application.Init());
    }

    /// <summary>The player closes the game and starts it again.</summary>
    public void Restart(string scene = "Empty")
    {
        End();
        Begin();
        Boot(scene);
    }

    void End()
    {
        Host.End(); // nothing writes into the folder any more
        Host.Scenes.Current?.Root.Destroy(); // screens that exist once would else be found again by the next run
        if (GameApplication.Exists)
            Application.Node.Destroy();
        Step();
        Host.Dispose();
    }

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
            Host.Step();
    }

    public void Until(Func<bool> holds, double seconds = 30)
    {
        for (double end = Host.World.RealTime + seconds; !holds(); Step())
            Assert.True(
                Host.World.RealTime < end,
                "it never came; the log ends with\n" + string.Join('\n', Log.TakeLast(30))
            );
    }

    public T Get<T>() => IocRoot.Current!.GameRoot!.Context.Binder.Get<T>();

    public void Dispose()
    {
        Engine.Log.Written -= Listen;
        End();
        Directory.Delete(data, true);
    }
}

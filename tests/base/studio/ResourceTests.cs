namespace Tests;

/// <summary>What the configuration puts into bundles, and how long it stays.</summary>
public sealed class ResourceTests : IDisposable
{
    readonly string root = ResourceManager.StreamingRoot;
    readonly string folder = Directory.CreateTempSubdirectory("hemline-test-").FullName;

    public void Dispose()
    {
        ResourceManager.StreamingRoot = root;
        Directory.Delete(folder, true);
    }

    void Write(string path, string text) =>
        Files.Write(Path.Combine(folder, "_resources/google", path), text);

    static void Load(params string[] ids)
    {
        var all = new GroupLoadRequest<string>(ids, ResourceManager.LoadAssetBundleAsync);
        for (int steps = 0; all.MoveNext(); steps++)
            Assert.InRange(steps, 0, 1000);
    }

    static Picture? Coat => ResourceManager.Load<Picture>("wardrobe/coat");

    [Fact]
    public void A_bundle_serves_its_things_while_somebody_needs_it()
    {
        ResourceManager.StreamingRoot = folder;
        Write("assetbundle/thread", "coat = coat");
        Write("assetbundle/shop", "");
        Write("assetbundle/torn", "coat");
        Assert.True(
            ResourceManager.Init(
                """
                { "LocationDatas": [ { "Id": "here", "AssetBundleDatas": [
                  { "Id": "thread", "ResourceDatas": [ { "Path": "wardrobe/coat", "Type": "Engine.Picture" } ] },
                  { "Id": "shop", "Dependencies": [ "thread" ] },
                  { "Id": "torn", "Dependencies": [ "thread" ] } ] } ] }
                """
            )
        );
        try
        {
            Load("thread"); // its location is not there yet
            Assert.Null(Coat);
            ResourceManager.LoadLocationAsync("here")!.MoveNext();
            Load("shop", "torn");
            Assert.NotNull(Coat);

            ResourceManager.UnloadAssetBundle("thread"); // the shop still needs it, the torn one does not count
            Assert.NotNull(Coat);
            ResourceManager.UnloadAssetBundle("shop");
            Assert.Null(Coat);
        }
        finally
        {
            ResourceManager.Init("{}");
        }
    }

    [Fact]
    public void Without_its_configuration_the_game_does_not_begin()
    {
        using var run = new Run();
        ResourceManager.StreamingRoot = folder;
        run.Host.Scenes.Load("Boot");
        run.Until(() => run.Host.IsOver);
        Assert.Contains(run.Log, line => line.EndsWith("failed to start the application"));
    }

    /// <summary>A location or bundle that fails would hold the start for ever.</summary>
    [Fact]
    public void The_shipped_configuration_fills_the_bar_and_serves_its_pictures()
    {
        using var run = new Run();
        var bar = run.Host.Scenes.Load("Boot")!.Root.FirstBelow<Tape>(hidden: true)!;
        run.Until(() => bar.Amount == 1);
        run.Until(() => run.Host.Scenes.Current?.Name == "Loading");
        Assert.NotNull(ResourceManager.Load<Picture>("marks/gem"));
    }
}

/*
 * Checks how configured locations and bundles are loaded, shared, refused and dropped, and how
 * text tables and languages fall back. Pack writes a small ZIP bundle into a temporary folder,
 * Configure points the game's static settings at that folder, and Load drives a group request to
 * its end. In the bundle tests Pack and Configure come first, then LoadLocation, then the bundle
 * itself. The settings belong to the process and not to a run, so Dispose puts them back after
 * each test.
 */
using System.IO.Compression;
using System.Numerics;
using System.Text;
using Engine.Stored;

namespace Tests;

/// <summary>What the configuration puts into bundles, and how long it stays.</summary>
public sealed class ResourceTests : IDisposable
{
    /// <summary>
    /// Read when the instance is built, before a test can replace the static root, so that Dispose
    /// can restore it.
    /// </summary>
    readonly string root = KivoPlatform.StreamingRoot;
    readonly string folder = Directory.CreateTempSubdirectory("hemline-test-").FullName;

    /// <summary>
    /// Later tests share these statics: without the reset they would look for their content in a
    /// folder that is deleted here.
    /// </summary>
    public void Dispose()
    {
        KivoPlatform.StreamingRoot = root;
        GameApplication.Configure("connection", null);
        ResourceManager.Init("{}");
        Directory.Delete(folder, true);
    }

    void Pack(string id, params (string Name, string Text)[] entries)
    {
        // The archive has to be disposed before ToArray, because a ZIP gets its directory of
        // entries only then. In Create mode one entry can be open at a time, so each is closed
        // within its turn of the loop.
        using var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
            foreach (var (name, text) in entries)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        // The path repeats what Configure sets: the "_resources" server folder, then the platform
        // directory "google". Change both together.
        Files.Write(Path.Combine(folder, "_resources/google/assetbundle", id), packed.ToArray());
    }

    /// <summary>Holders last for the whole process, so each test has ids of its own.</summary>
    void Configure(string location, LocationType kind, string bundles)
    {
        KivoPlatform.StreamingRoot = folder;
        GameApplication.Configure(
            "connection",
            $$"""{"bundleServer":"file://{{folder}}/_resources"}"""
        );
        ResourceManager.PlatformDirectory = "google";
        Assert.True(
            ResourceManager.Init(
                $$"""{ "LocationDatas": [ { "Id": "{{location}}", "Location": {{(int)kind}}, "AssetBundleDatas": [ {{bundles}} ] } ] }"""
            )
        );
    }

    static string Load(params string[] ids)
    {
        // The request is stepped by hand, so no running game is needed. The limit of 1000 steps
        // turns a request that never ends into a failed test.
        var all = new GroupLoadRequest<string>(ids, ResourceManager.LoadAssetBundleAsync);
        for (int steps = 0; all.MoveNext(); steps++)
            Assert.InRange(steps, 0, 1000);
        return all.Error;
    }

    /// <summary>
    /// Asks the manager anew at each use, so it shows whether the coat can be had at that moment;
    /// null means that its bundle is not loaded.
    /// </summary>
    static string? Coat => ResourceManager.Load<string>("wardrobe/coat");

    [Fact]
    public void A_bundle_serves_its_things_while_somebody_needs_it()
    {
        Pack("thread", ("coat", "tweed"));
        // The shop is a valid archive without entries, of use only for its dependency. The torn
        // bundle is plain text instead of a ZIP, so it is found but cannot be read.
        Pack("shop");
        Files.Write(Path.Combine(folder, "_resources/google/assetbundle/torn"), "coat");
        // The thread bundle names itself and an unknown bundle as dependencies. Loading must
        // neither run in a circle nor fail over them.
        Configure(
            "here",
            LocationType.Streaming,
            """
            { "Id": "thread", "Dependencies": [ "thread", "unknown" ], "ResourceDatas": [ { "Path": "wardrobe/coat", "Type": "System.String" } ] },
            { "Id": "shop", "Dependencies": [ "thread" ] },
            { "Id": "torn", "Dependencies": [ "thread" ] }
            """
        );
        Load("thread"); // its location is not there yet
        Assert.Null(Coat);
        ResourceManager.LoadLocation("here");

        // Unloading before the first step cancels the request: it ends at once and leaves no
        // loaded holder behind.
        var begun = ResourceManager.LoadAssetBundleAsync("shop")!;
        ResourceManager.UnloadAssetBundle("shop");
        Assert.False(begun.MoveNext());
        Assert.Null(ResourceManager.GetLoadedAssetBundleHolder("shop"));

        // The number in the message is the place in the list of ids, so 1 is "torn", while "shop"
        // at 0 loads without an error.
        Assert.Equal("1: error [load finish [failed].].\n", Load("shop", "torn"));
        ResourceManager.UnloadAssetBundle("thread"); // the shop still needs it, the torn one does not count
        Assert.Equal("tweed", Coat);
        // The shop was the last to need the thread, so unloading the shop takes the coat away too,
        // although the thread is not named here.
        ResourceManager.UnloadAssetBundle("shop");
        Assert.Null(Coat);

        // Loading the shop alone brings the thread along again, this time without a request to
        // step. One MoveNext is then enough for the asset to be there.
        ResourceManager.LoadAssetBundle("shop");
        var request = ResourceManager.LoadAsync<string>("wardrobe/coat")!;
        request.MoveNext();
        Assert.Equal("tweed", request.Asset);
        ResourceManager.UnloadAssetBundle("shop");
        Assert.Null(Coat);
    }

    [Fact]
    public void A_server_brings_new_views_and_scenes()
    {
        using var run = new Run();
        // The scene uses a view from its own bundle, so both must be found there. The entry lies
        // under "scenes/", while the configuration gives the bare scene name.
        Pack(
            "fair",
            ("stall", """<Node name="stall" />"""),
            ("scenes/Fair", """<Node><Use view="stall" /></Node>""")
        );
        Configure(
            "far",
            LocationType.Server,
            """
            { "Id": "fair", "SceneDatas": [ { "SceneName": "Fair" } ],
              "ResourceDatas": [ { "Path": "fair/stall", "Type": "Engine.Stored.Plan" } ] }
            """
        );
        ResourceManager.LoadLocation("far");
        // Knowing the location is not enough: until the bundle itself is loaded, the scene request
        // is null.
        Assert.Null(ResourceManager.LoadSceneAsync("Fair"));

        Assert.Equal("", Load("fair"));
        ResourceManager.LoadScene("Fair");

        Assert.NotNull(run.Host.Scenes.Current!.Root.Find("stall"));
        Assert.Equal("stall", KivoLoad.Instantiate("fair/stall")!.Name);
    }

    /// <summary>
    /// A name may have folders in it, but a step upwards, a rooted path or a drive is refused, also
    /// when it follows "map=" inside the name.
    /// </summary>
    [Theory]
    [InlineData("shop/stall", true)]
    [InlineData("../stall", false)]
    [InlineData("shop/../../stall", false)]
    [InlineData("/home/stall", false)]
    [InlineData("room map=/home/stall", false)]
    [InlineData(@"C:\stall", false)]
    public void A_view_from_a_bundle_names_no_path_outside_the_content(string name, bool isTaken)
    {
        using var run = new Run();
        Pack("fair", ("stall", $"""<Node><Node name="{name}" /></Node>"""));
        byte[] bytes = File.ReadAllBytes(
            Path.Combine(folder, "_resources/google/assetbundle/fair")
        );

        // The bundle itself is read in each case; a forbidden name, even on an inner node, makes
        // the whole view null.
        Assert.Equal(isTaken, AssetBundle.Read(bytes, "fair")!.Load<Plan>("stall") is not null);
    }

    [Fact]
    public void A_bundle_that_would_fill_the_memory_is_refused()
    {
        // The entry unpacks to 129 blocks of 1 MiB, 135,266,304 bytes. Zeros pack very small, so
        // the size of the archive does not give the danger away.
        using var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        using (var entry = archive.CreateEntry("bomb", CompressionLevel.Fastest).Open())
            for (int i = 0; i < 129; i++)
                entry.Write(new byte[1 << 20]);
        Assert.Null(AssetBundle.Read(packed.ToArray(), "fair"));
    }

    [Fact]
    public void A_bundle_brings_controllers_and_materials()
    {
        Pack("fair", ("Dance", "use People\nstate dance = body/win"), ("felt", "cloth _Gloss=0.5"));
        var bundle = AssetBundle.Read(
            File.ReadAllBytes(Path.Combine(folder, "_resources/google/assetbundle/fair")),
            "fair"
        )!;

        // The type asked for decides how an entry's text is read, since the entry names have no
        // extension.
        Assert.Equal("body/win", bundle.Load<ControllerData>("Dance")?.Find("dance")?.Clip);
        Assert.Equal(.5f, bundle.Load<Material>("felt")?.GetFloat("_Gloss"));
    }

    [Fact]
    public void A_living_object_is_copied_and_a_lost_one_gives_an_empty_one()
    {
        using var run = new Run();
        var stall = new Node(run.Host.World, run.Host.World.Root) { Name = "stall" };
        stall.Position = Vector3.One;
        // The original has no Animator, so one must be added to the copy. The name is taken over
        // but the position is not: the copy is at zero, not at one.
        var copy = KivoLoad.InstantiateOrCreate<Animator>(stall);
        stall.Destroy();
        run.Step();

        Assert.Equal(("stall", Vector3.Zero), (copy.Node.Name, copy.Node.Position));
        // The node is destroyed by now, and the call gives a new node instead of null or a copy of
        // the dead one.
        Assert.NotEqual("stall", KivoLoad.InstantiateOrCreate(stall).Name);
    }

    [Fact]
    public void The_patient_start_lists_what_failed_and_goes_on()
    {
        using var run = new Run();
        KivoPlatform.StreamingRoot = folder;
        // All three locations are of a kind that this platform does not support. The file goes
        // below the streaming root, which therefore has to be replaced before the path is asked
        // for.
        Files.Write(
            ResourceStreamingLocation.GetConfigFullFilePath("google"),
            """
            { "LocationDatas": [
              { "Id": "store", "Location": 2 }, { "Id": "mall", "Location": 2 }, { "Id": "attic", "Location": 2 }
            ] }
            """
        );
        var node = new Node(run.Host.World, run.Host.World.Root);
        var step = node.Add<GameAssetPreInitSample>();
        step._loadingInfo = node.Add<Label>();
        step._loadingBar = new Node(node.World, node).Add<Tape>();
        bool begins = false;
        step.Done += result => begins = result;
        HashSet<float> shown = [];

        step.Init();
        // The bar is read at every check, because its values on the way matter: one between .2 and
        // 1 shows that it moved on despite the failures.
        run.Until(() =>
        {
            shown.Add(step._loadingBar.Amount);
            return begins;
        });
        Assert.Contains(shown, static amount => amount is > .2f and < 1); // the bar goes on as well

        Assert.Contains("0: error [this platform NOT be supported.].", step._loadingInfo.Value);
    }

    [Fact]
    public void Without_a_table_each_language_has_its_own_file_or_the_English_one()
    {
        using var run = new Run();
        var source = KivoLocalization.Source;
        // Forget drops what is loaded and the empty source offers nothing new, so the lookup can
        // only give back the key "hello".
        KivoLocalization.Forget();
        KivoLocalization.Source = static _ => null;
        try
        {
            Assert.Equal("hello", Hello("language_fr"));
            KivoLocalization.Source = new Dictionary<string, string>
            {
                ["language_en"] = "hello = Hello",
                ["language_fr"] = "// hello = no\r\nhello = Bonjour = \\n! \r\nnothing",
            }.GetValueOrDefault;
            // The comment line is skipped, the text is cut at the first "=" only, the written \n
            // becomes a line end and the space at the end goes. "nothing" has no "=" and is passed
            // over.
            Assert.Equal("Bonjour = \n!", KivoLocalization.Get("hello")); // they have come meanwhile
            Assert.Equal("Hello", Hello("language_de"));

            KivoLocalization.LoadCSV("KEY,language_it\nhello,Buongiorno\nbye,Addio");
            // Merging replaces hello with "Ciao" and keeps bye from the table before.
            KivoLocalization.LoadCSV("KEY,language_it\nhello,Ciao", merge: true);
            Assert.Equal("Ciao", Hello("language_it"));
            Assert.Equal("Addio", KivoLocalization.Get("bye"));

            // Without merge the old table goes. Italian takes "hello Mobile" before "hello";
            // French has no cell there and falls back to "Bonjour". Its bye is empty, so the key
            // comes back.
            KivoLocalization.LoadCSV(
                "KEY,language_it,language_fr\nhello,Buongiorno,Bonjour\nhello Mobile,Ciao\nbye,Addio,"
            );
            Assert.Equal("Ciao", Hello("language_it"));
            Assert.Equal("Bonjour", Hello("language_fr"));
            Assert.Equal("bye", KivoLocalization.Get("bye"));
        }
        finally
        {
            KivoLocalization.Source = source;
            KivoLocalization.Forget();
        }

        // The language stays set after the call, and the plain Get calls above rely on that.
        static string Hello(string language)
        {
            KivoLocalization.SetLanguage(language);
            return KivoLocalization.Get("hello");
        }
    }

    [Fact]
    public void A_second_table_without_the_language_remembers_English()
    {
        using var run = new Run();
        GameLocalization.language = "language_none";
        Assert.Equal("language_en", Settings.GetText("Language"));
        Assert.Contains("language_de", GameLocalization.knownLanguages);
    }

    /// <summary>
    /// An empty first line is skipped, a doubled quote inside quotes stands for one, a quoted line
    /// end belongs to the cell, and "a," gives one cell, without an empty one after the comma.
    /// </summary>
    [Theory]
    [InlineData("\r\na,b b,c\nnext", "a|b b|c")]
    [InlineData("\"x, \"\"y\"\"\",z", "x, \"y\"|z")]
    [InlineData("\"one\ntwo\",z", "one\ntwo|z")]
    [InlineData("a,", "a")]
    public void A_row_of_texts_may_hold_commas_quotes_and_line_ends(string file, string cells)
    {
        var row = new GameByteReader(System.Text.Encoding.UTF8.GetBytes(file)).ReadCSV()!;
        // Only the first size cells belong to the row, so the buffer is cut before the comparison.
        Assert.Equal(cells, string.Join('|', row.buffer![..row.size]));
    }

    [Fact]
    public void Without_its_configuration_the_game_does_not_begin()
    {
        using var run = new Run();
        // The folder is still empty, so Boot finds no configuration there; the host has to end by
        // itself and log the reason.
        KivoPlatform.StreamingRoot = folder;
        run.Host.Scenes.Load("Boot");
        run.Until(() => run.Host.IsOver);
        Assert.Contains(run.Log, line => line.EndsWith("failed to start the application"));
    }

    /// <summary>A location or bundle that fails would hold the start for ever.</summary>
    [Fact]
    public void The_shipped_configuration_fills_the_bar()
    {
        using var run = new Run();
        var bar = run.Host.Scenes.Load("Boot")!.Root.FirstBelow<Tape>(hidden: true)!;
        run.Until(() => bar.Amount == 1);
        run.Until(() => run.Host.Scenes.Current?.Name == "Loading");
    }
}

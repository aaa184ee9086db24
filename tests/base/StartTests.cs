/*
 * Takes the application through its start and checks what comes of it, including when a stage
 * fails. Run.Boot goes the whole way into a scene, while Run.Open starts the application alone
 * after a test has changed its node. Whatever a start should find, such as rows in the database,
 * written progress or extra components on an inactive node, has to be in place before it begins.
 * The order of stages is read from the log, and the nested components fail, dawdle or record on
 * purpose.
 */
using System.Collections;

namespace Tests;

public class StartTests
{
    [Fact]
    public void The_game_starts_through_all_its_stages()
    {
        using var run = new Run().Boot();

        Assert.Equal(["Empty"], run.Host.Scenes.Loaded.Select(s => s.Name));
        Assert.Equal(1, QXPlayerPrefs.GetValue("TimesLaunched", 0));
        Assert.True(run.Get<GameStateModel>().GameStarted);
        Assert.IsType<ModalityManager>(run.Application.ModalityManager);
        Assert.Equal("1.0.0", run.Get<IAppInfo>().BundleVersion);
        Assert.DoesNotContain(run.Log, line => line.StartsWith("Error"));
    }

    static void InOrder(Run run, params string[] parts)
    {
        int at = 0;
        foreach (string part in parts)
            Assert.True(
                (at = run.Log.FindIndex(at, line => line.Contains(part))) >= 0,
                $"'{part}' is missing or too early"
            );
    }

    sealed class BrokenDialogs : FrameService, IGeneralDialogService
    {
        /// <summary>
        /// Fails after a first yield, from inside the running routine, unlike BrokenModule, which
        /// throws before there is a routine to run.
        /// </summary>
        protected override IEnumerator InitService(IServiceResolver resolver)
        {
            yield return null;
            throw new InvalidOperationException("out of order");
        }

        public IModalHandle? Show(GeneralDialogData data, bool a, bool b, bool c) => null;
    }

    sealed class BrokenModule : Module
    {
        protected override IEnumerator ModuleInitializer() =>
            throw new InvalidOperationException("out of order");
    }

    [Fact]
    public void Stages_keep_their_order_and_what_fails_gives_way()
    {
        using var run = new Run();
        run.Open(node =>
        {
            // Taken out and put back behind BrokenDialogs, so the broken service is tried first
            // and the working one has to take over.
            node.Remove(node.Get<GeneralDialogService>()!);
            node.Add<BrokenDialogs>();
            node.Add<GeneralDialogService>();
            node.Add<BrokenModule>();
        });
        run.Until(() => run.Log.Exists(line => line.EndsWith("succesfully finished Init!")));

        InOrder(
            run,
            "IModalityManager: Done",
            "failed to initalize provider BrokenDialogs",
            "IGeneralDialogService: Done; provider is: GeneralDialogService",
            "successfully done with module GameDbInitializer",
            "IAssetManager: Done",
            "ISceneManager: Done; provider is: SceneManager",
            "failed with module BrokenModule (Exception)",
            "successfully done with module IocRoot",
            "starting module IocRoot",
            "Initialisation is done"
        );
        // A failed module is not kept, yet the start goes on to its end.
        Assert.Null(run.Application.ModuleContainer.Get<BrokenModule>());
    }

    [Fact]
    public void A_tool_gets_the_application_inside_one_call()
    {
        using var run = new Run();

        // No frame is stepped, so everything has to be ready when the call returns.
        var application = GameApplication.CreateInstanceSync(run.Host.World)!;

        Assert.IsType<SceneManager>(application.SceneManager);
        Assert.NotNull(run.Get<IGameDB>());
    }

    [Fact]
    public void Without_rows_every_provider_is_a_silent_one()
    {
        using var run = new Run();
        // Closed before Boot, so that the start finds the row saved. Its single binding does not
        // load, so IAppInfo falls back as well and gives "0" instead of "1.0.0".
        using (var db = GameDbInitializer.Open())
            db.SaveConfig(
                "helm_config",
                "Bindings",
                """{"id":"Bindings","bindings":[{"Bind":"IAppInfo","To":"GameDB"}]}"""
            );

        run.Boot();

        Assert.Contains(run.Log, line => line.Contains("did not load binding"));
        // Thirteen is the number of providers that fall back here; it changes with the set of
        // providers.
        Assert.Equal(13, run.Log.Count(line => line.Contains("loading null provider")));
        Assert.Equal("0", run.Get<IAppInfo>().BundleVersion);
    }

    /// <summary>
    /// The options go into the row as they stand. "ToSingleton" makes two Get calls return the same
    /// object, and "CrossContext" lets the binder of the game's root see the provider; without
    /// either, each Get gives another object and the root has none.
    /// </summary>
    [Theory]
    [InlineData("", false, false)]
    [InlineData("\"ToSingleton\"", true, false)]
    [InlineData("\"CrossContext\"", false, true)]
    [InlineData("\"ToSingleton\",\"CrossContext\"", true, true)]
    public void A_row_says_whether_its_provider_is_one_for_all_and_seen_from_everywhere(
        string options,
        bool isOne,
        bool isShared
    )
    {
        using var run = new Run();
        using (var db = GameDbInitializer.Open())
            db.SaveConfig(
                "helm_config",
                "Bindings",
                $$"""{"id":"Bindings","bindings":[{"Bind":"IAppInfo","To":"AppInfoService","Options":[{{options}}]}]}"""
            );

        run.Boot();

        var root = IocRoot.Current!;
        var own = root.MainContext.Binder;
        Assert.Equal(isOne, own.Get<IAppInfo>() == own.Get<IAppInfo>());
        Assert.Equal(isShared, root.GameRoot!.Context.Binder.Has<IAppInfo>());
    }

    [Fact]
    public void A_start_that_cannot_succeed_ends_the_game()
    {
        using var run = new Run();
        // Without the database initializer the start cannot go on, which shows some frames later
        // as a failed host.
        run.Open(node => node.Find("Database")!.Remove(node.FirstBelow<GameDbInitializer>(true)!));

        run.Until(() => run.Host.HasFailed);
    }

    [Fact]
    public void Stopped_music_does_not_come_back_with_its_layer()
    {
        using var run = new Run().Boot();
        var sounds = run.Get<SoundManager>();
        string[] tracks = ["menu_slide_in", "match_start"];

        sounds.PlaySound([tracks[0]], SoundLayer.Music, true);
        sounds.PauseSoundLayer(SoundLayer.Music);
        // Stopped while paused: lifting the pause later must bring back the second track alone.
        sounds.StopSoundLayer(SoundLayer.Music);
        sounds.PlaySound([tracks[1]], SoundLayer.Music, true);
        sounds.UnPauseSoundLayer(SoundLayer.Music);

        Assert.Equal(
            [tracks[1]],
            tracks.Where(t => sounds.IsClipPlaying("Sounds/" + t, SoundLayer.Music))
        );
    }

    [Fact]
    public void Launches_are_counted_and_settings_last()
    {
        using var run = new Run().Boot();
        run.Get<SoundManager>().MuteSoundLayer(SoundLayer.Music);
        run.Get<SettingsStateModel>().SetNoAds(true);
        // Restart builds a new host and application on the same folder, so the values checked
        // below have to come from what was stored.
        run.Restart();

        Assert.Equal(2, QXPlayerPrefs.GetValue("TimesLaunched", 0));
        Assert.True(run.Get<SoundManager>().IsLayerMuted(SoundLayer.Music));
        Assert.False(run.Get<SettingsStateModel>().ShowingAds);
        Assert.Equal("true", Inspect.State("settingsState", "noAds"));
    }

    [Fact]
    public void Progress_can_be_written_in_words()
    {
        using var run = new Run();
        ProgressText.Load(
            """
            # a quiet player
            setting TimesLaunched 41
            state settingsState
              { "music": false,
                "language": "de" }
            """
        );
        run.Boot();

        // 41 was written before the start, which counts itself as one more. Sound is not mentioned
        // in the text and stays on.
        Assert.Equal(42, QXPlayerPrefs.GetValue("TimesLaunched", 0));
        Assert.Equal(
            (true, false, "de"),
            (
                run.Get<SettingsStateModel>().SoundOn,
                run.Get<SettingsStateModel>().MusicOn,
                run.Get<SettingsStateModel>().Language
            )
        );
    }

    sealed class Listener : GameView
    {
        public int Heard;

        /// <summary>
        /// The signal is injected before this runs, so it is not null here.
        /// </summary>
        protected override void AddListeners() => sceneStartSignal!.AddListener(_ => Heard++);
    }

    [Fact]
    public void A_view_added_later_is_injected_at_once_and_hears_nothing_after_its_end()
    {
        using var run = new Run().Boot();
        var view = run.Host.Scenes.Current!.Root.Add<Listener>();
        var signal = run.Get<StartSceneSignal>();

        signal.Dispatch("one");
        view.Node.Destroy();
        run.Step();
        signal.Dispatch("two");

        // The first signal is heard and the second is not; that the model took the name "two"
        // shows that it did go out.
        Assert.Equal((1, "Listener"), (view.Heard, view.Tag));
        Assert.Equal("two", run.Get<GameStateModel>().CurrentSceneName);
    }

    [Fact]
    public void The_newest_listener_is_asked_first_when_the_player_goes_back()
    {
        using var run = new Run().Boot();
        var asked = new List<string>();
        var service = run.Get<BackButtonService>();
        service.AddListener(new Back(() => asked.Add("old"), true));
        // Answers false, so the press goes on to the older listener, whose true settles it.
        service.AddListener(new Back(() => asked.Add("new"), false));

        Input.Feed(InputEvent.Press(Key.Escape));
        run.Step(3);
        Input.Feed(InputEvent.Release(Key.Escape));
        run.Step(3);

        Assert.Equal(["new", "old"], asked);
        Assert.False(run.Host.IsOver);
    }

    sealed class Back(Action asked, bool handles) : IBackButtonListener
    {
        public void SubscribeToBackButtonEvent() { }

        public void UnSubscribeFromBackButtonEvent() { }

        public bool HandleBackButtonPress()
        {
            asked();
            return handles;
        }
    }

    sealed class Failing : Component, IApplicationPreInit
    {
        public event Action<bool> Done = static _ => { };

        /// <summary>
        /// Reports at once, inside Init, so the failure is there as soon as the node becomes
        /// active.
        /// </summary>
        public void Init() => Done(false);
    }

    sealed class Slow : Component, IApplicationPreInit
    {
        public event Action<bool> Done = static _ => { };

        public void Init() => StartRoutine(Work());

        IEnumerator Work()
        {
            yield return Wait.Frames(5);
            Done(true);
        }
    }

    [Fact]
    public void The_first_scene_waits_for_the_pictures_of_a_splash_screen()
    {
        using var run = new Run();
        var node = new Node(run.Host.World, run.Host.World.Root) { Active = false };
        node.Add<GameInitializer>().openingScene = "Empty";
        node.Add<Slow>();
        var splash = run
            .Host.Views.Create("Framework/Debug/Splash", node)!
            .FirstBelow<SplashScreen>()!;
        // The one picture stays for 20 seconds, within the 30 that Until allows. The services are
        // ready earlier, yet no scene may be current before the picture has had its time.
        splash.segments = [new() { sprite = new(8, 8), delay = 20 }];
        node.Active = true;

        run.Until(() => run.Application is { IocServicesInitDone: true });
        Assert.Null(run.Host.Scenes.Current);
        run.Until(() => run.Host.Scenes.Current?.Name == "Empty");
        Assert.True(run.Host.World.Time >= 20);
    }

    [Fact]
    public void A_failing_step_before_the_start_ends_the_game()
    {
        using var run = new Run();
        var node = new Node(run.Host.World, run.Host.World.Root) { Active = false };
        node.Add<GameInitializer>();
        node.Add<Failing>();
        node.Active = true;

        Assert.True(run.Host.IsOver);
        Assert.Contains(run.Log, line => line.EndsWith("failed to start the application"));
    }

    [Theory]
    [InlineData("Home", true)]
    [InlineData("Gallery", false)]
    public void A_damaged_scene_ends_only_a_game_that_cannot_do_without_it(string scene, bool ends)
    {
        using var run = new Run().Boot();
        // The guard goes in before the refusal. A game that is refused "Home" has failed, while
        // one that is refused "Gallery" goes on.
        Installation.Guard(run.Host.Scenes);

        run.Host.Scenes.Refuse(scene);

        Assert.Equal(ends, run.Host.HasFailed);
    }
}

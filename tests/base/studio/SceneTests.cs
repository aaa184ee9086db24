/*
 * Runs the game from its Loading scene and checks scene changes, touch holds, pausing, sound after
 * ads, and what outlasts a restart. The constructor sets the table source before it boots the run,
 * and most tests first wait with Until for the opening scene change to finish, since the screen is
 * locked meanwhile. Nodes that must survive a scene change are put below world.Kept. A frame lasts
 * 1/30 second, which is where the step counts and expected times come from.
 */
using System.Numerics;
using Bake;

namespace Tests;

/// <summary>Scenes, and what the whole run keeps of them.</summary>
public sealed class SceneTests : IDisposable
{
    readonly Run run;

    public SceneTests()
    {
        TableSource.Use(new(Files.Root));
        run = new Run().Boot("Loading");
    }

    public void Dispose() => run.Dispose();

    static bool IsSwitching => KivoMainController.sceneSwitchControl.Live() is not null;

    [Fact]
    public void A_run_begins_at_home_and_changes_scenes_one_at_a_time_behind_a_cover()
    {
        var data = run.Get<GameGlobalData>();
        // Both types must lead to one object, or code that asks for the other type would see a
        // different current scene.
        Assert.Same(data, run.Get<KivoGlobalData>());
        run.Until(() => !IsSwitching && data.CurSceneID == KivoSceneID.CoverPage);
        Assert.Equal(KivoSceneID.Loading, data.FrontSceneID);

        run.Until(() => KivoMainController.Instance.TouchEnable); // the buttons have slid in
        // The slowed time shows that a change of scene sets the scale back to 1.
        run.Host.World.TimeScale = .5f;
        KivoMainController.EnterScene(KivoSceneID.Shelt);
        // Asked for while the first change is under way, this one is dropped and not queued: the
        // run ends in Shelt, with CoverPage as the scene before.
        KivoMainController.EnterScene(KivoSceneID.Collection);
        run.Step(3);
        Assert.Equal([nameof(KivoSceneSwitchControl)], KivoMainController.Instance.TouchHolders);
        Assert.False(KivoMainController.Instance.TouchEnable);
        run.Until(() => !IsSwitching);
        Assert.Equal(
            (KivoSceneID.Shelt, KivoSceneID.CoverPage, 1f, true),
            (
                data.CurSceneID,
                data.FrontSceneID,
                run.Host.World.TimeScale,
                KivoMainController.Instance.TouchEnable
            )
        );

        KivoMainController.EnterScene(KivoSceneID.Map); // has no row
        Assert.False(IsSwitching);
        Assert.Contains(run.Log, line => line.Contains("can NOT found scene module"));
    }

    [Fact]
    public void The_screen_is_free_when_the_last_hold_has_ended()
    {
        var (main, world) = (KivoMainController.Instance, run.Host.World);
        run.Until(() => !IsSwitching && InherentControl.Control is not null && main.TouchEnable);
        var (first, second) = (
            new Node(world, world.Kept).Add<Fade>(),
            new Node(world, world.Kept).Add<Fade>()
        );

        var hold = TouchLock.Hold(first);
        // The returned hold is not kept, so this lock can end only with its owner. Disposing the
        // first hold twice must not use up the second, and setting TouchEnable to true does not
        // override it either.
        TouchLock.Hold(second);
        hold.Dispose();
        hold.Dispose();
        main.TouchEnable = true;
        Assert.False(main.TouchEnable);

        second.Node.Destroy();
        run.Step(1);
        Assert.True(main.TouchEnable);
    }

    [Fact]
    public void A_paused_game_rests_while_real_time_goes_on()
    {
        var (world, heard) = (run.Host.World, new List<bool>());
        var (time, real) = (world.Time, world.RealTime);
        run.Host.Paused += heard.Add;

        // The game is not paused yet, so this call must not be reported; only the true and false
        // after it are heard. The 30 steps add one second to real time and nothing to game time.
        run.Host.Pause(false);
        run.Host.Pause(true);
        run.Step(30);
        run.Host.Pause(false);

        Assert.Equal([true, false], heard);
        Assert.Equal(time, world.Time);
        Assert.Equal(real + 1, world.RealTime, 3);
    }

    [Fact]
    public void A_scene_takes_its_bindings_along_and_wrong_names_are_errors()
    {
        run.Until(() => !IsSwitching && InherentControl.Control is not null);
        Assert.NotNull(KivoRoot.GetInstance<InherentData>());
        // The binding of InherentData belongs to the scene and goes with it. The two wrong names
        // below are meant to be wrong: they must be logged and not thrown.
        KivoMainController.Instance.StartModule.UnloadCurrScene();
        Assert.Null(KivoRoot.GetInstance<InherentData>());

        Language.Get("common_nxet");
        Subsystems.Find<KivoModuleBase>("CatalogModule");
        Assert.Contains(run.Log, line => line.Contains("no text has the key 'common_nxet'"));
        Assert.Contains(run.Log, line => line.Contains("is named 'CatalogModule'"));
    }

    [Fact]
    public void The_end_of_an_ad_brings_back_just_the_sound_that_is_switched_on()
    {
        static void Ad(bool runs) =>
            ZuzuEventSystem.Instance.PauseGameMusicEventNotification(
                ZuzuEventSystem.PlaysMusic,
                runs,
                "ad"
            );
        run.Until(() => !IsSwitching);
        var node = new Node(run.Host.World, run.Host.World.Kept);
        KivoAudio.PlayOnTarget(node, KivoAudioID.Home_Phone_Shake_124, loop: true);
        var source = node.Get<AudioSource>()!;

        // The layer is switched off before the ad, so the end of the ad must leave the source
        // muted. Switching the layer on again frees it.
        KivoAudio.Instance!.SetLayerEnable(SoundLayer.Main, false);
        Ad(true);
        Ad(false);
        Assert.True(source.Mute);
        KivoAudio.Instance.SetLayerEnable(SoundLayer.Main, true);
        Assert.False(source.Mute);

        KivoAudio.IsOn = false;
        Ad(true);
        Ad(false);
        Assert.True(source.Mute && run.Get<SoundManager>().IsLayerMuted(SoundLayer.Music));
    }

    [Fact]
    public void An_alert_that_is_swept_away_answers_no()
    {
        // Nullable, so that a missing answer shows: Assert.False also fails on null.
        bool? answer = null;
        PermissionPopupControl.Show("Photos", "Keep them?", "Yes", "No", first => answer = first);
        run.Step(2);
        KivoMainController.PopManager.CloseAllModals();
        run.Step(2);
        Assert.False(answer);
    }

    [Fact]
    public void Minutes_and_sessions_are_counted()
    {
        // 61 × 30 frames are 61 seconds, which count as one full minute. The record is fetched
        // after the restart, so both numbers must have been carried over to the second session.
        run.Step(61 * 30);
        run.Restart();
        var record = run.Get<KivoGlobalRecordModel>();
        run.Step(2);
        Assert.Equal((1, 2), (record.GameDuration, record.SessionNumber));
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void A_countdown_runs_on_while_the_game_is_closed(int minutes, bool due)
    {
        const GameGLDTimerID timer = GameGLDTimerID.RewardTime;
        // The instance is looked up at each call, because the restart comes between starting the
        // timer and asking for it.
        static GameGLDTimerUnit Timers() => GameGLDControl.Instance!.TimerUnit;
        run.Until(() => run.Get<GameGlobalData>().CurSceneID == KivoSceneID.CoverPage);
        Timers().StartTimer(timer, save: true);
        // Moving the clock stands for the time the game was closed: 9 minutes are too few for this
        // timer and 10 are enough. The offset is static, so it is taken back before the assertion,
        // which may fail.
        Clock.Offset += TimeSpan.FromMinutes(minutes);
        run.Restart();
        run.Step(2);
        bool isDue = Timers().IsTimerTargetReached(timer);
        Clock.Offset -= TimeSpan.FromMinutes(minutes);
        Assert.Equal(due, isDue);
    }

    [Fact]
    public void A_developer_speeds_the_game_up_but_a_pause_holds()
    {
        var world = run.Host.World;
        var bar = world.Root.FirstBelow<GameDebugTimeScale>()!;
        bar.SetGameTimeScale(8);
        // A scale of 9 is not accepted, so the 8 set before stays.
        bar.SetGameTimeScale(9);
        run.Step();
        Assert.Equal(8, world.TimeScale);

        var node = new Node(world, world.Kept);
        var animator = node.Add<Animator>();
        // The clip lifts the node from 0 to 1 within one second, and the empty path means the node
        // itself.
        animator.Replace(
            "rise",
            new("rise", 1, false, [new("", Aspect.Y, [0, 1], [default, Vector4.UnitX])], [])
        );
        animator.Play("rise");
        Tween.MoveLocalX(node, 1, 1);
        // At scale 8 a frame lasts 8/30 second. The first of the three shows time 0, so the clip
        // stands at 16/30, about .53. Two frames later the tween of one second has passed its end
        // and rests at 1.
        run.Step(3); // the first frame shows the clip's beginning
        Assert.Equal(16 / 30f, node.Position.Y, .02f);
        run.Step(2);
        Assert.Equal(1, node.Position.X, .001f);

        KivoMainController.Instance.PauseGame();
        // The chosen speed must not be applied again while the game is paused, so the scale is
        // still 0 after two frames.
        run.Step(2);
        Assert.Equal(0, world.TimeScale);
    }
}
